import { RADIANS, Size, tween, type Point, type Rect, type Skeleton } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { ResKeeper } from '@/core/ResKeeper';
import type { BaseBullet } from '../bullets/BaseBullet';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { PoolType } from '../PoolType';

/** The beam's animations, with each one's length at scale 1. */
const PLAIN = { animation: 'animation', length: 500 };
const STRONG = { animation: 'animation2', length: 520 };

/** A beam between two bullets, which periodically hits every segment that it crosses. */
export class Item_Line extends ResKeeper {
  /** Filled by the prefab. */
  line!: Skeleton;

  private bulletScript: BaseBullet | null = null;
  private lineScript: BaseBullet | null = null;
  private dealytime = 1;
  private changtime = 0;
  private readonly fenduan: Segment[] = [];

  init(from: BaseBullet, to: BaseBullet, strong = false): void {
    const { animation, length } = strong ? STRONG : PLAIN;
    this.bulletScript = from;
    this.lineScript = to;
    this.dealytime = from.getDealyTime();
    this.changtime = 0;
    this.line.setAnimation(animation, true);
    const dx = to.node.x - from.node.x;
    const dy = to.node.y - from.node.y;
    this.node.setPosition(from.node.x, from.node.y);
    this.node.angle = Math.atan2(dy, dx) / RADIANS;
    this.node.scale = 0;
    tween(this.node)
      .to(0.1, { scaleX: Math.hypot(dx, dy) / length, scaleY: 1 })
      .start();
  }

  override onUpdate(dt: number): void {
    const { bulletScript: from, lineScript: to } = this;
    if (!from || !to) return;
    this.changtime -= dt;
    if (this.changtime <= 0) {
      this.changtime = this.dealytime;
      this.setLineBody(from.node.world, to.node.world);
      for (const segment of this.fenduan) segment.onBeHit(from.node);
    }
    if (from.isclean || to.isclean) NodePoolMgr.put(PoolType.item_Line, this.node);
  }

  /** Gathers the segments that the beam crosses now. */
  private setLineBody(a: Point, b: Point): void {
    this.fenduan.length = 0;
    for (const chain of Logic_Game.dragonView) {
      for (const segment of chain.fenduanObject) {
        const touched = segment.nowBodys.some((body) => crosses(a, b, body.getComponent(Size)!.worldBounds));
        if (touched) this.fenduan.push(segment);
      }
    }
  }
}

/** Whether the line segment from a to b touches a rectangle. */
function crosses(a: Point, b: Point, { x, y, right, top }: Readonly<Rect>): boolean {
  const dx = b.x - a.x;
  const dy = b.y - a.y;
  let enter = 0;
  let leave = 1;
  /** Clips the line to the inner side of one edge, where `speed * share <= room`. */
  const clip = (speed: number, room: number) => {
    if (speed === 0) {
      if (room < 0) leave = -1;
    } else if (speed < 0) enter = Math.max(enter, room / speed);
    else leave = Math.min(leave, room / speed);
  };
  clip(-dx, a.x - x);
  clip(dx, right - a.x);
  clip(-dy, a.y - y);
  clip(dy, top - a.y);
  return enter <= leave;
}

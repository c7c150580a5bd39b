import { Opacity, RADIANS, type Point, type Skeleton, type SkeletonData } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';
import { AudioMgr } from '@/ui/AudioMgr';
import type { ChainHead } from '../contracts';
import { Logic_Game } from '../Logic_Game';
import { Logic_Math, PATH_STEP } from '../Logic_Math';
import type { ChainCore } from './ChainCore';

/** A position on the path, and the index of the next point. */
interface Slot extends Point {
  index: number;
}

/** The reused result of `getNextPosition`, which hundreds of pieces call in every update. */
const found: Slot = { x: 0, y: 0, index: 0 };

/**
 * A chain's head, and the base class of its bodies and tail. It moves along the path by a distance per
 * update, and is always between the points `moveIndex - 1` and `moveIndex`.
 */
export class DragonHead extends ResKeeper implements ChainHead {
  /** Filled by the prefab. */
  skeleton!: Skeleton;

  dragonView: ChainCore | null = null;
  nowPoints: readonly Point[] = [];
  /** Equals the path's length at the end, and 0 when pushed back to the first point. */
  moveIndex = 1;
  /** True in the moving chain, false in a part that has been cut off. */
  joined = false;
  /** True while the piece is in its pool. */
  isrun = false;
  /** The remaining knock-back distance, and its step per update. */
  backDis = 0;
  backspeed = 0;

  /** The progress from the point `moveIndex - 1` to the next. As an argument of `turn`, it would be allocated. */
  protected progress = 0;

  private isShow = false;
  /** The direction of its last forward move. */
  private aheadX = 1;
  private aheadY = 0;

  /** That direction in degrees. */
  get ralyAngle(): number {
    return Math.atan2(this.aheadY, this.aheadX) / RADIANS;
  }

  /** Places the piece at the start of the path, invisible until its first step. */
  init(points: readonly Point[], position: Point, chain: ChainCore): void {
    this.nowPoints = points;
    this.dragonView = chain;
    this.moveIndex = 1;
    this.isrun = false;
    this.isShow = false;
    this.node.position = position;
    this.node.getComponent(Opacity)!.opacity = 0;
    this.setDragonPoint(0);
  }

  updateSkin(skin: SkeletonData | null): void {
    this.skeleton.data = skin;
  }

  /**
   * Called in every update with "zou" (walking) or "nu" (raging during a rush). Only the first chain plays
   * the rage sound. A head that is cut off from its body rages until it has rejoined.
   */
  setAni(name: string, chainIndex = 1): void {
    const shown = this.joined ? name : 'nu';
    if (this.skeleton.animation === shown) return;
    this.skeleton.setAnimation(shown, true);
    if (name === 'nu' && chainIndex === 0) AudioMgr.playEffect('Boss_anger');
  }

  /** Looks at the player. */
  lockPlayer(): void {
    const player = Logic_Game.gamePlayer;
    if (player) this.node.angle = Logic_Math.getAngle(player.tagwords, this.node.world) + 90;
  }

  /** Removes the piece from its chain. */
  cleanBody(): void {
    this.isrun = true;
    this.joined = false;
    this.dragonView = null;
    this.nowPoints = [];
  }

  /** A hook for bodies to follow the path's bends. */
  protected turn(): void {}

  // --- forward

  dragonGo(distance: number): void {
    if (!this.isShow) {
      this.isShow = true;
      this.node.getComponent(Opacity)!.opacity = 255;
    }
    this.setDragonPoint(distance);
  }

  /** Advances across as many points as the distance covers, stopping at the end of the path. */
  setDragonPoint(distance: number): void {
    const { nowPoints: points, node } = this;
    let { x, y } = node;
    let left = distance;
    let toNext = 0;
    while (this.moveIndex < points.length) {
      const next = points[this.moveIndex];
      const dx = next.x - x;
      const dy = next.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > 0) {
        this.aheadX = dx / length;
        this.aheadY = dy / length;
      }
      if (length >= left) {
        x += this.aheadX * left;
        y += this.aheadY * left;
        toNext = length - left;
        break;
      }
      x += dx;
      y += dy;
      left -= length;
      this.moveIndex++;
    }
    node.setPosition(x, y);
    this.progress = 1 - toNext / PATH_STEP;
    this.turn();
  }

  /**
   * The position this far ahead on the path, or null beyond its end. The result is reused by the next call.
   */
  getNextPosition(distance: number): Readonly<Slot> | null {
    const { nowPoints: points } = this;
    let { x, y } = this.node;
    let left = distance;
    for (let index = this.moveIndex; index < points.length; index++) {
      const next = points[index];
      const dx = next.x - x;
      const dy = next.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > left) {
        found.x = x + (dx / length) * left;
        found.y = y + (dy / length) * left;
        found.index = index;
        return found;
      }
      ({ x, y } = next);
      left -= length;
    }
    return null;
  }

  // --- back

  /** Moves backwards, stopping at the first point. */
  backDragonPoint(distance: number): void {
    const { nowPoints: points, node } = this;
    let { x, y } = node;
    let left = distance;
    let fromLast = 0;
    while (this.moveIndex > 0 && left > 0) {
      const last = points[this.moveIndex - 1];
      const dx = last.x - x;
      const dy = last.y - y;
      const length = Math.sqrt(dx * dx + dy * dy);
      if (length > left) {
        x += (dx / length) * left;
        y += (dy / length) * left;
        fromLast = length - left;
        break;
      }
      ({ x, y } = last);
      left -= length;
      this.moveIndex--;
    }
    node.setPosition(x, y);
    this.progress = fromLast / PATH_STEP;
    this.turn();
  }

  /** One step of a knock-back. */
  dragonBackDis(): void {
    if (this.backDis <= 0) return;
    this.backDragonPoint(this.backspeed);
    this.backDis -= this.backspeed;
  }

  /**
   * Moves a cut-off piece one step back towards its slot in front of `target`. It rejoins the moving chain
   * once the target has joined and is near.
   */
  dragonBack(target: DragonHead, distance: number): void {
    const chain = this.dragonView!;
    const slot = target.getNextPosition(chain.defaultdistance);
    if (!slot) return;
    const { node } = this;
    const near = Math.hypot(slot.x - node.x, slot.y - node.y) <= chain.defaultdistance;
    const joins = near && target.joined;
    if (!joins && this.moveIndex > target.moveIndex) {
      this.backDragonPoint(distance);
      return;
    }
    node.setPosition(slot.x, slot.y);
    this.moveIndex = slot.index;
    if (joins) chain.addDragonBody(this);
  }

  /**
   * Like `dragonBack`, when no piece is left behind this one: the chain regroups at the start of the path.
   */
  dragonBackToStart(distance: number): void {
    this.backDragonPoint(distance);
    const { node } = this;
    const [start] = this.nowPoints;
    if (Math.hypot(start.x - node.x, start.y - node.y) > PATH_STEP) return;
    node.setPosition(start.x, start.y);
    this.moveIndex = 1;
    this.dragonView!.addDragonBody(this);
  }
}

import type { Node, Opacity } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Math } from '../Logic_Math';
import { BaseBullet } from './BaseBullet';

/** Degrees a second that it turns at most; nearer to its target than `FAR` it turns that much more slowly. */
const TURN = 180;
const FAR = 200;
/** A new target is at least that far away, and reached at that distance. */
const LEAST_WAY = 100;
const ARRIVED = 10;
/** Seconds in which it fades, and the opacity below which it hits no more. */
const FADE = 0.2;
const SOLID = 150;

/** A tadpole that swims from one segment to another for as long as its row says, and hits all on its way. */
export class Bullet_MaxDao extends BaseBullet {
  /** Filled by the prefab. */
  opacityUi!: Opacity;
  tailNode!: Node;

  private target: Segment | null = null;
  private waittime = 0;

  protected override begin(): void {
    [this.waittime] = this.bulletData.ohtervalue;
    this.opacityUi.opacity = 255;
    this.loadTrail(this.tailNode);
  }

  protected override end(): void {
    this.target = null;
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.waittime -= dt;
    if (this.waittime <= 0) this.opacityUi.opacity -= (255 / FADE) * dt;
    if (!this.target?.nowTagNode) this.target = this.getNoRepetition(false, LEAST_WAY);
    const goal = this.target?.nowTagNode;
    if (goal && this.opacityUi.opacity > 0) this.twLockTag(goal, dt);
    else this.isCleanBullet();
  }

  protected override onHit(segment: Segment): void {
    if (this.opacityUi.opacity >= SOLID) super.onHit(segment);
  }

  private twLockTag({ world: to }: Node, dt: number): void {
    const distance = this.distanceTo(to);
    const off = Logic_Math.getAngle(to, this.node.world) - this.angle;
    const shorterWay = off - 360 * Math.round(off / 360);
    const most = TURN * Math.min(1, distance / FAR) * dt;
    this.angle += Math.max(-most, Math.min(most, shorterWay));
    this.onLockAangleMove(this.angle, dt);
    if (distance < ARRIVED) this.target = null;
  }
}

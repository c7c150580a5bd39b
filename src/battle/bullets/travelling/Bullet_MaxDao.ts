import type { Node, Opacity } from '@/engine';
import type { Segment } from '../../contracts';
import { BaseBullet } from '../BaseBullet';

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

  private _targets: Segment | null = null;
  private waittime = 0;

  protected override begin(): void {
    [this.waittime] = this.bulletData.ohtervalue;
    this.opacityUi.opacity = 255;
    this.loadTrail(this.tailNode);
  }

  protected override end(): void {
    this._targets = null;
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.waittime -= dt;
    if (this.waittime <= 0) this.opacityUi.opacity -= (255 / FADE) * dt;
    if (!this._targets?.nowTagNode) this._targets = this.getNoRepetition(false, LEAST_WAY);
    const goal = this._targets?.nowTagNode;
    if (goal && this.opacityUi.opacity > 0) this.twLockTag(goal, dt);
    else this.isCleanBullet();
  }

  protected override onHit(segment: Segment): void {
    if (this.opacityUi.opacity >= SOLID) super.onHit(segment);
  }

  private twLockTag({ world: to }: Node, dt: number): void {
    const distance = this.distanceTo(to);
    this.turnTowards(to, TURN * Math.min(1, distance / FAR) * dt);
    this.onLockAangleMove(this.angle, dt);
    if (distance < ARRIVED) this._targets = null;
  }
}

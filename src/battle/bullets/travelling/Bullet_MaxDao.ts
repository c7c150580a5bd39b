import type { Node, Opacity } from '@/engine';
import type { Segment } from '../../contracts';
import { BaseBullet } from '../BaseBullet';

/** The maximum turn rate in degrees a second. Within `FAR` of the target, it shrinks with the distance. */
const TURN = 180;
const FAR = 200;
/** A new target's minimum distance, and the arrival distance. */
const LEAST_WAY = 100;
const ARRIVED = 10;
/** The fade's duration in seconds, and the opacity below which it no longer hits. */
const FADE = 0.2;
const SOLID = 150;

/** A tadpole that swims from segment to segment for its row's duration, hitting everything on its way. */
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

import type { Node } from '@/engine';
import { BaseBullet } from '../BaseBullet';

/** Seconds before the offscreen check starts, since the tadpole begins off screen. */
const GRACE = 0.5;

/** One tadpole of a shoal, which enters from off screen and swims straight through everything. */
export class Bullet_DaoZhen extends BaseBullet {
  /** Filled by the prefab. */
  tailNode!: Node;

  private waitTime = 0;

  protected override begin(): void {
    this.waitTime = GRACE;
    this.loadTrail(this.tailNode);
  }

  override onUpdate(dt: number): void {
    this.onLockAangleMove(this.angle, dt);
    this.waitTime -= dt;
    if (this.waitTime <= 0) this.isOutScreen();
  }
}

import type { Node } from '@/engine';
import { BaseBullet } from '../BaseBullet';

/** Seconds that it has to come into sight. */
const GRACE = 0.5;

/** A tadpole of a shoal: it comes from beyond the screen and swims straight through everything. */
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

import { BaseBullet } from '../BaseBullet';

/** A ball of burning cotton that flies straight and pierces everything. */
export class Bullet_BangZhi_qiu extends BaseBullet {
  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.onLockAangleMove(this.angle, dt);
    this.isOutScreen();
  }
}

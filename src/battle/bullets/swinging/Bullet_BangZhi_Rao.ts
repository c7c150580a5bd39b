import { OrbitingBullet } from './OrbitingBullet';

/** Swabs that whirl about the muzzle for a while. */
export class Bullet_BangZhi_Rao extends OrbitingBullet {
  protected override begin(): void {
    super.begin();
    this.popIn();
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    super.onUpdate(dt);
  }
}

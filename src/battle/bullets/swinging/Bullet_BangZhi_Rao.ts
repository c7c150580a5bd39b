import { LastingBullet } from '../LastingBullet';

/** Swabs that whirl about the muzzle for a while. */
export class Bullet_BangZhi_Rao extends LastingBullet {
  protected override begin(): void {
    super.begin();
    this.popIn();
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.node.worldPosition = this.skill.sendNode.world;
    this.hitTouched(dt);
    this.stay(dt);
  }
}

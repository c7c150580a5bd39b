import { LastingBullet } from '../LastingBullet';

/** Stays on the muzzle and hits everything it touches at a fixed interval, which perks don't shorten. */
export abstract class OrbitingBullet extends LastingBullet {
  override getDealyTime(): number {
    return this.times[1];
  }

  override onUpdate(dt: number): void {
    this.node.worldPosition = this.skill.sendNode.world;
    this.hitTouched(dt);
    this.stay(dt);
  }
}

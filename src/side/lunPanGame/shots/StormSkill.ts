import type { Skeleton } from '@/engine';
import { playThen } from '@/side/MiNiGameCommon/nodes';
import { Projectile } from './Projectile';

/** A skill that plays one animation over the field, and hits the whole chain at each of its events. */
export class StormSkill extends Projectile {
  /** Set by the prefab. */
  skeleton!: Skeleton;
  animation = 'animation';

  protected override onLaunch(): void {
    this.skeleton.onEvent = () => this.target.HitALLBody(this.atkNum);
    playThen(this.skeleton, this.animation, () => this.recycle());
  }
}

import type { LaunchArgs } from '../contracts';
import type { BaseSkill } from '../skills/BaseSkill';
import { BaseBullet, SLACK } from './BaseBullet';

/**
 * A bullet that stays for a while and hits at an interval; a contact alone deals no damage. Subclasses call
 * `stay` in every update, and play their exit in `onClose`. `isCleanBullet` removes the bullet immediately.
 */
export abstract class LastingBullet<
  S extends BaseSkill = BaseSkill,
  A extends LaunchArgs = LaunchArgs,
> extends BaseBullet<S, A> {
  /** The exit has begun. */
  protected isover = false;
  private waittime = 0;

  /** The duration and the hit interval in seconds, before perks. */
  protected get times(): readonly number[] {
    return this.bulletData.ohtervalue;
  }

  protected override begin(): void {
    const [lasts, interval] = this.times;
    this.setTimeInfo(lasts, interval);
    this.waittime = this.getContinueTime();
    this.isover = false;
    this.node.angle = 0;
  }

  protected override onHit(): void {}

  protected stay(dt: number): void {
    this.waittime -= dt;
    if (this.waittime <= SLACK) this.colliderCleanBullet();
  }

  /** Begins the exit, because the time is up or the bullet's work is done. */
  protected colliderCleanBullet(): void {
    if (this.isover || this.isclean) return;
    this.isover = true;
    this.onClose();
  }

  protected onClose(): void {
    this.isCleanBullet();
  }
}

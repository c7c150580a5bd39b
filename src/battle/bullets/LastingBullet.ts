import type { LaunchArgs } from '../contracts';
import type { BaseSkill } from '../skills/BaseSkill';
import { BaseBullet, SLACK } from './BaseBullet';

/**
 * A bullet that stays for a while and hits in a rhythm; a touch alone does no harm. It calls `stay` at each update,
 * and says in `onClose` how it takes its leave. `isCleanBullet` takes it away at once, whatever it is doing.
 */
export abstract class LastingBullet<
  S extends BaseSkill = BaseSkill,
  A extends LaunchArgs = LaunchArgs,
> extends BaseBullet<S, A> {
  /** It is taking its leave. */
  protected isover = false;
  private waittime = 0;

  /** Its stay and its rhythm in seconds, before perks. */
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

  /** Its time is up, or its work is done. */
  protected colliderCleanBullet(): void {
    if (this.isover || this.isclean) return;
    this.isover = true;
    this.onClose();
  }

  protected onClose(): void {
    this.isCleanBullet();
  }
}

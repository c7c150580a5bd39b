import { Skeleton } from '@/engine';
import { playThen, playThenLoop } from '@/side/MiNiGameCommon/nodes';
import { withParts } from '@/ui/withParts';
import { Projectile } from './Projectile';

/** The laser: it hits the whole chain once, after two seconds. */
export class MiNi_JiGuang extends withParts(Projectile, { jiguang: Skeleton }) {
  protected readonly hitCount: number = 1;
  protected readonly hitInterval: number = 2;

  protected override onLaunch(): void {
    playThenLoop(this.jiguang, 'chuxian', 'animation');
    this.schedule(this.hit, this.hitInterval, this.hitCount - 1);
    this.scheduleOnce(this.fadeOut, this.hitInterval * this.hitCount);
  }

  protected hit(): void {
    this.target.HitALLBody(this.atkNum);
  }

  private fadeOut(): void {
    playThen(this.jiguang, 'xiaoshi', () => this.recycle());
  }
}

/** The later wheels' laser: ten hits on the front segment. */
export class MiNi_JiGuang2 extends MiNi_JiGuang {
  protected override readonly hitCount = 10;
  protected override readonly hitInterval = 0.5;

  protected override hit(): void {
    this.target.HitFirstBody(this.atkNum);
  }
}

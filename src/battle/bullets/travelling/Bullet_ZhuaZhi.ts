import type { Opacity, Skeleton } from '@/engine';
import type { Segment } from '../../contracts';
import { BaseBullet } from '../BaseBullet';

/** The claw's reach, and the seconds that it then stays. */
const REACH = 200;
const STAY = 0.5;
/** The opacity gained per update. */
const FADE = 10;

/** A claw that reaches out, scratches and vanishes. It applies its status effects to all that it touches. */
export class Bullet_ZhuaZhi extends BaseBullet {
  /** Filled by the prefab. */
  zhuazhi!: Skeleton;
  uiop!: Opacity;

  private waittime = 0;

  protected override begin(): void {
    this.waittime = STAY;
    this.uiop.opacity = 0;
    this.zhuazhi.setAnimation('daiji1', false);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.uiop.opacity += FADE;
    if (this.movedis <= REACH) {
      this.onLockAangleMove(this.angle, dt);
      if (this.movedis > REACH) this.zhuazhi.setAnimation('gongji', false);
      return;
    }
    this.waittime -= dt;
    if (this.waittime <= 0) this.isCleanBullet();
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.bulletHitBuffs(segment);
  }
}

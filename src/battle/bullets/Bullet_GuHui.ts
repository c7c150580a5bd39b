import { tween, type Opacity } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import type { Segment } from '../contracts';
import { BaseBullet } from './BaseBullet';

/** What its opacity loses at each update, once it has flown its way. */
const FADE = 10;

/** A bolt that flies a short way through everything, and leaves its statuses there. */
export class Bullet_GuHui extends BaseBullet {
  /** Filled by the prefab. */
  uiop!: Opacity;

  private way = 0;

  protected override begin(): void {
    this.way = CommonUtils.limitInteger(200, 350);
    this.uiop.opacity = 0;
    tween(this.uiop).to(0.1, { opacity: 255 }).start();
  }

  override onUpdate(dt: number): void {
    this.onLockAangleMove(this.angle, dt);
    if (this.movedis <= this.way) return;
    this.uiop.opacity -= FADE;
    if (this.uiop.opacity === 0) this.isCleanBullet();
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.bulletHitBuffs(segment);
  }
}

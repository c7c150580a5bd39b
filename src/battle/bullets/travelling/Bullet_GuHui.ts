import { tween, type Opacity } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import type { Segment } from '../../contracts';
import { BaseBullet } from '../BaseBullet';

/** A short-range bolt that pierces everything and applies its status effects. */
export class Bullet_GuHui extends BaseBullet {
  /** Filled by the prefab. */
  uiop!: Opacity;

  /** The distance after which it fades. */
  private nowmovedis = 0;

  protected override begin(): void {
    this.nowmovedis = CommonUtils.limitInteger(200, 350);
    this.uiop.opacity = 0;
    tween(this.uiop).to(0.1, { opacity: 255 }).start();
  }

  override onUpdate(dt: number): void {
    this.onLockAangleMove(this.angle, dt);
    if (this.movedis > this.nowmovedis) this.fade(this.uiop);
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.bulletHitBuffs(segment);
  }
}

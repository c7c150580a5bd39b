import { tween, type Opacity, type Skeleton } from '@/engine';
import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import { Logic_Game } from '../../Logic_Game';
import { Logic_Math } from '../../Logic_Math';
import { BaseBullet } from '../BaseBullet';

/**
 * The distance from the player at which it starts to fade, the fade's seconds, and the distance at which it
 * is caught.
 */
const FADES_AT = 300;
const FADE = 0.25;
const CAUGHT_AT = 50;

/** A boomerang tablet that sets segments on fire on its way out and back. */
export class Bullet_JiuJin extends BaseBullet {
  /** Filled by the prefab. */
  jiujin!: Skeleton;
  uiop!: Opacity;

  /** True while it fades. */
  private isTweenTime = false;

  protected override begin(): void {
    this.isTweenTime = false;
    this.uiop.opacity = 255;
    this.jiujin.setAnimation(this.getHitBuffs(BuffType.燃烧效果) ? 'animation2' : 'animation', true);
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    if (this.movedis <= this.bulletData.attackscope) this.onLockAangleMove(this.angle, dt);
    else this.comeBack(dt);
  }

  private comeBack(dt: number): void {
    const home = Logic_Game.gamePlayer!.node.world;
    const left = this.distanceTo(home);
    this.onLockAangleMove(Logic_Math.getAngle(home, this.node.world), dt);
    if (left < CAUGHT_AT) this.isCleanBullet();
    else if (left < FADES_AT && !this.isTweenTime) {
      this.isTweenTime = true;
      tween(this.uiop).to(FADE, { opacity: 0 }).start();
    }
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.bulletHitBuffs(segment);
  }
}

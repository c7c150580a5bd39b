import { BuffType } from '../../Const_Game';
import { BaseBullet } from '../BaseBullet';

/** An electric ball that pierces everything, and bounces off the screen edges as often as a perk allows. */
export class Bullet_DianQiu extends BaseBullet {
  private tancount = 0;

  protected override begin(): void {
    this.tancount = this.skill.skillbuffs.first(BuffType.子弹弹射效果)?.value[0] ?? 0;
  }

  override onUpdate(dt: number): void {
    this.onLockAangleMove(this.angle, dt, false);
    if (this.bounce(this.node) && this.tancount-- <= 0) this.isCleanBullet();
  }
}

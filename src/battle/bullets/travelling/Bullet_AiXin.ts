import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import type { SkillAiXin } from '../../skills/SkillAiXin';
import { BaseBullet } from '../BaseBullet';

/** How far a pill may leave the screen sideways, summed over both sides. */
const MARGIN = 200;

/** A pill that flies straight and is spent on its first hit. Splinters pierce everything. */
export class Bullet_AiXin extends BaseBullet<SkillAiXin> {
  /** The number of segments that it pierces before one stops it. */
  private wearcount = 0;
  private hasHit = false;

  protected override begin(): void {
    const { isChuan } = this.otherArgs;
    this.wearcount = isChuan ? Infinity : this.skill.skillbuffs.sum(BuffType.穿透次数);
    this.hasHit = false;
  }

  override onUpdate(dt: number): void {
    this.onScaleScope();
    this.onLockAangleMove(this.angle, dt);
    this.isOutScreen(MARGIN);
  }

  protected override onHit(segment: Segment): void {
    const split = this.skill.skillbuffs.first(BuffType.子弹击中分裂效果);
    if (split && !this.hasHit && !this.otherArgs.isFenLie) {
      this.skill.onAngleAttack(this.bulletId, this.node.worldPosition, split.value[0], segment.key);
    }
    this.hasHit = true;
    super.onHit(segment);
    this.spark();
    this.addJianShu(segment);
    if (this.wearcount-- <= 0) this.isCleanBullet();
  }
}

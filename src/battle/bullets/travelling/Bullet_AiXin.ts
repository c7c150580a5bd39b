import { BuffType } from '../../Const_Game';
import type { Segment } from '../../contracts';
import type { SkillAiXin } from '../../skills/SkillAiXin';
import { BaseBullet } from '../BaseBullet';

/** How far beyond the sides of the screen a pill may be, on both sides together. */
const MARGIN = 200;

/** Flies straight on and is spent by what it hits. Splinters go through everything. */
export class Bullet_AiXin extends BaseBullet<SkillAiXin> {
  /** How many segments it goes through before the one that stops it. */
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

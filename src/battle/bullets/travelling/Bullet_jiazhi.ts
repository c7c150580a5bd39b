import { BuffType } from '../../Const_Game';
import { happens } from '../../Buffs';
import type { Segment } from '../../contracts';
import { Logic_Math } from '../../Logic_Math';
import { BaseBullet } from '../BaseBullet';

/**
 * Homes in on the nearest chain's first segment, kicks the first segment in its way, and may knock the chain
 * back.
 */
export class Bullet_jiazhi extends BaseBullet {
  private tagNode: Segment | null = null;

  protected override begin(): void {
    this.tagNode = null;
  }

  /** Without a target it waits for one. */
  override onUpdate(dt: number): void {
    if (!this.tagNode || this.tagNode.isDie) this.tagNode = this.getArrTag(0);
    if (!this.tagNode) return;
    const { nowTagNode } = this.tagNode;
    if (nowTagNode) this.angle = Logic_Math.getAngle(nowTagNode.world, this.node.world);
    this.onLockAangleMove(this.angle, dt);
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    this.spark();
    const kick = this.getHitBuffs(BuffType.击退效果);
    if (kick && happens(kick)) segment.nowParent.fuhuoDragon(kick.value[0] / 2, kick.value[1]);
    this.isCleanBullet();
  }
}

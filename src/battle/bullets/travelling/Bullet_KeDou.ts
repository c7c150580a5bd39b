import { Node } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { AudioMgr } from '@/ui/AudioMgr';
import { withParts } from '@/ui/withParts';
import { BuffType } from '../../Const_Game';
import type { LaunchArgs, Segment } from '../../contracts';
import type { BaseSkill } from '../../skills/BaseSkill';
import { BaseBullet, SPARK } from '../BaseBullet';

export interface NeedleArgs extends LaunchArgs {
  /** Seconds before it sets off. */
  iswait?: number;
}

/**
 * A needle. Its first hit scatters weaker needles (`isFenLie`), which pierce everything and bounce off the
 * screen edges.
 */
export class Bullet_KeDou extends withParts(BaseBullet<BaseSkill, NeedleArgs>, {
  /** The tip, which bounces. */
  maodian: Node,
}) {
  /** Seconds until it sets off. */
  private iswiatime = 0;
  private tancount = 0;
  /** The remaining hits before it is spent. */
  private wearcount = 0;
  private hasHit = false;

  protected override begin(): void {
    const { isFenLie, iswait = 0 } = this.otherArgs;
    const { skillbuffs } = this.skill;
    this.iswiatime = iswait;
    this.hasHit = false;
    if (isFenLie) {
      this.tancount = 1 + (skillbuffs.first(BuffType.子弹弹射效果)?.value[0] ?? 0);
      this.wearcount = Infinity;
      this.shot.strength = this.bulletData.ohtervalue[0] / 100;
    } else {
      this.tancount = 0;
      this.wearcount = skillbuffs.sum(BuffType.穿透次数);
      AudioMgr.playEffect('launch_zhen');
    }
  }

  override onUpdate(dt: number): void {
    // Recycle only now, so that all simultaneous contacts were hit.
    if (this.hasHit && this.wearcount <= 0) return this.isCleanBullet();
    if (this.iswiatime >= 0) {
      this.iswiatime -= dt;
      return;
    }
    this.onLockAangleMove(this.angle, dt);
    if (this.tancount > 0 && this.bounce(this.node.parent!.convertFrom(this.maodian))) this.tancount--;
    this.isOutScreen();
  }

  protected override onHit(segment: Segment): void {
    super.onHit(segment);
    if (!this.hasHit && !this.otherArgs.isFenLie) {
      this.addBombEffect(SPARK);
      this.fenlieJian();
      AudioMgr.playEffect('atk_zhen');
    }
    this.hasHit = true;
    this.wearcount--;
  }

  private fenlieJian(): void {
    const perk = this.getHitBuffs(BuffType.子弹击中分裂效果);
    if (!perk) return;
    const count = perk.value[0] + this.skill.skillbuffs.sum(BuffType.增加子弹分裂数量);
    const sendPos = this.node.worldPosition;
    for (let i = 0; i < count; i++) {
      void this.skill.sendBullet(this.bulletId, {
        sendPos,
        angle: CommonUtils.limitInteger(0, 360),
        isFenLie: true,
      });
    }
  }
}

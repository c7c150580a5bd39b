import { CommonUtils } from '@/core/CommonUtils';
import { BuffType } from '../Const_Game';
import { Logic_Game } from '../Logic_Game';
import { BaseSkill, type FireSlot } from './BaseSkill';

/** Claws that follow the first one without any perk, and the seconds between them. */
const FOLLOWERS = 2;
const GAP = 0.2;

/** Bursts of claws, each in a random direction in which chains can be. */
export class SkillZhuaZhi extends BaseSkill {
  override async onAttack(bulletId: number): Promise<void> {
    Logic_Game.gamePlayer!.playerAttack('gongji');
    const angle = Logic_Game.isPlayerInMiddle
      ? CommonUtils.limitInteger(0, 360)
      : CommonUtils.limitInteger(30, 150);
    await this.sendBullet(bulletId, { angle });
  }

  protected override getContinueCount(slot: FireSlot): void {
    slot.continuecount = FOLLOWERS + this.skillbuffs.sum(BuffType.连续攻击);
    slot.continuetime = this.skillbuffs.first(BuffType.连续攻击)?.valuetime[0] ?? GAP;
  }
}

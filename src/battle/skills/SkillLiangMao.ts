import type { UltimateArgs } from '../bullets/ultimates/Ultimate';
import { BuffType } from '../Const_Game';
import { BaseSkill, type Supplies } from './BaseSkill';
import { hairSpot } from './hairSpot';

const HAIRS = 2;

/**
 * Hairs that grow beside random segments, regardless of the aim. The ultimate is launched as many times as
 * there are hairs.
 */
export class SkillLiangMao extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_mao', 'atk_mao2'] };

  override async onAttack(bulletId: number): Promise<void> {
    const count = HAIRS + this.skillbuffs.sum(BuffType.子弹数量增加);
    for (let i = 0; i < count; i++) {
      const sendPos = hairSpot();
      if (sendPos) void this.sendBullet<UltimateArgs>(bulletId, { sendPos, turn: (i * 360) / count });
    }
  }
}

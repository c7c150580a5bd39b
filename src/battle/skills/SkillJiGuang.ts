import { BuffType } from '../Const_Game';
import type { LaunchArgs } from '../contracts';
import { Logic_Math } from '../Logic_Math';
import { BaseSkill, type Supplies } from './BaseSkill';

export interface RayArgs extends LaunchArgs {
  /** The ray's offset from the aim, in degrees. */
  offangle?: number;
}

/** Degrees between the outer rays of a fan. */
const SPREAD = 15;

/** The book: a ray or a fan of them, which turns with the aim. */
export class SkillJiGuang extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_bcgm'] };

  override async onAttack(bulletId: number): Promise<void> {
    const more = this.skillbuffs.sum(BuffType.子弹数量增加);
    if (more <= 0) return super.onAttack(bulletId);
    this.stopCd(bulletId, true);
    for (const offangle of Logic_Math.calculateAngles(0, 1 + more, SPREAD))
      void this.sendBullet<RayArgs>(bulletId, { angle: this.aim + offangle, offangle });
  }
}

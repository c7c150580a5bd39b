import { BuffType } from '../Const_Game';
import { BaseSkill, type Supplies } from './BaseSkill';

/** One that stays for the whole battle and is sent off again and again. */
export interface Pet {
  startAttack(): void;
}

/** Snot dragons. They are never spent: each attack sends off those it has, and hatches what perks have added. */
export class SkillLongTong extends BaseSkill {
  static override readonly supplies: Supplies = { effects: [6], sounds: ['launch_btl', 'atk_btl'] };

  /** They enter and leave it by themselves. */
  readonly saveBullet = new Set<Pet>();

  override async onAttack(bulletId: number): Promise<void> {
    if (!this.skilldata.attackstate.includes(bulletId)) return super.onAttack(bulletId);
    this.stopCd(bulletId, true);
    for (const pet of this.saveBullet) pet.startAttack();
    const count = 1 + this.skillbuffs.sum(BuffType.子弹数量增加);
    for (let i = this.saveBullet.size; i < count; i++) void this.sendBullet(bulletId, { angle: this.aim });
  }
}

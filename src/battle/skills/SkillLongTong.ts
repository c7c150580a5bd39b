import { BuffType } from '../Const_Game';
import { BaseSkill, type Supplies } from './BaseSkill';

/** A bullet that stays for the whole battle and attacks repeatedly. */
export interface Pet {
  startAttack(): void;
}

/**
 * Snot dragons, which are never spent. Each attack sends out the existing ones, and spawns any that perks
 * have added.
 */
export class SkillLongTong extends BaseSkill {
  static override readonly supplies: Supplies = { effects: [6], sounds: ['launch_btl', 'atk_btl'] };

  /** The pets add and remove themselves. */
  readonly saveBullet = new Set<Pet>();

  override async onAttack(bulletId: number): Promise<void> {
    if (!this.skilldata.attackstate.includes(bulletId)) return super.onAttack(bulletId);
    this.stopCd(bulletId, true);
    for (const pet of this.saveBullet) pet.startAttack();
    const count = 1 + this.skillbuffs.sum(BuffType.子弹数量增加);
    for (let i = this.saveBullet.size; i < count; i++) void this.sendBullet(bulletId, { angle: this.aim });
  }
}

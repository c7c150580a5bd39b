import { AudioMgr } from '@/ui/AudioMgr';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Burning tablets along the aim. Perks add a giant one, a ring of them and the ultimate. */
export class SkillJiuJin extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_yp', 'atk_huohuan'] };

  override onAttack(bulletId: number): Promise<void> {
    AudioMgr.playEffect('atk_yp');
    return super.onAttack(bulletId);
  }
}

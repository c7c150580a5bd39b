/*
 * Puts a sound before the base attack, which handles the slot's wait, the hero's animation and the
 * single launch.
 */
import { AudioMgr } from '@/ui/AudioMgr';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Massage rollers along the aim. */
export class SkillAnMoBang extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_amb', 'launch_amb'] };

  override onAttack(bulletId: number): Promise<void> {
    AudioMgr.playEffect('atk_amb');
    return super.onAttack(bulletId);
  }
}

import { BaseSkill, type Supplies } from './BaseSkill';

/** Plasters, which pick their own targets. */
export class SkillBandage extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['launch_ckt', 'atk_ckt2'] };
}

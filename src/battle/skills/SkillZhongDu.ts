import { BaseSkill, type Supplies } from './BaseSkill';

/** Bubbles of disinfectant, which fly in random directions. */
export class SkillZhongDu extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['launch_xds', 'atk_shuibao', 'atk_xuanwo'] };
}

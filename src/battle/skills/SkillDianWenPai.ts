import { BaseSkill, type Supplies } from './BaseSkill';

/** A swatter that comes down somewhere on a chain. */
export class SkillDianWenPai extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['wq_dianwenpai'] };
}

import { BaseSkill, type Supplies } from './BaseSkill';

/** The ring of daggers. It never ends, so it is fired once, and again after a revive. */
export class SkillRotionDao extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_bs'] };
}

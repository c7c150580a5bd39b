import { BaseSkill, type Supplies } from './BaseSkill';

/** Tornadoes, which rise on a chain and wander about there. */
export class SkillLongJuanFeng extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['wq_feng'] };
}

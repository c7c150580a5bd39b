import { BaseSkill, type Supplies } from './BaseSkill';

/** Thunder from above, on boxes first. */
export class SkillMoGuYun extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_leiyun'] };
}

import { BaseSkill, type Supplies } from './BaseSkill';

/** Thunderclouds, which target chests first. */
export class SkillMoGuYun extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['atk_leiyun'] };
}

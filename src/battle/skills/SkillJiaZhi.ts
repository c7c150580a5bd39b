/*
 * Adds a spark effect to the supplies and inherits all firing unchanged.
 */
import { SPARK } from '../bullets/BaseBullet';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Homing prostheses. */
export class SkillJiaZhi extends BaseSkill {
  static override readonly supplies: Supplies = { effects: [SPARK] };
}

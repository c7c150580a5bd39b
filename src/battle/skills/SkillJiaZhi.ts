import { SPARK } from '../bullets/BaseBullet';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Prostheses, which find their way by themselves. */
export class SkillJiaZhi extends BaseSkill {
  static override readonly supplies: Supplies = { effects: [SPARK] };
}

import { SPARK } from '../bullets/BaseBullet';
import { BaseSkill, type Supplies } from './BaseSkill';

/** Needles that split on impact. A perk adds the box of needles. */
export class SkillKeDou extends BaseSkill {
  static override readonly supplies: Supplies = {
    effects: [SPARK],
    sounds: ['launch_zhen', 'atk_zhen', 'atk_zhenEX'],
  };
}

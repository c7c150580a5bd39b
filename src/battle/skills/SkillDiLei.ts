import type { Node } from '@/engine';
import { Logic_Math } from '../Logic_Math';
import { BaseSkill, type Supplies } from './BaseSkill';

/** The range of degrees between a spur's splinters, and their starting offset. */
const STEPS = [30, 40] as const;
const ABOVE = { x: 0, y: 200 };

/** Bone spurs that rise from the floor at random segments, regardless of the aim. */
export class SkillDiLei extends BaseSkill {
  static override readonly supplies: Supplies = { bullets: [41], sounds: ['launch_guci', 'atk_guci'] };

  override async onAttack(bulletId: number): Promise<void> {
    this.stopCd(bulletId, true);
    await this.sendBullet(bulletId, { angle: 0 });
  }

  /** A spur that breaks gives off a ring of splinters. */
  allFenLieAttack(bulletId: number, spur: Node): void {
    const sendPos = spur.toWorld(ABOVE);
    for (const angle of Logic_Math.getRandomCircleAngles(...STEPS))
      void this.sendBullet(bulletId, { sendPos, angle });
  }
}

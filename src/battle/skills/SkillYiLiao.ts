import { BaseSkill, type Supplies } from './BaseSkill';

/** Towers with beams between them. The hero sets them down without a shot. */
export class SkillYiLiao extends BaseSkill {
  static override readonly supplies: Supplies = { sounds: ['launch_ylt'] };

  override async onAttack(bulletId: number): Promise<void> {
    this.stopCd(bulletId, true);
    await this.launch(bulletId, { angle: this.aim });
  }
}

import { BaseSkill, type Supplies } from './BaseSkill';
import { Sweep } from './Sweep';

/** Cotton swabs along the aim. The ultimate is a sweep of hammer blows up both sides of the screen. */
export class SkillBangZhi extends BaseSkill {
  static override readonly supplies: Supplies = {
    bullets: [39],
    sounds: ['launch_mq', 'atk_gun', 'atk_mq', 'atk_mq2', 'atk_hq'],
  };

  private readonly sweep = new Sweep(this);

  override async onAttack(bulletId: number): Promise<void> {
    if (bulletId === Sweep.HAMMER) this.sweep.start();
    else await super.onAttack(bulletId);
  }

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.sweep.onUpdate(dt);
  }
}

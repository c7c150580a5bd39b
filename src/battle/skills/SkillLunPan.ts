import { PRIZES } from '../bullets/roulette/wheel';
import { BaseSkill, type Supplies } from './BaseSkill';
import { hairSpot } from './hairSpot';
import { SkillAnMoBang } from './SkillAnMoBang';
import { SkillBangZhi } from './SkillBangZhi';
import { SkillDiLei } from './SkillDiLei';
import { SkillKeDou } from './SkillKeDou';
import { SkillLiangMao } from './SkillLiangMao';
import { Sweep } from './Sweep';

/** The supplies of the weapons whose bullets the roulette borrows. */
const LENDERS = [SkillAnMoBang, SkillBangZhi, SkillDiLei, SkillKeDou, SkillLiangMao].map(
  ({ supplies }) => supplies,
);

const HAIR = 35;
/** Seconds between the shots of a prize. */
const GAP = 0.1;

/** The roulette. Its prizes are other weapons' bullets, fired with the roulette's own damage and perks. */
export class SkillLunPan extends BaseSkill {
  static override readonly supplies: Supplies = {
    bullets: Object.values(PRIZES).flatMap(({ bullets }) => bullets),
    effects: LENDERS.flatMap(({ effects = [] }) => effects),
    sounds: ['zp_zp', 'zp_xuanzhong', ...LENDERS.flatMap(({ sounds = [] }) => sounds)],
  };

  private readonly sweep = new Sweep(this);

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.sweep.onUpdate(dt);
  }

  /** Fires what the wheel has won. */
  sendSkill(bulletId: number, count: number): void {
    this.schedule(() => this.sendPrize(bulletId), GAP, count - 1);
  }

  private sendPrize(bulletId: number): void {
    if (bulletId === Sweep.HAMMER) this.sweep.start();
    else if (bulletId === HAIR) {
      const sendPos = hairSpot();
      if (sendPos) void this.sendBullet(bulletId, { sendPos });
    } else void super.onAttack(bulletId);
  }
}

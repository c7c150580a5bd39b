import { Excel } from '@/excel';
import { PRIZES } from '../bullets/roulette/wheel';
import { BulletFactory } from '../factories/BulletFactory';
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

const ALL_PRIZES = Object.values(PRIZES).flatMap(({ bullets }) => bullets);

const HAIR = 35;
/** The box of needles, and the needles that fly out of it. */
const BOX = 34;
const NEEDLE = 23;
/** Seconds between the shots of a prize. */
const GAP = 0.1;

/** The roulette. Its prizes are other weapons' bullets, fired with the roulette's own damage and perks. */
export class SkillLunPan extends BaseSkill {
  static override readonly supplies: Supplies = {
    bullets: ALL_PRIZES,
    late: ALL_PRIZES,
    effects: LENDERS.flatMap(({ effects = [] }) => effects),
    sounds: ['zp_zp', 'zp_xuanzhong', ...LENDERS.flatMap(({ sounds = [] }) => sounds)],
  };

  private readonly sweep = new Sweep(this);

  override onUpdate(dt: number): void {
    super.onUpdate(dt);
    this.sweep.onUpdate(dt);
  }

  /** Called when the wheel starts to spin: the images of all prizes together would take too much memory. */
  async preparePrize(bulletId: number): Promise<void> {
    const fired = bulletId === BOX ? [BOX, NEEDLE] : [bulletId];
    await Promise.all(fired.map((id) => BulletFactory.fetchImages(Excel.dragonbullet(id)!.attackres)));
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

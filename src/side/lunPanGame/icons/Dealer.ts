import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { rowAt } from '@/side/MiNiGameCommon/waves';
import {
  isBasic,
  isHealKit,
  isSkill,
  recordOf,
  type BulletRow,
  type LunPanBulletData,
} from './LunPanBulletData';

export interface WaveRow {
  /** One weight per basic bullet, in row order. */
  readonly weight: readonly number[];
}

interface SkillOdds {
  readonly citiaoaddgl: number;
  readonly citiaomax: number;
}

/** A uniform roll from 0 to 100. */
export const rollPercent = (): number => 100 * random.next();

export const anyOf = <T>(list: readonly T[]): T => ArrayUtils.randomArrayOne(list)!;

/** Draws new records from a mode's bullet table. A wave is the number of volleys fired so far. */
export class Dealer<W extends WaveRow = WaveRow> {
  readonly skills: readonly BulletRow[];

  private readonly rows: readonly BulletRow[];
  private readonly waves: readonly W[];

  constructor(bullets: ReadonlyMap<number, BulletRow>, waves: ReadonlyMap<number, W>) {
    this.rows = [...bullets.values()];
    this.waves = [...waves.values()];
    this.skills = this.rows.filter(isSkill);
  }

  waveRow(wave: number): W {
    return rowAt(this.waves, wave);
  }

  basic(wave: number): LunPanBulletData {
    return recordOf(this.rows.filter(isBasic)[ArrayUtils.getWeightRandom(this.waveRow(wave).weight)]);
  }

  skill(): LunPanBulletData {
    return recordOf(this.skills[ArrayUtils.getWeightRandom(this.skills.map(({ weight }) => weight))]);
  }

  basicOrSkill(control: SkillOdds, wave: number): LunPanBulletData {
    return rollPercent() < skillChance(control, wave) ? this.skill() : this.basic(wave);
  }

  healKit(): LunPanBulletData {
    return recordOf(this.rows.find(isHealKit)!);
  }
}

/** The chance of a skill in percent. It grows with every wave. */
export const skillChance = (control: SkillOdds, wave: number): number =>
  Math.min(wave * control.citiaoaddgl, control.citiaomax);

export const healKitChance = (control: { zhiliaoaddgl: number; zhiliaomax: number }, wave: number): number =>
  Math.min(wave * control.zhiliaoaddgl, control.zhiliaomax);

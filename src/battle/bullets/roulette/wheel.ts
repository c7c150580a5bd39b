import { random } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import type { Buffs } from '../../Buffs';
import { BuffType } from '../../Const_Game';

/** Blue, purple, orange. */
export type Level = 1 | 2 | 3;

export interface Sector {
  /** The pointer's angle for this sector, in degrees. */
  readonly angle: number;
  readonly level: Level;
}

/** The probability of each sector. The remainder goes to the blue ones. */
const SHARE = 0.166;

const SHOTS = [40, 23, 29, 15, 35];
const ULTIMATES = [42, 34, 45, 43, 44, 47, 48, 18, 46];

/** Each level's prize: `count` shots of one of these bullets. */
export const PRIZES: Readonly<Record<Level, { count: number; bullets: readonly number[] }>> = {
  1: { count: 2, bullets: SHOTS },
  2: { count: 4, bullets: SHOTS },
  3: { count: 1, bullets: ULTIMATES },
};

export const sectorsOf = (perks: Buffs): Sector[] => [
  { angle: 0, level: 3 },
  { angle: 60, level: 1 },
  { angle: 120, level: 2 },
  { angle: 180, level: perks.has(BuffType.轮盘蓝色换紫色) ? 2 : 1 },
  { angle: 240, level: 2 },
  { angle: 300, level: perks.has(BuffType.轮盘蓝色换橙色) ? 3 : 1 },
];

/**
 * Draws the winning sector. The luck perk raises the chance of orange by its percentage, and that of purple a
 * little.
 */
export function drawSector(perks: Buffs): Sector {
  const sectors = sectorsOf(perks);
  const ofLevel = (level: Level) => sectors.filter((sector) => sector.level === level);
  const luck = perks.sum(BuffType.提高橙色概率) / 100;
  const orange = ofLevel(3).length * SHARE * (1 + luck);
  const purple = ofLevel(2).length * SHARE + (orange * luck) / 2;
  const drawn = random.next();
  const level = drawn < orange ? 3 : drawn < orange + purple ? 2 : 1;
  return ArrayUtils.randomArrayOne(ofLevel(level))!;
}

export type Prize = readonly [bulletId: number, count: number];

export function drawPrize(level: Level): Prize {
  const { bullets, count } = PRIZES[level];
  return [ArrayUtils.randomArrayOne(bullets)!, count];
}

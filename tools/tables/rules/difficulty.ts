/*
 * Level difficulty. A level is balanced when the bot wins half of its battles with exactly the recommended
 * power. The numbers here were tuned with `npm run battle -- --grown`.
 */
import { between, range, round } from '../rows';

/** Hit point anchors along a chain of 70 segments, counted from the head. */
type Curve = readonly (readonly [segment: number, hp: number])[];
const SEGMENTS = 70;

const listOf = (curve: Curve) => range(0, SEGMENTS - 1).map((i) => between(curve, i));

/** Level 1 is forgiving, except for one giant segment at the very end. */
export const firstHitPoints = listOf([
  [0, 20],
  [5, 34],
  [10, 100],
  [15, 310],
  [20, 600],
  [30, 1200],
  [40, 1700],
  [50, 2000],
  [60, 2100],
  [68, 2200],
  [69, 13_500],
]).map(Math.round);

/**
 * The curve of all other levels. The pill alone must be enough until the first weapon chest. After that, hit
 * points rise slightly faster than the player's damage, so the head gains ground and the last ten segments
 * decide the battle.
 */
const STANDARD_CURVE = listOf([
  [0, 15],
  [5, 28],
  [10, 70],
  [15, 220],
  [20, 460],
  [30, 1100],
  [40, 2050],
  [50, 3200],
  [60, 5400],
  [69, 19_000],
]);

/** A hit point multiplier for the first segment, which fades to 1 at the last. */
function headFactor(level: number, chains: number): number {
  // The early levels are easy, but their chains should not die right at the entrance.
  if (level <= 3) return 2.4;
  // With several chains, any one of them can end the battle.
  return chains > 1 ? 0.6 : 1;
}

/**
 * The ratio of a player's real damage to their combat power, by chapter; it grows with better weapons.
 * Chapters 2 and 3 are set low, so that they can be won without upgrades.
 */
const DAMAGE_PER_POWER = [
  [2, 0.73],
  [3, 0.54],
  [4, 0.88],
  [5, 1.02],
  [10, 1.4],
  [20, 1.85],
  [35, 2.05],
  [45, 2.6],
  [60, 2.65],
  [85, 3.2],
  [117, 5],
] as const;

/**
 * The recommended power by chapter; a new player has 10. These anchors set the pace of the game: they follow the
 * power that `npm run career` reaches by the day on which a chapter should fall. Keep chapters 6 to 9 gentle:
 * until the coin dungeon opens at chapter 10, a player who is stuck grows by only a tenth a day.
 */
const POWER = [
  [1, 10],
  [2, 10],
  [3, 13],
  [5, 16],
  [9, 25],
  [10, 31],
  [20, 90],
  [26, 162],
  [30, 290],
  [36, 430],
  [45, 950],
  [60, 2800],
  [85, 9500],
  [116, 25_200],
  [117, 26_000],
] as const;

const powerAt = (level: number) => round(between(POWER, level), 3);

/** The recommended power at each difficulty. */
export const neededPower = (level: number): number[] => [1, 2, 3].map((times) => times * powerAt(level));

/**
 * Hit point multiplier anchors: level, normal, hard, hell. Only the ratios between difficulties matter; for
 * most levels they suit a player with two and three times the power.
 */
const FACTORS = [
  [1, 0.8, 2.5, 4],
  [10, 1, 2.5, 5.3],
  [100, 1.3, 3.1, 6.3],
  [116, 3.2, 4.7, 6.9],
];

/** The hit point multiplier at each difficulty. */
export const hpFactors = (level: number): number[] =>
  [1, 2, 3].map((column) => {
    const anchors = FACTORS.map((row) => [row[0], row[column]] as const);
    return Number(between(anchors, level).toFixed(2));
  });

const strengthAt = (chapter: number) => (powerAt(chapter) / 10) * between(DAMAGE_PER_POWER, chapter);

/**
 * The hit points of one chain, before the difficulty multiplier. `hpScale` adjusts for its path and is about
 * 1.
 */
export function hitPoints(level: number, segments: number, chains: number, hpScale: number): number[] {
  const scale = (strengthAt(level) * hpScale) / hpFactors(level)[0] / chains;
  return redistribute(
    STANDARD_CURVE.map((hp, i) => hp * scale * headFactor(level, chains) ** (1 - i / (SEGMENTS - 1))),
    segments,
  );
}

/**
 * In the coin dungeon the player starts with three weapons and finds no more. The battle multiplies by the
 * difficulty.
 */
export function coinHitPoints(chapter: number, difficulty: number): number[] {
  const scale = strengthAt(chapter) / difficulty;
  return listOf([
    [0, 240],
    [20, 850],
    [40, 1800],
    [60, 3300],
    [69, 7500],
  ]).map((hp) => round(hp * scale, 3));
}

/** Redistributes the same total hit points over `parts` segments. */
function redistribute(list: readonly number[], parts: number): number[] {
  const upTo = (part: number) => {
    const end = (part / parts) * list.length;
    return list.reduce((sum, hp, i) => sum + hp * Math.max(0, Math.min(1, end - i)), 0);
  };
  return range(0, parts - 1).map((i) => Math.max(1, round(upTo(i + 1) - upTo(i), 3)));
}

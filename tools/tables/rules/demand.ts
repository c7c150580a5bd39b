/*
 * What the levels ask of a player. A level is even when the bot wins half of its battles there with just the power
 * that it names: `npm run battle -- --grown` measures that, and the numbers here come from it.
 */
import { between, range, round } from '../rows';

/** Hit points at some of seventy segments, counted from the head. */
type Curve = readonly (readonly [segment: number, hp: number])[];
const SEGMENTS = 70;

const listOf = (curve: Curve) => range(0, SEGMENTS - 1).map((i) => between(curve, i));

/** The first level lets a newcomer get away with much, and keeps one giant for the very end. */
export const firstHitPoints = listOf([
  [0, 20],
  [5, 34],
  [10, 100],
  [15, 310],
  [20, 600],
  [30, 1200],
  [40, 1900],
  [50, 2450],
  [60, 2600],
  [68, 2700],
  [69, 13_500],
]).map(Math.round);

/**
 * All other levels. The pill alone must do until the first weapon box; from there on the hit points rise a little
 * faster than the player's fire, so that the head gains ground, and the last ten segments decide the battle.
 */
const USUAL = listOf([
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

/** A factor for the first segment, which fades towards the last. */
function atHead(level: number, chains: number): number {
  // Easy as they are, these chains should not die in the wall's mouth.
  if (level <= 3) return 2.4;
  // Of several, any one can lose the battle.
  return chains > 1 ? 0.6 : 1;
}

/**
 * How much more a player does than his power says, by chapter: his weapons are better, and further on.
 * Chapters 2 and 3 ask for less, so that they can be won without any growth.
 */
const ARSENAL = [
  [2, 0.66],
  [3, 0.54],
  [4, 0.88],
  [5, 1.02],
  [10, 1.3],
  [20, 1.68],
  [35, 2.1],
  [60, 2.8],
  [117, 3.8],
] as const;

/** A new player has 10. */
const powerAt = (level: number) => round(10 * 2520 ** (((level - 1) / 115) ** 0.85), 3);

/** By difficulty. */
export const neededPower = (level: number): number[] => [1, 2, 3].map((times) => times * powerAt(level));

/**
 * Factors on the hit points: level, normal, hard, hell. Only their ratios matter, and for most of the way those are
 * what a player with twice and three times the power can take.
 */
const FACTORS = [
  [1, 0.8, 2.5, 4],
  [10, 1, 2.7, 5.3],
  [100, 1.3, 3.25, 6.3],
  [116, 3.2, 4.7, 6.9],
];

/** By difficulty. */
export const hpFactors = (level: number): number[] =>
  [1, 2, 3].map((column) => {
    const anchors = FACTORS.map((row) => [row[0], row[column]] as const);
    return Number(between(anchors, level).toFixed(2));
  });

const strengthAt = (chapter: number) => (powerAt(chapter) / 10) * between(ARSENAL, chapter);

/** For one of a level's chains, before the difficulty's factor. `load` is what its path can bear, about 1. */
export function hitPoints(level: number, segments: number, chains: number, load: number): number[] {
  const scale = (strengthAt(level) * load) / hpFactors(level)[0] / chains;
  return sharedOut(
    USUAL.map((hp, i) => hp * scale * atHead(level, chains) ** (1 - i / (SEGMENTS - 1))),
    segments,
  );
}

/** In the coin dungeon he begins with three weapons and finds no more. Its difficulty is a factor as well. */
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

/** The same hit points in fewer, larger parts. */
function sharedOut(list: readonly number[], parts: number): number[] {
  const upTo = (part: number) => {
    const end = (part / parts) * list.length;
    return list.reduce((sum, hp, i) => sum + hp * Math.max(0, Math.min(1, end - i)), 0);
  };
  return range(0, parts - 1).map((i) => Math.max(1, round(upTo(i + 1) - upTo(i), 3)));
}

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
  [50, 2400],
  [60, 2600],
  [68, 2800],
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

/** Of several chains, any one can lose the battle: their heads are that much softer, their tails not at all. */
const SOFT_HEADS = 0.6;

/** How much more a player does than his power says, by chapter: his weapons are better, and further on. */
const ARSENAL = [
  [2, 0.6],
  [3, 0.56],
  [4, 1.05],
  [5, 1.2],
  [10, 1.5],
  [20, 2],
  [35, 2.5],
  [60, 3.3],
  [117, 4.8],
] as const;

/** From 0 at the first level to 1 at level 116. */
const wayTo = (level: number) => (level - 1) / 115;

/** A new player has 10. */
const powerAt = (level: number) => round(10 * 2520 ** (wayTo(level) ** 0.85), 3);

/** By difficulty. */
export const neededPower = (level: number): number[] => [1, 2, 3].map((times) => times * powerAt(level));

/** By difficulty. They rise late: as they draw together, hard and hell fall behind the power that they name. */
export const hpFactors = (level: number): number[] =>
  [
    [0.8, 3.2],
    [2.5, 4.7],
    [4, 6.9],
  ].map(([first, last]) => Number((first + (last - first) * wayTo(level) ** 4).toFixed(2)));

const strengthAt = (chapter: number) => (powerAt(chapter) / 10) * between(ARSENAL, chapter);

/** For one of a level's chains, before the difficulty's factor. `load` is what its path can bear, about 1. */
export function hitPoints(level: number, segments: number, chains: number, load: number): number[] {
  const scale = (strengthAt(level) * load) / hpFactors(level)[0] / chains;
  const soft = chains > 1 ? SOFT_HEADS : 1;
  return sharedOut(
    USUAL.map((hp, i) => hp * scale * soft ** (1 - i / (SEGMENTS - 1))),
    segments,
  );
}

/** In the coin dungeon he begins with three weapons and finds no more. Its difficulty is a factor as well. */
export function coinHitPoints(chapter: number, difficulty: number): number[] {
  const scale = strengthAt(chapter) / difficulty;
  return listOf([
    [0, 150],
    [20, 450],
    [40, 1000],
    [60, 2200],
    [69, 5000],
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

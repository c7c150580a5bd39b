import type { Point } from '@/engine';
import type { Course } from './course';
import { closerInBends, lengthOf, steps } from './curve';
import { coil, outlines, pinwheel, reliefs, sweeps } from './figures';
import type { GridName } from './grids';
import { maze } from './mazes';
import type { Manner } from './walk';

/** A course for each round of the turns; most look different in every one. */
type Turn = (round: number) => Course;

const nth = <T>(all: Record<string, T>, n: number): T => Object.values(all).at(n % Object.keys(all).length)!;

/** A single chain in the corridor keeps to the mouth that the display leaves free. */
const walk =
  (grid: GridName, manner: Manner, patient = false): Turn =>
  (round) => ({
    draw: () => maze(grid, manner, patient),
    patient,
    flipped: grid !== 'one' && round % 2 === 1,
  });

const sweep =
  (rows: number, first: number): Turn =>
  (round) => ({ draw: () => sweeps(rows, nth(reliefs, first + 2 * round)) });

const wheel =
  (arms: number, first: number, scale = 0.8): Turn =>
  (round) => ({ draw: () => pinwheel(arms, nth(outlines, first + round), scale), flipped: round % 2 === 1 });

/**
 * Few chains first, and now and then a rest from aiming. Some shapes lie better under fire than others: `load` is the
 * share of the usual hit points with which a shape is as hard as the rest, by the bot's battles.
 */
const turns: readonly (readonly [turn: Turn, load: number])[] = [
  [sweep(6, 0), 1.1],
  [(round) => (round % 2 === 0 ? { draw: coil } : walk('one', 'spiral')(round)), 1],
  [wheel(1, 0), 0.85],
  [walk('two', 'rows'), 1],
  [walk('ring', 'winding'), 0.9],
  [walk('one', 'spiral', true), 0.9],
  [wheel(2, 1), 1.1],
  [sweep(5, 2), 1.05],
  [wheel(1, 2), 0.85],
  [walk('three', 'columns'), 1.2],
  [walk('ringOfUpAndDown', 'lanes'), 1.15],
  [walk('one', 'winding'), 1.15],
  [wheel(4, 0), 1],
  [walk('ring', 'columns'), 0.85],
  [walk('one', 'winding', true), 1],
  [walk('ringOfThree', 'lanes'), 0.9],
  [walk('ring', 'spiral'), 0.85],
  [walk('two', 'winding'), 1],
  [walk('ringOfFive', 'lanes'), 1.05],
  [walk('ringOfTwo', 'lanes'), 1.1],
  [walk('one', 'rows'), 1.05],
  [walk('ringOfThree', 'winding'), 1.05],
  [walk('ring', 'rows'), 0.95],
  [walk('ringOfFour', 'spiral'), 0.95],
  [wheel(2, 2, 0.9), 1],
  [walk('one', 'lanes'), 1],
  [walk('ring', 'lanes'), 0.95],
];

/**
 * The first level's row names its points 26, 114 and 139. Up to the first of them the chain rushes in: they lie far
 * apart there, so that the fight begins in the middle of the floor.
 */
const OPENING = 1750;
function firstStations(line: readonly Point[]): number[] {
  const length = lengthOf(line);
  return [...closerInBends(line, OPENING, 26), ...steps(OPENING, length, 123), length];
}

/** The coin dungeon plays on this level's path too, with a single chain, and its counter hides the corridor's mouth. */
const LAST_COIN_LEVEL = 64;

/** Mazes that came out kinder than the others of their shape, by level. */
const OWN_LOADS: Record<number, number> = { 39: 1.35, 77: 1.05 };

/** The paths of level n are `courses[n - 1]`. */
export const courses = Array.from({ length: 80 }, (_, i): Course & { load: number } => {
  if (i + 1 === LAST_COIN_LEVEL) return { ...wheel(1, 3)(0), load: 0.85 };
  const [turn, load] = turns[i % turns.length];
  return {
    ...turn(Math.floor(i / turns.length)),
    load: OWN_LOADS[i + 1] ?? load,
    ...(i === 0 && { stations: firstStations }),
  };
});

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

/** Few chains first, and now and then a rest from aiming. */
const turns: readonly Turn[] = [
  sweep(6, 0),
  (round) => (round % 2 === 0 ? { draw: coil } : walk('one', 'spiral')(round)),
  wheel(1, 0),
  walk('two', 'rows'),
  walk('ring', 'winding'),
  walk('one', 'spiral', true),
  wheel(2, 1),
  sweep(5, 2),
  wheel(1, 2),
  walk('three', 'columns'),
  walk('ringOfUpAndDown', 'lanes'),
  walk('one', 'winding'),
  wheel(4, 0),
  walk('ring', 'columns'),
  walk('one', 'winding', true),
  walk('ringOfThree', 'lanes'),
  walk('ring', 'spiral'),
  walk('two', 'winding'),
  walk('ringOfFive', 'lanes'),
  walk('ringOfTwo', 'lanes'),
  walk('one', 'rows'),
  walk('ringOfThree', 'winding'),
  walk('ring', 'rows'),
  walk('ringOfFour', 'spiral'),
  wheel(2, 2, 0.9),
  walk('one', 'lanes'),
  walk('ring', 'lanes'),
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

/** The paths of level n are `courses[n - 1]`. */
export const courses: (Course & { load: number })[] = Array.from({ length: 80 }, (_, i) => ({
  ...turns[i % turns.length](Math.floor(i / turns.length)),
  load: 1,
  ...(i === 0 && { stations: firstStations }),
  // The coin dungeon plays here too, with a single chain, and its counter hides the corridor's mouth.
  ...(i === 63 && wheel(1, 3)(0)),
}));

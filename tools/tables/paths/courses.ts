import type { Point } from '@/engine';
import type { Course } from './course';
import { closerInBends, lengthOf, steps } from './curve';
import { coil, outlines, pinwheel, reliefs, sweeps } from './shapes';
import type { GridName } from './grids';
import { maze } from './mazes';
import type { WalkStyle } from './walk';

/** Creates a course for each pass through `rotation`. Most templates vary from pass to pass. */
type Template = (pass: number) => Course;

const nth = <T>(all: Record<string, T>, n: number): T => Object.values(all).at(n % Object.keys(all).length)!;

/** A single chain in the corridor is never flipped, because the HUD covers the other entrance. */
const walk =
  (grid: GridName, style: WalkStyle, patient = false): Template =>
  (pass) => ({
    draw: () => maze(grid, style, patient),
    patient,
    flipped: grid !== 'one' && pass % 2 === 1,
  });

const sweep =
  (rows: number, first: number): Template =>
  (pass) => ({ draw: () => sweeps(rows, nth(reliefs, first + 2 * pass)) });

const wheel =
  (arms: number, first: number, scale = 0.8): Template =>
  (pass) => ({ draw: () => pinwheel(arms, nth(outlines, first + pass), scale), flipped: pass % 2 === 1 });

/**
 * The levels cycle through these templates, which start with few chains. Some shapes are easier to shoot at
 * than others: `hpScale` is the hit point multiplier that evens this out, measured with the bot.
 */
const rotation: readonly (readonly [template: Template, hpScale: number])[] = [
  [sweep(6, 0), 1.1],
  [(pass) => (pass % 2 === 0 ? { draw: coil } : walk('one', 'spiral')(pass)), 1],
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
 * The distance covered by the first 26 points of level 1, whose row refers to points 26, 114 and 139. The
 * chain rushes in up to point 26, so spacing these points widely starts the fight in the middle of the floor.
 */
const OPENING_LENGTH = 1750;
function firstLevelDistances(line: readonly Point[]): number[] {
  const length = lengthOf(line);
  return [...closerInBends(line, OPENING_LENGTH, 26), ...steps(OPENING_LENGTH, length, 123), length];
}

/**
 * The coin dungeon reuses this level's path with a single chain, and its coin counter covers the corridor's
 * entrance.
 */
const LAST_COIN_LEVEL = 64;

/** Overrides by level, for paths that turned out easier or harder than others of their shape. */
const HP_SCALE_OVERRIDES: Record<number, number> = {
  10: 1.05,
  12: 1,
  15: 0.92,
  16: 1.1,
  17: 0.97,
  19: 1.4,
  23: 1.08,
  24: 1.18,
  25: 0.8,
  28: 0.85,
  39: 1.35,
  77: 1.05,
};

/** The paths of level n are `courses[n - 1]`. */
export const courses = Array.from({ length: 80 }, (_, i): Course & { hpScale: number } => {
  if (i + 1 === LAST_COIN_LEVEL) return { ...wheel(1, 3)(0), hpScale: 0.85 };
  const [template, hpScale] = rotation[i % rotation.length];
  return {
    ...template(Math.floor(i / rotation.length)),
    hpScale: HP_SCALE_OVERRIDES[i + 1] ?? hpScale,
    ...(i === 0 && { pointDistances: firstLevelDistances }),
  };
});

import { point, random, type Point } from '@/engine';
import { CommonUtils } from './CommonUtils';
import { LogMgr } from './LogMgr';

type Grid<T> = readonly (readonly T[])[];
/** A cell of a grid or pattern. An empty pattern cell matches everything. */
type Cell = string | number | boolean | null | undefined;

const withoutEmpty = <T>(list: readonly T[]): NonNullable<T>[] =>
  list.filter((one): one is NonNullable<T> => one !== null && one !== undefined);

/** Random picks, filters and searches. None of them modifies its argument. */
export const ArrayUtils = {
  /** `count` distinct random integers from `low` to `high` inclusive. */
  randomArray(count: number, low: number, high: number): number[] {
    const range = Array.from({ length: high - low + 1 }, (_, i) => low + i);
    return ArrayUtils.shuffle(range).slice(0, count);
  },

  randomArrayOne: <T>(list: readonly T[]): T | undefined =>
    list[CommonUtils.limitInteger(0, list.length - 1)],

  /** Picks an item by weight. Weights are rounded up to integers. */
  randomArrayOneProb<T>(items: readonly T[], weights: readonly number[]): T | undefined {
    if (items.length !== weights.length) {
      LogMgr.error('随机数组与概率数组长度不一致');
      return undefined;
    }
    const lots = weights.map((weight) => Math.max(0, Math.ceil(weight)));
    let lot = CommonUtils.limitInteger(0, lots.reduce((sum, count) => sum + count, 0) - 1);
    return items[lots.findIndex((count) => (lot -= count) < 0)];
  },

  /** Picks an index by weight; 0 if all weights are 0. */
  getWeightRandom(weights: readonly number[]): number {
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
    const index = weights.findIndex((weight) => (rest -= weight) <= 0);
    return Math.max(0, index);
  },

  /** Returns the same elements in random order. */
  shuffle<T>(list: readonly T[]): T[] {
    const mixed = [...list];
    for (let i = mixed.length - 1; i > 0; i--) {
      const j = CommonUtils.limitInteger(0, i);
      [mixed[i], mixed[j]] = [mixed[j], mixed[i]];
    }
    return mixed;
  },

  uniqueArray: <T>(list: readonly T[]): T[] => [...new Set(list)],

  removeNull: withoutEmpty,
  removeEmpty: withoutEmpty,

  findCenterIndex: (grid: Grid<unknown>): [row: number, column: number] => [
    Math.floor(grid.length / 2),
    Math.floor((grid[0]?.length ?? 0) / 2),
  ],

  /**
   * Finds every match of the pattern on the grid, as the cells that it covers: x is the row, y the column.
   */
  matchPerfectOverlap(grid: Grid<Cell>, pattern: Grid<Cell>): Point[][] {
    const wanted = pattern.flatMap((row, x) => row.flatMap((value, y) => (value ? { x, y, value } : [])));
    const spareRows = grid.length - pattern.length;
    const spareColumns = (grid[0]?.length ?? 0) - (pattern[0]?.length ?? 0);
    const matches: Point[][] = [];
    for (let row = 0; row <= spareRows; row++) {
      for (let column = 0; column <= spareColumns; column++) {
        // Loose equality is intended: a number matches its text.
        if (!wanted.every(({ x, y, value }) => grid[row + x][column + y] == value)) continue;
        matches.push(wanted.map(({ x, y }) => point(row + x, column + y)));
      }
    }
    return matches;
  },
};

import { point, random, type Point } from '@/engine';
import { below, random as anyOf, shuffle } from './Array.ext';
import { LogMgr } from './LogMgr';

type Grid<T> = readonly (readonly T[])[];
/** A cell of a grid or pattern. An empty pattern cell matches everything. */
type Cell = string | number | boolean | null | undefined;

const withoutEmpty = <T>(list: readonly T[]): NonNullable<T>[] =>
  list.filter((one): one is NonNullable<T> => one !== null && one !== undefined);

/** Random picks, shuffles and copies. None of them modifies its argument. */
export const ArrayUtils = {
  /** A random integer from `low` up to but not including `high`; `low - 1` if the two are equal. */
  random(low: number, high: number): number {
    const value = below(high - low) + low;
    return value === high ? value - 1 : value;
  },

  /** `count` distinct random integers from `low` to `high` inclusive. */
  randomArray(count: number, low: number, high: number): number[] {
    const range = Array.from({ length: high - low + 1 }, (_, i) => low + i);
    return ArrayUtils.shuffle(range).slice(0, count);
  },

  randomArrayOne: anyOf,

  /** Picks an item by weight. Weights are rounded up to integers. */
  randomArrayOneProb<T>(items: readonly T[], weights: readonly number[]): T | undefined {
    if (items.length !== weights.length) {
      LogMgr.error('随机数组与概率数组长度不一致');
      return undefined;
    }
    const lots = weights.map((weight) => Math.max(0, Math.ceil(weight)));
    let lot = below(lots.reduce((sum, count) => sum + count, 0));
    return items[lots.findIndex((count) => (lot -= count) < 0)];
  },

  /** Picks an index by weight; 0 if all weights are 0. */
  getWeightRandom(weights: readonly number[]): number {
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
    const index = weights.findIndex((weight) => (rest -= weight) <= 0);
    return Math.max(0, index);
  },

  /** Returns a shuffled `deepCopy`. */
  shuffle<T>(list: readonly T[]): T[] {
    const mixed = ArrayUtils.deepCopy(list);
    shuffle(mixed);
    return mixed;
  },

  /** Copies plain data through JSON. */
  deepCopy<T>(list: readonly T[]): T[] {
    if (!Array.isArray(list)) throw new TypeError('Input must be an array');
    return list.map((one: T) => {
      if (Array.isArray(one)) return ArrayUtils.deepCopy(one) as T;
      return one && typeof one === 'object' ? (JSON.parse(JSON.stringify(one)) as T) : one;
    });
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

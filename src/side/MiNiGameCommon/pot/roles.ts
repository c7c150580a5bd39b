import { ArrayUtils } from '@/core/ArrayUtils';
import type { Row } from '@/excel';

/** A kind of unit. Each pot game has its own table, with the same ids, names and star levels. */
export type Role = Row<'zhibohechengguaiwu'> | Row<'zhibohechengguaiwu2'>;

/** Draws one id; entry i of `weights` stands for id i + 1. */
export const drawId = (weights: readonly number[]): number => ArrayUtils.getWeightRandom(weights) + 1;

/** How often each value occurs, in order of first occurrence. */
export function tally<T>(values: Iterable<T>): Map<T, number> {
  const counts = new Map<T, number>();
  for (const value of values) counts.set(value, (counts.get(value) ?? 0) + 1);
  return counts;
}

/** Draws several ids and counts them. */
export const drawIds = (weights: readonly number[], draws: number): Map<number, number> =>
  tally(Array.from({ length: draws }, () => drawId(weights)));

import { ArrayUtils } from '@/core/ArrayUtils';
import type { Row } from '@/excel';

/** A kind of unit. Each pot game has its own table, with the same ids, names and star levels. */
export type Role = Row<'zhibohechengguaiwu'> | Row<'zhibohechengguaiwu2'>;

/** Draws one id; entry i of `weights` stands for id i + 1. */
export const drawId = (weights: readonly number[]): number => ArrayUtils.getWeightRandom(weights) + 1;

/** How often each id occurs, in order of first occurrence. */
export function tally(ids: Iterable<number>): Map<number, number> {
  const counts = new Map<number, number>();
  for (const id of ids) counts.set(id, (counts.get(id) ?? 0) + 1);
  return counts;
}

/** Draws several ids and counts them. */
export const drawIds = (weights: readonly number[], draws: number): Map<number, number> =>
  tally(Array.from({ length: draws }, () => drawId(weights)));

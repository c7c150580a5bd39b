import { random, UPDATE } from '@/engine';
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';

export const below = (count: number): number => CommonUtils.limitInteger(0, count - 1);
export const oneIn = (count: number): boolean => below(count) === 0;
export const oneOf = <T>(list: readonly T[]): T => ArrayUtils.randomArrayOne(list)!;
/** When called on every update, returns true once in `seconds` on average. */
export const every = (seconds: number): boolean => random.next() < UPDATE / seconds;

/** Picks with a probability in proportion to the weight. Undefined if no weight is above 0. */
export function weighted<T>(list: readonly T[], weightOf: (one: T) => number): T | undefined {
  const weights = list.map(weightOf);
  let left = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
  return list.find((_, i) => (left -= weights[i]) < 0);
}

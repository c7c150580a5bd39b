import { random, UPDATE } from '@/engine';

export const below = (count: number): number => Math.floor(random.next() * count);
export const oneIn = (count: number): boolean => below(count) === 0;
export const oneOf = <T>(list: readonly T[]): T => list[below(list.length)];
/** When called on every update, returns true once in `seconds` on average. */
export const every = (seconds: number): boolean => random.next() < UPDATE / seconds;

/** Picks with a probability in proportion to the weight. Undefined if no weight is above 0. */
export function weighted<T>(list: readonly T[], weightOf: (one: T) => number): T | undefined {
  const weights = list.map(weightOf);
  let left = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
  return list.find((_, i) => (left -= weights[i]) < 0);
}

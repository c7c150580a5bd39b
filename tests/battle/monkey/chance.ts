import { random, UPDATE } from '@/engine';

export const below = (count: number): number => Math.floor(random.next() * count);
export const oneIn = (count: number): boolean => below(count) === 0;
export const oneOf = <T>(list: readonly T[]): T => list[below(list.length)];
/** When called on every update, returns true once in `seconds` on average. */
export const every = (seconds: number): boolean => random.next() < UPDATE / seconds;

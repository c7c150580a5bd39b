import { random } from '@/engine';

export const ArrayUtils = {
  /** An index by weight; 0 when no entry has any. */
  getWeightRandom(weights: readonly number[]): number {
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
    const index = weights.findIndex((weight) => (rest -= weight) <= 0);
    return Math.max(0, index);
  },
};

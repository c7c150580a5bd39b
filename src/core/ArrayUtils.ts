import { random } from '@/engine';

export const ArrayUtils = {
  /** An index by weight; 0 when no entry has any. */
  getWeightRandom(weights: readonly number[]): number {
    let rest = random.next() * weights.reduce((sum, weight) => sum + weight, 0);
    const index = weights.findIndex((weight) => (rest -= weight) <= 0);
    return Math.max(0, index);
  },

  /** The same entries in a new list, in any order. */
  shuffle<T>(list: readonly T[]): T[] {
    const mixed = [...list];
    for (let i = mixed.length - 1; i > 0; i--) {
      const j = Math.floor(random.next() * (i + 1));
      [mixed[i], mixed[j]] = [mixed[j], mixed[i]];
    }
    return mixed;
  },
};

import type { Point } from '@/engine';
import type { Chain } from '@/battle/contracts';
import { distance } from '../tables/paths/curve';

/** Caches the remaining length from each point of a path. */
const rests = new WeakMap<readonly Point[], number[]>();

function restsOf(path: readonly Point[]): number[] {
  let rest = rests.get(path);
  if (!rest) {
    rests.set(path, (rest = path.map(() => 0)));
    for (let i = path.length - 2; i >= 0; i--) rest[i] = rest[i + 1] + distance(path[i], path[i + 1]);
  }
  return rest;
}

/**
 * Returns the progress of a chain's head from 0 to 1. It uses length rather than point count, because the
 * last stretch to the player is a single point and can be a third of the path.
 */
export function pathProgress({ head, pathdata }: Pick<Chain, 'head' | 'pathdata'>): number {
  if (!head) return 0;
  if (head.moveIndex >= pathdata.length) return 1;
  const next = Math.max(0, head.moveIndex);
  const rest = restsOf(pathdata);
  return Math.max(0, 1 - (distance(head.node, pathdata[next]) + rest[next]) / rest[0]);
}

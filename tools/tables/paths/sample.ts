import type { Point } from '@/engine';

/** Chains walk from one sampled point to the next, this far apart. */
const STEP = 50;

/**
 * Which stored points the battle can find again after it has sampled a path: those with a sampled point on
 * the run that begins at them.
 */
export function foundPoints(path: readonly Point[]): boolean[] {
  let carry = 0;
  return path.map((point, i) => {
    const next = path[i + 1];
    if (!next) return false;
    const length = Math.hypot(next.x - point.x, next.y - point.y);
    const found = carry < length;
    while (carry < length) carry += STEP;
    carry -= length;
    // The very first run counts as missing: its sampled point has the index 0.
    return found && i > 0;
  });
}

/** The stored point at a share of the path, or the next one that the battle can find. */
export const pointAt = (path: readonly Point[], share: number): number =>
  foundPoints(path).indexOf(true, Math.round(share * (path.length - 1)));

import type { Point } from '@/engine';

/** The spacing at which the battle resamples a path. */
const STEP = 50;

/**
 * For each stored point, whether the battle can still look it up after resampling the path. That requires a
 * sampled point on the segment that starts at it.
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
    // The battle treats sample index 0 as missing, so the first point is never found.
    return found && i > 0;
  });
}

/** The index of the first point that the battle can look up, at or after a fraction of the path. */
export const pointAt = (path: readonly Point[], share: number): number =>
  foundPoints(path).indexOf(true, Math.round(share * (path.length - 1)));

import { RADIANS, type Point } from '@/engine';

/**
 * A path's direction at each point in degrees, averaged over the adjacent sections. Angles aren't wrapped at
 * 180, so that interpolating between neighbours never turns the long way round.
 */
export function headingsAlong(path: readonly Point[]): Float64Array {
  const headings = new Float64Array(path.length);
  for (let i = 0; i < path.length; i++) {
    const from = path[Math.max(0, i - 1)];
    const to = path[Math.min(path.length - 1, i + 1)];
    const angle = Math.atan2(to.y - from.y, to.x - from.x) / RADIANS;
    const before = i > 0 ? headings[i - 1] : angle;
    headings[i] = angle - Math.round((angle - before) / 360) * 360;
  }
  return headings;
}

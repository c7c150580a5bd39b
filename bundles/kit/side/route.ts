/* Positions and paths, written as on a 750 x 1334 screenshot with y down. */
import { point, type Point } from '@/engine';
import { distance } from '@/side/MiNiGameCommon/vectors';

/** Converts a screenshot position into the space of a node at the centre of the screen. */
export const at = (x: number, y: number): Point => point(x - 375, 667 - y);

const BEND_STEPS = 6;

/** Joins the corners with circular bends. */
export function route(corners: readonly (readonly [number, number])[], radius: number): Point[] {
  const points = corners.map(([x, y]) => at(x, y));
  const bends = points.slice(1, -1).flatMap((corner, i) => {
    const [from, to] = [points[i], points[i + 2]].map((neighbour) => {
      const share = Math.min(radius / distance(neighbour, corner), 0.5);
      return point(corner.x + (neighbour.x - corner.x) * share, corner.y + (neighbour.y - corner.y) * share);
    });
    return Array.from({ length: BEND_STEPS + 1 }, (_, step) => {
      const t = step / BEND_STEPS;
      const [a, b, c] = [(1 - t) ** 2, Math.SQRT2 * t * (1 - t), t * t];
      const blend = (axis: 'x' | 'y') => (a * from[axis] + b * corner[axis] + c * to[axis]) / (a + b + c);
      return point(blend('x'), blend('y'));
    });
  });
  return [points[0], ...bends, points.at(-1)!].filter(
    (one, i, all) => i === 0 || distance(one, all[i - 1]) > 1,
  );
}

/*
 * Compares the polygons of a lane surface, point by point on a grid, with the plain distance to
 * the paths.
 */
import { expect, test } from 'vitest';
import type { Point } from '@/engine';
import { LaneSurface } from '@/battle/ui/LaneSurface';
import { Intersection } from '@/side/lunPanGame/cards/Intersection';

const REACH = 40;
const line = (...coordinates: number[]): Point[] =>
  coordinates.flatMap((x, i) => (i % 2 === 0 ? { x, y: coordinates[i + 1] } : []));

// In the last case the outer lane reaches inwards to 40 and the inner one outwards to 70, which
// leaves a gap 30 wide.
test.each([
  ['a bend tighter than the lane', [line(0, 0, 300, 10, 310, 40, 0, 60)]],
  ['lanes that meet at an acute angle', [line(0, 300, 20, 0), line(60, 300, 20, 0)]],
  [
    'a loop on the island in another loop',
    [line(0, 0, 400, 0, 400, 400, 0, 400, 0, 0), line(110, 110, 290, 110, 290, 290, 110, 290, 110, 110)],
  ],
])('the surface covers %s exactly once', (_, paths) => {
  const areas = new LaneSurface(paths, REACH).within(REACH);
  for (let x = -60.5; x < 600; x += 7)
    for (let y = -60.5; y < 400; y += 7) {
      const away = Math.min(
        ...paths.flatMap((path) =>
          path.slice(1).map((to, i) => Intersection.pointLineDistance({ x, y }, path[i], to, true)),
        ),
      );
      // Points within 1 of the border are skipped, as rounded corners are only approximated there.
      if (Math.abs(away - REACH) < 1) continue;
      const isInside = (outline: Point[]) => Intersection.pointInPolygon({ x, y }, outline);
      // Counting the areas, not just finding one, also reveals overlaps.
      const covers = areas.filter(({ points, holes }) => isInside(points) && !holes.some(isInside)).length;
      expect([x, y, covers]).toEqual([x, y, away < REACH ? 1 : 0]);
    }
});

import { expect, test } from 'vitest';
import type { Point } from '@/engine';
import { LaneSurface } from '@/battle/ui/LaneSurface';
import { Intersection } from '@/side/lunPanGame/cards/Intersection';

const REACH = 40;
const line = (...coordinates: number[]): Point[] =>
  coordinates.flatMap((x, i) => (i % 2 === 0 ? { x, y: coordinates[i + 1] } : []));

test.each([
  ['a bend tighter than the lane', [line(0, 0, 300, 10, 310, 40, 0, 60)]],
  ['lanes that meet at an acute angle', [line(0, 300, 20, 0), line(60, 300, 20, 0)]],
  [
    'a loop around an island, and a lane apart',
    [line(0, 0, 300, 0, 300, 300, 0, 300, 0, 0), line(500, 0, 500, 99)],
  ],
])('the surface covers %s exactly once', (_, paths) => {
  const polygons = new LaneSurface(paths, REACH).within(REACH);
  for (let x = -60.5; x < 600; x += 7)
    for (let y = -60.5; y < 400; y += 7) {
      const away = Math.min(
        ...paths.flatMap((path) =>
          path.slice(1).map((to, i) => Intersection.pointLineDistance({ x, y }, path[i], to, true)),
        ),
      );
      if (Math.abs(away - REACH) < 1) continue;
      const covers = polygons.filter((polygon) => Intersection.pointInPolygon({ x, y }, polygon)).length;
      expect([x, y, covers]).toEqual([x, y, away < REACH ? 1 : 0]);
    }
});

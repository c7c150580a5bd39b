/* Where things stand in the turn-based modes. Positions are written as on a 750 x 1334 screenshot, with y down. */
import { point, type Point } from '@/engine';
import { distance } from '@/MiNiGameCommon/vectors';

/** Converts a screenshot position into the space of a node at the centre of the screen. */
export const at = (x: number, y: number): Point => point(x - 375, 667 - y);

const BEND_STEPS = 6;

/** Joins the corners with circular bends. */
function route(corners: readonly (readonly [number, number])[], radius: number): Point[] {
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

/** Vertical legs at each of `xs`, joined alternately at `top` and `bottom`. */
const zigzag = (xs: readonly number[], top: number, bottom: number) =>
  xs.flatMap((x, i) => (i % 2 ? [bottom, top] : [top, bottom]).map((y) => [x, y] as const));

/** The field above the desk. */
export interface Field {
  readonly path: readonly Point[];
  readonly laneWidth: number;
  /** Where shots start. */
  readonly muzzle: Point;
  /** Where area skills play. */
  readonly centre: Point;
  /** The screenshot y of the desk's upper edge. */
  readonly deskTop: number;
  /** The chain comes out of a door in the wall and the hero fires upwards, instead of from a pipe and sideways. */
  readonly isUpright?: boolean;
}

/** The path crosses the line of fire again and again, and its last stretch lies on it. */
export const WHEEL_FIELD: Field = {
  path: route(
    [[770, 252], ...zigzag([684, 590, 496, 402], 252, 488), [308, 252], [308, 370], [200, 370]],
    47,
  ),
  laneWidth: 74,
  muzzle: at(219, 370),
  centre: at(470, 370),
  deskTop: 566,
};

/** The chain grows to its full size along the first leg. */
export const SHELL_FIELD: Field = {
  path: route(
    [
      [375, 164],
      [72, 262],
      [684, 262],
      [684, 352],
      [66, 352],
      [66, 442],
      [684, 442],
      [684, 532],
      [66, 532],
      [66, 622],
      [375, 622],
      [375, 700],
    ],
    45,
  ),
  laneWidth: 66,
  muzzle: at(375, 642),
  centre: at(375, 400),
  deskTop: 806,
  isUpright: true,
};

/** The bends never take the card modes' fat grub out of the line of fire. */
export const CARD_FIELD: Field = {
  path: route(
    [[750, 298], ...zigzag([682, 582, 482, 382], 298, 402), [282, 298], [282, 350], [200, 350]],
    50,
  ),
  laneWidth: 58,
  muzzle: at(219, 350),
  centre: at(470, 330),
  deskTop: 490,
};

/** The desk reaches this far below the design area, under a phone's home bar. */
export const DESK_BLEED = 130;

export const WHEEL_CENTRE = at(375, 836);
/** The distance of the slots from the centre of their wheel. */
export const SIX_SLOT_RADIUS = 142;
export const EIGHT_SLOT_RADIUS = 152;

/* Where things stand in the turn-based modes. Positions are written as on a 750 x 1334 screenshot, with y down. */
import type { Point } from '@/engine';
import { at, route } from '../kit/side/route';

export { at };

/** Vertical legs at each of `xs`, joined alternately at `top` and `bottom`. */
const zigzag = (xs: readonly number[], top: number, bottom: number) =>
  xs.flatMap((x, i) => (i % 2 ? [bottom, top] : [top, bottom]).map((y) => [x, y] as const));

/** The field above the desk. */
export interface Field {
  readonly path: readonly Point[];
  /** The part of the path that is drawn. By default, all of it is. */
  readonly lane?: readonly Point[];
  /** Without the lane's border. */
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

/** The bends are so flat that even the last segment always touches the line of fire. */
export const WHEEL_FIELD: Field = {
  path: route(
    [
      [770, 330],
      ...zigzag([690], 330, 426),
      ...zigzag([618, 546, 474, 402, 330], 426, 314),
      [252, 314],
      [205, 370],
    ],
    36,
  ),
  laneWidth: 62,
  muzzle: at(219, 370),
  centre: at(470, 370),
  deskTop: 566,
};

const SHELL_LANE = [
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
] as const;

/** The chain grows to its full size along the first leg, which joins the lane at an acute angle. */
export const SHELL_FIELD: Field = {
  path: route([[375, 164], ...SHELL_LANE], 45),
  lane: route(SHELL_LANE, 45),
  laneWidth: 66,
  muzzle: at(375, 642),
  centre: at(375, 400),
  deskTop: 806,
  isUpright: true,
};

const cardPath = (top: number, bottom: number, bend: number) =>
  route([[750, top], ...zigzag([682, 582, 482, 382], top, bottom), [294, top], [254, 356], [200, 356]], bend);

/** The bends never take the card modes' fat grub out of the line of fire. */
export const CARD_FIELD: Field = {
  path: cardPath(298, 402, 50),
  laneWidth: 58,
  muzzle: at(219, 350),
  centre: at(470, 330),
  deskTop: 490,
};

/** In the hole poking the grub's pieces are closer together, so the bends are flatter. */
export const POKE_FIELD: Field = { ...CARD_FIELD, path: cardPath(326, 374, 24), laneWidth: 37 };

/** The desk reaches this far below the design area, under a phone's home bar. */
export const DESK_BLEED = 130;

export const WHEEL_CENTRE = at(375, 836);
/** The distance of the slots from the centre of their wheel. */
export const SIX_SLOT_RADIUS = 142;
export const EIGHT_SLOT_RADIUS = 152;

/** The colours of the nine scratch cards' seals, in deck order. The blisters take the first six. */
export const SEAL_TONES = [
  'pink',
  'blue',
  'gold',
  'mint',
  'purple',
  'red',
  'orange',
  'green',
  'blue',
] as const;
export const BLISTER_TONES = SEAL_TONES.slice(0, 6);

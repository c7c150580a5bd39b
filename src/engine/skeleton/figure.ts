import type { Keys } from './timeline';

export type { Ease, Keys } from './timeline';

/**
 * A figure as it is written: pictures on bones, moved by short timelines. Design pixels, y up, angles in
 * degrees counter-clockwise. Bones are drawn in their order.
 */
export interface Figure {
  /** The game's own table scales the node by this much; the figure is drawn larger by as much. */
  node?: number;
  bones: Readonly<Record<string, Bone>>;
  anims: Readonly<Record<string, Motion>>;
}

/**
 * Parent (0: none), place on it, picture ('' for a bare joint; a + at its end gives the white sticker edge),
 * drawn width (0: as drawn) and the rest.
 */
export type Bone = readonly [
  parent: string | 0,
  x?: number,
  y?: number,
  picture?: string,
  width?: number,
  more?: BoneSetup,
];

export interface BoneSetup {
  r?: number;
  s?: number;
  sx?: number;
  sy?: number;
  /** Opacity from 0 to 1; the only value that passes on to children. */
  o?: number;
  /** Tint, 'RRGGBB'. */
  c?: string;
  /** The bone lives that many seconds late: overlap for free. */
  lag?: number;
}

export interface Motion {
  len: number;
  loop?: boolean;
  keys?: Readonly<Record<string, Moves>>;
  /** Time and name, in their order. */
  events?: readonly MotionEvent[];
}

export type MotionEvent = readonly [time: number, name: string];

/**
 * What moves: `x y r` are added to the set-up, `s sx sy` multiply it, `o c p` (opacity, tint, picture)
 * replace it.
 */
export type Moves = { readonly [channel in 'x' | 'y' | 'r' | 's' | 'sx' | 'sy' | 'o' | 'c' | 'p']?: Keys };

/** A picture as a bone wears it, measured in the bone's pixels. */
export interface Part {
  /** Its bundle and path: "game/ani/part/foot". */
  readonly picture: string;
  readonly width: number;
  readonly height: number;
  /** The point that sits on the bone, from the upper left. */
  readonly pinX: number;
  readonly pinY: number;
  /** How wide it appears in the set-up pose: the picture needs no more pixels than that. */
  readonly shown: number;
  /** 0xRRGGBB, for pictures that are kept in white. */
  readonly tint: number;
  /** The white edge of what is ours: a picture of its own, larger by `margin` on every side. */
  readonly edge: { readonly picture: string; readonly margin: number } | null;
}

/**
 * Knows the pictures by name. `width` is the drawn width (0: as drawn), `scale` how large the bone itself
 * appears: white edges are equally wide on all figures.
 */
export type PartShelf = (name: string, width: number, scale: number) => Part;

import type { Keys } from './timeline';

export type { Ease, Keys } from './timeline';

/**
 * The source format of a skeleton: images on bones, moved by short timelines. Units are design pixels with y
 * up, and degrees counter-clockwise. Bones are drawn in the order they are listed.
 */
export interface Figure {
  /**
   * The scale that a design table applies to the node. The skeleton is scaled by its inverse to compensate.
   */
  node?: number;
  bones: Readonly<Record<string, Bone>>;
  anims: Readonly<Record<string, Motion>>;
}

/**
 * Parent (0 for none), position, image ('' for a bare joint; a trailing + adds a white outline), drawn width
 * (0 for the natural width) and further setup values.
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
  /** Opacity from 0 to 1. Unlike the tint, children inherit it. */
  o?: number;
  /** Tint, 'RRGGBB'. */
  c?: string;
  /** Delays the bone's timelines by this many seconds, for follow-through. */
  lag?: number;
}

export interface Motion {
  len: number;
  loop?: boolean;
  keys?: Readonly<Record<string, Moves>>;
  /** Sorted by time. */
  events?: readonly MotionEvent[];
}

export type MotionEvent = readonly [time: number, name: string];

/**
 * The animated channels. `x`, `y` and `r` are added to the setup pose; `s`, `sx` and `sy` multiply it; `o`,
 * `c` and `p` (opacity, tint, image) replace it.
 */
export type Moves = { readonly [channel in 'x' | 'y' | 'r' | 's' | 'sx' | 'sy' | 'o' | 'c' | 'p']?: Keys };

/** An image attached to a bone, measured in bone space. */
export interface Part {
  /** Its bundle and path: "game/ani/part/foot". */
  readonly picture: string;
  readonly width: number;
  readonly height: number;
  /** The pivot, measured from the upper-left corner. */
  readonly pinX: number;
  readonly pinY: number;
  /** The displayed width in the setup pose, which is all the resolution that the image needs. */
  readonly shown: number;
  /** 0xRRGGBB, for images that are stored in white. */
  readonly tint: number;
  /** The white outline that friendly characters have: a separate image, larger by `margin` on every side. */
  readonly edge: { readonly picture: string; readonly margin: number } | null;
}

/**
 * Looks up a part by name. `width` is the drawn width (0 for the natural width). `scale` is the bone's own
 * scale, so that outlines are equally wide on all skeletons.
 */
export type PartShelf = (name: string, width: number, scale: number) => Part;

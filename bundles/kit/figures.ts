import { SkeletonData, type Bone, type BoneSetup, type Figure, type MotionEvent, type Moves } from '@/engine';
import { each, mix, type Bones, type Clip, type Keyed } from './moves';
import { partsIn, windowOf } from './parts';

/* Helpers for defining skeletons (`Figure`) concisely. */

interface Spray {
  /** Start time and duration, in seconds. */
  t?: number;
  d?: number;
  /** Flight distance and particle width. */
  R?: number;
  w?: number;
  /** How far the particles rise, and how far they then fall. */
  up?: number;
  fall?: number;
  /** Start angle and spread, in degrees. */
  a?: number;
  arc?: number;
  spin?: number;
  flat?: number;
}

interface Piece {
  readonly bones: Bones;
  readonly keys: Keyed;
}

/** Bones and timelines for `n` particles that fly out from a point. They are hidden before the start time. */
export function spray(
  name: string,
  parent: string | 0,
  x: number,
  y: number,
  pictures: string | readonly string[],
  n: number,
  { t = 0, d = 0.5, R = 80, w = 18, up = 0, fall = 20, a = 0, arc = 360, spin = 120, flat = 1 }: Spray = {},
): Piece {
  const all = [pictures].flat();
  // Deterministic jitter, so that a skeleton looks the same on every run.
  const jitter = (i: number, step: number, range: number) => (i * step) % range;
  const spread = (i: number) => (arc === 360 ? i / n : n > 1 ? i / (n - 1) : 0.5);
  const bones = each(name, n, (one, i): Bones => {
    const width = w * (0.75 + jitter(i, 17, 50) / 100);
    return { [one]: [parent, x, y, all[i % all.length], width, { o: 0 }] };
  });
  const keys = each(name, n, (one, i): Keyed => {
    const angle = ((a + arc * spread(i) + jitter(i, 37, 19) - 9) * Math.PI) / 180;
    const reach = R * (0.72 + jitter(i, 53, 29) / 100);
    const dx = Math.cos(angle) * reach;
    const dy = Math.sin(angle) * reach * flat;
    const end = t + d * Math.min(1, 0.8 + jitter(i, 31, 21) / 100);
    const life = end - t;
    return {
      [one]: {
        x: [t, dx * 0.12, 'out', end, dx],
        y: [t, dy * 0.12, 'out', t + life * 0.55, dy + up, 'in', end, dy - fall],
        o: [t, 0, 'lin', t + 0.015, 1, t + life * 0.6, 1, 'in', end, 0],
        s: [t, 0.5, 'out', t + life * 0.25, 1, end, 0.45],
        r: [t, i * 50, 'out', end, i * 50 + (i & 1 ? -spin : spin)],
      },
    };
  });
  return { bones, keys };
}

/** `n` bones on a circle. `one` creates each from its index, angle in degrees and position. */
export const around = (
  name: string,
  n: number,
  radius: number,
  one: (i: number, angle: number, x: number, y: number) => Bone,
  from = 90,
): Bones =>
  each(name, n, (key, i) => {
    const angle = from + (i * 360) / n;
    const radians = (angle * Math.PI) / 180;
    return { [key]: one(i, angle, radius * Math.cos(radians), radius * Math.sin(radians)) };
  });

/** A bone's animation: timelines, or a function from the bone's name to a clip. */
type BoneClip = Moves | ((bone: string) => Clip);

/** Part of an effect: a named bone with its animations, or a spray. */
export type FigurePiece = Piece | readonly [name: string, bone: Bone, ...moves: BoneClip[]];

interface EffectOptions {
  loop?: boolean;
  name?: string;
  events?: readonly MotionEvent[];
  node?: number;
}

/** A skeleton with a single animation, built from animated bones and sprays. */
export function fx(
  len: number,
  pieces: readonly FigurePiece[],
  { loop = false, name = 'animation', events = [], node }: EffectOptions = {},
): Figure {
  const bones: Record<string, Bone> = {};
  const clips: Clip[] = [...events];
  for (const piece of pieces) {
    if ('bones' in piece) {
      Object.assign(bones, piece.bones);
      clips.push(piece.keys);
    } else {
      const [own, bone, ...moves] = piece;
      bones[own] = bone;
      for (const move of moves) clips.push(typeof move === 'function' ? move(own) : { [own]: move });
    }
  }
  return { node, bones, anims: { [name]: { len, loop, ...mix(...clips) } } };
}

/** Like `fx`, but looping. */
export const fxLoop = (
  len: number,
  pieces: readonly FigurePiece[],
  options: Omit<EffectOptions, 'loop'> = {},
): Figure => fx(len, pieces, { ...options, loop: true });

type Place = readonly [x: number, y: number];
/** A bone placed where its part lies in the drawing it was cut from. */
type CutBone = readonly [parent: string, picture: string, more?: BoneSetup];
/** A bone placed by hand. `at` is its position in the drawing, needed if cut bones are attached to it. */
type FreeBone = readonly [
  parent: string | 0,
  x: number,
  y: number,
  picture?: string,
  width?: number,
  more?: BoneSetup & { at?: Place },
];
export type PuppetBones = Readonly<Record<string, CutBone | FreeBone>>;

const isCut = (bone: CutBone | FreeBone): bone is CutBone => typeof bone[1] === 'string';

/** Resolves the bone positions of a character whose parts are cut from one drawing. */
export function puppet(bones: PuppetBones): Bones {
  const at = (name: string): Place => {
    const bone = bones[name];
    if (!isCut(bone)) return bone[5]?.at ?? at(bone[0] as string);
    const { x, y, px, py } = windowOf(bone[1].replace('+', ''));
    return [x + px, y + py];
  };
  return Object.fromEntries(
    Object.entries(bones).map(([name, bone]): [string, Bone] => {
      if (!isCut(bone)) return [name, bone];
      const [parent, picture, more] = bone;
      const [x, y] = at(name);
      const [left, top] = at(parent);
      return [name, [parent, x - left, top - y, picture, 0, more]];
    }),
  );
}

/** Skeleton definitions by name. They are built lazily, as a player never sees most of them. */
export type Figures = Readonly<Record<string, () => Figure>>;

/**
 * Wraps definitions for use in prefabs: `has(Skeleton, { data: figures.hero })`. Their images belong to
 * `bundle`.
 */
export const skeletons = <T extends Figures>(bundle: string, figures: T): Record<keyof T, SkeletonData> =>
  Object.fromEntries(
    Object.entries(figures).map(([name, figure]) => [name, new SkeletonData(figure, partsIn(bundle))]),
  ) as Record<keyof T, SkeletonData>;

/** Prefixes each name with `folder`, giving the record of assets that a bundle module exports. */
export const under = (
  folder: string,
  list: Readonly<Record<string, SkeletonData>>,
): Record<string, SkeletonData> =>
  Object.fromEntries(Object.entries(list).map(([name, one]) => [folder + name, one]));

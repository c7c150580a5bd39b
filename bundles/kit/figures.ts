import { SkeletonData, type Bone, type BoneSetup, type Figure, type MotionEvent, type Moves } from '@/engine';
import { each, mix, type Bones, type Clip, type Keyed } from './moves';
import { partsIn, windowOf } from './parts';

/* Ways to write figures in a few lines. */

interface Spray {
  /** Start and duration. */
  t?: number;
  d?: number;
  /** Reach, and the width of the bits. */
  R?: number;
  w?: number;
  /** How high they go, and how far they sink. */
  up?: number;
  fall?: number;
  /** From which angle, over how many degrees. */
  a?: number;
  arc?: number;
  spin?: number;
  flat?: number;
}

interface Piece {
  readonly bones: Bones;
  readonly keys: Keyed;
}

/** `n` bits that fly out of a point. They are hidden until then. */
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
  // Spread evenly, then moved a little each: the same for every spray, so that figures stay comparable.
  const uneven = (i: number, step: number, range: number) => (i * step) % range;
  const spread = (i: number) => (arc === 360 ? i / n : n > 1 ? i / (n - 1) : 0.5);
  const bones = each(name, n, (one, i): Bones => {
    const width = w * (0.75 + uneven(i, 17, 50) / 100);
    return { [one]: [parent, x, y, all[i % all.length], width, { o: 0 }] };
  });
  const keys = each(name, n, (one, i): Keyed => {
    const angle = ((a + arc * spread(i) + uneven(i, 37, 19) - 9) * Math.PI) / 180;
    const reach = R * (0.72 + uneven(i, 53, 29) / 100);
    const dx = Math.cos(angle) * reach;
    const dy = Math.sin(angle) * reach * flat;
    const end = t + d * Math.min(1, 0.8 + uneven(i, 31, 21) / 100);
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

/** The same number of things on a circle; `one` gives a bone for an angle in degrees and its place. */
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

/** A clip of a bone: timelines, or a move that wants the bone's name. */
type Own = Moves | ((bone: string) => Clip);

/** A bone of an effect with its name and moves, or a spray. */
export type FigurePiece = Piece | readonly [name: string, bone: Bone, ...moves: Own[]];

interface EffectOptions {
  loop?: boolean;
  name?: string;
  events?: readonly MotionEvent[];
  node?: number;
}

/** A figure of one animation, from bones with their moves and from sprays. */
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

/** The same, playing round and round. */
export const fxLoop = (
  len: number,
  pieces: readonly FigurePiece[],
  options: Omit<EffectOptions, 'loop'> = {},
): Figure => fx(len, pieces, { ...options, loop: true });

type Place = readonly [x: number, y: number];
/** Placed by its picture: each part has its place in the drawing that it was cut from. */
type CutBone = readonly [parent: string, picture: string, more?: BoneSetup];
/** Placed by hand; `at` says which point of the drawing the bone is, if others hang on it. */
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

/** The bones of a puppet that is cut from one drawing. */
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

/** Figures by name. Each is asked for when it is first seen: a player never meets most of them. */
export type Figures = Readonly<Record<string, () => Figure>>;

/** Figures as prefabs wear them, `has(Skeleton, { data: figures.hero })`; their pictures lie in that bundle. */
export const skeletons = <T extends Figures>(bundle: string, figures: T): Record<keyof T, SkeletonData> =>
  Object.fromEntries(
    Object.entries(figures).map(([name, figure]) => [name, new SkeletonData(figure, partsIn(bundle))]),
  ) as Record<keyof T, SkeletonData>;

/** Gives every figure its path in the bundle, as a module of a bundle exports it. */
export const under = (
  folder: string,
  list: Readonly<Record<string, SkeletonData>>,
): Record<string, SkeletonData> =>
  Object.fromEntries(Object.entries(list).map(([name, one]) => [folder + name, one]));

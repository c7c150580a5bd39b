/*
 * Turns two small tables into the animated figures of the drill game. A row of MONSTERS becomes a
 * walking figure and a death splat, and a row of CRUMBS becomes a looping grind and a one-shot
 * break; the remaining figures are listed by hand. All go through skeletons under string keys,
 * which the prefabs use for lookup, while the default export puts the same set under ani/ for the
 * picture list. Keys such as Moster4 are built again from the kind in items.ts, so the spelling
 * must change in both places.
 */
import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under } from '../../kit/figures';
import { loop, M, once, swing, type Clip } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import {
  folkFigure,
  germFigure,
  gunnerFigure,
  hitSpark,
  levelUp,
  splat,
  type GermLook,
} from '../../kit/side';

/** By monster kind. A monster's size is also the diameter of its agent in the crowd. */
export const MONSTERS: Readonly<Record<number, GermLook & { readonly size: number }>> = {
  1: { kind: 'knob', skin: 'snot', size: 86 },
  2: { kind: 'rod', skin: 'chill', size: 86 },
  3: { kind: 'puff', skin: 'honey', size: 86 },
  4: { kind: 'sneeze', skin: 'berry', wear: 'wings', size: 130 },
  5: { kind: 'brute', skin: 'mould', wear: 'crown', size: 170 },
};

/** The colours of each rock image's crumbs. */
export const CRUMBS = { di_1: ['F6D9FF', 'C78DF2'], di_2: ['FFE3AE', 'EDB469'], di_3: ['E79A58', 'B9642F'] };
/**
 * Derived from the table, so a new row in CRUMBS also gets its grind and break entries without
 * another edit here.
 */
type Rock = keyof typeof CRUMBS;

/**
 * For di_1 this gives bead:F6D9FF and bead:C78DF2, the part names that the sprays scatter.
 */
const crumbsOf = (rock: Rock) => CRUMBS[rock].map((color) => `bead:${color}`);

/**
 * The loop, the crumbs and the flare's pulse share one period of 0.3 s. Change the three together,
 * or the cycle would show a jump where it restarts.
 */
const grinding = (rock: Rock): Figure =>
  fxLoop(0.3, [
    spray('crumb', 0, 0, 0, crumbsOf(rock), 8, {
      d: 0.3,
      R: 120,
      w: 22,
      a: 15,
      arc: 150,
      flat: 0.7,
      fall: 40,
    }),
    ['flare', [0, 0, 0, 'flash', 56], (bone) => M.pulse(bone, 0.3, 0.35, 3)],
  ]);

/**
 * The flare rests at opacity 0 and shows only through its flash in the first 0.2 s, while the
 * chunks take the full 0.4 s.
 */
const breaking = (rock: Rock): Figure =>
  fx(0.4, [
    spray('chunk', 0, 0, 0, crumbsOf(rock), 14, { d: 0.4, R: 150, w: 34, flat: 0.5, up: 30, fall: 50 }),
    ['flare', [0, 0, 0, 'star', 150, { o: 0 }], (bone) => M.flash(bone, 0, 0.2)],
  ]);

/** A flying monster has no shadow, and hovers instead of walking. */
function monster(look: (typeof MONSTERS)[number]): Figure {
  const figure = germFigure(look, { size: look.size, attackSeconds: 0.3 });
  // Wings are the sole mark of a flyer here. In the table that is kind 4; the other kinds keep the
  // germ figure unchanged.
  if (look.wear !== 'wings') return figure;
  // Destructuring copies the remaining bones into a new object, so the figure's own bones stay as
  // they were.
  const { shadow: _shadow, ...bones } = figure.bones;
  const zou = loop(0.8, M.bob('hips', 0.8, 12), M.breathe('body', 0.8, 0.08, 3));
  // The hover comes after the spread, so it takes the place of an animation of the same name and
  // leaves the rest alone.
  return { bones, anims: { ...figure.anims, zou } };
}

/**
 * Two of the folk figure's animations are kept, and its chong is offered under the name gongji.
 */
function operator(): Figure {
  const { bones, anims } = folkFigure({ kind: 'tablet', hat: 'helmet' }, { size: 104 });
  return { bones, anims: { daiji: anims.daiji, gongji: anims.chong } };
}

/**
 * The pivot's 45 is half of the image's 90 width, so the idle sway turns about the bit's centre
 * line.
 */
const bit = (): Figure => ({
  bones: { bit: [0, 0, 0, imagePart('res/bit', 90, 140, 45, 0)] },
  anims: {
    daiji: loop(1.6, M.sway('bit', 1.6, 2)),
    gongji: loop(0.12, M.drift('bit', 0.12, 3), M.bob('bit', 0.12, -5, 2)),
  },
});

/** Animations that end in 1 show the pistol, a dropper; those in 2 show the rifle. Both point to the right. */
function gun(): Figure {
  // Both guns rest at opacity 0, so a clip must raise one of them to 1 at time 0. Without this
  // entry an animation would show no gun.
  const only = (bone: string): Clip => ({ [bone]: { o: '0 1' } });
  // The aim bone has no picture. It turns its children by -90 degrees, so the offsets of 14 and 10
  // along y push the guns to the right.
  return {
    bones: {
      aim: [0, 0, 0, '', 0, { r: -90 }],
      pistol: ['aim', 0, 14, 'folkTool:dropper+', 28, { o: 0 }],
      rifle: ['aim', 0, 10, 'gun+', 62, { o: 0 }],
    },
    anims: {
      daiji1: loop(1.6, only('pistol'), M.sway('pistol', 1.6, 2)),
      daiji2: loop(1.6, only('rifle'), M.sway('rifle', 1.6, 2)),
      gongji1: once(0.2, only('pistol'), M.kick('pistol', 10, 0, 0.2)),
      gongji2: once(0.2, only('rifle'), M.kick('rifle', 12, 0, 0.2)),
    },
  };
}

/**
 * Object.keys returns plain strings; the cast restores the rock names that grinding and breaking
 * accept.
 */
const rocks = Object.keys(CRUMBS) as Rock[];

/**
 * Object.entries hands over the kind as a string, so row 4 yields Moster4 and death4. With the
 * Record type any string passes as a key, and the compiler won't catch a misspelt lookup.
 */
export const figures = skeletons<Record<string, () => Figure>>('MiNiGame21', {
  operator,
  bit,
  gunner: gunnerFigure,
  gun,
  ...Object.fromEntries([
    ...Object.entries(MONSTERS).flatMap(([kind, look]) => [
      [`Moster${kind}`, () => monster(look)],
      [`death${kind}`, () => splat(look.skin, look.size)],
    ]),
    ...rocks.flatMap((rock) => [
      [`grind_${rock}`, () => grinding(rock)],
      [`break_${rock}`, () => breaking(rock)],
    ]),
  ]),
  spark: () => hitSpark(76),
  gunnerHit: () => splat('berry', 150, 0.3),
  upgrade: () => levelUp(200),
  // The opacity swings between 0.35 and 0.75 with the loop's own period of 1.2 s, so it meets
  // itself at the restart.
  glow: () => fxLoop(1.2, [['glow', [0, 0, 0, 'glow:FFE98C', 180], { o: swing(1.2, 0.35, 0.75) }]]),
  rifleGlow: () => fxLoop(6, [['rays', [0, 0, 0, 'rays:FFE36B:12', 200], (bone) => M.spin(bone, 6)]]),
  glob: () => fxLoop(0.4, [['glob', [0, 0, 0, 'glob:berry', 40], (bone) => M.spin(bone, 0.4)]]),
});

export default under('ani/', figures);

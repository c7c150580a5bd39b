/*
 * Builds the worm's figures from one shared face, which `face` assembles out of a skin and a list
 * of accessories. `head` and `boss` put that face on their own root bone "all", convert the bones
 * with `puppet`, and describe their animations as if every accessory were worn;
 * `onlyExistingBones` then removes the timelines that have no bone. Body pieces and the tail are
 * single-bone figures. Two helpers lend worms to the banners: an angry face with its keys, and a
 * cured one whose bone names carry a prefix so that several fit into one figure.
 */
import type { Figure, Motion } from '@/engine';
import { puppet, type PuppetBones } from './figures';
import { each, loop, M, once, swing, type Bones, type Clip, type Keyed } from './moves';
import type { Skin, Worn } from './skins';

/* Skeletons of the dragon-worm: head, body and tail for the battle, and the boss shown in the hall. */

/** The bones of a face with its accessories. `root` must provide the bone "all". */
function face(skin: Skin, worn: readonly Worn[], root: PuppetBones): PuppetBones {
  // Bones for each accessory. The bone of `plaster` is called `patch`, so timelines must use that
  // name.
  const things: Record<Worn, PuppetBones> = {
    snot: { snot: ['skull', 'snot'] },
    thermo: { thermo: ['skull', 'thermo', { lag: 0.06 }] },
    plaster: { patch: ['skull', `patch:${skin}`] },
    icebag: { icebag: ['skull', 'icebag', { lag: 0.08 }] },
  };
  // Fixes the order of the accessories, so the result doesn't depend on the order of `worn` and a
  // duplicate has no effect: ['icebag', 'snot'] still gives the snot first.
  const order: readonly Worn[] = ['snot', 'thermo', 'plaster', 'icebag'];
  // Horns and crest are listed before the skull although they hang on it, which puts them behind
  // it. Both puffs of steam start transparent, and an animation has to raise their opacity to show
  // them.
  return {
    ...root,
    horns: ['skull', `horns:${skin}`],
    crest: ['skull', `crest:${skin}`, { lag: 0.07 }],
    skull: ['all', `skull:${skin}`],
    eyeL: ['skull', `eye:${skin}`],
    eyeR: ['skull', 44, 60, `eye:${skin}`],
    pupL: ['skull', 'pupil'],
    pupR: ['skull', 38, 46, 'pupil'],
    lidL: ['skull', `lid:${skin}`],
    lidR: ['skull', 44, 88, `lid:${skin}`, 0, { sx: -1 }],
    mouth: ['skull', `mouth:${skin}`],
    ...Object.assign({}, ...order.filter((one) => worn.includes(one)).map((one) => things[one])),
    steamL: ['skull', -96, 70, 'puff:FFFFFF:.8', 60, { o: 0, sx: -1 }],
    steamR: ['skull', 96, 70, 'puff:FFFFFF:.8', 60, { o: 0 }],
  };
}

/** Drops the timelines of accessories that this head doesn't have. */
const onlyExistingBones = (bones: PuppetBones, motion: Motion): Motion => ({
  ...motion,
  keys: Object.fromEntries(Object.entries(motion.keys ?? {}).filter(([bone]) => bone in bones)),
});

/**
 * Closes both lids at `t` for 0.11 s. The loop that uses it must last longer than that: with `t` =
 * 2.2 the lids open again at 2.31, well within the 3 s of `daiji`.
 */
const blink = (skin: Skin, t: number): Keyed => {
  // 'hold' switches the picture at once instead of blending towards it.
  const lid = { p: `0 lid:${skin}, hold ${t} lid:${skin}:4:26, hold ${t + 0.11} lid:${skin}` };
  return { lidL: lid, lidR: lid };
};
/**
 * The pupils glance to one side, then the other, and are back at 0 by 2.15 s. That lets the 3 s
 * loop of the head and the 6 s loop of the boss both use it without a jump.
 */
const look = M.key('pupL pupR', { x: '0 0, .6 0, .75 -5, 1.3 -5, 1.45 5, 2 5, 2.15 0' });
/** The snot bubble grows, bursts and starts again. */
const bubble: Keyed = {
  snot: {
    s: '0 .7, 1 1.15, 1.5 1.05, out 2.4 1.9, out 2.44 2.3, hold 2.5 .2, out 3 .7',
    o: '0 1, hold 2.44 0, hold 2.55 1',
  },
};
/** A frown and an open mouth between two times. */
export const roar = (skin: Skin, from: number, to: number): Keyed => {
  // Shows `calm`, switches to `wild` at `from` and back at `to`; `from` must therefore lie before
  // `to`.
  const between = (calm: string, wild: string) => ({
    p: `0 ${calm}, hold ${from} ${wild}, hold ${to} ${calm}`,
  });
  // Drives the same lid pictures as `blink`, so use one or the other in a clip.
  const lid = between(`lid:${skin}`, `lid:${skin}:24:6`);
  return { mouth: between(`mouth:${skin}`, `roar:${skin}`), lidL: lid, lidR: lid };
};
/** A permanent roar, with the skin flushed red. */
const rage = (skin: Skin): Keyed => {
  // The "!" selects the flushed variant of a picture. A single key at 0 keeps it for the whole
  // clip.
  const eye = { p: `0 eye:${skin}!` };
  const lid = { p: `0 lid:${skin}!:24:6` };
  return {
    skull: { p: `0 skull:${skin}!` },
    eyeL: eye,
    eyeR: eye,
    lidL: lid,
    lidR: lid,
    mouth: { p: `0 roar:${skin}` },
  };
};
/**
 * One puff grows, rises and drifts outwards, by -46 for side -1 and by 46 for side 1. It has faded
 * out at 0.46 s, just before the 0.48 s loop of `nu` restarts it.
 */
const steam = (side: number) => ({
  o: '0 1, in .46 0',
  s: '0 .4, out .46 1.5',
  x: `0 0, out .46 ${side * 46}`,
  y: '0 0, .46 34',
});

/** The head in battle, 148 px wide. It faces down; the chain's code rotates it. */
export function head(skin: Skin, worn: readonly Worn[]): Figure {
  // The scale on "all" shrinks the shared face to battle size, so `face` can keep one set of
  // coordinates for every use.
  const bones = face(skin, worn, { all: [0, 0, 0, '', 0, { s: 0.617, at: [120, 120] }] });
  // Makes a loop and removes the keys for missing bones. With `worn` = ['plaster'], the timelines
  // of snot, thermo and icebag are dropped.
  const turning = (len: number, ...clips: Clip[]) => onlyExistingBones(bones, loop(len, ...clips));
  // `nu` replaces the face with `rage`, shakes it quickly and shows the steam. It also scales the
  // snot to almost nothing, since the bubble doesn't suit that face.
  return {
    bones: puppet(bones),
    anims: {
      daiji: turning(
        3,
        M.breathe('skull', 3, 0.035, 2),
        M.sway('skull', 3, 2),
        M.sway('crest thermo', 3, 4, 2),
        M.sway('icebag', 3, 3, 2),
        blink(skin, 2.2),
        look,
        bubble,
      ),
      zou: turning(
        0.8,
        {
          skull: {
            r: swing(0.8, -5, 5),
            sy: swing(0.8, 0.96, 1.04, 2),
            sx: swing(0.8, 1.03, 0.97, 2),
            x: swing(0.8, 4, -4),
          },
        },
        M.sway('crest', 0.8, -9),
        M.sway('thermo', 0.8, 7, 2),
        M.sway('icebag', 0.8, -6),
        M.pulse('snot', 0.8, 0.25, 2),
      ),
      nu: turning(
        0.48,
        rage(skin),
        {
          skull: {
            x: '0 0, lin .04 4, lin .08 -4, lin .12 4, lin .16 -4, lin .2 3, lin .24 -3, lin .28 4, lin .32 -4, lin .36 4, lin .4 -4, lin .48 0',
            s: swing(0.48, 1.03, 1.1),
          },
          icebag: { y: '0 0, out .14 20, in .3 0, .38 5, .48 0', r: swing(0.48, -6, 8) },
          snot: { s: '0 .01' },
          steamL: steam(-1),
          steamR: steam(1),
        },
        M.sway('crest', 0.48, 8, 2),
        M.sway('thermo', 0.48, 9, 2),
      ),
    },
  };
}

/** A body piece. `tone` alternates between segments; a segment's first piece has a bandage. */
export const body = (skin: Skin, tone: 0 | 1 = 0, bandage = false): Figure => ({
  bones: { b: [0, 0, 0, `body:${skin}:${tone}:${Number(bandage)}`] },
  anims: { daiji: loop(0.9, M.pulse('b', 0.9, 0.07)), shou: once(0.24, M.squash('b', 0, 0.14, 0.24)) },
});

/**
 * Uses the same 0.9 s loop length as the body pieces, so the tail stays in step with pieces
 * started at the same time.
 */
export const tail = (skin: Skin): Figure => ({
  bones: { b: [0, 0, 0, `tail:${skin}`] },
  anims: { daiji: loop(0.9, M.sway('b', 0.9, 7), M.breathe('b', 0.9, -0.05)) },
});

/* Position and width of the boss's body pieces, starting deepest in the tunnel. */
const COIL = [
  [122, 82, 60],
  [146, 48, 72],
  [156, 8, 80],
  [152, -36, 88],
  [132, -76, 96],
  [96, -108, 103],
  [50, -122, 108],
] as const;

/**
 * Places the body pieces along the curve in `COIL`, each turned to follow it. They hang on `far`,
 * beside the head's "all", so the head can lunge without dragging them along.
 */
function coil(skin: Skin): PuppetBones {
  return each('b', COIL.length, (name, i): PuppetBones => {
    const [x, y, width] = COIL[i];
    // The direction runs from the previous piece to the next one. At either end the index is
    // clamped, so that piece stands in for its missing neighbour.
    const [toX, toY] = COIL[Math.min(i + 1, COIL.length - 1)];
    const [fromX, fromY] = COIL[Math.max(i - 1, 0)];
    // Piece 0 looks from (122, 82) to (146, 48), which gives about -55 degrees.
    const r = (Math.atan2(toY - fromY, toX - fromX) * 180) / Math.PI;
    // `& 1` drops the fraction: pieces 0 to 2 get tone 0, and pieces 3 to 6, with values from 1 to
    // 1.75, get tone 1. Piece 2 has the bandage.
    const picture = `body:${skin}:${((i + 1) / 4) & 1}:${Number(i === 2)}`;
    // The lag falls from 0.5 for the deepest piece to 0.08 for the one nearest the head, so a
    // movement seems to travel down the body.
    return { [name]: ['far', x, y, picture, width, { r, lag: 0.5 - i * 0.07 }] };
  });
}

/** The boss shown in the hall. An animation event marks its roar. */
export function boss(skin: Skin, worn: readonly Worn[]): Figure {
  // The coil is spread before the face so that the head lies over the body. `far` carries both,
  // and fading it in reveals the whole boss.
  const bones: PuppetBones = {
    far: [0, 0, 0, '', 0, { at: [120, 120] }],
    ...coil(skin),
    ...face(skin, worn, { all: ['far', 0, 0, '', 0, { s: 1.133, at: [120, 120] }] }),
  };
  // `chu` is the entrance and `daiji` the idle loop. In both, the 'hou' event falls on the moment
  // the head thrusts forward, at 0.46 and 3.66 s, and the roar's pictures begin shortly before it.
  return {
    bones: puppet(bones),
    anims: {
      chu: onlyExistingBones(
        bones,
        once(
          1.25,
          M.key(Object.keys(bones).join(' '), { c: '0 2A1B5E, .26 8C7FC0, .38 FFFFFF' }),
          {
            far: { o: '0 0, lin .08 1' },
            all: {
              s: '0 .28, out .2 .4, .3 .34, in .46 1.2, .6 .93, .76 1.03, .9 1',
              x: '0 92, .3 86, in .46 0',
              y: '0 60, .3 56, in .46 -12, .62 4, .8 0',
            },
            skull: { r: '0 16, .3 20, in .46 -6, .62 3, .8 0' },
            thermo: { r: '.46 0, .54 -16, .68 10, .84 -5, 1 0' },
            snot: { s: '.3 .2, .5 .2, 1.2 .7' },
          },
          each('b', COIL.length, (name, i): Keyed => {
            // The piece next to the head starts first: t is 0.38 for i = 6 and 0.68 for i = 0,
            // whose growth ends at 0.92, inside the 1.25 s clip.
            const t = 0.38 + (COIL.length - 1 - i) * 0.05;
            // The same timeline notation as a list: scale 0 at `t`, 1.2 after 0.12 s, then back to
            // 1.
            return { [name]: { s: [t, 0, 'out', t + 0.12, 1.2, t + 0.24, 1] } };
          }),
          roar(skin, 0.36, 0.98),
          M.squash('icebag', 0.46, 0.3, 0.5),
          M.say(0.46, 'hou'),
        ),
      ),
      daiji: onlyExistingBones(
        bones,
        loop(
          6,
          {
            skull: {
              sy: '0 1, .75 1.03, 1.5 1, 2.25 1.03, 3 1, out 3.5 .93, in 3.66 1.06, 3.9 1.03, 4.5 1.03, 4.8 1, 5.4 1.03, 6 1',
              sx: '0 1, .75 .985, 1.5 1, 2.25 .985, 3 1, out 3.5 1.05, in 3.66 .97, 4.5 1, 6 1',
              r: '0 0, .8 2.5, 2.2 -2.5, 3 0, 3.5 5, in 3.66 -5, 4.5 -3, 4.9 0, 6 0',
              x: '3.66 0, lin 3.73 3, lin 3.8 -3, lin 3.87 3, lin 3.94 -3, lin 4.01 3, lin 4.08 -3, lin 4.15 3, lin 4.22 -3, lin 4.29 3, lin 4.36 -3, lin 4.45 0',
            },
            all: { s: '3 1, out 3.5 .92, in 3.66 1.12, 4.45 1.08, 4.8 1' },
            snot: {
              s: '0 .7, 1.5 1.3, 3 1.9, 3.5 2.3, hold 3.62 .01, hold 5 .2, 6 .7',
              o: '0 1, hold 3.62 0, hold 5 1',
            },
          },
          each('b', COIL.length, (name): Keyed => ({
            [name]: { r: swing(6, -4, 4, 3), y: swing(6, -2, 3, 3) },
          })),
          roar(skin, 3.6, 4.5),
          look,
          M.sway('crest', 6, 4, 4),
          M.sway('thermo', 6, 3, 4),
          M.sway('icebag', 6, 2, 4),
          M.say(3.66, 'hou'),
        ),
      ),
    },
  };
}

/** An angry head for a banner. The banner animates its bone "all". */
export const furious = (skin: Skin, x: number, y: number): { bones: Bones; keys: Keyed } => ({
  bones: puppet(face(skin, ['icebag'], { all: [0, x, y, '', 0, { s: 1.05, at: [120, 120] }] })),
  keys: rage(skin),
});

/** A cured worm that peeks out from behind a banner. */
export const cured = (name: string, skin: Skin, x: number, r: number): Bones => ({
  [name]: [0, x, 58, '', 0, { r, s: 0.9 }],
  [`${name}Horns`]: [name, 0, 80, `horns:${skin}`],
  [`${name}Crest`]: [name, 0, 106, `crest:${skin}`, 0, { lag: 0.06 }],
  [`${name}Skull`]: [name, 0, 20, `skull:${skin}`],
  [`${name}EyeL`]: [name, -44, 80, `eye:${skin}`],
  [`${name}EyeR`]: [name, 44, 80, `eye:${skin}`],
  [`${name}PupL`]: [name, -38, 66, 'pupil'],
  [`${name}PupR`]: [name, 38, 66, 'pupil'],
  [`${name}Smile`]: [name, 0, -12, `smile:${skin}`],
});

/* The skills' skeletons. Their origin is the player's position, or the place that they strike. */
import type { Figure } from '@/engine';
import { BOLT_LENGTH } from '@/side/sub0/skills/Skill1';
import { fx, fxLoop, spray } from '../../kit/figures';
import { each, loop, M, once, swing, type Bones } from '../../kit/moves';

/** How far each skill reaches. The colliders have the same sizes. */
export const REACH = {
  blade: 240,
  cut: 110,
  beam: { length: 800, width: 170 },
  swab: 125,
  hair: 140,
} as const;

/**
 * The arc's size is twice the reach, 480, so its radius matches the 240 that the blade covers. The
 * scalpel first draws back to 20 degrees and then swings to -135 by 0.24 s, while the arc is
 * visible between 0.12 and 0.45 s to trail the stroke.
 */
export const blade = (): Figure =>
  fx(
    0.7,
    [
      [
        'arc',
        [0, 0, 0, 'arc:8BDCFF', 2 * REACH.blade, { o: 0 }],
        { o: '.12 0, .2 .9, .45 0', r: '.1 -30, in .24 -100' },
      ],
      [
        'scalpel',
        [0, 0, 0, 'scalpel+', REACH.blade * 0.19],
        { r: '0 0, out .12 20, in .24 -135, .4 -128', s: '0 .4, out .1 1', o: '.5 1, .7 0' },
      ],
    ],
    { name: 'gongji' },
  );

/**
 * A fainter, smaller moon starts 46 units behind the main one and serves as its trail. Both last
 * the full 0.2 s.
 */
export const cut = (): Figure =>
  fx(
    0.2,
    [
      ['echo', [0, -46, 0, 'moon:2EAEFF', 70, { o: 0.5 }], (bone) => M.pop(bone, 0, 0.2)],
      ['moon', [0, 0, 0, 'moon:2EAEFF', REACH.cut], (bone) => M.pop(bone, 0, 0.2)],
    ],
    { name: 'dandao' },
  );

/**
 * The length comes from the skill's own code, so the drawing and the rules agree. The changing
 * sign of `sy` mirrors the zigzag across its axis, which makes one picture flicker like several.
 * The flare marks the far end.
 */
export const bolt = (): Figure =>
  fx(
    0.45,
    [
      [
        'bolt',
        [0, 0, 0, `zap:8A4DFF:3:${BOLT_LENGTH}:200`],
        { o: '0 1, .1 .5, .16 1, .3 1, .45 0', sy: '0 1.3, .1 -1, .2 1.1, .3 -.8, .45 .4' },
      ],
      ['flare', [0, BOLT_LENGTH, 0, 'flash', 90, { s: 3, o: 0 }], (bone) => M.flash(bone, 0, 0.3)],
    ],
    { name: 'xian' },
  );

/**
 * Three clips that follow one another: appear, loop, vanish. The beam's thickness ends the first
 * clip at 1, begins the loop at 1 and begins the last at 1, so the joins do not jump. The beam is
 * stretched by 800 / 100 = 8 along its length, and everything starts 50 units ahead of the origin.
 */
export const laser = (): Figure => ({
  bones: {
    beam: [0, 50, 0, `beam:FF4E8A:FF8FB5:${REACH.beam.width}`, 0, { sx: REACH.beam.length / 100 }],
    halo: [0, 50, 0, 'glow:FF8FB5', REACH.beam.width * 1.7],
    lamp: [0, 50, 0, 'flash', REACH.beam.width * 1.2],
  },
  anims: {
    chuxian: once(0.2, M.pop('halo lamp', 0, 0.2), { beam: { sy: '0 0, out .2 1' } }),
    animation: loop(0.3, M.pulse('halo lamp', 0.3, 0.15), { beam: { sy: swing(0.3, 1, 0.85) } }),
    xiaoshi: once(0.2, M.gone('halo lamp', 0), { beam: { sy: '0 1, in .2 0' } }),
  },
});

/**
 * The zone is drawn 250 wide for a reach of 125. Every movement takes the clip's full 0.5 s, so
 * the loop closes.
 */
export const swab = (): Figure =>
  fxLoop(0.5, [
    ['zone', [0, 0, 0, 'zone:8FE3FF', 2 * REACH.swab], (bone) => M.glim(bone, 0.5)],
    ['swirl', [0, 0, 0, 'swirl', 1.7 * REACH.swab], (bone) => M.spin(bone, 0.5)],
    ['swab', [0, 0, 0, 'swab+', REACH.swab * 0.42], (bone) => M.spin(bone, 0.5)],
  ]);

/** From the root to the tip. Each piece follows the one before it a little later, which makes the hair whip. */
const HAIR_PIECES = [
  ['hair1+', 36],
  ['hair2+', 22],
  ['hair3+', 45],
] as const;

/**
 * Combines the strand and a burst of dust with a turning bone, and gives one clip for appearing
 * and one for the sweep.
 */
export function hair(): Figure {
  // The first piece hangs on the turn bone and each later one 51 units along its predecessor, with
  // lags of 0, 0.04 and 0.08 s. Bones count from 0 but pictures from 1: bone hair0 wears hair1+.
  const strand = each('hair', HAIR_PIECES.length, (name, i): Bones => ({
    [name]: [i ? `hair${i - 1}` : 'turn', 0, i ? 51 : 0, ...HAIR_PIECES[i], { lag: i * 0.04 }],
  }));
  // Starting at 0.2 s and lasting 0.3 s, the dust ends exactly with the 0.5 s sweep.
  const dust = spray('dust', 0, 0, 0, 'dust', 8, { t: 0.2, d: 0.3, R: REACH.hair, w: 44 });
  // In the sweep the root winds back 20 degrees by 0.08 s, then turns to 360, the pose it started
  // from. Meanwhile the two outer bones bend back by 24 degrees and straighten by 0.4 s, before
  // the turn ends at 0.46 s.
  return {
    bones: {
      zone: [0, 0, 0, 'zone:FFF3A0', 2 * REACH.hair],
      hole: [0, 0, -4, 'hole:C9774A', 56],
      turn: [0],
      ...strand,
      ...dust.bones,
    },
    anims: {
      animation: once(0.35, M.pop('zone hole turn')),
      animation3: once(0.5, dust.keys, M.key('hair1 hair2', { r: '0 0, .15 -24, .4 0' }), {
        turn: { r: '0 0, out .08 -20, .46 360' },
      }),
    },
  };
}

/* Beams, lightning and links. */
import type { Bone, Figure } from '@/engine';
import { fxLoop, type FigurePiece, type Figures } from '../../kit/figures';
import { loop, M, once, swing } from '../../kit/moves';

/* A lightning bolt, `length` long at scale 1, with a ball at its end. */
const zap = (colour: string, length: number, height: number): Figure => {
  // Three picture names that differ only in their seed, so the film can switch between them and
  // the bolt flickers without moving. With a length of 500 and a height of 64 the first is
  // `zap:FFE14D:1:500:64`; it is also the picture of the bone at rest.
  const courses = [1, 2, 3].map((seed) => `zap:${colour}:${seed}:${length}:${height}`);
  // `animation` repeats for as long as the bolt lasts, while `xian` is a single strike: the line
  // swells from 0.3 to 1.5 times its height in 0.06 s, settles at 1, then thins to 0.1 and fades
  // between 0.24 and 0.42 s.
  return {
    bones: { line: [0, 0, 0, courses[0]] },
    anims: {
      animation: loop(0.18, M.film('line', 0.18, courses)),
      xian: once(0.42, M.film('line', 0.42, courses, 2), {
        line: { sy: '0 .3, out .06 1.5, .14 1, .24 1, in .42 .1', o: '0 1, .24 1, .42 0' },
      }),
    },
  };
};
/**
 * `c` colours the glow and `d` the two arcs. The arcs use different seeds and start half a turn
 * apart, so they don't look like copies. `hold` makes each angle jump instead of turning smoothly,
 * and the angle at 0.3 s equals the first one, which closes the loop. The core comes last to lie
 * on top.
 */
const ball = (c: string, d: string) =>
  fxLoop(0.3, [
    ['glow', [0, 0, 0, `glow:${c}`, 110], (n) => M.pulse(n, 0.3, 0.25)],
    ['s1', [0, 0, 0, `zap:${d}:4:130:60`, 64], { r: '0 0, hold .1 70, hold .2 150, hold .3 0' }],
    [
      's2',
      [0, 0, 0, `zap:${d}:5:130:60`, 64, { r: 180 }],
      { r: '0 30, hold .1 130, hold .2 250, hold .3 30' },
    ],
    ['core', [0, 0, 0, 'bead:FFF9D0', 34], (n) => M.pulse(n, 0.3, 0.18)],
  ]);
/**
 * Size of the spell book's beams, shared by the image and the collider. The length spans the tallest screen.
 */
export const RAY = { length: 1800, jiguang: 70, jiguang1: 96 };
/* The book and its beam along +y; jiguang1 is the large variant. */
const ray = (w: number, c: string, d: string): Figure => ({
  bones: {
    glow: [0, 0, 50, `glow:${c}`, w * 2],
    beam: [0, 0, 50, `beam:${c}:${d}:${w}`, 0, { r: 90, sx: RAY.length / 100 }],
    core: [0, 0, 50, 'beam:FFFFFF:FFFFFF:14', 0, { r: 90, sx: RAY.length / 100, o: 0.8 }],
    r0: [0, 0, 70, `ring:${d}:9`, w * 1.3, { sy: 0.4, o: 0 }],
    r1: [0, 0, 70, `ring:${d}:9`, w * 1.3, { sy: 0.4, o: 0, lag: 0.17 }],
    book: [0, 0, 44, 'book+', 62 + w * 0.1],
  },
  anims: {
    chuxian: once(0.35, {
      beam: { sy: '0 0, .12 .12, .2 .08, out .28 1.3, .35 1', sx: '0 0, out .14 1' },
      core: { sy: '0 .3, .2 .3, .28 1.4, .35 1', sx: '0 0, out .14 1' },
      book: { s: '0 0, out .1 1.2, .2 .86, .28 1.16, .35 1', r: '0 -40, out .12 0' },
      glow: { s: '0 0, .2 .5, .28 1.3, .35 1' },
    }),
    animation: loop(
      0.34,
      {
        beam: { sy: swing(0.34, 1, 1.09, 2) },
        core: { sy: swing(0.34, 1, 1.3, 2) },
        book: { y: swing(0.34, 0, -3, 2), r: swing(0.34, -2, 2) },
        glow: { s: swing(0.34, 0.95, 1.1, 2) },
      },
      M.key('r0 r1', { y: '0 0, .34 420', o: '0 0, .04 .9, .34 0', s: '0 .8, .34 1.2' }),
    ),
    xiaoshi: once(0.28, {
      beam: { sy: '0 1, .06 1.25, in .2 0' },
      core: { sy: '0 1, in .24 0' },
      glow: { s: '0 1, .06 1.2, .24 0' },
      book: { s: '0 1, .08 1.15, in .28 0', r: '.08 0, .28 40' },
    }),
  },
});

/**
 * Each entry is a function, so its figure is built when the entry is called and not on import.
 * `satisfies` checks the shape but keeps the exact keys, so `figures` can still be indexed by
 * these names.
 */
export const beams = {
  'bullet_lineLei.xian': () => zap('FFE14D', 500, 64),
  'bullet_lineLei.dianqiu': () => ball('FFE14D', 'FFE14D'),
  // Glow and arcs share one colour here, whereas `bullet_chuchanqi.dianqiu` gives its arcs a paler
  // one than its glow.
  bullet_dianqiu: () => ball('8FF0FF', '8FF0FF'),
  'bullet_jiguang.jiguang': () => ray(RAY.jiguang, '8F55F0', 'E9D2FF'),
  'bullet_jiguang.jiguang1': () => ray(RAY.jiguang1, 'F755C0', 'FFD3F0'),
  /* The freezing beam, 450 long at scale 1, and its impact on the target. */
  'bullet_chongjibo.chongjibo': () =>
    fxLoop(0.24, [
      ['beam', [0, 0, 0, 'beam:59C8FF:BFEBFF:44', 0, { sx: 4.5 }], { sy: swing(0.24, 0.9, 1.1) }],
      ['f0', [0, 40, 0, 'spark', 26], { x: '0 0, lin .24 180', y: swing(0.24, 9, -9), s: swing(0.24, 0, 1) }],
      [
        'f1',
        [0, 230, 0, 'spark', 22],
        { x: '0 0, lin .24 180', y: swing(0.24, -9, 9), s: swing(0.24, 0, 1) },
      ],
    ]),
  'bullet_chongjibo.diandian': () =>
    fxLoop(0.6, [
      ['ring', [0, 0, 0, 'ring:9BE6FF:8', 110], (n) => M.ring(n, 0, 0.6, 0.5, 1.3)],
      ...[0, 1, 2, 3, 4].map((i): FigurePiece => {
        // 1.257 is about a fifth of a full turn in radians, so the five flakes are spread evenly;
        // the added 0.3 turns the whole set a little.
        const angle = i * 1.257 + 0.3;
        // Different radii for x and y flatten the circle into an ellipse that matches a ring lying
        // on the ground: flake 0 lands near (55, 11). The lags run from 0 to 0.44 s, inside the
        // 0.6 s loop, so the flakes don't shrink in step.
        const at: Bone = [0, 58 * Math.cos(angle), 38 * Math.sin(angle), 'i/flake', 26, { lag: i * 0.11 }];
        // The index keeps the names distinct; bones are keyed by name, so a repeated one would
        // replace the flake before it.
        return ['ice' + i, at, { s: swing(0.6, 1, 0.5), r: swing(0.6, -25, 25) }];
      }),
    ]),
  'bullet_chuchanqi.ani': () => zap('FFE14D', 1300, 90),
  'bullet_chuchanqi.dianqiu': () => ball('FFE14D', 'FFF3A0'),
  /* The beam between two towers, 500 and 520 long; animation2 is the hot variant. */
  item_line: () => ({
    bones: {
      pink: [0, 0, 0, 'beam:FF4E8A:FF8FB5:20', 0, { sx: 5 }],
      red: [0, 0, 0, 'beam:F7301F:FF7A3D:26', 0, { sx: 5.2, o: 0 }],
      p0: [0, 0, 0, 'plus', 20],
      p1: [0, 0, 0, 'plus', 20, { lag: 0.25 }],
    },
    anims: {
      animation: loop(
        0.5,
        { pink: { sy: swing(0.5, 0.9, 1.12, 2) } },
        M.key('p0 p1', { x: '0 10, lin .5 490', o: '0 0, .1 1, .4 1, .5 0' }),
      ),
      animation2: loop(
        0.3,
        { pink: { o: '0 0' }, red: { o: '0 1', sy: swing(0.3, 0.85, 1.15, 2) } },
        M.key('p0 p1', { x: '0 10, lin .3 510', o: '0 0, .05 1, .25 1, .3 0' }),
      ),
    },
  }),
  // The glow hangs on the tower bone and so follows its breathing and swaying. Ring and glow rest
  // at opacity 0, which keeps both hidden in `fei`, where neither is keyed; `luo` brings back only
  // the ring, as the tower squashes on landing.
  bullet_yiliao: () => ({
    bones: {
      ring: [0, 0, -58, 'ring:FF9DB3:8', 90, { o: 0, sy: 0.5 }],
      tower: [0, 0, -66, 'tower+', 66],
      glow: ['tower', 0, 60, 'glow:FF9DAE', 90, { o: 0 }],
    },
    anims: {
      animation: loop(
        1,
        M.breathe('tower', 1, 0.04),
        { glow: { o: '0 1, in .5 0' } },
        M.ring('ring', 0, 0.7, 0.5, 1.5, 0.8),
      ),
      fei: loop(0.4, M.sway('tower', 0.4, 12)),
      luo: once(0.4, M.squash('tower', 0, 0.32, 0.4), M.ring('ring', 0, 0.3, 0.4, 1.6)),
    },
  }),
} satisfies Figures;

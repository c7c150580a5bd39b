/* Skeletons of weapons that are swung or orbit the nurse. */
import type { Ease, Figure } from '@/engine';
import { around, fx, fxLoop, spray, type Figures } from '../../kit/figures';
import { each, loop, M, once, swing, type Bones, type Keyed } from '../../kit/moves';

/*
 * The big scalpel sweeps 180 degrees in 0.526 s, from left to right of the aim (+y), at constant speed to
 * match its collider.
 */
const sweep = (arc: number): Keyed => ({
  turn: { r: '0 90, lin .526 -90' },
  blade: { sy: '0 .55, out .12 1.05, .42 1.08, .526 .8', o: '0 .4, .05 1, .48 1, .526 .5' },
  ['arc' + arc]: { o: '.13 0, .26 1, .45 1, .526 .2' },
});

/* The hair has four pieces. Bending each one slightly after the previous makes it whip. */
const hair: Bones = {
  h4: ['h3', 0, 77, 'hair3+', 68, { lag: 0.09 }],
  h3: ['h2', 0, 77, 'hair2:23:19+', 33, { lag: 0.06 }],
  h2: ['h1', 0, 77, 'hair2+', 33, { lag: 0.03 }],
  h1: ['turn', 0, 0, 'hair1+', 54],
};
const SHARES = [1, 0.35, 0.35, 0.5];
const bend = (...keys: readonly (readonly [time: number, degrees: number, ease?: Ease])[]): Keyed =>
  Object.fromEntries(
    SHARES.map((share, i) => [
      `h${i + 1}`,
      { r: keys.flatMap(([t, degrees, ease = 'io']) => [...(t > 0 ? [ease] : []), t, degrees * share]) },
    ]),
  );

/* Sinks back into its hole by time `t`. */
const sink = (t: number): Keyed => ({
  turn: { s: [t - 0.16, 1, 'in', t - 0.02, 0] },
  hole: { s: [t - 0.08, 1, t, 0] },
});

/* Ground splinters along a strip of 260 x 640. */
const rock = each('r', 8, (n, i): Bones => {
  const side = i & 1 ? 1 : -1;
  return { [n]: [0, side * (34 + ((i * 37) % 50)), 70 + i * 78, 'crystal', 44, { o: 0, r: -side * 14 }] };
});

const WHEEL = 220;
const still = (picture: string, width: number): Figure => ({
  bones: { all: [0, 0, 0, picture, width] },
  anims: { animation: once(0) },
});

export const swings = {
  bullet_dashoushudao: () => ({
    bones: {
      turn: [0, 0, 0],
      arc1: ['turn', 0, 0, 'arc:8BDCFF', 560, { r: 82, o: 0 }],
      arc2: ['turn', 0, 0, 'arc:FF4D5E', 560, { r: 82, o: 0 }],
      blade: ['turn', 0, 0, 'scalpel+', 54],
    },
    anims: { gongji: once(0.526, sweep(1)), baoji: once(0.526, sweep(2), { blade: { c: '0 FF8A8F' } }) },
  }),
  /*
   * The swab hammer, 375 long, swings in from the right edge. The bullet's code mirrors it for the left edge.
   */
  bullet_bangzhi_chui: () => ({
    node: 0.5,
    bones: {
      swing: [0, 20, 0, '', 0, { r: 90 }],
      arc: ['swing', 0, 0, 'arc:FF8A1E', 700, { r: -84, sx: -1, o: 0 }],
      fire: ['swing', 10, 320, 'flame', 130, { r: -70 }],
      swab: ['swing', 0, 190, 'swab+', 92],
      collder: ['swing', 0, 330],
      ring: [0, -320, 0, 'ring:FFC928:8', 130, { o: 0 }],
      d0: [0, -300, -20, 'dust', 56, { o: 0 }],
      d1: [0, -350, -20, 'dust', 56, { o: 0, sx: -1 }],
    },
    anims: {
      animation: once(
        0.62,
        {
          swing: {
            r: '0 -84, out .12 -100, in .28 4, .34 -3, .42 0',
            s: '0 .6, out .1 1',
            o: '.36 1, .46 .3',
          },
          fire: { s: '0 .3, .12 .8, .28 1.25, .42 .6', r: '.26 0, out .36 -20' },
          swab: { sy: '.12 1, .24 1.12, .3 .92, .4 1' },
          arc: { o: '.14 0, .24 1, .3 .8, .42 0' },
        },
        M.ring('ring', 0.28, 0.28, 0.4, 1.7),
        M.ring('d0', 0.28, 0.32, 0.5, 1.3),
        M.ring('d1', 0.28, 0.32, 0.5, 1.3),
        M.say(0.28, 'hit'),
      ),
    },
  }),
  /* The hair grows out of the floor, then slaps to the left or whips round once. */
  bullet_lianggenmao: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:FFD9A0', 500, { o: 0 }],
      arc: [0, 0, 0, 'arc:FFD9A0', 480, { o: 0, sx: -1 }],
      hole: [0, 0, -4, 'hole:C9774A', 70],
      turn: [0, 0, 0, '', 0, { s: 0.8 }],
      ...hair,
      collder: ['h3', 0, 40],
      d0: [0, -130, -6, 'dust', 56, { o: 0 }],
      d1: [0, -200, -4, 'dust', 50, { o: 0, sx: -1 }],
    },
    anims: {
      animation: once(
        0.34,
        M.pop('hole', 0, 0.2),
        { turn: { sy: '0 0, out .16 1.18, .26 .96, .34 1', sx: '0 .6, .16 .9, .26 1.04, .34 1' } },
        bend([0, 0], [0.16, 5], [0.34, -9]),
      ),
      animation2: once(
        0.62,
        bend(
          [0, -9],
          [0.1, -26, 'out'],
          [0.19, 60, 'in'],
          [0.25, 51],
          [0.3, 53],
          [0.44, 6],
          [0.52, -3],
          [0.58, 0],
        ),
        { arc: { o: '.12 0, .2 .9, .34 0', r: '.1 -130, in .2 -12' } },
        sink(0.62),
        M.ring('d0', 0.22, 0.3, 0.4, 1.4),
        M.ring('d1', 0.22, 0.3, 0.4, 1.4),
        M.say(0.22, 'hit'),
      ),
      animation3: once(
        0.95,
        { turn: { r: '0 0, out .28 -60, in .6 260, out .85 360' } },
        bend([0, -9], [0.28, 14], [0.5, -22], [0.62, -24], [0.95, 0]),
        { arc: { o: '.34 0, .5 1, .66 0', r: '.28 -170, in .6 150' } },
        M.ring('zone', 0.58, 0.32, 0.5, 1),
        sink(0.95),
        M.say(0.6, 'hit'),
      ),
    },
  }),
  /* The ground cut: the blade draws a line at 0.2 s, which bursts open at 1.5 s. */
  bullet_chunzhan: () => ({
    bones: {
      rectNode: [0, 0, 370, 'lane:FF2F8E', 260, { o: 0 }],
      crack: [0, 0, 370, 'slash:FF2F8E', 660, { r: 90, o: 0 }],
      arc: [0, 0, 30, 'arc:FF9DD0', 620, { o: 0 }],
      swing: [0, 0, 20],
      collder: ['swing', 0, 230],
      blade: ['swing', 0, 0, 'laserBlade+', 74],
      flash: [0, 0, 370, 'slash:FFFFFF', 700, { r: 90, o: 0, sy: 2 }],
      ...rock,
    },
    anims: {
      attack_1: once(
        1.9,
        {
          swing: { r: '0 40, out .14 78, in .28 -72, .36 -66, .5 -70', s: '0 .3, out .12 1, .4 1, .56 0' },
          arc: { o: '.16 0, .26 1, .42 0' },
          crack: {
            sx: '.26 0, out .46 1',
            sy: '.26 1, .46 .4, 1.1 .35, 1.4 .8, 1.48 .5, out 1.52 1.6, 1.74 0',
            o: '.25 0, .28 .9, 1.5 1, 1.74 0',
          },
          rectNode: { o: '.5 0, .7 .7, .9 .35, 1.1 .7, 1.3 .4, 1.48 1, 1.56 1, 1.8 0' },
        },
        each('r', 8, (n) => ({
          [n]: { o: '1.48 0, lin 1.49 1, 1.6 1, in 1.84 0', sy: '1.48 0, out 1.55 1.3, 1.62 1, 1.84 .7' },
        })),
        M.flash('flash', 1.49, 0.12),
        M.say(0.24, 'cut'),
        M.say(1.5, 'hit'),
      ),
    },
  }),
  bullet_bangzhi_rao: () =>
    fxLoop(
      0.7,
      [
        ['turn', [0, 0, 0], (n) => M.spin(n, 0.7)],
        ['arc1', ['turn', 0, 0, 'arc', 250, { r: -40, o: 0.8 }]],
        ['arc2', ['turn', 0, 0, 'arc', 250, { r: 140, o: 0.8 }]],
        ['s0', ['turn', 0, 104, 'swab+', 24, { r: 90 }]],
        ['s1', ['turn', 0, -104, 'swab+', 24, { r: 90 }]],
      ],
      { node: 0.5 },
    ),
  bullet_jiujin_rao: () => ({
    node: 0.5,
    bones: {
      zone: [0, 0, 0, 'ring:FF8A1E:5', 352, { o: 0.8 }],
      ...around('f', 8, 160, (i, a, x, y) => [0, x, y, 'flame', 52, { r: a - 166, lag: i * 0.07 }]),
      ...around('t', 8, 160, (_, a, x, y) => [0, x, y, 'tablet+', 44, { r: a }]),
    },
    anims: {
      animation: loop(
        0.4,
        each('f', 8, (n) => ({ [n]: { sy: swing(0.4, 1, 1.45) } })),
        M.pulse('zone', 0.4, 0.03),
      ),
    },
  }),
  /*
   * One dagger of the ring, pointing outwards (+y); `turn` is the ring's centre. `zhuan` thrusts it out for 1.5 s and
   * whirls it round once. It grows, so that it still reaches what is close, which gets twice as many hits as from the
   * half turn that the ring would make in that time. The collider is on the bone `dao`.
   */
  bullet_rotiondao: () => ({
    bones: {
      turn: [0, 0, -100],
      arc: ['turn', 0, 0, 'arc:FF4D5E', 720, { o: 0 }],
      streak: ['dao', 0, 30, 'trail:FFFFFF', 130, { r: 192, sy: 1.5, o: 0 }],
      dao: ['turn', 0, 225],
      knife: ['dao', 0, 0, 'i/dagger+', 112, { r: -135 }],
    },
    anims: {
      idle: loop(0.8, { dao: { y: swing(0.8, 0, 5) }, streak: { o: '0 .7' } }),
      zhuan: once(
        1.5,
        {
          turn: { r: '.3 0, lin 1.2 360' },
          dao: {
            y: '0 0, out .16 -30, in .34 40, 1.2 40, in 1.42 -8, 1.5 0',
            s: '.16 .9, .32 1.6, 1.2 1.6, 1.42 1',
          },
          knife: { c: '0 FFFFFF, .16 FF8A8F, 1.2 FF8A8F, 1.42 FFFFFF' },
          arc: { o: '.3 0, .4 .9, 1.15 .9, 1.25 0' },
        },
        M.say(0.32, 'hit'),
      ),
    },
  }),
  /*
   * The roulette. The bullet's code turns `select` and places `bian1` and `bian2` over two blue sectors;
   * `ani` glows once it has stopped.
   */
  bullet_lunpan: () => still('wheel+', WHEEL),
  'bullet_lunpan.bian1': () => still('slice:3:B', WHEEL),
  'bullet_lunpan.bian2': () => still('slice:5:C', WHEEL),
  'bullet_lunpan.select': () => still('pointer+', 54),
  'bullet_lunpan.ani': () =>
    fx(0.7, [
      [
        'rays',
        [0, 0, 0, 'rays:FFD65C:14', 420, { o: 0 }],
        { o: '0 0, .1 1, .45 .8, .7 0', r: '0 0, .7 40', s: '0 .6, out .3 1.1' },
      ],
      ['ring', [0, 0, 0, 'ring:FFE36B:8', 240, { o: 0 }], (n) => M.ring(n, 0.06, 0.5, 0.9, 1.4)],
      spray('s', 0, 0, 0, ['spark:FFF3A0', 'bead:FFC928'], 10, { t: 0.08, d: 0.55, R: 190, w: 24 }),
      ['star', [0, 0, 0, 'star', 190, { o: 0 }], (n) => M.flash(n, 0.06, 0.24)],
    ]),
} satisfies Figures;

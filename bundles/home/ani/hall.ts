/* The hall's skeletons: the nurse, side buttons, upgrade effects and chests. */
import type { Figure } from '@/engine';
import { fx, fxLoop, puppet, spray, type FigurePiece, type Figures } from '../../kit/figures';
import { loop, M, once, swing } from '../../kit/moves';

/* Level-up bursts for the role, weapons and attribute buttons. */
const burst = (R: number) =>
  fx(1.1, [
    [
      'rays',
      [0, 0, 0, 'rays:FFE36B:14', R * 2.4, { o: 0 }],
      { o: '0 0, .12 1, .7 .9, 1.08 0', s: '0 .3, out .3 1.06, 1 1', r: '0 0, 1.08 50' },
    ],
    ['ring', [0, 0, 0, 'ring:FFFFFF:9', R * 1.5, { o: 0 }], (n) => M.ring(n, 0.14, 0.4, 0.4, 1.35)],
    spray('s', 0, 0, -R * 0.1, ['spark:FFE36B', 'plus:8FEBD6', 'bit:FFC928', 'bit:FF5D7E'], 14, {
      t: 0.16,
      d: 0.8,
      R: R * 0.95,
      w: R * 0.15,
      up: R * 0.25,
      fall: R * 0.35,
    }),
    [
      'up',
      [0, 0, 0, 'arrow+', R * 0.56],
      {
        y: `0 ${-R * 0.5}, out .2 ${R * 0.14}, .34 0, .76 0, in 1.04 ${R * 0.6}`,
        s: '0 0, out .2 1.2, .34 1',
        sy: '0 1.2, .2 1.08, .28 .88, .4 1',
        o: '0 1, .8 1, 1.04 0',
      },
    ],
    ['flash', [0, 0, 0, 'flash', R * 1.5, { o: 0 }], (n) => M.flash(n, 0.15, 0.2)],
  ]);
/* A shop chest lands, strains, bursts open at 0.9 s and then holds still while its finds are shown. */
export const box = (chest: string, ray: string, bit: string): Figure => {
  // The spray is made ahead of the figure because its two halves go to different places: its bones
  // join the skeleton and its keys join the opening animation. Its start at 0.9 s must stay equal
  // to the moment when the box's picture changes to the open chest and "kai" is said, or the bits
  // fly out of a closed chest.
  const bits = spray('b', 0, 0, 70, ['spark:FFE36B', 'bit:FFC928', `bit:${bit}`, 'bead:FFFFFF'], 14, {
    t: 0.9,
    d: 0.49,
    R: 210,
    w: 26,
    up: 130,
    fall: 150,
    a: 20,
    arc: 140,
  });
  // The two animations join without a jump. The first ends with the open chest at rest and the
  // rays at angle 0, which is where animation2 begins. The rays turn 31.4 degrees from 0.88 to 2.1
  // s, about 25.7 a second, and animation2 keeps that speed with 51.429 in 2 s. That is twice 360
  // / 14, so a picture of 14 equal rays looks the same when the loop restarts. The keys of sx and
  // sy share their times, so the chest widens as it flattens; move them together.
  return {
    bones: {
      rays: [0, 0, 70, `rays:${ray}:14`, 700, { o: 0 }],
      box: [0, 0, -80, `chest:${chest}+`, 210],
      flash: [0, 0, 20, 'flash', 420, { o: 0 }],
      ...bits.bones,
    },
    anims: {
      animation: once(
        2.1,
        {
          box: {
            y: '0 420, in .2 0, .82 0, out .97 36, in 1.1 0',
            sy: '0 1.1, .19 1.12, out .25 .72, .36 1.1, .46 1, .72 .95, .84 .7, out .92 1.26, 1.08 1.04, 1.14 .9, 1.26 1',
            sx: '0 .94, .19 .92, out .25 1.18, .36 .95, .46 1, .72 1.04, .84 1.18, out .92 .88, 1.08 .98, 1.14 1.06, 1.26 1',
            r: '.46 0, .5 7, .54 -7, .58 7, .62 -6, .66 5, .7 0',
            p: `0 chest:${chest}+, hold .9 chest:${chest}:1+`,
          },
          rays: { o: '.88 0, .96 1', s: '.88 .2, out 1.1 1.08, 1.3 1', r: '.88 -31.4, lin 2.1 0' },
        },
        M.flash('flash', 0.89, 0.18),
        bits.keys,
        M.say(0.9, 'kai'),
      ),
      animation2: loop(2, {
        box: { p: `0 chest:${chest}:1+`, sy: swing(2, 1, 1.03, 2) },
        rays: { o: '0 1', r: '0 0, lin 2 51.429' },
      }),
    },
  };
};
/* The difficulty skulls: normal, hard and hell. */
export const skull = (c: string): Figure => ({
  bones: { glow: [0, 0, 0, 'glow:' + c, 170, { o: 0.4 }], skull: [0, 0, 0, 'bareSkull+', 100] },
  anims: {
    daiji: loop(1.6, M.breathe('skull', 1.6, 0.04), M.pulse('glow', 1.6, 0.15)),
    dakai: once(0.6, M.squash('skull', 0.04, 0.28, 0.5), {
      glow: { s: '0 1, .2 1.8, .6 1', o: '0 .4, .2 1, .6 .4' },
    }),
  },
});

/* An animated side-button icon. */
export const alive = (icon: string): Figure =>
  fxLoop(2.4, [
    [
      'icon',
      [0, 0, 0, `i/${icon}+`, 74],
      { r: '0 0, out .1 -9, .24 9, .38 -6, .52 4, .66 0', s: '0 1, .1 1.1, .4 1.04, .66 1' },
    ],
    [
      'glint',
      [0, 22, 22, 'spark', 30, { o: 0 }],
      { o: '.7 0, .8 1, 1.1 0', s: '.7 .2, .85 1.2, 1.1 .2', r: '.7 0, 1.1 70' },
    ],
  ]);

/* One ring of the boss's roar. */
const wave = (i: number): FigurePiece => [
  'ring' + i,
  [0, 0, 0, 'shout', 300, { o: 0, r: i * 9 }],
  (n) => M.ring(n, i * 0.13, 0.5, 0.25, 2.2, 0.9),
];

/**
 * Each entry is a function that builds its figure, and its key becomes the skeleton's name in the
 * bundle's figures. `satisfies` checks the shape and keeps the literal keys. In the hero, a part
 * can name a parent that is listed later, as armL does with trunk. Her gongji leans back until
 * 0.14 s and swings forward until 0.24 s; both arm strikes and the stretch of armR use the same
 * window, so retime them together.
 */
export const hall = {
  /* The nurse in the hall, without her cannon. */
  hero: () => ({
    bones: puppet({
      all: [0, 0, 0, '', 0, { s: 0.551, at: [102, 268] }],
      armL: ['trunk', 'armDown+', { lag: 0.06 }],
      footL: ['all', -26, 18, 'foot+'],
      footR: ['all', 26, 18, 'foot+'],
      armR: ['trunk', 'armUp+', { lag: 0.04 }],
      trunk: ['all', 'trunk+'],
      eyes: ['trunk', 'eyes'],
      brows: ['trunk', 'brows'],
      mouth: ['trunk', 'grin'],
      cap: ['trunk', 'cap+', { lag: 0.07 }],
    }),
    anims: {
      daiji: loop(
        3,
        M.breathe('trunk', 3, 0.035, 2),
        M.sway('armL', 3, 4, 2),
        M.sway('armR', 3, -5, 2),
        M.sway('cap', 3, 2, 2),
        M.blink('eyes', 2.1),
      ),
      gongji: once(
        0.6,
        {
          trunk: {
            r: '0 0, out .14 -9, in .24 9, .34 7, .58 0',
            sy: '0 1, .14 .9, in .24 1.1, .34 1.02, .5 1',
            sx: '0 1, .14 1.06, in .24 .94, .34 1, .5 1',
          },
          all: { y: '.14 0, out .27 18, in .4 0' },
        },
        M.strike('armR', 0.14, 0.1, -84, 4, 'fa', 0.34),
        M.strike('armL', 0.14, 0.1, 16, -20, '', 0.34),
        { armR: { sy: '.14 1, in .24 1.3, .4 1' } },
      ),
    },
  }),
  // The rings start 0.13 s apart, at 0, 0.13 and 0.26 s, and are turned by 0, 9 and 18 degrees so
  // that they do not coincide. The last one ends at 0.76 s, within the 0.85 s of the effect. The
  // index also keeps the bone names distinct.
  shengbo: () => fx(0.85, [wave(0), wave(1), wave(2)], { name: 'hou' }),
  // Sizes and distances grow with the radius. At 190 the rays measure 456, and the arrow rises
  // from -95 to 26.6, settles at 0 and leaves towards 114.
  spine_upLevel: () => burst(190),
  // The same burst with rays of 360 and an arrow that starts at -75. The times do not depend on
  // the radius, so both bursts last equally long.
  upLevelAni: () => burst(150),
  // The sheen crosses from -110 to 110 in 0.6 s. It is transparent at both ends of its path, so it
  // neither pops in nor out, and the last 0.1 s shows nothing.
  saoguang: () =>
    fx(
      0.7,
      [
        [
          'sheen',
          [0, 0, 0, 'sheen', 52, { o: 0, r: -12 }],
          { x: '0 -110, io .6 110', o: '0 0, .1 1, .5 1, .6 0' },
        ],
      ],
      { name: 'saoguang' },
    ),
  /* The glow over a chest that is opened from a list. */
  spine_openBox: () =>
    fx(0.8, [
      [
        'rays',
        [0, 0, 0, 'rays:FFE36B:14', 420, { o: 0 }],
        { o: '0 0, .08 1, .5 .8, .78 0', s: '0 .2, out .26 1.06, .78 1', r: '0 0, .78 36' },
      ],
      ['flash', [0, 0, 0, 'flash', 300, { o: 0 }], (n) => M.flash(n, 0.02, 0.2)],
      spray('s', 0, 0, 0, ['spark:FFE36B', 'bit:FFC928', 'bead:FFFFFF'], 10, {
        t: 0.04,
        d: 0.7,
        R: 170,
        w: 24,
        up: 60,
        fall: 90,
      }),
    ]),
} satisfies Figures;

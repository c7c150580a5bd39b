/*
 * Skeletons of bullets that stay on a segment. They leave the central 96 x 44 pixels free for the HP number.
 */
import type { Moves } from '@/engine';
import { fx, spray, type Figures } from '../../kit/figures';
import { each, loop, M, once, swing, wave, type Bones, type Keyed } from '../../kit/moves';

/* Position, width and angle of each bone spur; those under the HP number are short. */
const SPURS = [
  [-74, -14, 34, 12],
  [-56, -26, 27, 4],
  [58, -26, 28, -4],
  [76, -14, 33, -12],
  [-60, 8, 22, 16],
  [62, 8, 22, -16],
  [-20, -34, 22, 5],
  [20, -34, 24, -5],
] as const;
/* Height and flight time of the bone that a bursting spur shoots up. */
const ROCKET = { y: 200, t: 0.26 };
/**
 * One call yields both the bones and the keys, so their names cannot drift apart. `animation2`
 * hides the spurs at 0.08 s and lets `rocket` climb to 170 by 0.26 s. At that moment the rocket
 * disappears, and these pieces and the ring take over at height 200. They fly for 0.3 s and end at
 * 0.56 s, inside the clip of 0.6 s.
 */
const splinters = spray('bit', 0, 0, ROCKET.y, ['splinter', 'bead:FFF3DA'], 10, {
  t: ROCKET.t,
  d: 0.3,
  R: 110,
  w: 26,
  up: 20,
});
/* The tornado has five bands, each lagging behind the one above. */
const bands: Bones = {
  all: [0, 0, 0],
  w4: ['all', 4, -51, 'band:4', 160],
  w3: ['all', 3, -27, 'band:3', 160, { lag: 0.05 }],
  w2: ['all', 2, 0, 'band:2', 160, { lag: 0.1 }],
  w1: ['all', 0, 32, 'band:1', 160, { lag: 0.15 }],
  w0: ['all', 0, 64, 'band:0', 160, { lag: 0.2 }],
};
/**
 * Builds the sway of the bands `w0` to `w4`, so the count 5 must match `bands`. The sideways reach
 * grows by 2 per index: `gust(0.5, 7)` gives 7, 9, 11, 13 and 15, so `w0` at y 64 moves least and
 * `w4` at y -51 most. In the looping clip `len` equals the loop's length, so that the sway closes
 * at the seam.
 */
const gust = (len: number, px: number) =>
  each('w', 5, (n, i): Keyed => ({
    [n]: { x: wave(len, px + 2 * i), sx: swing(len, 1, 0.9, 2), r: wave(len, -4) },
  }));
/* The plaster sits above the HP number. */
const rip = spray('bit', 0, 0, 40, ['plus:8FEBD6', 'bit:8BDCFF', 'bead:FFFFFF'], 12, {
  t: 0.69,
  d: 0.36,
  R: 150,
  w: 18,
  up: 26,
  fall: 50,
});
/* The swatter slams at 0.4 s, and again over a wider area at 0.8 s. */
const swat = (...hits: number[]): Moves => {
  // The final lift, tilt and fade are timed from the last hit. At least one hit is needed, because
  // without one this is undefined and those times become NaN.
  const end = hits.at(-1)!;
  // Joins the keys of all hits into one flat list. Only hits after the first count as wide: with
  // 0.4 and 0.8, the slam at 0.8 s ends at scale 1.22 instead of 1.
  const at = (one: (hit: number, wide: boolean) => (number | string)[]) =>
    hits.flatMap((hit, i) => one(hit, i > 0));
  // Each track is a flat list of times and values, with an ease before the time it leads to. For a
  // hit at 0.4 the height runs from -46 to 120 at 0.27 s, drops to 0 at 0.4 s, rests until 0.45 s
  // and lifts to 70 at 0.62 s. Times must rise, so hits have to be given in order and more than
  // 0.25 s apart: `sy` uses the span from 0.13 s before a hit to 0.12 s after it.
  return {
    y: [0, -46, ...at((t) => ['out', t - 0.13, 120, 'in', t, 0, t + 0.05, 0]), 'out', end + 0.22, 70],
    s: [
      ...[0, 0.8],
      ...at((t, wide) => ['out', t - 0.13, 1.28, 'in', t, wide ? 1.22 : 1, t + 0.05, wide ? 1.22 : 1]),
    ],
    r: [0, 30, ...at((t) => ['out', t - 0.13, 24, 'in', t, 0, t + 0.05, 0]), end + 0.24, 16],
    sy: at((t) => [t - 0.13, 1.05, 'in', t, 0.8, t + 0.07, 1.04, t + 0.12, 1]),
    o: [0, 0, 0.08, 1, end + 0.07, 1, end + 0.2, 0],
  };
};

/**
 * `satisfies` checks the entries but keeps their exact keys and types, which storms.ts relies on
 * when it calls `bullet_longjuanfeng` and spreads the result.
 */
export const standing = {
  bullet_guci: () => ({
    bones: {
      holeL: [0, -64, -22, 'hole', 66],
      hole: [0, 0, -32, 'hole', 76],
      holeR: [0, 66, -22, 'hole', 66],
      ...each('s', SPURS.length, (n, i): Bones => {
        // The count passed to `each` is `SPURS.length`, here and in the clips, so a new row in the
        // table gets its bone and its keys without further edits.
        const [x, y, width, r] = SPURS[i];
        // The growing lag makes the spurs move one after another instead of as a block, from 0 for
        // the first to 0.105 for the eighth.
        return { [n]: [0, x, y, 'spike', width, { r, lag: i * 0.015 }] };
      }),
      rocket: [0, 0, 0, 'spike', 34, { o: 0 }],
      ring: [0, 0, ROCKET.y, 'ring:FFF3DA:8', 150, { o: 0 }],
      ...splinters.bones,
    },
    anims: {
      animation: once(
        0.5,
        M.pop('holeL hole holeR', 0, 0.16),
        each('s', SPURS.length, (n) => ({
          [n]: { sy: '.08 0, out .17 1.35, .25 .88, .33 1', sx: '.08 .6, .17 .85, .25 1.12, .33 1' },
        })),
      ),
      daiji: loop(
        1.6,
        each('s', SPURS.length, (n) => ({ [n]: { sy: swing(1.6, 1, 1.06) } })),
      ),
      animation2: once(
        0.6,
        each('s', SPURS.length, (n) => ({ [n]: { s: '0 1, out .06 1.2', o: '0 1, hold .08 0' } })),
        M.fade('holeL hole holeR', 0.1, 0.35),
        {
          rocket: {
            y: [0.06, 0, 'out', ROCKET.t, ROCKET.y - 30],
            o: [0, 0, 'hold', 0.06, 1, 'hold', ROCKET.t, 0],
          },
        },
        M.ring('ring', ROCKET.t, 0.3, 0.5, 1.7),
        M.say(ROCKET.t, 'burst'),
        splinters.keys,
      ),
      animation3: once(
        0.45,
        each('s', SPURS.length, (n) => ({ [n]: { sy: '0 1, .08 1.14, in .28 0' } })),
        M.gone('holeL hole holeR', 0.2, 0.2),
      ),
    },
  }),
  // The dust bones do not hang on `all`, so they stay on the ground line while the funnel sways
  // and stretches. They are transparent until `animation` blows them outwards. The large tornado
  // in storms.ts takes over these bones and clips and replaces only `node`, so a change here shows
  // in both.
  bullet_longjuanfeng: () => ({
    node: 0.7,
    bones: {
      ...bands,
      d0: [0, -30, -66, 'dust', 34, { o: 0 }],
      d1: [0, 30, -66, 'dust', 34, { o: 0, sx: -1 }],
    },
    anims: {
      chuxian: once(
        0.35,
        { all: { sy: '0 .1, out .2 1.2, .35 1', sx: '0 .3, out .14 1.25, .35 1' } },
        gust(0.15, 3),
      ),
      animation: loop(0.5, M.sway('all', 0.5, 4), gust(0.5, 7), {
        d0: { x: '0 0, out .5 -30', o: '0 .9, in .5 0', s: '0 .4, .5 1' },
        d1: { x: '0 0, out .5 30', o: '0 .9, in .5 0', s: '0 .4, .5 1' },
      }),
    },
  }),
  /* A satellite on a storm cloud hovers over a chest, aims, strikes and flies off. */
  bullet_moguyun: () => ({
    bones: {
      aim: [0, 0, 0, 'aim', 124],
      beam: [0, 0, 100, 'zap:FFE14D:2:130:70', 110, { r: -90, o: 0 }],
      p0: [0, -34, 0, 'puff:FFC31F', 60, { o: 0 }],
      p1: [0, 34, 0, 'puff:F58A0B', 60, { o: 0, sx: -1 }],
      p2: [0, 0, 22, 'puff:FFD65C', 72, { o: 0 }],
      sat: [0, 0, 104],
      dish: ['sat', 22, 58, 'i/satellite+', 70, { lag: 0.05 }],
      bolt: ['sat', -4, -34, 'i/bolt+', 56, { lag: 0.05 }],
      cloud: ['sat', 0, 10, 'i/cloud+', 116],
      hit: [0, 0, 0, 'flash', 120, { o: 0 }],
    },
    anims: {
      chuxian: once(0.5, {
        sat: { x: '0 170, out .34 -8, .5 0', y: '0 90, out .34 -6, .5 0', r: '0 -40, .34 8, .5 0' },
        aim: { s: '.1 2, in .34 .9, .5 1', o: '.1 0, .25 1', r: '.1 90, .5 0' },
      }),
      daiji: loop(1.2, M.bob('sat', 1.2, 7), M.sway('sat', 1.2, 4), M.spin('aim', 1.2, 0.25)),
      gongji: once(
        0.42,
        {
          sat: { y: '0 0, out .06 14, .3 0', s: '0 1, out .04 1.14, .24 1' },
          beam: { o: '0 1, .1 1, .18 0', sy: '0 .6, out .04 1.3, .18 .3' },
          aim: { s: '0 1, .08 .86, .2 1.08, .36 1' },
        },
        M.flash('hit', 0.01, 0.14),
        M.ring('p0', 0.03, 0.3, 0.4, 1.1),
        M.ring('p1', 0.03, 0.3, 0.4, 1.1),
        M.ring('p2', 0.05, 0.3, 0.5, 1.3),
      ),
      xioashi: once(
        0.35,
        {
          sat: {
            o: '.2 1, .35 0',
            y: '0 0, .08 -8, in .35 190',
            x: '0 0, .08 0, in .35 90',
            r: '0 0, .35 -20',
          },
        },
        M.gone('aim', 0, 0.22),
      ),
    },
  }),
  // `animation` is the idle loop here, while `daiji` is the fuse and the burst. The tape turns red
  // at 0.16, 0.36, 0.5 and 0.6 s, at ever shorter intervals, and swells until it vanishes at 0.7
  // s. The zone, the star and the pieces start at 0.68 to 0.69 s to cover that moment, and the
  // `hit` event follows at 0.7 s. The pieces last 0.36 s and so finish exactly with the clip, at
  // 1.05 s.
  bullet_bandage: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:FF9DB3', 300, { o: 0 }],
      tape: [0, 0, 42, 'tape+', 132, { r: -5 }],
      ...rip.bones,
      star: [0, 0, 30, 'star', 130, { o: 0 }],
    },
    anims: {
      chuxian: once(0.34, {
        tape: { s: '0 1.9, in .14 .9, .22 1.06, .34 1', r: '0 34, in .14 -4, .34 0', o: '0 0, .06 1' },
      }),
      animation: loop(0.6, { tape: { sx: swing(0.6, 1, 1.04), sy: swing(0.6, 1, 0.95) } }),
      daiji: once(
        1.05,
        {
          tape: {
            sx: '0 1, .6 1.24, in .7 1.5',
            sy: '0 1, .6 1.4, in .7 1.7',
            p: '0 tape+, hold .16 tape:red+, hold .26 tape+, hold .36 tape:red+, hold .43 tape+, hold .5 tape:red+, hold .55 tape+, hold .6 tape:red+',
            o: '0 1, hold .7 0',
            r: '0 0, .1 3, .2 -3, .3 4, .4 -4, .48 5, .56 -5, .64 5',
          },
        },
        M.flash('star', 0.69, 0.15, 1.3),
        M.ring('zone', 0.68, 0.34, 0.35, 1),
        rip.keys,
        M.say(0.7, 'hit'),
      ),
    },
  }),
  // The slam times stand in several places: the arguments of `swat`, the zones that start 0.01 s
  // earlier, the sparks and the `hit` events. Move them together. In `animation2` the sparks are
  // keyed by hand because they show twice; their scale jumps from 1.1 back to 0.6 at 0.8 s, which
  // goes unseen because they are transparent from 0.56 s until then.
  bullet_dianwenpai: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:8FF0FF', 300, { o: 0 }],
      zone2: [0, 0, 0, 'zone:FFE14D', 400, { o: 0 }],
      z0: [0, 0, 0, 'zap:8FF0FF:6:200:60', 150, { o: 0 }],
      z1: [0, 0, 0, 'zap:8FF0FF:7:200:60', 150, { o: 0, r: 122 }],
      z2: [0, 0, 0, 'zap:8FF0FF:8:200:60', 150, { o: 0, r: 238 }],
      net: [0, 0, -118, 'swatter+', 92],
    },
    anims: {
      animation1: once(
        0.8,
        { net: swat(0.4) },
        M.ring('zone', 0.39, 0.34, 0.4, 1),
        ...[0, 1, 2].map((i) => M.flash('z' + i, 0.4, 0.2)),
        M.say(0.4, 'hit'),
      ),
      animation2: once(
        1.15,
        { net: swat(0.4, 0.8) },
        M.ring('zone', 0.39, 0.34, 0.4, 1),
        M.ring('zone2', 0.79, 0.34, 0.4, 1),
        ...[0, 1, 2].map((i) => ({
          ['z' + i]: {
            o: '.4 0, .42 1, .56 0, .8 0, .82 1, 1 0',
            s: '.4 .5, .56 1.1, hold .8 .6, out 1 1.4',
          },
        })),
        M.say(0.4, 'hit'),
        M.say(0.8, 'hit'),
      ),
    },
  }),
  /* The laser scalpel cuts through the segment once, at 0.1 s. */
  bullet_minxiaodao: () =>
    fx(
      0.34,
      [
        [
          'cut',
          [0, 0, 0, 'slash:FF2F8E', 230, { o: 0 }],
          { sx: '.05 0, out .11 1.05, .34 1.1', sy: '.1 1.5, in .26 0', o: '.04 0, lin .06 1, .16 1, .27 0' },
        ],
        [
          'knife',
          [0, 0, 0, 'laser+', 74, { r: -45 }],
          {
            x: '0 -110, in .1 0, out .26 96',
            y: '0 10, .1 0, .26 6',
            o: '0 0, .03 1, .17 1, .3 0',
            r: '0 -20, .1 0, .26 12',
          },
        ],
        spray('spark', 0, 0, 0, ['spark:FFC4E4', 'spark'], 5, { t: 0.1, d: 0.22, R: 60, w: 22, fall: 0 }),
      ],
      { name: 'attack_1', events: [[0.1, 'hit']] },
    ),
} satisfies Figures;

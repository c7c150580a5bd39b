/* Skeletons of ultimates that move across the field. */
import { around, spray, type Figures } from '../../kit/figures';
import { beats, each, loop, M, once, swing, type Bones, type Keyed } from '../../kit/moves';
import { standing } from './standing';

/* A ring of snot dragons, each with its trail. */
const pack = around('d', 6, 300, (i, angle, x, y) => [
  'turn',
  x,
  y,
  'dragon+',
  120,
  { r: angle + 180, lag: i * 0.03 },
]);
/**
 * The count and radius are those of `pack`, so each trail starts at the same point as its dragon.
 * Change both calls together. Hanging on `turn` as well, the trails circle, shrink and scatter
 * with the dragons.
 */
const tails = around('t', 6, 300, (_, angle, x, y) => {
  return ['turn', x, y, 'trail:B0EE4E', 230, { r: angle + 76, sy: 1.6, o: 0.75 }];
});

/* A wheel of burning tablets. The flames of the two wheels blow in opposite directions. */
const wheel = (id: number, n: number, radius: number, width: number): Bones => ({
  ...around(`f${id}`, n, radius, (i, angle, x, y) => {
    // `id` is 0 or 1 and also picks the direction of the flames: -166 for wheel 1, whose angle
    // rises, and -14 for wheel 0, whose angle falls. Reversing a wheel's rotation therefore means
    // changing its flame angle too.
    return [`turn${id}`, x, y, 'flame', width * 0.95, { r: angle + (id ? -166 : -14), lag: i * 0.05 }];
  }),
  ...around(`t${id}`, n, radius, (_i, _angle, x, y) => [`turn${id}`, x, y, 'tablet+', width]),
});

/* The healing seal over the field: ani1 draws it, ani2 pulses, and ani3 closes it and hits at 0.5 s. */
const seal: Bones = {
  turn: [0, 0, 0],
  seal: ['turn', 0, 0, 'seal:FF4D8A', 900],
  inner: [0, 0, 0, 'ring:FF9DB3:5', 420, { o: 0.8 }],
  ecg: [0, 0, 0, 'pulse', 380, { o: 0 }],
  ring: [0, 0, 0, 'ring:FFFFFF:5', 900, { o: 0 }],
};
/**
 * Starts at 0.46 s, just as the seal has nearly shrunk to 0.2, so the pieces seem to fly out of it
 * around the hit at 0.5 s. They last until 0.96 s, within the clip of 1 s.
 */
const cure = spray('c', 0, 0, 0, ['plus:FFFFFF', 'plus:2CC9B0', 'plus:8FEBD6'], 18, {
  t: 0.46,
  d: 0.5,
  R: 480,
  w: 60,
  up: 60,
  fall: -20,
  spin: 40,
});

/* Fades in and out, because tall screens show the start and end of the flight. */
const FADE_IN_OUT = '0 0, .08 1, 1.15 1, 1.25 0';
/**
 * The bones and the keys of `appear` both use this count. Tadpole 35, the last one, starts at 1.82
 * s and is through at 3.07 s, before the mother's exit at 3.15 s and the clip's end at 3.2 s. With
 * more than 38 the last ones would be cut off.
 */
const SHOAL = 36;
/**
 * Each tadpole is a holder without a picture, plus a tail and a body that hang on it. The holder
 * is turned by 90 degrees, so its own x axis points up the field and the negative offset puts the
 * tail behind. The start columns look random but are fixed: 0, 1, 2 and 3 give x -340, -77, 186
 * and -231, always from -340 to 339.
 */
const shoal = each('q', SHOAL, (n, i): Bones => {
  // Five sizes in a mixed order: 62, 84, 106, 73, 95, then again from 62.
  const width = 62 + ((i * 2) % 5) * 11;
  return {
    [n]: [0, ((i * 263) % 680) - 340, -900, '', 0, { r: 90 }],
    [n + 't']: [n, -width * 0.3, 0, 'tadtail+', width * 1.05, { lag: 0.05 + (i % 8) * 0.02 }],
    [n + 'b']: [n, 0, 0, 'tadpole+', width],
  };
});

/**
 * The three `bullet_maxyiliao` parts are made to follow each other: `ani1` ends with the seal at
 * scale 1 and angle 0, where `ani2` and `ani3` begin. `ani1` and `ani2` return the same `seal`
 * object, not a copy, so changing the bones of one figure in place would change the other.
 */
export const storms = {
  /* `spine` circles; ani2 is the big dragon, which lands at 2.35 s. */
  'bullet_maxlonglong.spine': () => ({
    bones: { zone: [0, 0, 0, 'zone:B0EE4E', 1000, { o: 0.5 }], turn: [0, 0, 0], ...tails, ...pack },
    anims: {
      appear: once(
        0.9,
        {
          turn: { s: '0 2.2, in .6 .86, .74 1.05, .9 1', r: '0 -300, out .9 0' },
          zone: { s: '0 .3, .5 .3, out .8 1.05, .9 1', o: '.4 0, .7 .5' },
        },
        each('t', 6, (n) => ({ [n]: { o: '0 .75' } })),
      ),
      loop: loop(
        1.2,
        M.spin('turn', 1.2, 1),
        each('d', 6, (n) => ({ [n]: { sx: swing(1.2, 1.06, 0.95, 4), sy: swing(1.2, 0.95, 1.06, 4) } })),
        M.pulse('zone', 1.2, 0.04, 2),
      ),
      scatter: once(0.4, {
        turn: { s: '0 1, out .4 2.4', r: '0 -15, out .4 50', o: '.1 1, .35 0' },
        zone: { o: '0 .5, .2 0' },
      }),
    },
  }),
  'bullet_maxlonglong.ani2': () => ({
    bones: {
      shade: [0, 0, -30, 'glow:0B5240', 620, { o: 0, sy: 0.5 }],
      zone: [0, 0, 0, 'zone:B0EE4E', 1600, { o: 0 }],
      ring: [0, 0, 0, 'shout:B0EE4E', 1000, { o: 0 }],
      rays: [0, 0, 0, 'rays:D9FF7A:14', 760, { o: 0 }],
      big: [0, 0, 0, 'dragon+', 330, { o: 0 }],
      star: [0, 0, 0, 'star', 440, { o: 0 }],
    },
    anims: {
      animation: once(
        2.75,
        {
          rays: {
            o: '0 0, .3 .6, 2.1 .7, 2.3 0',
            r: '0 0, 2.6 120',
            s: `0 .4, .4 1, ${beats([0.4, 0.8, 1.2, 1.6], '.2 1.08, .4 1')}`,
          },
          shade: { s: '1.2 .2, 2.35 1.1', o: '1.2 0, 2 .5, 2.34 .6, 2.4 0' },
          big: {
            y: '2.02 1000, in 2.35 0, out 2.5 30',
            sy: '2.02 1.2, 2.33 1.25, out 2.39 .68, 2.5 1.14, 2.62 1',
            sx: '2.02 .88, 2.33 .86, out 2.39 1.24, 2.5 .94, 2.62 1',
            o: '2 0, 2.02 1, 2.46 1, 2.56 .2, 2.72 0',
          },
        },
        M.flash('star', 2.35, 0.13),
        M.ring('zone', 2.35, 0.39, 0.2, 1),
        M.ring('ring', 2.37, 0.37, 0.3, 1.5),
        M.say(2.35, 'hit'),
      ),
    },
  }),
  // The outer wheel has 9 tablets and makes two full turns in 2 s, while the inner one has 5 and
  // turns 810 degrees the other way. The inner wheel appears 0.06 s later and is gone 0.06 s
  // earlier. The counts 9 and 5 return in the flame keys below and must match the calls of
  // `wheel`.
  bullet_maxyaopian: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:FF8A1E', 800, { o: 0 }],
      turn0: [0, 0, 0],
      turn1: [0, 0, 0],
      ...wheel(1, 9, 330, 84),
      ...wheel(0, 5, 165, 70),
    },
    anims: {
      animation: once(
        2,
        {
          turn1: { r: '0 -120, lin 2 600', s: '0 0, out .28 1.12, .4 1, 1.66 1, 1.76 1.14, in 1.98 0' },
          turn0: { r: '0 90, lin 2 -720', s: '.06 0, out .32 1.14, .44 1, 1.62 1, 1.72 1.14, in 1.92 0' },
          zone: {
            o: '0 0, .2 .9, 1.6 .9, 1.9 0',
            s: `0 .2, out .3 1, ${beats([0.4, 0.6, 0.8, 1, 1.2, 1.4], '0 1, .04 1.03')}`,
          },
        },
        each('f0', 5, (n) => ({ [n]: { sy: swing(2, 0.9, 1.4, 9) } })),
        each('f1', 9, (n) => ({ [n]: { sy: swing(2, 0.9, 1.4, 9) } })),
      ),
    },
  }),
  'bullet_maxyiliao.ani1': () => ({
    bones: seal,
    anims: {
      animation: once(
        1,
        {
          turn: { r: '0 -200, out 1 0', s: '0 0, out .5 1.08, .7 .97, .85 1' },
          inner: { s: '.3 0, out .7 1.1, .85 1' },
        },
        M.ring('ring', 0.5, 0.45, 0.4, 1.3),
      ),
    },
  }),
  'bullet_maxyiliao.ani2': () => ({
    bones: seal,
    anims: {
      animation: loop(
        0.8,
        M.spin('turn', 0.8, 0.125),
        { inner: { s: swing(0.8, 1, 1.08, 2) }, ecg: { o: '0 0, .08 1, .5 1, .8 0', sx: '0 .2, out .3 1' } },
        M.ring('ring', 0, 0.7, 0.45, 1.7, 0.55),
      ),
    },
  }),
  'bullet_maxyiliao.ani3': () => ({
    bones: { ...seal, ...cure.bones, star: [0, 0, 0, 'star', 420, { o: 0 }] },
    anims: {
      animation: once(
        1,
        {
          turn: { r: '0 0, in .48 160', s: '0 1, .14 1.06, in .48 .2', o: '0 1, .47 1, .5 0' },
          inner: { s: '0 1, in .48 .3', o: '0 .8, .47 .8, .49 0' },
        },
        M.ring('ring', 0.49, 0.45, 0.2, 1.6),
        M.flash('star', 0.49, 0.14),
        cure.keys,
        M.say(0.25, 'charge'),
        M.say(0.5, 'hit'),
      ),
    },
  }),
  /* A shoal of tadpoles sweeps up the field, followed by the mother. */
  bullet_maxkedou: () => ({
    bones: {
      ...shoal,
      mum: [0, 0, -1000, '', 0, { r: 90 }],
      mumTail: ['mum', -62, 0, 'tadtail+', 210],
      mumBody: ['mum', 0, 0, 'tadpole+', 200],
    },
    anims: {
      appear: once(
        3.2,
        each('q', SHOAL, (n, i): Keyed => {
          // `beats` takes a list of start times and shifts the keys by them, hence the list with
          // one entry. Tadpole 10 starts at 0.52 s and arrives at 1.77 s.
          const t = [0.052 * i];
          // Odd and even tadpoles weave in mirror image, so neighbours in time do not move in
          // step. Each ends in the column where it began.
          const swim = i & 1 ? '0 0, .3 60, .62 -60, .94 60, 1.25 0' : '0 0, .3 -60, .62 60, .94 -60, 1.25 0';
          // Added to the holder's 90 degrees, so a negative angle leans right. It matches the odd
          // path: -14 while it sets off to the right, 16 at 0.45 s on the way left.
          const turn = '0 -14, .15 0, .45 16, .78 -16, 1.1 14, 1.25 0';
          // The mirror image of `turn` for the even path. Retime both along with `swim`, or the
          // tadpoles slide sideways.
          const back = '0 14, .15 0, .45 -16, .78 16, 1.1 -14, 1.25 0';
          return {
            [n]: {
              y: beats(t, '0 0, lin 1.25 1800'),
              x: beats(t, swim),
              r: beats(t, i & 1 ? turn : back),
              o: beats(t, FADE_IN_OUT),
            },
            [n + 't']: { r: swing(3.2, -24, 24, 12) },
          };
        }),
        {
          mum: {
            y: '1.9 0, lin 3.15 2100',
            x: '1.9 0, 2.5 -30, 3.1 30',
            s: '2.3 1, 2.5 .92, 2.7 1.1',
            o: beats([1.9], FADE_IN_OUT),
          },
          mumTail: { r: swing(3.2, -20, 20, 9) },
        },
      ),
    },
  }),
  /* The bullet's code moves eight of these; they reuse the small tornado's skeleton. */
  'bullet_maxlongjuanfeng.feng': () => ({ ...standing.bullet_longjuanfeng(), node: 1 }),
} satisfies Figures;

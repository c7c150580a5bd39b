/*
 * Skeletons of ultimates that strike the whole field. They use rings, translucent fills and short flashes to
 * keep HP numbers readable.
 */
import { around, spray, type Figures } from '../../kit/figures';
import { beats, each, M, once, type Bones, type Keyed } from '../../kit/moves';
import { bent, hair } from './hair';

/**
 * Used only by the torn plaster, which needs both halves of the result: `tear.bones` for the
 * scraps and `tear.keys` for their flight. The start at 0.17 s matches the star's flash and comes
 * just after 0.16 s, when the two halves begin to spin apart.
 */
const tear = spray('bit', 0, 0, 0, ['plus:8FEBD6', 'bit:8BDCFF', 'plus', 'bead:C9EEFF'], 18, {
  t: 0.17,
  d: 0.55,
  R: 520,
  w: 46,
  up: 30,
  fall: 90,
});

/**
 * Seconds at which the stuck plaster is pulled. Pattern times in `beats` count from each beat, so
 * '-.06 1, 0 1.08, .18 1' becomes keys at 0.44, 0.5 and 0.68, then 1.44, 1.5 and 1.68. They are
 * spliced between the fixed keys at 0.32 and 1.8, so a pull has to stay clear of both to keep the
 * track in time order.
 */
const PULLS = [0.5, 1.5];

/* Spurs grow on three rings in turn: radius, start time, first angle, width. */
const SPURS = [
  [130, 0, 90, 58],
  [240, 0.7, 108, 66],
  [345, 1.4, 126, 74],
] as const;
/**
 * Keys of one spur that breaks out at `t`: it overshoots to 1.3 of its height, settles, and sinks
 * from 0.5 to 0.64 s later. It fades to 0.26 while still standing, which leaves the field visible.
 * The latest spur starts at 1.4 + 0.06 + 0.04 = 1.5 and is gone at 2.14, just inside the 2.15 s
 * animation.
 */
const thorn = (t: number): Keyed[string] => ({
  sy: beats([t], '0 0, out .1 1.3, .18 .94, .26 1, .5 1, in .64 0'),
  o: beats([t], '0 0, lin .01 1, .19 1, .27 .26, .64 .2'),
});
/**
 * One set of bones per ring. The animation addresses them by the same prefix and the same count of
 * ten, so both places must change together. The start time is skipped here because only the keys
 * need it.
 */
const spurs = SPURS.map(([radius, , from, width], i) =>
  around(
    `${i + 1}_guci`,
    10,
    radius,
    (_, angle, x, y) => {
      // Tilts the spurs on opposite sides in opposite directions: angle 0 gives -16 degrees, 180
      // gives 16, and 90 or 270 leaves the spur upright.
      const lean = -16 * Math.cos((angle * Math.PI) / 180);
      // The factor 0.86 flattens the circle to the same ellipse as the `ring` bones, whose `sy` is
      // 0.86; the outer ring thus reaches about 297 up and down instead of 345. Opacity 0 hides
      // the spur until `thorn` shows it.
      return [0, x, y * 0.86 - 30, 'spike+', width, { o: 0, r: lean }];
    },
    from,
  ),
);

/* Times of the satellite's three strikes, then position, width and colour of its translucent puffs. */
const STRIKES = [0.65, 1.25, 1.85];
/**
 * Rows become bones `p0` to `p5` in this order. The animation writes its keys for exactly six
 * puffs, and a puff without keys would stay at opacity 0, so a new row needs that count raised
 * too.
 */
const CLOUD = [
  [0, 210, 250, 'FFD65C'],
  [-130, 170, 210, 'F58A0B'],
  [130, 170, 210, 'F58A0B'],
  [-60, 90, 150, 'FFE878'],
  [60, 90, 150, 'FFE878'],
  [0, 20, 170, 'FFFFFF'],
] as const;

/* Times at which the giant hairs slap the field. */
const SLAPS = [0.5, 0.95, 1.4];
/**
 * Shared by all three hairs, which therefore differ only in position, rotation and horizontal
 * scale.
 */
const STRAND = { length: 262, lag: 0.075, widths: [37, 27, 76] } as const;
/**
 * Bone `a` carries the whole hair and is what `slap` fades and scales, while `a0` does the
 * swinging. The root hangs from `a0` and so swings along. Both entries follow the spread, so they
 * win over bones of the same name from `hair`. A negative `sx` mirrors the hair that strikes from
 * the left.
 */
const giantHair = (a: string, x: number, y: number, r: number, sx: number): Bones => ({
  [a]: [0, x, y, '', 0, { r, sx, s: 1.75, o: 0 }],
  ...hair(a, STRAND),
  [a + 0]: [a, 0, 0, 'hairlet+', 38],
  [`${a}Root`]: [a + 0, 0, -2, 'follicle+', 60],
});
/**
 * Keys of one blow that lands at `t`. The hair appears 0.42 s earlier, swings back to -36 degrees,
 * whips to 78 at the impact and recoils, while the bend flips from -4 to 2.2. `t` must be at least
 * 0.42 to keep the first key from falling before the start: the slap at 0.5 begins at 0.08, and
 * the one at 1.4 ends at 1.8 of 1.9 s.
 */
const slap = (a: string, t: number): Keyed => ({
  [a]: {
    o: beats([t], '-.42 0, lin -.4 1, .3 1, .34 0'),
    s: beats([t], '-.42 .2, out -.26 1, .1 1, in .34 .1'),
  },
  [a + 0]: { r: beats([t], '-.3 -4, out -.13 -36, in 0 78, .08 72, .4 60') },
  ...bent(a, beats([t], '-.3 -1, out -.13 -4, in 0 2.2, .08 .6, .4 0')),
});
/* Positions of the impacts and of the dust. */
const SLAPPED = [
  [-70, -40],
  [70, 60],
  [0, 0],
] as const;
/**
 * Two rows per slap, in the order of `SLAPS`: slap `i` raises `d${2 * i}` and `d${2 * i + 1}`, so
 * the second one uses rows 2 and 3. Keep the pairs together when changing a position.
 */
const DUST = [
  [-60, -50],
  [-190, -40],
  [60, 40],
  [190, 50],
  [-40, -60],
  [70, -50],
] as const;

/* Times of the giant swatter's four slams; the last is the heaviest. */
const SLAMS = [0.4, 0.86, 1.56, 2.26];
/**
 * Multipliers matched to `SLAMS` by index, so both lists need the same length. They scale the
 * lift, the swatter, the zone and the star: the last slam lifts to 210 * 1.25 = 262.5 and swells
 * to 1.5 before it lands at 1.25.
 */
const FORCE = [1, 1, 1.08, 1.25];

/**
 * A star of hidden bolts around the centre, named `z0`, `z1` and so on. The figure that uses them
 * must write keys for the same `count`, or the remaining bolts never show.
 */
const bolts = (count: number, colour: string, seed: number, reach: number, from: number): Bones =>
  each('z', count, (n, i): Bones => {
    // Even spacing, turned by `from`: five bolts from 20 point to 20, 92, 164, 236 and 308
    // degrees.
    const r = (i * 360) / count + from;
    // Adding `i` to the seed gives each bolt of a star its own picture name.
    return { [n]: [0, 0, 0, `zap:${colour}:${i + seed}:${reach}:90`, reach, { o: 0, r }] };
  });

/**
 * Each entry is a function that returns bones and the animations that move them, tied together by
 * bone name. Flashes that repeat follow one pattern: a `hold` key resets the scale just before the
 * beat, while opacity is 0, so the jump back is not seen. For the satellite's first strike the
 * zone resets at 0.64, shows at 0.67 and is gone at 1.07, before the next reset at 1.24. Beats set
 * closer together than such a fade would make the keys overlap.
 */
export const ultimates = {
  /* A giant plaster, or the given part, glides to its target, slaps down, is pulled twice and torn off. */
  bullet_maxbandage: (part = 'tape', width = 640) => ({
    bones: {
      ring: [0, 0, 0, 'zone:8BDCFF', 900, { o: 0 }],
      cover: [0, 0, 0, `${part}+`, width],
    },
    anims: {
      animation: once(1.2, {
        cover: { s: '0 0, out .18 .55, .3 .5, 1.2 .7', r: '0 -30, .4 -8, .8 -18, 1.2 -6' },
      }),
      stick: once(
        2,
        {
          cover: {
            s: `0 .7, out .08 1.15, in .16 .94, .24 1.03, .32 1, ${beats(PULLS, '-.06 1, 0 1.08, .18 1')}, 1.8 .92, in 1.9 1.2`,
            r: '0 -6, in .16 -12, 1.7 -12, 1.8 -16, in 1.9 10',
            p: `0 ${part}+, hold .26 ${part}, hold 1.78 ${part}+`,
            o: '0 1, .22 1, .32 .42, 1.74 .42, 1.82 1',
            y: '0 0, .08 26, in .16 0, 1.8 0, in 1.9 40',
          },
          ring: {
            o: beats(PULLS, '-.02 0, 0 1, in .4 0'),
            s: `0 1, ${beats(PULLS, 'hold -.02 .6, out .4 2')}`,
          },
        },
        M.say(1.9, 'tear'),
      ),
    },
  }),
  'bullet_maxbandage.baozha': (part = 'tape', width = 340) => ({
    bones: {
      zone: [0, 0, 0, 'zone:8BDCFF', 900, { o: 0 }],
      left: [0, -130, 0, `${part}+`, width, { r: 20 }],
      right: [0, 130, 0, `${part}+`, width, { r: -20 }],
      ...tear.bones,
      star: [0, 0, 0, 'star', 380, { o: 0 }],
    },
    anims: {
      animation: once(
        0.75,
        {
          left: {
            x: '0 30, .12 50, out .7 -280',
            r: '.16 0, .7 240',
            s: '0 1, .12 .8, .7 .6',
            o: '0 .4, .1 .4, .16 1, .3 1, .6 0',
          },
          right: {
            x: '0 -30, .12 -50, out .7 280',
            r: '.16 0, .7 -240',
            s: '0 1, .12 .8, .7 .6',
            o: '0 .4, .1 .4, .16 1, .3 1, .6 0',
          },
        },
        M.flash('star', 0.17, 0.14),
        M.ring('zone', 0.18, 0.5, 0.25, 2.2),
        tear.keys,
        M.say(0.2, 'hit'),
      ),
    },
  }),
  /* Three waves of ten spurs. */
  bullet_maxguci: () => ({
    bones: {
      ...each('ring', 3, (n, i): Bones => ({
        [n]: [0, 0, -10, 'ring:FFF3DA:7', SPURS[i][0] * 2.2, { o: 0, sy: 0.86 }],
      })),
      ...spurs[2],
      ...spurs[1],
      ...spurs[0],
    },
    anims: {
      animation: once(
        2.15,
        ...SPURS.map(([, t], i) => [
          each(`${i + 1}_guci`, 10, (n, j): Keyed => ({ [n]: thorn(t + 0.06 + (j % 3) * 0.02) })),
          M.ring('ring' + i, t + 0.14, 0.4, 0.5, 1.15),
          M.say(t + 0.06, 'rise'),
          M.say(t + 0.2, 'hit'),
        ]),
      ),
    },
  }),
  /* Three strikes from above. */
  bullet_maxmoguyun: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:FFC31F', 1000, { o: 0 }],
      aim: [0, 0, 0, 'aim', 300, { o: 0 }],
      ...each('p', CLOUD.length, (n, i): Bones => {
        const [x, y, width, colour] = CLOUD[i];
        // Puffs right of the centre are mirrored, which makes the side pairs symmetrical. `lag`
        // grows from 0 to 0.1 because all puffs share the same keys; these end at 2.4, which
        // leaves the last puff that 0.1 s before the animation stops.
        return { [n]: [0, x, y, `puff:${colour}:.24`, width, { o: 0, sx: x > 0 ? -1 : 1, lag: i * 0.02 }] };
      }),
      ...bolts(6, 'FFE14D', 2, 420, 15),
      beam: [0, 0, 480, 'beam:FFC31F:FFE878:110', 0, { r: -90, sx: 4.8, o: 0 }],
      sat: [0, 0, 520, 'i/satellite+', 190],
      star: [0, 0, 0, 'star', 330, { o: 0 }],
    },
    anims: {
      animation: once(
        2.5,
        {
          sat: {
            y: `0 420, out .4 -12, .56 0, ${beats(STRIKES, 'out -.06 -16, in 0 10, out .1 34, .35 0')}, in 2.45 420`,
            r: '0 -20, .4 6, .56 0',
          },
          aim: {
            s: `.1 2.2, in .5 .9, .6 1, ${beats(STRIKES, '-.05 .9, .05 1.15, .2 1')}`,
            r: '0 0, 2.4 200',
            o: '.1 0, .3 1, 2 1, 2.2 0',
          },
          beam: {
            o: beats(STRIKES, '-.02 0, 0 1, .09 1, .16 0'),
            sy: `0 1, ${beats(STRIKES, 'hold -.03 .3, out .04 1.15, .16 .2')}`,
          },
          star: {
            o: beats(STRIKES, '-.01 0, .01 1, .13 0'),
            s: `0 1, ${beats(STRIKES, 'hold -.01 .5, out .13 1.2')}`,
          },
          zone: {
            o: beats(STRIKES, '-.01 0, .02 1, .42 0'),
            s: `0 1, ${beats(STRIKES, 'hold -.01 .2, out .42 1.9')}`,
          },
        },
        each('z', 6, (n): Keyed => ({
          [n]: {
            o: beats(STRIKES, '-.01 0, .01 1, .08 .5, .16 0'),
            sx: `0 1, ${beats(STRIKES, 'hold -.01 .2, out .08 1.1')}`,
          },
        })),
        each('p', 6, (n): Keyed => ({
          [n]: {
            o: '.66 0, .74 .6, 1.9 .6, 2.4 0',
            s: '.66 .2, out .95 1, 1.25 1.03, 1.4 1.14, 1.85 1.16, 2 1.3, 2.4 1.4',
            y: '.66 -70, out 1 0, 2.4 60',
          },
        })),
        M.say(STRIKES[0], 'thunder'),
        ...STRIKES.map((t) => M.say(t, 'gongji')),
      ),
    },
  }),
  /* Three giant hairs slap the field: from the right, the left and above. */
  bullet_maxliangmao: () => ({
    bones: {
      ...each('zone', 3, (n, i): Bones => {
        // Zone `i` lies where slap `i` lands, since the animation pairs `zone${i}` with
        // `SLAPS[i]`.
        const [x, y] = SLAPPED[i];
        return { [n]: [0, x, y, 'zone:FFD9A0', 1000, { o: 0 }] };
      }),
      ...giantHair('a', 350, -70, 0, 1),
      ...giantHair('b', -350, 50, 0, -1),
      ...giantHair('c', 50, 470, 112, 1.1),
      ...each('d', DUST.length, (n, i): Bones => ({
        [n]: [0, DUST[i][0], DUST[i][1], 'dust', 110, { o: 0, sx: i & 1 ? -1 : 1 }],
      })),
    },
    anims: {
      animation: once(
        1.9,
        slap('a', SLAPS[0]),
        slap('b', SLAPS[1]),
        slap('c', SLAPS[2]),
        ...SLAPS.map((t, i) => [
          M.ring('zone' + i, t, 0.4, 0.3, 1.6),
          M.ring(`d${2 * i} d${2 * i + 1}`, t, 0.4, 0.5, 1.5),
          M.say(t, 'gongji'),
        ]),
      ),
    },
  }),
  // A giant swatter slams four times, tilting to alternate sides, and flattens to 0.82 on each
  // impact. Between slams it fades to 0.3 so that the field stays visible, and is solid again 0.08
  // s before the next one. Those opacity times are written out rather than derived from `SLAMS`,
  // so they have to be moved by hand with it. The bolts turn by 25 degrees per slam, 0.01 s before
  // it, while they are invisible.
  bullet_maxdianweneff: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:8FF0FF', 620, { o: 0 }],
      ...bolts(5, '8FF0FF', 3, 360, 20),
      net: [0, 0, -370, 'swatter+', 270, { o: 0 }],
      star: [0, 0, 0, 'star', 300, { o: 0 }],
    },
    anims: {
      animation1: once(
        2.6,
        {
          net: {
            y: `0 -120, ${beats(SLAMS, (i) => `out -.14 ${210 * FORCE[i]}, in 0 0, .05 0`)}, out 2.56 160`,
            r: `0 40, ${beats(SLAMS, (i) => (i & 1 ? 'out -.14 -26, in 0 -5, .05 -5' : 'out -.14 26, in 0 5, .05 5'))}`,
            s: `0 .7, ${beats(SLAMS, (i) => `out -.14 ${1.2 * FORCE[i]}, in 0 ${FORCE[i]}, .05 ${FORCE[i]}`)}`,
            sy: `0 1, ${beats(SLAMS, '-.14 1.05, in 0 .82, .08 1.03, .14 1')}`,
            o: '0 0, .08 1, .46 1, .56 .3, .7 .3, .78 1, .92 1, 1.02 .3, 1.4 .3, 1.48 1, 1.62 1, 1.72 .3, 2.1 .3, 2.18 1, 2.32 1, 2.42 0',
          },
          zone: {
            o: beats(SLAMS, '-.01 0, .02 1, .34 0'),
            s: `0 1, ${beats(SLAMS, (i) => `hold -.01 .4, out .34 ${FORCE[i]}`)}`,
          },
          star: {
            o: beats(SLAMS, '-.01 0, .01 .9, .12 0'),
            s: `0 1, ${beats(SLAMS, (i) => `hold -.01 .4, out .12 ${1.1 * FORCE[i]}`)}`,
          },
        },
        each('z', 5, (n): Keyed => ({
          [n]: {
            o: beats(SLAMS, '-.01 0, .01 1, .2 0'),
            sx: `0 1, ${beats(SLAMS, 'hold -.01 .4, out .2 1')}`,
            r: `0 0, ${beats(SLAMS, (i) => `hold -.01 ${i * 25}`)}`,
          },
        })),
        ...SLAMS.map((t) => M.say(t, 'hit')),
      ),
    },
  }),
} satisfies Figures;

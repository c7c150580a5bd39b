/* Skeletons of travelling bullets. They point along +x unless noted otherwise. */
import { fxLoop, spray, type Figures } from '../../kit/figures';
import { each, loop, M, once, swing, wave, type Bones, type Keyed } from '../../kit/moves';

/* Tadpoles, for both the straight and the homing variant. The trail is drawn separately, in `trailNode`. */
const tadpole = (w: number, len: number, k: number) =>
  fxLoop(len, [
    ['trailNode', ['tail', -44, 0]],
    [
      'tail',
      ['body', -w * 0.3, 0, 'tadtail+', w * 1.05, { lag: 0.05 }],
      { r: swing(len, -24, 24), sx: swing(len, 1, 0.84, 2) },
    ],
    [
      'body',
      [0, 0, 0, 'tadpole+', w],
      { r: swing(len, 7, -7), sx: swing(len, 1, 1 + k, 2), sy: swing(len, 1, 1 - k, 2) },
    ],
  ]);
/* The needle case flies, swells, and bursts after 1 s into a ring of needles. */
const pins = each('pin', 5, (n, i): Bones => ({
  [n]: ['bin', -24 + i * 12, 52, 'needle+', 62, { r: 126 - i * 18, lag: i * 0.02 }],
}));
/* The disinfectant bubble; the animation `tan` is its bounce. */
const drops = spray('drop', 0, 0, 0, ['drop:8BDCFF', 'bead:DDF6FF'], 9, {
  t: 0.5,
  d: 0.34,
  R: 130,
  w: 20,
  fall: 40,
});
/* Three crescents in a row; the colour depends on the animation. */
const moons = (colour: string, z: number): Bones => ({
  ['far' + z]: [0, -34, 0, `moon:${colour}`, 53, { o: 0.4 }],
  ['mid' + z]: [0, -16, 0, `moon:${colour}`, 66, { o: 0.7 }],
  ['edge' + z]: [0, 6, 0, `moon:${colour}`, 77],
});
/**
 * Moves for the set that `moons` made with the same `z`. The rear crescents slide back by 8 and
 * 18, so the row stretches and closes like a trail: the last one moves between -34 and -52.
 */
const fly = (z: number): Keyed => ({
  ['edge' + z]: { s: swing(0.24, 1, 1.06), o: '0 1' },
  ['mid' + z]: { x: swing(0.24, 0, -8), o: '0 .7' },
  ['far' + z]: { x: swing(0.24, 0, -18), o: swing(0.24, 0.5, 0.2) },
});

/**
 * Keyed x, y and r are added to the rest pose and scales multiply it, but a keyed opacity replaces
 * the one at rest. Bones are drawn in the order listed, later ones on top, whatever their parent;
 * this is why a child such as `tail` in `tadpole` can stand before the bone it hangs on.
 */
export const flying = {
  // The capsule is turned by -90 degrees to lie along the flight path, so `sy` stretches its
  // length and `sx` its thickness. It gets longer as it gets thinner.
  bullet_aixin: () =>
    fxLoop(
      0.3,
      [
        ['tail', [0, -4, 0, 'trail:2EAEFF', 84], { sx: swing(0.3, 0.92, 1.1) }],
        ['pill', [0, 0, 0, 'capsule', 28, { r: -90 }], { sy: swing(0.3, 1, 1.08), sx: swing(0.3, 1, 0.95) }],
      ],
      { node: 0.5 },
    ),
  // The ring is done after 0.9 s, which leaves a short gap before the loop sends out the next one.
  bullet_binghua: () =>
    fxLoop(
      1,
      [
        ['ring', [0, 0, 0, 'ring:8BDCFF:7', 90, { o: 0 }], (n) => M.ring(n, 0, 0.9, 0.7, 1.7, 0.9)],
        ['ice', [0, 0, 0, 'flake+', 64], (n) => M.pulse(n, 1, 0.08)],
        ['glint', [0, 20, 20, 'spark', 26], (n) => M.pulse(n, 1, -0.9, 2)],
      ],
      { node: 0.7 },
    ),
  // The trail sits behind the icicle and is listed first, so the ice covers its front end.
  bullet_guhui: () =>
    fxLoop(
      0.24,
      [
        ['tail', [0, -12, 0, 'trail:BFEBFF', 66], (n) => M.glim(n, 0.24, 0.6, 1)],
        ['ice', [0, 4, 0, 'icicle+', 46], (n) => M.breathe(n, 0.24, 0.1)],
      ],
      { node: 0.7 },
    ),
  // Built like `bullet_guhui`, but the splinter breathes more strongly, 0.16 against 0.1.
  bullet_guhuici: () =>
    fxLoop(0.24, [
      ['tail', [0, -12, 0, 'trail:FFF3DA', 70], (n) => M.glim(n, 0.24, 0.6, 1)],
      ['bone', [0, 4, 0, 'splinter+', 52], (n) => M.breathe(n, 0.24, 0.16)],
    ]),
  // `arcs` has no picture and serves as a pivot: spinning it carries both arcs, which sit half a
  // turn apart at 20 and 200 degrees. The leg is not its child and needs a spin of its own, with
  // the same 0.4 s so that the two keep pace.
  bullet_jiazhi: () =>
    fxLoop(0.4, [
      ['arcs', [0, 0, 0], (n) => M.spin(n, 0.4)],
      ['arc1', ['arcs', 0, 0, 'arc', 104, { r: 20, o: 0.8 }]],
      ['arc2', ['arcs', 0, 0, 'arc', 104, { r: 200, o: 0.8 }]],
      ['leg', [0, 0, 0, 'i/rocketLeg+', 76], (n) => M.spin(n, 0.4)],
    ]),
  // Both animations share one set of bones. The flames rest at opacity 0 and only `animation2`
  // lights them, fanned 14 degrees to either side of the middle one; the fizz is keyed only in
  // `animation`. `spray` is called once for its bones and once for its keys, so the name `fizz`
  // and the count of 5 must agree, or keys and bones would no longer pair up.
  bullet_jiujin: () => ({
    node: 0.5,
    bones: {
      f1: [0, -8, -15, 'flame', 42, { r: 104, o: 0, lag: 0.05 }],
      f2: [0, -8, 15, 'flame', 42, { r: 76, o: 0, lag: 0.11 }],
      f3: [0, -8, 0, 'flame', 56, { r: 90, o: 0 }],
      tab: [0, 0, 0, 'tablet+', 58],
      ...spray('fizz', 0, 0, 0, 'bead:FFF3A0', 5, { R: 44, d: 0.5, w: 9, up: 10 }).bones,
    },
    anims: {
      animation: loop(0.5, M.spin('tab', 0.5), spray('fizz', 0, 0, 0, '', 5, { R: 44, d: 0.5, up: 10 }).keys),
      animation2: loop(0.5, M.spin('tab', 0.5), {
        f1: { o: '0 1', sy: swing(0.5, 0.8, 1.25, 2) },
        f2: { o: '0 1', sy: swing(0.5, 0.8, 1.25, 2) },
        f3: { o: '0 1', sy: swing(0.5, 1, 1.35, 3) },
      }),
    },
  }),
  // The lamp goes out by 0.5 s and is fully lit again at 0.8 s, where the loop restarts, so the
  // blink has no jump.
  bullet_dilei: () =>
    fxLoop(
      0.8,
      [
        ['mine', [0, 0, 0, 'mine+', 70]],
        ['lamp', [0, 0, 14, 'glow:FF4D5E', 70], { o: '0 1, in .5 0, .8 1' }],
      ],
      { node: 1.2 },
    ),
  // The small one beats fast: a loop of 0.24 s, in which the body stretches to 1.14 while it
  // flattens to 0.86.
  bullet_daozhen: () => tadpole(50, 0.24, 0.14),
  // Larger and heavier, with a slower beat and less squash. Tail size and joint follow the width,
  // here 67.2 and -19.2, but `trailNode` stays 44 behind the tail joint for both sizes.
  bullet_maxdao: () => tadpole(64, 0.36, 0.08),
  /* The swab spins. Its final slash is twice as large and lands at 0.65 s. */
  bullet_bangzhi_send: () => ({
    node: 0.5,
    bones: {
      zone: [0, 0, 0, 'zone:8BDCFF', 250, { o: 0 }],
      turn: [0, 0, 0],
      arc1: ['turn', 0, 0, 'arc', 168, { r: -60, o: 0.85 }],
      arc2: ['turn', 0, 0, 'arc', 168, { r: 120, o: 0.85 }],
      swab: ['turn', 0, 0, 'swab+', 36, { r: 45 }],
      send1: ['turn', -46, 46],
      send2: ['turn', 46, -46],
    },
    anims: {
      gongji2: loop(0.36, M.spin('turn', 0.36)),
      gongji3: once(
        1,
        {
          turn: {
            r: '0 0, out .3 70, in .65 -900, out .95 -1080',
            s: '0 1, .3 .78, in .65 1.5, out .74 1.35, in 1 0',
          },
          arc1: { o: '0 0, .3 0, .55 1, .7 1, .85 0' },
          arc2: { o: '0 0, .3 0, .55 1, .7 1, .85 0' },
        },
        M.ring('zone', 0.6, 0.3, 0.5, 1, 1),
        M.say(0.65, 'hit'),
      ),
    },
  }),
  // The flames are tilted 12 degrees to either side of 90 and swing in opposition: one starts
  // short and grows while the other starts tall and shrinks. They are listed before the ball, so
  // they show behind it.
  bullet_bangzhi_qiu: () =>
    fxLoop(0.3, [
      ['f1', [0, -14, 7, 'flame', 50, { r: 78 }], { sy: swing(0.3, 0.9, 1.25, 2) }],
      ['f2', [0, -14, -7, 'flame', 50, { r: 102, lag: 0.06 }], { sy: swing(0.3, 1.2, 0.85, 2) }],
      ['ball', [0, 0, 0, 'cotton+', 44], (n) => M.spin(n, 0.3)],
    ]),
  // `maodian` has no picture; it marks a point 50 ahead of the needle's centre and, as a child of
  // `pin`, follows its wobble.
  bullet_kedou: () =>
    fxLoop(
      0.2,
      [
        ['tail', [0, -16, 0, 'trail:FFFE8F', 60, { sy: 0.5 }], (n) => M.glim(n, 0.2, 0.5, 0.9)],
        ['pin', [0, 0, 0, 'needle+', 70], { r: swing(0.2, -2, 2) }],
        ['maodian', ['pin', 50, 0]],
      ],
      { node: 0.5 },
    ),
  // The needles are children of the case, so they shake with it, and are listed before it, so it
  // hides their lower ends. In `gongji` the case trembles harder and harder, squats to 1.28 by
  // 0.72 at 0.86 s and shoots up at 0.97. The needles vanish at 1 s, just as `fa` fires and flash
  // and ring cover the change; move one of these times and the others must follow.
  bullet_zamao: () => ({
    bones: {
      ring: [0, 0, 0, 'ring:FFE14D:8', 120, { o: 0 }],
      ...pins,
      bin: [0, 0, -36, 'bin+', 70],
      flash: [0, 0, 22, 'flash', 150, { o: 0 }],
    },
    anims: {
      daiji: loop(0.6, M.sway('bin', 0.6, 9), M.bob('bin', 0.6, 6, 2)),
      gongji: once(
        1.35,
        {
          bin: {
            sx: '0 1, .1 .92, .5 1.1, .86 1.28, in .97 .86, out 1.04 1.2, 1.16 .96, 1.25 1',
            sy: '0 1, .1 1.08, .5 .92, .86 .72, in .97 1.3, out 1.04 .8, 1.16 1.05, 1.25 1',
            r: '.2 0, lin .27 2, lin .34 -3, lin .41 4, lin .48 -4, lin .55 5, lin .62 -6, lin .69 6, lin .76 -7, lin .83 8, lin .93 0',
          },
        },
        each('pin', 5, (n) => ({ [n]: { o: '0 1, hold 1 0' } })),
        M.flash('flash', 0.99, 0.16),
        M.ring('ring', 1, 0.3, 0.4, 1.9),
        M.say(1, 'fa'),
      ),
    },
  }),
  // `drops` supplies both bones and keys from a single call, so the two always fit. In `play` the
  // bubble swells to 1.5, pauses, then doubles and disappears at 0.5 s, the moment of `hit` and of
  // the first drops. The zone starts slightly earlier, at 0.48 s, and the drops finish at 0.84 s,
  // inside the 0.9 s of the animation.
  bullet_zhongdu: () => ({
    bones: {
      zone: [0, 0, 0, 'zone:2E7BFF', 300, { o: 0 }],
      liquid: ['bubble', 0, 0, 'bead:2E7BFF', 70, { o: 0.7 }],
      bubble: [0, 0, 0, 'bubble', 76],
      ...drops.bones,
    },
    anims: {
      idle: loop(1, { bubble: { sx: swing(1, 1, 1.09, 2), sy: swing(1, 1.07, 0.97, 2) } }),
      tan: once(0.3, M.squash('bubble', 0, 0.3)),
      play: once(
        0.9,
        {
          bubble: {
            s: '0 1, out .1 .85, io .3 1.5, .4 1.4, in .5 2',
            sx: '.3 1, .36 1.06, .42 .95, .48 1.05',
            o: '0 1, hold .5 0',
          },
        },
        M.ring('zone', 0.48, 0.36, 0.4, 1, 1),
        drops.keys,
        M.say(0.5, 'hit'),
      ),
    },
  }),
  'bullet_zhongdu.duNode': () => ({
    bones: {
      pool: [0, 0, 0, '', 0, { sy: 0.86 }],
      eddy: ['pool', 0, 0, 'swirl:2E7BFF', 150],
      a: ['pool', 26, 8, 'bead:DDF6FF', 12],
      b: ['pool', -30, -10, 'bead:DDF6FF', 9, { lag: 0.4 }],
    },
    anims: {
      chuxian: once(0.4, { pool: { s: '0 0, out .24 1.15, .4 1', r: '0 120, out .4 0' } }),
      daiji: loop(1.2, M.spin('eddy', 1.2, 1 / 3), M.pulse('a b', 1.2, 0.6, 2)),
      xiaoshi: once(0.3, { pool: { s: '0 1, .08 1.1, in .3 0', r: '0 0, in .3 -150' } }),
    },
  }),
  'bullet_zhongdu.duNode2': () =>
    fxLoop(
      1.6,
      [
        ['pool', [0, 0, 0, 'puddle', 140], (n) => M.breathe(n, 1.6, 0.05)],
        ['a', [0, 30, -4, 'bubble', 14], { s: '0 0, 1 1, 1.05 1.4, hold 1.06 0' }],
        ['b', [0, -34, 4, 'bubble', 11, { lag: 0.7 }], { s: '0 0, 1 1, 1.05 1.4, hold 1.06 0' }],
      ],
      { name: 'daiji' },
    ),
  /* The snot dragon stays upright; its trail forms the body. */
  bullet_longtou: () =>
    fxLoop(
      0.5,
      [
        ['face', [0, 0, 0, 'dragon+', 92], { sx: swing(0.5, 1.07, 0.94, 2), sy: swing(0.5, 0.94, 1.08, 2) }],
        ['drip', [0, 8, -40, 'drop:B0EE4E', 18], { y: '0 10, .5 -40', s: '0 0, .1 1, in .5 0' }],
      ],
      { node: 0.8 },
    ),
  // `daiji1` ends with the hand at angle 14 and `gongji` starts there, so one can follow the other
  // without a jump. The three cuts lie 24 apart and open 0.02 s after one another, the last from
  // 0.14 to 0.22 s. `hit` falls at 0.14 s, when the hand reaches the far end of its swing.
  bullet_zhuazhi: () => ({
    bones: {
      hand: [0, 0, 0, 'i/backScratcher+', 84, { r: -90 }],
      ...each('cut', 3, (n, i): Bones => ({
        [n]: [0, 14 + i * 3, 24 - i * 24, 'slash:B073FF', 120, { r: -18, o: 0 }],
      })),
    },
    anims: {
      daiji1: once(0.4, {
        hand: { x: '0 -26, out .3 8, .4 0', r: '0 -30, out .4 14', s: '0 .7, out .3 1.08, .4 1' },
      }),
      gongji: once(
        0.5,
        { hand: { r: '0 14, out .07 46, in .14 -58, .22 -50, .5 0', x: '0 0, .07 -14, in .14 18, .5 0' } },
        each('cut', 3, (n, i) => ({
          [n]: {
            sx: [0.1 + i * 0.02, 0, 'out', 0.18 + i * 0.02, 1],
            o: [0.09, 0, 'lin', 0.12 + i * 0.02, 1, 0.24, 1, 'in', 0.4, 0],
          },
        })),
        M.say(0.14, 'hit'),
      ),
    },
  }),
  // Both colours are present in the skeleton, and their crescents are visible at rest. Each
  // animation therefore moves one set and keys the other to opacity 0; without those keys the two
  // would show on top of each other.
  bullet_shoushudaojianqi: () => ({
    bones: { ...moons('8BDCFF', 1), ...moons('FF4D5E', 2) },
    anims: {
      dandao: loop(0.24, fly(1), M.key('edge2 mid2 far2', { o: '0 0' })),
      baoji: loop(0.24, fly(2), M.key('edge1 mid1 far1', { o: '0 0' })),
    },
  }),
  /* The massage roller points up; it winds up, then rolls. */
  bullet_anmobang: () => ({
    node: 1.2,
    bones: {
      track: [0, 0, -58, 'beam:FFFFFF:FFFFFF:60', 0, { r: 90, sx: 0.9, sy: 2, o: 0 }],
      roll: [0, 0, 0, 'roller:0+', 150],
      d1: [0, -62, -22, 'dust', 34, { o: 0 }],
      d2: [0, 62, -22, 'dust', 34, { o: 0, sx: -1 }],
    },
    anims: {
      daiji: once(0.55, {
        roll: {
          y: '0 0, out .2 -20, .42 -26, in .55 0',
          sy: '0 1, .2 .82, .42 .78, in .51 1.12, .55 1',
          r: '.2 0, .26 3, .32 -3, .38 3, .44 0',
          s: '0 0, out .1 1.1, .16 1',
        },
      }),
      gongji: loop(0.3, M.film('roll', 0.3, ['roller:0+', 'roller:1+', 'roller:2+'], 2), {
        roll: { y: '0 0, out .15 7, in .3 0', r: wave(0.3, 1.5) },
        track: { o: '0 .28' },
        d1: { x: '0 0, out .3 -20', s: '0 .4, .3 1.1', o: '0 .9, in .3 0' },
        d2: { x: '0 0, out .3 20', s: '0 .4, .3 1.1', o: '0 .9, in .3 0' },
      }),
    },
  }),
} satisfies Figures;

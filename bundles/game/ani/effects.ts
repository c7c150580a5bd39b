/* Effects shown on a segment. */
import type { Figure, Moves } from '@/engine';
import { fx, fxLoop, spray, type FigurePiece, type Figures } from '../../kit/figures';
import { M, swing } from '../../kit/moves';
import type { Skin } from '../../kit/skins';

/*
 * Each lasting status has its own clock position around the HP number, so a segment can show all of them at
 * once: burning 12, heavy wound 2, bleeding 4, corroded 8, broken armour 10.
 */
const drops = (
  colour: string,
  places: readonly number[],
  y: number,
  width: number,
  lag: number,
  moves: Moves,
) =>
  places.map((x, i): FigurePiece => ['d' + i, [0, x, y, `drop:${colour}`, width, { lag: i * lag }], moves]);

/**
 * The height grows while the width shrinks, and the other way round, so the flame seems to keep
 * its volume. The lag of 0.13 s per index keeps neighbours out of step. The 0.5 s period has to
 * match the loop that `effect_huo` passes to fxLoop, or the flame would jump at the seam.
 */
const flame = (i: number, x: number, y: number, width: number, r: number): FigurePiece => [
  'f' + i,
  [0, x, y, 'flame', width, { r, lag: i * 0.13 }],
  { sy: swing(0.5, 0.86, 1.22, 2), sx: swing(0.5, 1.06, 0.94, 2) },
];
/**
 * Keyed positions are offsets from the rest position, so an ember rises from 46 to 84 while it
 * drifts sideways and fades. A lag of 0.25 s puts the second ember half a loop behind the first.
 */
const ember = (i: number, x: number, drift: number): FigurePiece => [
  'e' + i,
  [0, x, 60, 'bead:FFE14D', 8, { lag: i * 0.25 }],
  { y: '0 -14, out .5 24', x: `0 0, .5 ${drift}`, o: '0 1, in .5 0' },
];

/* End position and colour of each cloud of an explosion. */
const CLOUDS = [
  [-44, 16, 'F58A0B'],
  [42, 12, 'FFC31F'],
  [0, 44, 'FFD65C'],
  [-20, -26, 'F58A0B'],
  [26, -24, 'FFC31F'],
] as const;

/** The death of a body piece: a burst, and blobs in the skin's colour. */
export const burst = (skin: Skin): Figure =>
  fx(0.5, [
    spray('b', 0, 0, 0, `blob:${skin}`, 9, { t: 0.05, d: 0.44, R: 84, w: 19, up: 26, fall: 46 }),
    [
      'star',
      [0, 0, 0, 'star', 112, { o: 0 }],
      { o: '0 0, .02 1, .1 1, out .24 0', s: '0 .3, out .08 1.1, .26 .8', r: '0 -12, .26 14' },
    ],
    ['ring', [0, 0, 0, 'ring:FFFFFF:7', 100, { o: 0 }], (n) => M.ring(n, 0.05, 0.26, 0.5, 1.25, 0.8)],
  ]);

/**
 * The looping entries stay on a segment for as long as their status lasts, so their last keys must
 * lead back to the first ones or be hidden by an opacity of 0.
 */
export const effects = {
  // The outer flames lean by 10 degrees in opposite directions and are narrower than the middle
  // one, and the two embers drift apart.
  effect_huo: () =>
    fxLoop(0.5, [
      flame(0, -30, 24, 30, 10),
      flame(1, 0, 27, 42, 0),
      flame(2, 30, 24, 32, -10),
      ember(0, -18, -8),
      ember(1, 22, 8),
    ]),
  // The crack is a child of the shield, so it rocks and shrinks with it. The shield keeps its size
  // until 0.5 s, drops to 0.9, springs to 1.06 and is back at 1 by 0.8 s, which leaves a pause
  // before the next jolt.
  effect_armor: () =>
    fxLoop(1.2, [
      [
        'mark',
        [0, -62, 22, 'i/shield+', 36],
        { r: swing(1.2, -6, 6), s: '0 1, .5 1, out .56 .9, .7 1.06, .8 1' },
      ],
      ['crack', ['mark', 0, 0, 'crack', 24]],
    ]),
  // Two beats, to 1.25 and then a weaker 1.12, followed by rest from 0.6 to 0.8 s.
  effect_zhongshang: () =>
    fxLoop(0.8, [['mark', [0, 62, 24, 'i/fury+', 36], { s: '0 1, out .1 1.25, .25 .95, .4 1.12, .6 1' }]]),
  // Lags of 0, 0.3 and 0.6 s divide the 0.9 s loop into thirds, so one drop follows another
  // steadily. Each grows in place for 0.3 s, then falls by 26 and is invisible by 0.85 s, before
  // it returns to the top.
  effect_fushi: () =>
    fxLoop(0.9, [
      ['mark', [0, -60, -30, 'i/testTube+', 32], (n) => M.sway(n, 0.9, 12)],
      ...drops('B0EE4E', [-34, -8, 16], -28, 12, 0.3, {
        s: '0 .2, .3 1',
        y: '0 0, .3 0, in .85 -26',
        o: '0 1, .6 1, .85 0',
      }),
    ]),
  // The lag of 0.35 s is half the loop, so the two drops fall in turn.
  effect_liuhp: () =>
    fxLoop(0.7, [
      ['mark', [0, 58, -28, 'i/bloodDrop+', 30], { s: '0 1, out .08 1.28, .3 1' }],
      ...drops('FF4D5E', [36, 50], -44, 11, 0.35, { y: '0 0, in .6 -32', o: '0 1, .4 1, .6 0' }),
    ]),
  // Ring, flash and sparks rest at opacity 0 or end before 0.3 s, so nothing is cut off when the
  // effect stops.
  effect_hit: () =>
    fx(0.3, [
      ['ring', [0, 0, 0, 'ring:FFF3A0:8', 90, { o: 0 }], (n) => M.ring(n, 0.02, 0.24, 0.4, 1.2)],
      ['hit', [0, 0, 0, 'flash', 110, { o: 0 }], (n) => M.flash(n, 0, 0.14)],
      spray('s', 0, 0, 0, ['spark:FFF3A0', 'bead:FFE14D'], 6, { t: 0.02, d: 0.26, R: 62, w: 17, fall: 4 }),
    ]),
  // Each cloud starts near the centre and flies to its own place: the first one rests at x -44 and
  // begins 35.2 to the right of that, at -8.8. It arrives after 0.2 s, then drifts up by 18 while
  // it fades. The star comes last, so its flash covers the clouds.
  effect_bomb: () =>
    fx(0.6, [
      ['zone', [0, 0, 0, 'zone:FF8A1E', 280, { o: 0 }], (n) => M.ring(n, 0, 0.36, 0.3, 1)],
      ...CLOUDS.map(([x, y, colour], i): FigurePiece => [
        'p' + i,
        [0, x, y, `puff:${colour}:.26`, 96, { o: 0 }],
        {
          o: '0 0, .03 1, .16 .7, .56 0',
          s: '0 .3, out .2 1.05, .58 1.3',
          x: `0 ${-x * 0.8}, out .2 0`,
          y: `0 ${-y * 0.8}, out .2 0, .58 18`,
        },
      ]),
      spray('b', 0, 0, 0, ['blob:honey', 'bead:FFE14D'], 8, { d: 0.5, R: 120, w: 22, up: 24, fall: 40 }),
      ['star', [0, 0, 0, 'star', 190, { o: 0 }], (n) => M.flash(n, 0, 0.15)],
    ]),
  /* Swells for 0.2 s, then bursts at the moment of the hit. */
  effect_dubomb: () =>
    fx(
      0.62,
      [
        ['zone', [0, 0, 0, 'zone:8BE03B', 220, { o: 0 }], (n) => M.ring(n, 0.18, 0.38, 0.3, 1)],
        ['bag', [0, 0, 0, 'gas', 84], { s: '0 .3, out .12 1.1, .16 .95, .2 1.25', o: '0 .85, hold .2 0' }],
        spray('b', 0, 0, 0, ['blob:snot', 'drop:B0EE4E'], 9, {
          t: 0.19,
          d: 0.4,
          R: 110,
          w: 22,
          up: 20,
          fall: 40,
        }),
        ['star', [0, 0, 0, 'flash', 170, { o: 0 }], (n) => M.flash(n, 0.19, 0.13)],
      ],
      { events: [[0.2, 'hit']] },
    ),
  /* The slow-down icon on the head. */
  item_jianshu: () =>
    fxLoop(1, [
      ['mark', [0, 62, 58, 'i/slow+', 46], { x: swing(1, -5, 5), sx: swing(1, 1.1, 0.93, 2) }],
      ['drip', [0, 34, 44, 'bead:BFEBFF', 9], { o: '0 0, .2 1, .8 0', y: '0 0, 1 -14' }],
    ]),
  // The same burst as the numbered ones in figures.ts, with a fixed skin.
  item_bodydie: () => burst('vapour'),
  // Ring and dot share the 0.6 s period, so each new ring leaves on the same beat of the dot.
  item_point: () =>
    fxLoop(0.6, [
      ['ring', [0, 0, 0, 'ring:FF8FB5:9', 40], (n) => M.ring(n, 0, 0.6, 0.5, 1.4)],
      ['dot', [0, 0, 0, 'bead:FF4E8A', 16], (n) => M.pulse(n, 0.6, 0.2)],
    ]),
} satisfies Figures;

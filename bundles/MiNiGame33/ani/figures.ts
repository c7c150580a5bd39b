/*
 * Defines the animated figures of the side game: heroes, monsters, their death splats and the
 * skill effects. Small builders return plain figure data, and one table gathers them under the
 * names by which the prefabs pick them. SIZES is shared with the prefabs, which derive hit boxes
 * and bar positions from it, so a change there moves both the drawing and the collision. The lamp
 * and rays of flashFlood sit at x 105 because its node stands at the scene's origin while the
 * lane's centre is at 105.
 */
import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under, type FigurePiece } from '../../kit/figures';
import { M, swing } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import {
  bossFigure,
  explosion,
  fireball,
  germFigure,
  hitSpark,
  iceShatter,
  levelUp,
  nurseFigure,
  splat,
} from '../../kit/side';

/** The nodes of monsters are scaled between 0.5 and 0.8. */
export const SIZES = { walker: 116, brute: 150, boss: 340 } as const;

/** A mark on the ground, then the bolt at 0.4 s. The node stands 50 above its target. */
const lightning = (): Figure =>
  fx(0.8, [
    [
      'mark',
      [0, 0, -70, 'ring:FFE14D:9', 200, { sy: 0.45 }],
      { s: '0 1.3, .4 .6, .6 1.2', o: '0 0, .1 1, .45 1, .65 0' },
    ],
    [
      'bolt',
      [0, 0, -60, 'zap:FFE14D:3:700:110', 0, { r: 90, o: 0 }],
      { o: '.33 0, .36 1, .46 .5, .52 1, .7 0', sy: '.33 1.3, .46 -1, .52 1.1, .7 .4' },
    ],
    ['flare', [0, 0, -60, 'flash', 260, { o: 0 }], (bone) => M.flash(bone, 0.36, 0.3)],
    spray('spark', 0, 0, -60, 'spark:FFE14D', 6, { t: 0.38, d: 0.4, R: 120, w: 34 }),
  ]);

/** A lamp charges at the top of the lane, and floods it with light at 0.4 s. */
const flashFlood = (): Figure =>
  fx(0.9, [
    ['flood', [0, 0, 0, 'glow:FFFFFF', 300, { s: 8, o: 0 }], { o: '.3 0, .4 1, .55 .8, .9 0' }],
    [
      'rays',
      [0, 105, 300, 'rays:FFE36B:12', 320, { o: 0 }],
      { o: '0 0, .3 1, .6 1, .9 0', s: '0 .4, .34 1, .5 6', r: '0 0, lin .9 50' },
    ],
    ['lamp', [0, 105, 300, 'flash', 260, { o: 0 }], { o: '0 0, .1 1, .5 1, .7 0', s: '0 .2, .34 1, .44 3' }],
  ]);

/**
 * Higher rings are wider and sway further, which makes the funnel: ring 0 lies at -70, 70 wide,
 * and swings by 5, while ring 5 lies at 80, 220 wide, and swings by 15. The lag grows by 0.07 s a
 * ring, so the sway travels upwards.
 */
const tornadoRing = (i: number): FigurePiece => [
  `ring${i}`,
  [0, 0, i * 30 - 70, imagePart('res/gust', 200, 70), 70 + i * 30, { lag: i * 0.07 }],
  { x: swing(0.6, -5 - i * 2, 5 + i * 2), sx: swing(0.6, 1, 0.88, 3), r: swing(0.6, -4, 4, 2) },
];

export const figures = skeletons('MiNiGame33', {
  guai1: () => nurseFigure({ tone: 'red', size: 82, hasCannon: true }),
  guai2: () => nurseFigure({ tone: 'blue', size: 82, hasCannon: true }),
  guai3: () => nurseFigure({ tone: 'mint', size: 82, hasCannon: true }),
  monster1: () => germFigure({ kind: 'knob', skin: 'snot' }, { size: SIZES.walker }),
  monster2: () => germFigure({ kind: 'grub', skin: 'vapour', wear: 'plaster' }, { size: SIZES.brute }),
  monster3: () => bossFigure({ skin: 'fever', holds: 'thermometer', size: SIZES.boss }),
  monster4: () => bossFigure({ skin: 'mould', wear: ['icebag', 'thermo'], holds: 'glob', size: SIZES.boss }),
  // A splat repeats the skin and size of the monster with the same number, and the monster prefab
  // picks both figures by that number. Change them as a pair.
  death1: () => splat('snot', SIZES.walker),
  death2: () => splat('vapour', SIZES.brute),
  death3: () => splat('fever', SIZES.boss),
  death4: () => splat('mould', SIZES.boss),
  hit: () => hitSpark(100),
  heroHit: () => splat('fever', 200),
  shengji: () => levelUp(200),
  shatter: () => iceShatter(),
  explosion: () => explosion(260),
  skull: () =>
    fxLoop(0.4, [
      ['glob', [0, 0, 0, 'glob:fever', 60], (bone) => [M.spin(bone, 0.4), M.pulse(bone, 0.4, 0.15)]],
    ]),
  fireball,
  lightning,
  flashFlood,
  // The loop lasts as long as the 0.6 s period of the rings' swings, so it closes without a jump.
  tornado: () => fxLoop(0.6, [0, 1, 2, 3, 4, 5].map(tornadoRing)),
});

export default under('ani/', figures);

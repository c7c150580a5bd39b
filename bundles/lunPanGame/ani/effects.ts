/*
 * Builds the bundle's effect skeletons as plain functions, so a figure is made when its entry is
 * called and not when the table is read. A one-shot effect goes through `fx` with its length in
 * seconds, a repeating one through `fxLoop` with its period. Each hands over a list of pieces that
 * pair a bone with its motion, given as tracks or as a function that receives the bone. figures.ts
 * spreads the table into the bundle's skeletons, and figures.pictures.ts uses its keys to tell
 * effects from the cast, so a renamed entry changes its path too.
 */
import type { Figure } from '@/engine';
import { around, fx, fxLoop, spray, type FigurePiece, type Figures } from '../../kit/figures';
import { M, swing } from '../../kit/moves';
import { explosion, iceShatter, levelUp, splat } from '../../kit/side/effects';

/**
 * The bone starts with opacity 0, which keeps the ring unseen until `delay`. The last ring of
 * `roarWave` starts at 0.65 and runs 0.5, so it is over at 1.15, just inside the effect's 1.2
 * seconds. A later delay needs a longer effect.
 */
const wave = (name: string, delay: number): FigurePiece => [
  name,
  [0, 0, -10, 'shout:FFFFFF', 220, { o: 0 }],
  (bone) => M.ring(bone, delay, 0.5, 0.5, 1.5, 0.9),
];

/** Flames that lick up behind a figure. */
const flames = (): Figure =>
  fxLoop(0.5, [
    ['glow', [0, 0, 0, 'glow:FFC31F', 260], (bone) => M.pulse(bone, 0.5, 0.12)],
    ...[-52, 52, -24, 24, 0].map((x, i): FigurePiece => [
      `flame${i}`,
      [0, x, -50, 'flame', 130 - Math.abs(x), { r: -x / 3, lag: i * 0.11, o: 0.9 }],
      { sy: swing(0.5, 1, 1.35, 2) },
    ]),
  ]);

/**
 * `satisfies` checks the entries but keeps their exact names, so that `figures` can offer each of
 * them as a typed property.
 */
export const effects = {
  roarWave: () => fx(1.2, [wave('first', 0.15), wave('second', 0.4), wave('third', 0.65)]),
  flames,
  merge: () => levelUp(130),
  // The white echo starts 0.25 seconds after the first ring and runs 0.45, so it ends at 0.7
  // together with the sparks, before the effect's 0.8 seconds are up.
  picked: () =>
    fx(0.8, [
      ['rays', [0, 0, 0, 'ring:FFE36B:9', 150, { o: 0 }], (bone) => M.ring(bone, 0, 0.45, 0.8, 1.7)],
      ['echo', [0, 0, 0, 'ring:FFFFFF:7', 150, { o: 0 }], (bone) => M.ring(bone, 0.25, 0.45, 0.8, 1.5)],
      spray('spark', 0, 0, 0, 'spark:FFF3A0', 10, { d: 0.7, R: 130, w: 36 }),
    ]),
  /** Sparks that circle a chosen slot or a precious icon. */
  sparkle: () =>
    fxLoop(1.6, [
      ['orbit', [0, 0, 0], (bone) => M.spin(bone, 1.6, -0.5)],
      ...Object.entries(
        around('spark', 6, 60, (_i, _angle, x, y) => ['orbit', x, y, 'spark:FFF3A0', 34]),
      ).map(([name, bone], i): FigurePiece => [
        name,
        bone,
        { s: swing(1.6, i % 2 ? 1.2 : 0.6, i % 2 ? 0.6 : 1.2, 2) },
      ]),
    ]),
  // The glow rises to 0.8 by 0.25 seconds, holds until 0.9 and is back at 0 at 1.2, exactly the
  // effect's length, so nothing visible is cut off. The negative `fall` makes the plus signs drift
  // up instead of dropping.
  heal: () =>
    fx(1.2, [
      ['glow', [0, 0, 0, 'glow:7CFF9A', 260, { o: 0 }], { o: '0 0, .25 .8, .9 .8, 1.2 0' }],
      spray('plus', 0, 0, -20, ['plus:FFFFFF', 'plus:2CC9B0'], 9, {
        d: 1.2,
        R: 80,
        w: 36,
        up: 50,
        fall: -110,
        spin: 20,
      }),
    ]),
  rage: () => explosion(240),
  bite1: () => splat('snot', 190),
  bite2: () => iceShatter(170),
  bite3: () => explosion(220),
  // The pulse gets the same period as the loop, so the flake is back at its first size when the
  // loop starts again.
  ice: () => fxLoop(1, [['flake', [0, 0, 0, 'flake+', 60, { o: 0.9 }], (bone) => M.pulse(bone, 1, 0.1)]]),
} satisfies Figures;

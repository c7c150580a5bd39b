/*
 * Builds the skeletons of a lane battle: a pair for each row of UNITS, the foe's thrower, the
 * clash on a front line, the drag hint and some short effects. The same map serves two readers:
 * the prefabs take figures from it by key, and the art recipes take the 'ani/' export to draw the
 * parts.
 */
import type { Figure } from '@/engine';
import { fx, fxLoop, skeletons, spray, under } from '../../kit/figures';
import { loop, M, swing, type Clip } from '../../kit/moves';
import { imagePart } from '../../kit/parts';
import { bossFigure, explosion, folkFigure, germFigure, levelUp } from '../../kit/side';
import { prefabNames, UNITS } from '../cast';

function thrower(): Figure {
  const { bones, anims } = bossFigure({ skin: 'snot', holds: 'glob', size: 176 });
  // The thrower's "gongji" is the boss figure's "gongji2", and the boss's other moves are left
  // out.
  return { bones, anims: { daiji: anims.daiji, gongji: anims.gongji2 } };
}

/** Sparks on a front line. Chevrons run "up" while the player is winning and "down" while the foe is; "even" has none. */
function clash(): Figure {
  const seconds = 0.6;
  const chevrons = (way: string) => imagePart(`res/${way}`, 32, 40);
  const sparks = [M.pulse('sparkL', seconds, 0.5, 2), { sparkR: { s: swing(seconds, 1.4, 0.8, 2) } }];
  // With dy 12 the chevrons climb from -12 to 12 in 0.6 s, and with -12 they sink. They are faint
  // at both ends, which softens the jump back when the loop restarts.
  const run = (bones: string, dy: number): Clip =>
    M.key(bones, {
      y: [0, -dy, 'lin', seconds, dy],
      o: [0, 0.3, seconds * 0.25, 1, seconds * 0.7, 1, seconds, 0.3],
    });
  // The chevrons rest at opacity 0, so "even", which has no keys for them, leaves them hidden.
  return {
    bones: {
      upL: [0, -54, 0, chevrons('up'), 0, { o: 0 }],
      upR: [0, 54, 0, chevrons('up'), 0, { o: 0 }],
      downL: [0, -54, 0, chevrons('down'), 0, { o: 0 }],
      downR: [0, 54, 0, chevrons('down'), 0, { o: 0 }],
      sparkL: [0, -20, 2, 'flash', 40],
      sparkR: [0, 22, 0, 'flash', 36],
    },
    anims: {
      up: loop(seconds, sparks, run('upL upR', 12)),
      down: loop(seconds, sparks, run('downL downR', -12)),
      even: loop(seconds, sparks),
    },
  };
}

/** A hand that drags from the origin up into the lane above. */
const hint = (): Figure =>
  fxLoop(1.8, [
    [
      'hand',
      [0, 0, 0, 'hand+', 100],
      { y: '0 0, .45 0, 1.2 330, 1.8 330', s: '0 1.2, .3 1, 1.3 1, 1.5 1.2', o: '0 0, .15 1, 1.45 1, 1.7 0' },
    ],
  ]);

/**
 * Row 0 gives gw_1 and gw_2, the names under which the pooled prefabs look their figures up.
 */
const units = UNITS.flatMap(({ folk, germ, size }, i): [string, () => Figure][] => [
  [prefabNames(i).own, () => folkFigure({ kind: folk }, { size })],
  [prefabNames(i).foe, () => germFigure(germ, { size })],
]);

/**
 * The explicit record type allows lookups by a computed name.
 */
export const figures = skeletons<Record<string, () => Figure>>('MiNiGame46', {
  ...Object.fromEntries(units),
  thrower,
  clash,
  hint,
  aura: () =>
    fxLoop(0.5, [
      ['glow', [0, 0, 0, 'glow:FF7A2E', 190], (bone) => M.pulse(bone, 0.5, 0.15)],
      spray('spark', 0, 0, 0, 'spark:FFF3A0', 7, { d: 0.5, R: 70, w: 26, up: 20, fall: -50 }),
    ]),
  dust: () => fx(0.4, [spray('dust', 0, 0, -44, 'dust', 6, { d: 0.4, R: 66, w: 30, flat: 0.35 })]),
  impact: () => explosion(170),
  pickup: () => levelUp(130),
});

export default under('ani/', figures);

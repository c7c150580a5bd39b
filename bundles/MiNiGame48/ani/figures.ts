/*
 * Builds the skeletons and effects as bones plus named animations. The kit's factories supply the
 * bodies, and the local functions add bones or replace the animations. The resulting table is used
 * twice: scene and prefab code picks figures from it by key, while the default export hands the
 * same set to the picture recipes under the "ani/" prefix.
 */
import type { Figure } from '@/engine';
import type { Tone } from '../../../tools/art/side/shapes';
import { fx, fxLoop, skeletons, spray, under } from '../../kit/figures';
import { loop, M, mix, once, swing } from '../../kit/moves';
import { bossFigure, germFigure, hitSpark, iceShatter, levelUp, nurseFigure, splat } from '../../kit/side';

/** The monsters' nodes are scaled by 0.8. */
export const SIZES = { germ: 110, boss: 300 } as const;

/** A member of the squad. After the promotion ("daiji3") she wears a crown and glows. */
function role(tone: Tone): Figure {
  // The aura and crown rest at opacity 0, so daiji1 shows neither; daiji3 adds a key that reveals
  // them. Spreading daiji first keeps its other settings, and the mixed keys are laid over them.
  const { bones, anims } = nurseFigure({ tone, size: 70 });
  const { daiji } = anims;
  return {
    bones: {
      aura: [0, 0, 0, 'glow:FFE36B', 130, { o: 0 }],
      ...bones,
      crown: ['cap', 0, 84, 'i/crown', 130, { o: 0 }],
    },
    anims: { daiji1: daiji, daiji3: { ...daiji, ...mix(daiji.keys!, M.key('aura crown', { o: '0 1' })) } },
  };
}

/** The nurse of the opening. She slides ("hua"), falls ("luo") and lands ("xia"). */
function slider(): Figure {
  // The swings take the length of their own loop, 0.5 in hua and 0.25 in luo, so that the motion
  // meets itself at the seam.
  const { bones } = nurseFigure({ size: 117 });
  const flailing = { armL: { r: swing(0.25, -10, 30) }, armR: { r: swing(0.25, 10, -30) } };
  return {
    bones,
    anims: {
      hua: loop(
        0.5,
        M.bob('hips', 0.5, 8, 2),
        { trunk: { r: swing(0.5, -9, -3) } },
        M.sway('cap', 0.5, 6, 2),
      ),
      luo: loop(0.25, flailing, {
        mouth: { p: '0 wail' },
        eyes: { p: '0 eyesScared' },
        shadow: { o: '0 0' },
      }),
      xia: once(0.4, M.squash('all', 0, 0.3, 0.4)),
    },
  };
}

const dragon = (): Figure => ({
  bones: { aura: [0, 0, 0, 'rays:FFE36B:12', 320, { s: 1.6 }], head: [0, 0, 0, 'dragon+', 240] },
  anims: {
    daiji2: once(0.3, M.pop('head'), M.show('aura')),
    daiji1: loop(0.3, M.pulse('head', 0.3, 0.12), M.spin('aura', 0.3, -1 / 12)),
  },
});

/**
 * The rings start at 0.15, 0.45 and 0.75. With a length of 0.6 the last ends at 1.35, just inside
 * the effect's 1.4.
 */
const bell = (): Figure =>
  fx(1.4, [
    ...[0, 1, 2].map(
      (i) =>
        [
          `wave${i}`,
          [0, 0, 0, 'ring:9BE6FF:6', 300, { o: 0 }],
          (bone: string) => M.ring(bone, 0.15 + i * 0.3, 0.6, 0.5, 3),
        ] as const,
    ),
    ['bell', [0, 0, 0, 'i/bell+', 190], (bone) => [M.pop(bone), M.sway(bone, 1.4, 22, 4), M.fade(bone, 1.2)]],
  ]);

export const figures = skeletons('MiNiGame48', {
  red: () => role('red'),
  blue: () => role('blue'),
  mint: () => role('mint'),
  gold: () => role('gold'),
  slider,
  // The prefabs look up monster and death figures by the same number, so a pair must agree in skin
  // and size.
  monster1: () => germFigure({ kind: 'knob', skin: 'snot' }, { size: SIZES.germ }),
  monster2: () => bossFigure({ skin: 'berry', size: SIZES.boss }),
  monster3: () => germFigure({ kind: 'burr', skin: 'vapour' }, { size: SIZES.germ }),
  death1: () => splat('snot', SIZES.germ),
  death2: () => splat('berry', SIZES.boss, 0.8),
  death3: () => splat('vapour', SIZES.germ),
  roleDeath: () => fx(0.4, [spray('dust', 0, 0, 0, 'dust', 6, { d: 0.4, R: 50, w: 44 })]),
  hit: () => hitSpark(),
  shatter: () => iceShatter(170),
  roleUp: () => levelUp(70),
  levelUp: () => levelUp(220),
  glitter: () =>
    fx(0.6, [spray('spark', 0, 0, 0, 'spark:FFF3A0', 10, { d: 0.6, R: 230, w: 40, flat: 0.35 })]),
  propGlow: () => fxLoop(1, [['rays', [0, 0, 0, 'rays:FFE36B:12', 150], (bone) => M.spin(bone, 1)]]),
  // This key doesn't shadow the imported spray, which is what the function calls.
  spray: () => fxLoop(0.3, [spray('dust', 0, 0, 0, 'dust', 5, { d: 0.3, R: 90, w: 50, a: 200, arc: 140 })]),
  landing: () => fx(0.4, [spray('dust', 0, 0, 0, 'dust', 8, { d: 0.4, R: 170, w: 80, flat: 0.3 })]),
  dragon,
  bell,
});

export default under('ani/', figures);

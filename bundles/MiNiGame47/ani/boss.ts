import type { Figure, Motion } from '@/engine';
import { WARNING_SECONDS } from '@/side/MiNiGame47/Game47AreaAttack';
import { ATTACKING_PHASES } from '@/side/MiNiGame47/MiNiGame47';
import { M, mix, once, type Clip } from '../../kit/moves';
import { bossFigure } from '../../kit/side';
import type { Skin, Worn } from '../../kit/skins';

export const BOSS_SIZE = 320;

/** The boss's colour and accessories in each phase. */
export const PHASE_LOOKS: readonly { skin: Skin; wear: readonly Worn[] }[] = [
  { skin: 'vapour', wear: ['icebag', 'thermo', 'snot'] },
  { skin: 'chill', wear: ['icebag', 'snot'] },
  { skin: 'gummy', wear: ['plaster', 'thermo'] },
  { skin: 'fever', wear: ['icebag', 'plaster'] },
  { skin: 'mould', wear: ['plaster'] },
];

type PhaseLook = (typeof PHASE_LOOKS)[number];

export const headPart = ({ skin, wear }: PhaseLook): string => ['bossHead', skin, ...wear].join(':');

/** The boss lifts the glob, which swells while the warning circle grows, and hurls it at the end. */
const windUp = (): Motion =>
  once(WARNING_SECONDS, M.shake('coils', 1.4, 0.9, 4), {
    head: { r: '0 0, .6 7, 2.3 11, in 2.42 -8, 2.5 0' },
    pawL: { y: '0 0, .6 80, 2.3 100, in 2.42 -20, 2.5 0', r: '0 0, 2.3 30, in 2.42 -60, 2.5 0' },
    held: { s: '0 1, 2.3 1.7, 2.45 1.7, 2.5 0' },
  });

/** Each move once per phase ("zou1" to "zou5"). An animation also sets the images of its phase. */
export function phasedBoss(): Figure {
  const { bones, anims } = bossFigure({ ...PHASE_LOOKS[0], holds: 'glob', size: BOSS_SIZE });
  // A slight flinch, because it plays almost without a break.
  const shouji = once(0.3, M.squash('head', 0, 0.05), M.squash('coils', 0, 0.04), M.bob('pawL pawR', 0.3, 5));
  const phases = PHASE_LOOKS.flatMap((phase, i) => {
    const { skin } = phase;
    const canAttack = i < ATTACKING_PHASES;
    const look: Clip = [
      M.key('coils', { p: [0, `coils:${skin}`] }),
      M.key('head', { p: [0, headPart(phase)] }),
      M.key('pawL pawR', { p: [0, `paw:${skin}`] }),
      M.key('held', { o: [0, canAttack ? 1 : 0] }),
    ];
    const moves = {
      zou: anims.zou,
      hou: anims.hou,
      shouji,
      ...(canAttack && { gongji: windUp() }),
      ...(i === PHASE_LOOKS.length - 1 && { si: anims.si }),
    };
    return Object.entries(moves).map(([name, move]) => [
      name + (i + 1),
      { ...move, ...mix(move.keys!, look) },
    ]);
  });
  return { bones, anims: Object.fromEntries(phases) };
}

/* Skeletons of the germs and the medicine folk. The origin is the centre of a square as wide as the figure. */
import type { Figure } from '@/engine';
import { loop, M, once, swing, type Bones, type Clip } from '../moves';
import { FOLK_TONES, type FolkLook, type GermLook } from './looks';

const LUNGES = { left: [-1, 0], right: [1, 0], up: [0, 1], down: [0, -1] } as const;

export interface WalkerOptions {
  /** The width on screen. */
  readonly size?: number;
  /** The direction of the attack. A `Fighter` mirrors a skeleton that attacks to the left. */
  readonly attacks?: keyof typeof LUNGES;
  /** The length of "gongji". In games where the blow lands at its end, this affects the attack rate. */
  readonly attackSeconds?: number;
}

const DRAWN_SIZE = 128;

const steps = (seconds: number, lift: number): Clip => ({
  footL: { y: [0, 0, seconds / 4, lift, seconds / 2, 0, seconds, 0] },
  footR: { y: [0, 0, seconds / 2, 0, seconds * 0.75, lift, seconds, 0] },
});

/** "daiji" idles, "zou" walks, "chong" runs, "gongji" attacks, "shouji" flinches and "si" dies. */
function walker(bones: Bones, options: WalkerOptions): Figure {
  const { size = 100, attacks = 'left', attackSeconds: len = 0.5 } = options;
  const [dx, dy] = LUNGES[attacks];
  const lunge = (reach: number) => [0, 0, len * 0.45, -reach * 0.4, len * 0.65, reach, len, 0];
  const toolSwing: Clip = 'tool' in bones ? { tool: { r: lunge(dx > 0 ? -80 : 80) } } : [];
  return {
    bones: {
      all: [0, 0, -size * 0.47, '', 0, { s: size / DRAWN_SIZE }],
      shadow: ['all', 0, 2, 'groundShadow'],
      hips: ['all'],
      ...bones,
    },
    anims: {
      daiji: loop(1.6, M.breathe('body', 1.6, 0.05)),
      zou: loop(0.6, steps(0.6, 9), M.sway('body', 0.6, 5), M.bob('body', 0.6, 5, 2)),
      chong: loop(0.3, steps(0.3, 13), M.sway('body', 0.3, 8), M.bob('body', 0.3, 9, 2)),
      gongji: once(len, toolSwing, {
        hips: { x: lunge(26 * dx), y: lunge(26 * dy) },
        body: { r: lunge(-16 * dx), sy: [0, 1, len * 0.45, 0.86, len * 0.65, 1.12, len, 1] },
      }),
      shouji: once(0.3, M.squash('body', 0), { hips: { x: swing(0.3, 0, -8 * dx) } }),
      si: once(0.5, M.fade('all', 0.3), {
        hips: { y: '0 0, out .16 26, in .36 0', r: '0 0, .36 -24' },
        body: { sx: '0 1, .12 .9, .36 1.1, .5 1.4', sy: '0 1, .12 1.16, .36 .9, .5 .3' },
      }),
    },
  };
}

const feet = (picture: string, x: number, y: number): Bones => ({
  footL: ['hips', -x, y, picture],
  footR: ['hips', x, y, picture],
});

export const germFigure = ({ kind, skin, wear }: GermLook, options: WalkerOptions = {}): Figure =>
  walker(
    { ...feet(`germFoot:${skin}`, 17, 9), body: ['hips', 0, 0, `germ:${kind}:${skin}:${wear ?? ''}`] },
    options,
  );

export function folkFigure(look: FolkLook, options: WalkerOptions = {}): Figure {
  const { kind, tone = FOLK_TONES[kind], hat = '', hold = '' } = look;
  const side = options.attacks === 'right' ? 1 : -1;
  const bones: Bones = {
    ...feet(`folkFoot:${tone}+`, 15, 7),
    body: ['hips', 0, 0, `folk:${kind}:${tone}:${hat}:${hold}+`, 0, { sx: side }],
    // The tool is in the hand on the attacking side.
    ...(hold && { tool: ['hips', 43 * side, 38, `folkTool:${hold}+`, 0, { r: -10 * side }] }),
  };
  return walker(bones, options);
}

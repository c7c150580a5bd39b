import type { Figure } from '@/engine';
import type { Tone } from '../../../tools/art/side/shapes';
import { puppet, type PuppetBones } from '../figures';
import { loop, M, once, swing, type Clip } from '../moves';

export interface NurseOptions {
  readonly tone?: Tone;
  /** The width on screen. Without the cannon she is 1.28 times as tall. */
  readonly size?: number;
  /** She lifts the pill cannon over her head; otherwise she cheers with both arms. */
  readonly hasCannon?: boolean;
}

const DRAWN_WIDTH = 214;

const CANNON: PuppetBones = {
  gun: ['hips', 0, 160, 'gun+', 136],
  muzzle: ['gun', 0, 204, 'flash', 190, { o: 0 }],
};

const DIZZY: Clip = [
  { eyes: { p: '0 eyesDizzy' }, brows: { o: '0 0' }, mouth: { p: '0 oh' } },
  M.sway('hips', 0.8, 9),
  M.sway('cap', 0.8, 8),
];

/**
 * The nurse in any uniform, with her body's centre as the origin. "daiji" idles, "zou" walks, "gongji" shoots and
 * "xuanyun" is the stun. Spread the result to add further animations.
 */
export function nurseFigure({ tone = 'red', size = 84, hasCannon = false }: NurseOptions = {}): Figure {
  const arm = `${hasCannon ? 'armLift' : 'armUp'}:${tone}+`;
  const recoil = hasCannon ? [M.kick('gun', 22), M.flash('muzzle', 0, 0.12)] : M.kick('armL armR', -12);
  const waving = (seconds: number): Clip =>
    hasCannon
      ? M.bob('gun', seconds, 6, 2)
      : { armL: { r: swing(seconds, 0, 14, 2) }, armR: { r: swing(seconds, 0, -14, 2) } };
  return {
    bones: puppet({
      all: [0, 0, 0, '', 0, { s: size / DRAWN_WIDTH, at: [102, 140] }],
      shadow: ['all', 0, -128, 'groundShadow', 170],
      hips: ['all', 0, 0],
      footL: ['hips', -26, -110, `foot:${tone}+`],
      footR: ['hips', 26, -110, `foot:${tone}+`],
      armL: ['trunk', -50, hasCannon ? 62 : 66, arm, 0, { sx: -1 }],
      armR: ['trunk', arm],
      trunk: ['hips', `trunk:${tone}+`],
      eyes: ['trunk', 'eyes'],
      brows: ['trunk', 'brows', { o: hasCannon ? 1 : 0 }],
      mouth: ['trunk', hasCannon ? 'grin' : 'laugh'],
      cap: ['trunk', `cap:${tone}+`, { lag: 0.05 }],
      ...(hasCannon && CANNON),
    }),
    anims: {
      daiji: loop(1.6, M.breathe('trunk', 1.6, 0.03, 2), waving(1.6), M.blink('eyes', 1.2)),
      zou: loop(0.5, M.sway('trunk', 0.5, 5), M.bob('hips', 0.5, 12, 2), waving(0.5), {
        footL: { y: '0 0, .125 18, .25 0, .5 0' },
        footR: { y: '0 0, .25 0, .375 18, .5 0' },
      }),
      gongji: once(0.3, M.squash('trunk', 0, 0.1, 0.26), recoil),
      xuanyun: loop(0.8, DIZZY),
    },
  };
}

/** The nurse, with one arm out to hold a gun on her right. */
export const gunnerFigure = (): Figure => ({
  bones: puppet({
    all: [0, 0, 0, '', 0, { s: 0.56, at: [102, 140] }],
    shadow: ['all', 0, -128, 'groundShadow', 170],
    footL: ['all', -26, -110, 'foot+'],
    footR: ['all', 26, -110, 'foot+'],
    armL: ['trunk', 'armDown+'],
    armR: ['trunk', 'armUp+', { r: -50 }],
    trunk: ['all', 'trunk+'],
    eyes: ['trunk', 'eyes'],
    brows: ['trunk', 'brows'],
    mouth: ['trunk', 'grin'],
    cap: ['trunk', 'cap+', { lag: 0.05 }],
  }),
  anims: { daiji: loop(1.6, M.breathe('trunk', 1.6, 0.03, 2), M.blink('eyes', 1.2)) },
});

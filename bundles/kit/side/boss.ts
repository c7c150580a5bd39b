/*
 * Turns a short description of a boss into a skeleton: a table of bones and a set of animations
 * keyed by name. The skin and worn items become part of the picture names, while the size becomes
 * one scale on the root bone "all". The other bones descend from that root, so the animations move
 * them in drawn units and serve any size of boss.
 */
import type { Figure } from '@/engine';
import { loop, M, once, swing, type Bones } from '../moves';
import type { Skin, Worn } from '../skins';

export interface BossLook {
  readonly skin: Skin;
  /**
   * Omitted, this means an ice bag and snot; pass an empty list for a bare head.
   */
  readonly wear?: readonly Worn[];
  readonly holds?: 'thermometer' | 'glob';
  /** The width on screen; the figure is about as tall. */
  readonly size?: number;
}

/**
 * The width in drawn units that `size` is divided by: the default 240 gives a scale of 240 / 340,
 * about 0.71.
 */
const DRAWN_WIDTH = 340;

/**
 * The held item hangs from `pawL`, so the throw and cast move it without keys of their own. A glob
 * is "snot" unless the boss has that skin, when it is "fever", so the two never match. With
 * nothing held, the spread adds no bone.
 */
function heldBones({ holds, skin }: BossLook): Bones {
  if (holds === 'thermometer') return { held: ['pawL', -14, 46, 'thermometer', 0, { r: 14 }] };
  return holds ? { held: ['pawL', -12, 48, `glob:${skin === 'snot' ? 'fever' : 'snot'}`, 84] } : {};
}

/**
 * The coiled dragon-worm, centred on the origin. "daiji" idles, "zou" crawls, "gongji" bites, "gongji1" casts,
 * "gongji2" throws, "hou" roars, "shouji" flinches and "si" dies. A cast or throw releases as its animation ends.
 */
export function bossFigure(look: BossLook): Figure {
  const { skin, wear = ['icebag', 'snot'], holds, size = 240 } = look;
  return {
    bones: {
      all: [0, 0, -size * 0.45, '', 0, { s: size / DRAWN_WIDTH }],
      shadow: ['all', 0, 8, 'groundShadow', 270],
      coils: ['all', 0, 0, `coils:${skin}`],
      ...heldBones(look),
      head: ['all', 2, 100, ['bossHead', skin, ...wear].join(':'), 236, { lag: 0.06 }],
      pawL: ['all', holds ? -114 : -74, holds ? 148 : 92, `paw:${skin}`],
      pawR: ['all', 80, 100, `paw:${skin}`],
    },
    anims: {
      daiji: loop(2, M.breathe('coils', 2), M.bob('head pawL pawR', 2, 8)),
      zou: loop(1.2, M.breathe('coils', 1.2, 0.07, 2), M.sway('head', 1.2, 5), M.bob('head', 1.2, 10, 2), {
        pawL: { y: swing(1.2, 0, 14) },
        pawR: { y: swing(1.2, 0, -12) },
      }),
      gongji: once(0.7, M.squash('coils', 0.36, 0.16), {
        head: { y: '0 0, .3 40, in .4 -80, .5 -70, .7 0', s: '0 1, .3 .94, in .4 1.3, .7 1' },
      }),
      gongji1: once(0.8, M.shake('head', 0.3, 0.36, 5), {
        head: { s: '0 1, .6 1.16, in .72 .94, .8 1' },
        pawL: { y: '0 0, .5 70, .64 70, in .8 0' },
        pawR: { y: '0 0, .5 110, .64 110, in .8 0' },
      }),
      gongji2: once(0.9, {
        head: { r: '0 0, .6 9, in .78 -8, .9 0' },
        pawL: { y: '0 0, .6 90, in .78 -50, .9 0', r: '0 0, .6 36, in .78 -120, .9 0' },
      }),
      hou: once(1, M.shake('head', 0.25, 0.55, 8), M.squash('coils', 0.15, 0.14), {
        head: { s: '0 1, .16 .9, out .28 1.25, .8 1.2, 1 1' },
      }),
      shouji: once(0.3, M.squash('head', 0, 0.14), M.squash('coils', 0, 0.08)),
      si: once(0.8, M.fade('all', 0.5, 0.3), {
        head: { y: '0 0, out .15 30, in .5 -70', r: '0 0, .5 -28' },
        coils: { sy: '0 1, .5 .6', sx: '0 1, .5 1.15' },
        pawL: { y: '.1 0, in .5 -80' },
        pawR: { y: '.1 0, in .5 -70' },
      }),
    },
  };
}

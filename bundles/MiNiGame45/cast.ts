import type { FolkKind, FolkLook, GermLook } from '../kit/side';

const defender = (kind: FolkKind, hold: 'swab' | 'dropper'): FolkLook => ({ kind, hold, hat: 'sprout' });

/** By the role table's `prefabs`, in the order of the role ids. */
export const DEFENDERS = {
  jiangshi: defender('plaster', 'swab'),
  kulou: defender('drop', 'dropper'),
  xiaochou: defender('cotton', 'dropper'),
  nanguatou: defender('tablet', 'swab'),
  xixuegui: defender('syringe', 'dropper'),
  // Seeds differ only in colour, and the usual red is too close to the cotton's pink.
  jianmo: { ...defender('warmer', 'swab'), tone: 'leaf' } satisfies FolkLook,
};

/** By star level. Half of a unit's size adds to its reach. */
export const DEFENDER_SIZES = [62, 69, 76, 84];

export const MONSTERS = {
  enemy1: { kind: 'drip', skin: 'vapour', size: 82 },
  enemy2: { kind: 'sneeze', skin: 'berry', size: 82 },
  enemy3: { kind: 'brute', skin: 'mould', wear: 'icebag', size: 160 },
} as const satisfies Record<string, GermLook & { size: number }>;

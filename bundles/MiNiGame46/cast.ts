import type { FolkKind, GermLook } from '../kit/side';

export interface UnitLook {
  /** The card's image, as named by the unit table. */
  readonly img: string;
  readonly folk: FolkKind;
  readonly germ: GermLook;
  /** Stronger units are larger. */
  readonly size: number;
}

/** The looks of the unit table's rows, in its order. */
export const UNITS: readonly UnitLook[] = [
  { img: 'guai_1', folk: 'drop', germ: { kind: 'drip', skin: 'gummy' }, size: 76 },
  { img: 'guai_2', folk: 'plaster', germ: { kind: 'knob', skin: 'vapour' }, size: 82 },
  { img: 'guai_4', folk: 'tablet', germ: { kind: 'rod', skin: 'chill' }, size: 90 },
  { img: 'guai_3', folk: 'cotton', germ: { kind: 'burr', skin: 'fever' }, size: 98 },
  { img: 'guai_7', folk: 'soap', germ: { kind: 'puff', skin: 'mould' }, size: 104 },
  { img: 'guai_5', folk: 'roll', germ: { kind: 'sneeze', skin: 'snot', wear: 'icebag' }, size: 112 },
  { img: 'guai_8', folk: 'bottle', germ: { kind: 'gem', skin: 'vapour' }, size: 116 },
  { img: 'guai_6', folk: 'warmer', germ: { kind: 'grub', skin: 'snot', wear: 'crown' }, size: 120 },
  { img: 'guai_9', folk: 'kit', germ: { kind: 'brute', skin: 'berry', wear: 'plaster' }, size: 124 },
];

/** Odd prefab numbers are the player's units, and even ones the foe's. */
export const prefabNames = (index: number) => ({ own: `gw_${2 * index + 1}`, foe: `gw_${2 * index + 2}` });

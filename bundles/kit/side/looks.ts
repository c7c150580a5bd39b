/* The names of the side games' cast. The drawings are in tools/art/side. */
import type { Tone } from '../../../tools/art/side/shapes';
import type { Skin } from '../skins';

/** The size of a background. It covers every window shape from 3 : 4 to 9 : 21. */
export const BACKDROP = { w: 1000, h: 1760 } as const;

export type GermKind =
  | 'knob'
  | 'rod'
  | 'drip'
  | 'puff'
  | 'sneeze'
  | 'burr'
  | 'twin'
  | 'gem'
  | 'grub'
  | 'brute';
export type GermWear = 'plaster' | 'icebag' | 'crown' | 'wings';

export interface GermLook {
  readonly kind: GermKind;
  readonly skin: Skin;
  readonly wear?: GermWear;
}

/** The medicine folk, each with its usual colour. */
export const FOLK_TONES = {
  drop: 'blue',
  plaster: 'skin',
  tablet: 'gold',
  cotton: 'pink',
  syringe: 'mint',
  soap: 'plum',
  roll: 'leaf',
  bottle: 'amber',
  warmer: 'red',
  kit: 'blue',
} as const satisfies Record<string, Tone>;

export type FolkKind = keyof typeof FOLK_TONES;
export type FolkHat = 'cap' | 'helmet' | 'sprout';
/** A swab marks a melee fighter, a dropper a ranged one. */
export type FolkTool = 'swab' | 'dropper';

export interface FolkLook {
  readonly kind: FolkKind;
  readonly tone?: Tone;
  readonly hat?: FolkHat;
  readonly hold?: FolkTool;
}

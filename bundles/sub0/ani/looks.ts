import type { GermKind, GermLook, GermWear } from '../../kit/side';
import { SKINS } from '../../kit/skins';

const KINDS: readonly GermKind[] = [
  'puff',
  'rod',
  'knob',
  'drip',
  'burr',
  'twin',
  'sneeze',
  'gem',
  'grub',
  'brute',
];
const WEAR: readonly (GermWear | undefined)[] = [undefined, 'plaster', 'crown'];

/** By the waves' `type` - 1. Every kind comes three times, in another colour and better dressed each time. */
export const MONSTER_LOOKS: readonly GermLook[] = WEAR.flatMap((wear, round) =>
  KINDS.map((kind, i) => ({ kind, wear, skin: SKINS[(3 + 5 * (round * KINDS.length + i)) % SKINS.length] })),
);

export const MONSTER_SIZE = 80;

/** The colours of the walls, by quality - 1. */
export const WALL_TONES = ['blue', 'amber', 'plum', 'red', 'mint'] as const;

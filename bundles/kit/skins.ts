/** Names of the chain colours. Their palettes are in tools/art/drawings/dragon.ts. */
export const SKINS = ['snot', 'fever', 'chill', 'gummy', 'berry', 'mould', 'honey', 'vapour'] as const;
export type Skin = (typeof SKINS)[number];

/** Accessories that a head can have. */
export type Worn = 'plaster' | 'thermo' | 'snot' | 'icebag';

const WORN: readonly (readonly Worn[])[] = [
  ['plaster', 'thermo', 'snot'],
  ['icebag', 'snot'],
  ['icebag', 'thermo'],
  ['plaster', 'snot'],
  ['icebag', 'snot', 'thermo'],
  ['thermo', 'snot'],
];

/** Skin numbers in the tables start at 1 and run through all colours before the accessories change. */
const SKIN_COUNT = SKINS.length * WORN.length;

export function skinOf(number: number): { skin: Skin; worn: readonly Worn[] } {
  const i = Math.max(0, number - 1);
  return { skin: SKINS[i % SKINS.length], worn: WORN[Math.floor(i / SKINS.length) % WORN.length] };
}

/** One value per skin number, keyed as in the tables: `bd_01`, `bd_02` and so on. */
export const numbered = <T>(name: string, one: (number: number) => T): Record<string, T> =>
  Object.fromEntries(
    Array.from({ length: SKIN_COUNT }, (_, i) => [name + String(i + 1).padStart(2, '0'), one(i + 1)]),
  );

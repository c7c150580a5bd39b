/** The colours of the chains; their tones stand with the drawings. */
export const SKINS = ['snot', 'fever', 'chill', 'gummy', 'vapour', 'mould', 'honey', 'berry'] as const;
export type Skin = (typeof SKINS)[number];

/** What an ill head may wear. */
export type Worn = 'plaster' | 'thermo' | 'snot' | 'icebag';

const WORN: readonly (readonly Worn[])[] = [
  ['plaster', 'thermo', 'snot'],
  ['icebag', 'snot'],
  ['icebag', 'thermo'],
  ['plaster', 'snot'],
  ['thermo', 'snot'],
  ['icebag', 'snot', 'thermo'],
];

/** Skin numbers of the tables begin at 1; colours change first, then what is worn. */
export const SKIN_COUNT = SKINS.length * WORN.length;

export function skinOf(number: number): { skin: Skin; worn: readonly Worn[] } {
  const i = Math.max(0, number - 1);
  return { skin: SKINS[i % SKINS.length], worn: WORN[Math.floor(i / SKINS.length) % WORN.length] };
}

/** One thing for each skin number, named as the tables count: `bd_01`, `bd_02` ... */
export const numbered = <T>(name: string, one: (number: number) => T): Record<string, T> =>
  Object.fromEntries(
    Array.from({ length: SKIN_COUNT }, (_, i) => [name + String(i + 1).padStart(2, '0'), one(i + 1)]),
  );

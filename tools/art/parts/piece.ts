/* Helpers shared by the part drawings. */
import { mix, SKINS, type Palette, type Piece, type Skin, type Stop } from '../art';

export { piece } from '../art';

/**
 * Drawing functions by part name; the colon-separated words after the name are the arguments. A string result
 * is a complete SVG.
 */
export type Drawings = Record<string, (...words: string[]) => Piece | string>;

/** A skin's palette. A trailing '!', as in 'vapour!', gives the angry, reddened variant. */
export function tones(name: string): Palette {
  const skin = SKINS[name.replace('!', '') as Skin];
  if (!skin) throw new Error(`There is no skin "${name}"`);
  if (!name.endsWith('!')) return skin;
  return {
    ...skin,
    hi: mix(skin.hi, '#FFB27A', 0.6),
    base: mix(skin.base, '#FF4A3D', 0.6),
    lo: mix(skin.lo, '#C9143E', 0.6),
    cheek: '#FFD23C',
  };
}

export const ACROSS = 'x1="0" y1="0" x2="1" y2="0"';

export const round = (value: number) => +value.toFixed(1);

export const onCircle = (radius: number, angle: number, x = 0, y = 0) =>
  `${round(x + radius * Math.cos(angle))} ${round(y + radius * Math.sin(angle))}`;

/** Stop elements, for gradients defined in user-space coordinates. */
export const stops = (list: readonly Stop[]) =>
  list
    .map(
      ([at, colour, opacity = 1]) =>
        `<stop offset="${at}" stop-color="${colour}" stop-opacity="${opacity}"/>`,
    )
    .join('');

/** Joins the strings that `one` returns for each index. */
export const times = (count: number, one: (i: number) => string) =>
  Array.from({ length: count }, (_, i) => one(i)).join('');

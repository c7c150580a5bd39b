/* Helpers for writing SVG. */

export const INK = '#2B1A52';

/** A gradient stop: offset, colour and optional opacity. */
export type Stop = [number, string, number?];

export const svg = (w: number, h: number, body: string, defs = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}"><defs>${defs}</defs>${body}</svg>`;
export const rad = (id: string, stops: Stop[], a = 'cx=".5" cy=".42" r=".62"') =>
  `<radialGradient id="${id}" ${a}>${stops.map(([o, c, p]) => `<stop offset="${o}" stop-color="${c}"${p != null ? ` stop-opacity="${p}"` : ''}/>`).join('')}</radialGradient>`;
export const lin = (id: string, stops: Stop[], a = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${a}>${stops.map(([o, c, p]) => `<stop offset="${o}" stop-color="${c}"${p != null ? ` stop-opacity="${p}"` : ''}/>`).join('')}</linearGradient>`;

/** Some of a drawing's SVG elements, and the gradients that they use. */
export interface Piece {
  readonly body: string;
  readonly defs: string;
}

export const piece = (body: string, defs = ''): Piece => ({ body, defs });

/** Stacks pieces, from back to front, into one drawing. Equal definitions are written once. */
export const assemble = (w: number, h: number, pieces: readonly Piece[]) =>
  svg(w, h, pieces.map(({ body }) => body).join(''), [...new Set(pieces.map(({ defs }) => defs))].join(''));

export const mix = (a: string, b: string, k: number) =>
  '#' +
  [1, 3, 5]
    .map((i) =>
      Math.round(parseInt(a.slice(i, i + 2), 16) * (1 - k) + parseInt(b.slice(i, i + 2), 16) * k)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('');

/**
 * The hospital's emblem as an SVG element, centred on (x, y). The art never shows a red cross, which is protected by
 * law: use this heart, or a white cross on teal or green.
 */
export const heart = (x: number, y: number, width: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${width / 40})" d="M0 18 C-3 18 -20 6 -20 -6 C-20 -19 -5 -21 0 -10 C5 -21 20 -19 20 -6 C20 6 3 18 0 18 Z" fill="${fill}"/>`;

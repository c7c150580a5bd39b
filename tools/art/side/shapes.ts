/* SVG shorthands for the side games' drawings. `more` is always a string of further attributes. */
import { lin, rad, svg, type Stop } from '../art';

export { heart, INK, svg } from '../art';
export { times } from '../parts/piece';

/** Light, middle and dark shade. */
export const TONES = {
  red: ['#FFA79C', '#FF5064', '#B81A4E'],
  blue: ['#B5E6FF', '#3E9BFF', '#1A55BD'],
  mint: ['#B9FFE9', '#2CC9B0', '#0B8586'],
  gold: ['#FFF3A0', '#FFC31F', '#E07F0B'],
  plum: ['#EBD2FF', '#A866FF', '#6428C4'],
  pink: ['#FFD9EA', '#FF8DBE', '#DB4A92'],
  leaf: ['#D6FFA8', '#5CCF4A', '#1E8A3C'],
  skin: ['#FFE9CF', '#FBBC8A', '#DE8B58'],
  white: ['#FFFFFF', '#F4F8FF', '#B4C6E4'],
  amber: ['#FFD27A', '#FF9A2E', '#C4540A'],
} as const;

export type Tone = keyof typeof TONES;

/** Plain colours are spread evenly over the gradient. */
type Colors = readonly (string | Stop)[];

const spread = (colors: Colors): Stop[] =>
  colors.map((color, i) => (typeof color === 'string' ? [i / (colors.length - 1), color] : color));

export const linear = (id: string, colors: Colors, isHorizontal = false) =>
  lin(id, spread(colors), isHorizontal ? 'x1="0" y1="0" x2="1" y2="0"' : undefined);

export const radial = (id: string, colors: Colors, more = 'cx=".42" cy=".34" r=".75"') =>
  rad(id, spread(colors), more);

export const glow = (id: string, color: string, strength = 0.8) =>
  radial(
    id,
    [
      [0, color, strength],
      [1, color, 0],
    ],
    'cx=".5" cy=".5" r=".5"',
  );

/** Without a colour, a shape inherits its group's fill. */
const paint = (fill: string, more: string) => `${fill && `fill="${fill}"`} ${more}`;

export const rect = (x: number, y: number, w: number, h: number, radius: number, fill = '', more = '') =>
  `<rect x="${x}" y="${y}" width="${w}" height="${h}" rx="${radius}" ${paint(fill, more)}/>`;

export const circle = (x: number, y: number, radius: number, fill = '', more = '') =>
  `<circle cx="${x}" cy="${y}" r="${radius}" ${paint(fill, more)}/>`;

export const ellipse = (x: number, y: number, rx: number, ry: number, fill = '', more = '') =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" ${paint(fill, more)}/>`;

export const path = (d: string, fill = '', more = '') => `<path d="${d}" ${paint(fill, more)}/>`;

export const line = (d: string, color: string, width: number, more = '') =>
  path(d, 'none', `${outline(color, width)} stroke-linecap="round" ${more}`);

export const group = (transform: string, body: string, more = '') =>
  `<g transform="${transform}" ${more}>${body}</g>`;

export const opacity = (value: number) => `opacity="${value}"`;

export const outline = (color: string, width: number) =>
  `stroke="${color}" stroke-width="${width}" stroke-linejoin="round"`;

/** The point at a distance from (x, y). Degrees run clockwise from the right. */
export function polar(x: number, y: number, radius: number, degrees: number): [x: number, y: number] {
  const radians = (degrees * Math.PI) / 180;
  return [+(x + radius * Math.cos(radians)).toFixed(1), +(y + radius * Math.sin(radians)).toFixed(1)];
}

/** A white cross. Draw it on teal, green or blue only; anywhere else the emblem is `heart`. */
export const cross = (x: number, y: number, radius: number) =>
  rect(x - radius * 0.36, y - radius, radius * 0.72, radius * 2, radius * 0.16, '#fff') +
  rect(x - radius, y - radius * 0.36, radius * 2, radius * 0.72, radius * 0.16, '#fff');

/** The path data of a star. `inner` is the inner radius as a fraction of the outer one. */
export function starPath(x: number, y: number, radius: number, points = 5, inner = 0.5): string {
  const corner = (i: number) => polar(x, y, i % 2 ? radius * inner : radius, (i * 180) / points - 90);
  return `M${Array.from({ length: points * 2 }, (_, i) => corner(i)).join(' ')} Z`;
}

/** A seeded random source, so that a drawing is the same in every build. */
export const seeded = (seed: number) => () => (seed = (seed * 16807) % 2147483647) / 2147483647;

/** Embeds a complete drawing, centred on (x, y). Its ids get a prefix, so that its gradients stay its own. */
export function inset(drawing: string, x: number, y: number, width: number, degrees = 0): string {
  const [, w, h] = /width="([\d.]+)" height="([\d.]+)"/.exec(drawing)!.map(Number);
  const prefix = `i${[...drawing].reduce((hash, char) => (hash * 31 + char.charCodeAt(0)) % 1e9, 0)}`;
  const body = drawing
    .replace(/^<svg[^>]*>|<\/svg>$/g, '')
    .replaceAll('id="', `id="${prefix}`)
    .replaceAll('url(#', `url(#${prefix}`);
  return group(
    `translate(${x} ${y}) rotate(${degrees}) scale(${width / w}) translate(${-w / 2} ${-h / 2})`,
    body,
  );
}

/** Like `svg`, for a drawing whose top left corner is at (x, y). */
export const svgAt = (x: number, y: number, w: number, h: number, body: string, defs = '') =>
  svg(w, h, group(`translate(${-x} ${-y})`, body), defs);

/* Parts of the roulette weapon. */
import { lin, rad } from '../art';
import { onCircle, piece, type Drawings } from './piece';

/* Light colour, main colour and dot count of the roulette's sectors, by level. */
const LEVELS = {
  A: ['#9FE0FF', '#3E9BFF', 1],
  B: ['#E0C2FF', '#A259FF', 2],
  C: ['#FFDFA0', '#FF9A2E', 3],
} as const;

/* Sector i lies i times 60 degrees counter-clockwise from the top. */
function sector(i: number, level: keyof typeof LEVELS): string {
  const [light, colour, dots] = LEVELS[level];
  // SVG's y axis points down, so subtracting 60 degrees per step turns counter-clockwise on
  // screen: sector 0 is centred at -90 degrees, the top, and sector 1 at -150, the upper left.
  const middle = -Math.PI / 2 - (i * Math.PI) / 3;
  const half = Math.PI / 6;
  const at = (radius: number, angle: number) => onCircle(radius, angle, 130, 130);
  // Centres the row of dots on the sector's middle. Three dots sit at -0.26, 0 and 0.26 radians;
  // at radius 74 their centres are about 19 units apart, so dots 16 wide don't touch.
  const spots = Array.from({ length: dots }, (_, j) => {
    // onCircle joins both coordinates in one string, as path data needs them; circle attributes
    // need them apart.
    const [x, y] = at(74, middle + (j - (dots - 1) / 2) * 0.26).split(' ');
    return `<circle cx="${x}" cy="${y}" r="8" fill="#fff"/>`;
  });
  return `<path d="M130 130 L${at(110, middle - half)} A110 110 0 0 1 ${at(110, middle + half)} Z" fill="${colour}" stroke="#fff" stroke-width="4" stroke-linejoin="round"/><path d="M${at(98, middle - half * 0.8)} A98 98 0 0 1 ${at(98, middle + half * 0.8)}" stroke="${light}" stroke-width="9" fill="none" stroke-linecap="round"/>${spots.join('')}`;
}

export const roulette = {
  /* The roulette wheel, with six sectors. */
  wheel: () => {
    const sectors = (['C', 'A', 'B', 'A', 'B', 'A'] as const).map((level, i) => sector(i, level));
    return piece(
      `<circle cx="130" cy="130" r="128" fill="url(#g)"/>${sectors.join('')}<circle cx="130" cy="130" r="110" fill="url(#s)"/>`,
      lin('g', [
        [0, '#FFE88A'],
        [1, '#E0850C'],
      ]) +
        rad('s', [
          [0, '#fff', 0.35],
          [0.7, '#fff', 0],
          [1, '#000', 0.16],
        ]),
    );
  },
  // Words arrive as strings, so the index is converted. The cast checks nothing: level must be A,
  // B or C, because sector destructures the entry it looks up.
  slice: (i, level) => piece(sector(+i, level as keyof typeof LEVELS)),
  pointer: () =>
    piece(
      '<path d="M40 4 L70 60 Q56 70 48 70 L46 122 H34 L32 70 Q24 70 10 60 Z" fill="url(#p)" stroke="#fff" stroke-width="6" stroke-linejoin="round" paint-order="stroke"/><circle cx="40" cy="128" r="20" fill="#fff"/><circle cx="40" cy="128" r="12" fill="#FF4D5E"/>',
      lin('p', [
        [0, '#FF8E84'],
        [1, '#C41F50'],
      ]),
    ),
} satisfies Drawings;

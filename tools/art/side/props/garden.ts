/* Props of the herb garden. */
import { RADIANS } from '@/engine';
import { getStickPosX, radiusOf, type Ring } from '@/side/MiNiGame45/rings';
import {
  circle,
  ellipse,
  group,
  INK,
  inset,
  line,
  linear,
  opacity,
  outline,
  path,
  polar,
  radial,
  rect,
  svg,
  svgAt,
  times,
  TONES,
  type Tone,
} from '../shapes';
import { sprout } from '../folk';

/** A pill that has taken root, 80 x 90. */
export const seed = (tone: Tone = 'gold') =>
  svg(
    80,
    90,
    inset(sprout(), 40, 22, 58) +
      rect(16, 34, 48, 52, 24, 'url(#b)') +
      path('M16 60 H64 V62 A24 24 0 0 1 16 62 Z', '#FFF3E4') +
      circle(32, 52, 3.4, INK) +
      circle(48, 52, 3.4, INK) +
      line('M36 66 q4 4 8 0', INK, 2.6),
    radial('b', TONES[tone]),
  );

/** One length of the sprinkler's arm, 160 x 40. */
export const stick = () =>
  svg(
    160,
    40,
    rect(0, 10, 150, 20, 10, 'url(#p)') +
      rect(14, 13, 110, 5, 2.5, '#fff', opacity(0.7)) +
      rect(66, 6, 14, 28, 5, '#FFC31F') +
      rect(134, 2, 24, 36, 9, '#FFC31F') +
      times(3, (i) => circle(146, 11 + i * 9, 2.3, '#9A4300')),
    linear('p', TONES.blue),
  );

/** The four sockets that the sticks plug into, 156 x 156. */
export const sockets = () =>
  svgAt(
    -78,
    -78,
    156,
    156,
    times(4, (i) => group(`rotate(${i * 90})`, rect(40, -15, 34, 30, 8, '#FFC31F', outline('#fff', 4)))),
  );

/** A bed's colour and the colour of its edge, by ring. */
const SOILS = [
  ['#A9683F', '#7A4429'],
  ['#BF8047', '#8C5429'],
  ['#96605A', '#693C3E'],
];
/** A bed is drawn this far inside its sector, and then grown by a rounding stroke. */
const BED_INSET = 11;

/** The outline of a sector around (x, 0). Each arc has its own first and last angle. */
function sector(x: number, inner: number, outer: number, anglesAt: (radius: number) => number[]): string {
  const [innerFrom, innerTo] = anglesAt(inner).map((degrees) => polar(x, 0, inner, degrees));
  const [outerFrom, outerTo] = anglesAt(outer).map((degrees) => polar(x, 0, outer, degrees));
  return `M${innerFrom} L${outerFrom} A${outer} ${outer} 0 0 1 ${outerTo} L${innerTo} A${inner} ${inner} 0 0 0 ${innerFrom} Z`;
}

/** One bed of a ring. Its plant stands at the centre, and the sprinkler is to the left. */
export function bed(ring: Ring, index: number): string {
  const [soil, edge] = SOILS[index];
  const middle = radiusOf(ring);
  const half = 180 / ring.beds;
  const anglesAt = (margin: number) => (radius: number) =>
    [-1, 1].map((side) => side * (half - margin / radius / RADIANS));
  const shape = sector(-middle, ring.inner + BED_INSET, ring.outer - BED_INSET, anglesAt(BED_INSET));
  const furrows = [middle - 16, middle + 16].map((radius) => {
    const [from, to] = anglesAt(22)(radius).map((degrees) => polar(-middle, 0, radius, degrees));
    return line(
      `M${from} A${radius} ${radius} 0 0 1 ${to}`,
      edge,
      4,
      'opacity=".45" stroke-dasharray="18 10"',
    );
  });
  const w = 2 * Math.ceil(middle - ring.inner * Math.cos(half * RADIANS));
  const h = 2 * Math.ceil(ring.outer * Math.sin(half * RADIANS));
  const body = path(shape, edge, outline(edge, 18)) + path(shape, soil, outline(soil, 12)) + furrows.join('');
  return svgAt(-w / 2, -h / 2, w, h, body);
}

/** The water behind the stick that reaches this ring. The stick starts at the bottom left corner. */
export function mist(ring: Ring, index: number): string {
  const wedge = (degrees: number) =>
    path(
      sector(-getStickPosX(index), ring.inner, ring.outer, () => [-degrees, 0]),
      '#7FDCFF',
      opacity(0.11),
    );
  return svgAt(
    0,
    -200,
    170,
    200,
    times(10, (i) => wedge(9 + i * 3)),
  );
}

/** A plant's shadow, with a rim that is drawn partly to show the growth. 76 x 40. */
export const growthRing = (tone: Tone) =>
  svg(76, 40, ellipse(38, 20, 34, 16, '#3A1E12', `fill-opacity=".35" ${outline(TONES[tone][0], 4)}`));

/** A lump of earth, 20 x 18. */
export const clod = () =>
  svg(20, 18, path('M3 8 L8 2 L16 4 L18 12 L11 16 L4 14 Z', '#C98F55', outline('#693C22', 2.5)));

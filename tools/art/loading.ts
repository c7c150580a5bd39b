/* The start screen's art: two chains close in on the nurse, with the logo above. */
import { fx, gun, head, hero, svg, weapon } from './art';
import { pad } from './battle';
import { chainParts } from './chain';
import { at, drawn, layers, type Part, type Recipe, sticker, words } from './recipe';

/** A radial glow with rays, centred on the pad. */
export function backdrop() {
  const point = (degrees: number) => {
    const turn = ((degrees - 90) * Math.PI) / 180;
    return `${(375 + 1100 * Math.cos(turn)).toFixed(1)} ${(800 + 1100 * Math.sin(turn)).toFixed(1)}`;
  };
  const beams = Array.from({ length: 18 }, (_, i) => {
    const from = 4 + 20 * i;
    return `M375 800 L${point(from)} L${point(from + 8)} Z`;
  }).join('');
  const stops = [
    [0, '#FFFDE0'],
    [0.18, '#B9F7DE'],
    [0.42, '#5FDCCB'],
    [0.72, '#1FA9B0'],
    [1, '#0B7688'],
  ];
  return svg(
    750,
    1334,
    `<rect width="750" height="1334" fill="url(#b)"/><path d="${beams}" fill="url(#r)"/>`,
    `<radialGradient id="b" gradientUnits="userSpaceOnUse" cx="375" cy="800" r="884">${stops.map(([at, color]) => `<stop offset="${at}" stop-color="${color}"/>`).join('')}</radialGradient>
     <radialGradient id="r" gradientUnits="userSpaceOnUse" cx="375" cy="800" r="792"><stop offset=".36" stop-color="#fff" stop-opacity=".42"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient>`,
  );
}

/** Covers the hard edge of the iris's mask. The ring's centre line lies at 96 % of the image's size. */
export const irisRim = () =>
  svg(400, 400, '<circle cx="200" cy="200" r="192" fill="none" stroke="#fff" stroke-width="11"/>');

/** The trail of a pill that flies upwards. */
const trail = () =>
  svg(
    40,
    150,
    '<rect x="9" y="30" width="22" height="120" rx="11" fill="url(#b)"/><rect x="15" y="30" width="10" height="80" rx="5" fill="url(#w)"/>',
    '<linearGradient id="b" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#2EAEFF"/><stop offset="1" stop-color="#2EAEFF" stop-opacity="0"/></linearGradient><linearGradient id="w" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></linearGradient>',
  );

/** A pill with its trail, flying away from the cannon's mouth. */
function pill(x: number, y: number): Part[] {
  const angle = (Math.atan2(x - 375, 588 - y) * 180) / Math.PI;
  const turn = (angle * Math.PI) / 180;
  const [tx, ty] = [x - 45 * Math.sin(turn), y + 45 * Math.cos(turn)];
  return [at(tx, ty, drawn(trail()), { angle }), at(x, y, drawn(weapon.capsule(), 40), { angle })];
}

/** Wider than the design size, so that no chain is cut off on a wide screen. It is shown centred. */
export function scene(): Recipe {
  const parts: Part[] = [
    ...chainParts(
      'M 1010 380 C 920 380 860 396 830 420 C 700 470 640 560 690 680 C 740 800 720 960 600 1010',
      'fever',
      {
        length: 1110,
      },
    ),
    ...chainParts(
      'M -250 600 C -190 585 -140 570 -90 560 C 40 520 130 560 120 660 C 110 760 20 800 40 900 C 56 980 130 1000 190 960',
      'vapour',
      {
        length: 1000,
      },
    ),
    at(599, 981, drawn(head('fever', ['plaster', 'thermo']), 238), { angle: 14 }),
    at(171, 961, drawn(head('vapour', ['icebag', 'snot']), 238), { angle: -14 }),
    at(375, 1053, drawn(pad(), 354)),
    at(379, 927, sticker(drawn(hero('lift'), 226))),
    ...[
      [196, 606],
      [238, 546],
      [298, 520],
      [452, 520],
      [512, 546],
      [554, 606],
    ].flatMap(([x, y]) => pill(x!, y!)),
    at(150, 600, drawn(fx.hit(), 124)),
    at(646, 566, drawn(fx.hit(), 130)),
    at(375, 691, sticker(drawn(gun(), 152))),
  ];
  return {
    ...layers(1000, 790, ...parts.map((part) => ({ ...part, x: part.x + 125, y: part.y - 370 }))),
    scale: 1.5,
  };
}

/** Centre and angle of each letter. */
const LETTERS = [
  ['V', 89, 344, -10],
  ['E', 179, 326, -7],
  ['S', 263, 314, -4],
  ['S', 350, 308, -1],
  ['I', 412, 308, 2],
  ['R', 475, 314, 5],
  ['N', 662, 344, 10],
] as const;

export function logo(): Recipe {
  const size = 136;
  const coats = [
    { fill: '#fff', outline: '#fff', width: 44 },
    { fill: '#2B1A52', outline: '#2B1A52', width: 26 },
    { fill: ['#FFC1B8', '#F2385A'] as const },
  ];
  const letters = coats.flatMap((coat) =>
    LETTERS.map(([letter, x, y, angle]) =>
      at(x, y, words(letter, { face: 'banner', size, ...coat }), { angle }),
    ),
  );
  const parts = [...letters, at(568, 293, sticker(drawn(head('snot', ['plaster', 'snot']), 134), 7))];
  return layers(750, 220, ...parts.map((part) => ({ ...part, y: part.y - 205 })));
}

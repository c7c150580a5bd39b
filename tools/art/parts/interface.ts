/* Parts of the UI's skeletons. */
import { chest, INK, lin, rad } from '../art';
import { goods } from '../drawings/goods';
import { ACROSS, piece, round, times, type Drawings } from './piece';

/**
 * Draws the parts of the interface: ribbons, cards, chests, arrows and strips. Arguments arrive as
 * strings, so sizes are converted before use, and colours are hex digits to which the code adds
 * the "#". A ribbon instead names one of these palettes, whose four colours run from light to
 * dark.
 */
const RIBBONS = {
  gold: ['#FFEF9A', '#FFC31F', '#E8860C', '#8F3D00'],
  dusk: ['#A9B2F5', '#7079D2', '#4B509F', '#262A66'],
  pink: ['#FF9DB3', '#F75579', '#C92A5B', '#7A0F3E'],
  mint: ['#8FF0D6', '#2CC9B0', '#0E938C', '#07535C'],
} as const;

export const screens = {
  bareSkull: () => goods.skull(),
  hand: () =>
    piece(
      '<path d="M14 26 C10 10 30 4 37 18 L58 62 C70 52 82 56 85 64 C96 56 108 62 109 72 C124 70 128 84 126 98 C124 128 104 144 78 142 C54 140 42 122 28 104 C16 88 34 74 44 86 Z" fill="url(#h)"/><path d="M85 66 L90 82 M109 74 L110 88" stroke="#D9B3C2" stroke-width="5" stroke-linecap="round"/><path d="M70 138 L122 104 L130 128 L92 150 Z" fill="#FF5064"/>',
      rad(
        'h',
        [
          [0, '#fff'],
          [0.7, '#FFF6EE'],
          [1, '#E3BFCB'],
        ],
        'cx=".4" cy=".4" r=".7"',
      ),
    ),
  // `d` is the gradient's first stop and `c` its last, so the arguments come in the reverse order
  // of the stops. The outline uses the same gradient and serves to round the corners.
  arrow: (c = '46C443', d = 'B6F27A') =>
    piece(
      `<path d="M45 6 L84 50 H62 V96 H28 V50 H6 Z" fill="url(#a)" stroke="url(#a)" stroke-width="8" stroke-linejoin="round"/><path d="M45 14 L22 42" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".8"/>`,
      lin('a', [
        [0, '#' + d],
        [1, '#' + c],
      ]),
    ),
  // Any non-empty third word opens the chest: "chest:gold:star" is closed, "chest:gold:star:1" is
  // open.
  chest: (c = 'gold', sign = 'star', open = '') =>
    chest(c as Parameters<typeof chest>[0], sign as Parameters<typeof chest>[1], open !== ''),
  /* A title ribbon, matching the plaster shape in ui.ts. */
  ribbon: (colour = 'gold', width = '560', height = '138') => {
    // `a` and `b` shade the face, `c` is the darker edge under it, and `d` colours the dots.
    const [a, b, c, d] = RIBBONS[colour as keyof typeof RIBBONS];
    const [w, h] = [+width, +height];
    const r = h / 2;
    // The pale middle band leaves 16% of the width free at either end: at 560 it runs from 89.6 to
    // 470.4.
    const q = w * 0.16;
    // Nine dots in a square grid, with `x` as the centre of the first column. Columns are 0.15 of
    // the height apart, so the right grid starts at `w - h * 0.52` to end at `w - h * 0.22`,
    // mirroring the left one.
    const dots = (x: number) =>
      times(9, (i) => {
        // The dots fill one column after another: number 5 is in column 1, row 2.
        const [column, row] = [Math.floor(i / 3), i % 3];
        return `<circle cx="${round(x + column * h * 0.15)}" cy="${round(h * 0.3 + row * h * 0.15)}" r="${round(h * 0.032)}" fill="${d}" opacity=".4"/>`;
      });
    // The clipped face is 9 px less high than the `c` shape behind it, and both start at y 6. At a
    // height of 138 that is 117 against 126, and the difference shows as the lower edge.
    return piece(
      `<rect y="8" width="${w}" height="${h}" rx="${r}" fill="#123454" opacity=".28"/><rect width="${w}" height="${h}" rx="${r}" fill="#fff"/><rect x="6" y="6" width="${w - 12}" height="${h - 12}" rx="${r - 6}" fill="${c}"/><g clip-path="url(#k)"><rect width="${w}" height="${h}" fill="url(#f)"/>${dots(h * 0.22)}${dots(w - h * 0.52)}<rect x="${q}" width="${w - 2 * q}" height="${h}" fill="#fff" opacity=".3"/><path d="M${q} 0 V${h} M${w - q} 0 V${h}" stroke="#fff" stroke-width="3" opacity=".6"/></g>`,
      `<clipPath id="k"><rect x="6" y="6" width="${w - 12}" height="${h - 21}" rx="${round((h - 21) / 2)}"/></clipPath>` +
        lin('f', [
          [0, a],
          [1, b],
        ]),
    );
  },
  /* The ring on the edge of a card of 232 x 456, and the sheen across it. The next card's ring is 6 px away. */
  frame: (c = 'FFC31F') =>
    piece(
      `<rect x="5.500" y="5.500" width="233" height="457" rx="36" fill="none" stroke="#${c}" stroke-width="10"/><rect x="5.500" y="5.500" width="233" height="457" rx="36" fill="none" stroke="#fff" stroke-width="3.500"/>`,
    ),
  sheen: () =>
    piece(
      '<path d="M40 0 H120 L80 520 H0 Z" fill="url(#s)"/>',
      lin(
        's',
        [
          [0, '#fff', 0],
          [0.5, '#fff', 0.8],
          [1, '#fff', 0],
        ],
        ACROSS,
      ),
    ),
  bar: () => piece(`<rect width="1080" height="224" fill="${INK}" opacity=".86"/>`),
  stripes: () => {
    // Each slanted stripe is 30 wide and repeats every 60. Starting at -60 fills the upper left
    // corner, which a first stripe at 0 would leave bare. The width of 1200 holds 20 whole
    // periods, so the two ends match.
    const d = times(23, (i) => `<path d="M${i * 60 - 60} 40 l40 -40 h30 l-40 40 Z"/>`);
    return piece(`<rect width="1200" height="40" fill="#FFC31F"/><g fill="${INK}">${d}</g>`);
  },
} satisfies Drawings;

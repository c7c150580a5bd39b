/* The icons of the hall's tabs and buttons and of some weapons, 128 x 128, and the list of all icons. */
import { weapon } from './art';
import { draw, MINT, PAPER, shine, STEEL } from './drawings/canvas';
import { collectibles, supplies } from './drawings/collectibles';
import { food } from './drawings/food';
import { goods } from './drawings/goods';
import { CORAL, SUN } from './drawings/gradients';
import { bloodDrop, marks, padlock, sparks } from './drawings/marks';
import { offers, spares } from './drawings/offers';
import { signs } from './drawings/signs';
import { sky } from './drawings/sky';
import { circle, group, heart, line, linear, opacity, outline, path, rect, times } from './side/shapes';

/** Upright, with its tip at the top. */
const sword =
  path('M50 84 V22 Q52 10 64 -4 Q76 10 78 22 V84 Z', 'url(#steel)') +
  line('M64 14 V76', '#fff', 6, opacity(0.9)) +
  rect(57, 92, 14, 34, 7, 'url(#coral)') +
  rect(38, 80, 52, 16, 8, 'url(#sun)') +
  circle(64, 128, 11, 'url(#sun)');

/**
 * Four overlapping knobs and a shaft, shifted right by `x`. No fill is given here, so the colour
 * comes from the surrounding `g`, which lets one outline serve as both the bone and its shadow.
 */
const bone = (x: number) =>
  [20, 107].map((y) => circle(46 + x, y, 18) + circle(80 + x, y, 18)).join('') + rect(48 + x, 20, 30, 88, 8);

/**
 * Each entry is a function, so an icon is drawn only when it is asked for. Shapes are joined in
 * painting order, with later ones on top. Each gradient that a shape names must be among the
 * arguments after the drawing, such as `CORAL` for `url(#coral)`, or that fill has no definition.
 */
export const icons = {
  // The handle comes first so that the body, which starts at y = 36, covers its lower ends at y =
  // 44. The two dark strokes then mark where it enters the bag.
  bag: () =>
    draw(
      line('M42 44 V30 A22 22 0 0 1 86 30 V44', '#B81D48', 11) +
        path(
          'M22 36 H106 Q114 36 115 44 L122 108 Q123 124 108 124 H20 Q5 124 6 108 L13 44 Q14 36 22 36 Z',
          'url(#coral)',
        ) +
        line('M42 50 V46 M86 50 V46', '#7A0F3E', 12) +
        heart(64, 88, 50, '#fff') +
        shine('M24 52 L20 84'),
      CORAL,
    ),
  // Transforms apply from right to left: the sword's middle moves to the origin, turns, and moves
  // to the icon's centre. The sword is about 143 long, so it only fits at an angle: its tip, 70
  // from the pivot, lands near 111,12. In the second copy the mirroring comes after the turn, so
  // the blades cross.
  swords: () =>
    draw(
      group('translate(64 64) rotate(42) translate(-64 -66)', sword) +
        group('translate(64 64) scale(-1 1) rotate(42) translate(-64 -66)', sword),
      STEEL,
      CORAL,
      SUN,
    ),
  // Reuses the upright sword, so a change to that shape alters this icon too. Turning it by 225
  // degrees points the tip to the lower left, near 15,113.
  dagger: () => draw(group('translate(62 66) rotate(225) translate(-64 -62)', sword), STEEL, CORAL, SUN),
  // Drawn upright from y = -10 to 140 and then centred, turned and reduced; the needle ends at the
  // upper right. The plunger's rod precedes the barrel and the flange, so it seems to come out
  // from under them.
  syringe: () =>
    draw(
      group(
        'translate(64 64) scale(.88) rotate(45) translate(-64 -65)',
        line('M64 -10 V20', '#9FB4D2', 6) +
          rect(54, 12, 20, 16, 6, 'url(#sun)') +
          rect(58, 96, 12, 34, 4, '#9FB4D2') +
          rect(40, 126, 48, 14, 7, 'url(#coral)') +
          rect(40, 24, 48, 78, 14, '#F4FBFF') +
          path('M46 54 H82 V88 Q82 96 74 96 H54 Q46 96 46 88 Z', 'url(#mint)') +
          line('M74 38 H82 M74 50 H82 M74 62 H82 M74 74 H82', '#0A5F6E', 4) +
          rect(28, 96, 72, 14, 7, 'url(#coral)') +
          shine('M53 36 V84', 6),
      ),
      MINT,
      CORAL,
      SUN,
    ),
  // The days form four columns and two rows: i = 6 gives column 2 and row 1, hence x = 68 and y =
  // 89. The columns run from 20 to 108, which leaves 12 on both sides of the page. The heart is
  // last so that it lies over the lower row.
  calendar: () =>
    draw(
      rect(8, 16, 112, 108, 22, 'url(#paper)') +
        path('M30 16 H98 Q120 16 120 38 V50 H8 V38 Q8 16 30 16 Z', 'url(#coral)') +
        line('M38 8 V28 M90 8 V28', '#8FA6C6', 11) +
        times(8, (i) => rect(20 + (i % 4) * 24, 62 + Math.floor(i / 4) * 27, 16, 16, 5, '#DCCDE8')) +
        heart(80, 98, 38, '#F7475F'),
      CORAL,
      PAPER,
    ),
  // The three panels share their corners with the sheet below, so a fold at x = 44 or 84 has to be
  // moved in all of them. They leave the outer part of the white outline visible. The pin follows
  // the route and covers its end.
  map: () =>
    draw(
      path('M8 28 L44 14 L84 28 L120 14 V102 L84 116 L44 102 L8 116 Z', 'url(#paper)', outline('#fff', 8)) +
        path('M8 28 L44 14 V102 L8 116 Z', '#8FEBD6') +
        path('M84 28 L120 14 V102 L84 116 Z', '#8FEBD6') +
        path('M44 14 L84 28 V116 L44 102 Z', '#C9FBEF') +
        line('M22 94 Q34 66 52 78 T84 66 Q94 58 92 48', '#F58A0B', 7, 'stroke-dasharray="1 14"') +
        path('M94 54 C82 40 78 34 78 26 A16 16 0 0 1 110 26 C110 34 106 40 94 54 Z', '#F7475F') +
        circle(94, 26, 6.5, '#fff') +
        circle(22, 94, 8, '#1765C4'),
      PAPER,
    ),
  // The teeth are copies of one bar, turned in steps of 45 degrees. Each starts at y = 2 and
  // reaches 36, well inside the disc, whose top is at 18, so no gap opens at the root. The hub's
  // inner circle sits 3 lower than the ring around it, which leaves a rim of 7 at the top but only
  // 1 at the bottom, like a shadow.
  gear: () =>
    draw(
      times(8, (i) => group(`rotate(${i * 45} 64 64)`, rect(50, 2, 28, 34, 10, 'url(#g)'))) +
        circle(64, 64, 46, 'url(#g)') +
        circle(64, 64, 24, '#5A74A0') +
        circle(64, 67, 20, '#2CC9B0') +
        shine('M30 56 Q34 38 50 30', 6),
      linear('g', ['#F4F9FF', '#A9BCDA']),
    ),
  // Both bars of the cross are centred on 39.5,62.5, and the four buttons surround 88,63. Move
  // each set as a whole to keep it symmetrical.
  gamepad: () =>
    draw(
      path(
        'M36 30 H92 C116 30 124 62 124 88 C124 112 102 114 92 98 L86 88 H42 L36 98 C26 114 4 112 4 88 C4 62 12 30 36 30 Z',
        'url(#v)',
      ) +
        rect(34, 46, 11, 33, 4, '#fff') +
        rect(23, 57, 33, 11, 4, '#fff') +
        circle(88, 50, 8, '#FFC31F') +
        circle(102, 63, 8, '#F7475F') +
        circle(74, 63, 8, '#46C443') +
        circle(88, 76, 8, '#4FC1FF') +
        shine('M30 38 H52', 6),
      linear('v', ['#C79BFF', '#8F55F0', '#5A2BC0']),
    ),
  // Drawn upright and turned about the centre, which brings the point to the lower left. The
  // needle begins at y = 82, just inside the head that is painted over it, so the two stay joined.
  pin: () =>
    draw(
      group(
        'rotate(45 64 64)',
        line('M64 82 V128', '#8FA6C6', 9) +
          path('M44 14 H84 L80 54 Q102 62 102 84 H26 Q26 62 48 54 Z', 'url(#coral)') +
          rect(34, 2, 60, 20, 10, '#FF8A8A') +
          shine('M54 26 L52 52', 6),
      ),
      CORAL,
    ),
  // The darker copy is painted first, 4 to the right. After the turn by 45 degrees that shift
  // points down and to the right, so it looks like a shaded lower edge.
  bone: () =>
    draw(
      group(
        'rotate(45 64 64)',
        `<g fill="#D9B98C">${bone(4)}</g><g fill="#FFF8EA">${bone(0)}</g>` + shine('M58 32 V92', 6),
      ),
    ),
  // Pump, collar and bottle overlap in this order, each hiding the end of the one before. The
  // drop's lowest point is 94 + 12 = 106, just inside the label, which ends at 108.
  lotion: () =>
    draw(
      line('M64 34 V14 H36', '#0E938C', 11) +
        rect(48, 26, 32, 20, 7, '#0E938C') +
        rect(22, 40, 84, 86, 24, 'url(#l)') +
        rect(34, 66, 60, 42, 12, '#fff') +
        path('M64 70 C70 82 78 86 78 94 A14 12 0 0 1 50 94 C50 86 58 82 64 70 Z', '#2F9BF7') +
        shine('M34 58 Q36 51 46 50', 6),
      linear('l', ['#DDFBF1', '#6FE3CF', '#1FA79C']),
    ),
  // The gradient uses image units so that all four shapes share one shading. Sized per shape, it
  // would restart in each circle and show the joints. Its range is the cloud's own height, from 54
  // - 38 = 16 to 74 + 34 = 108, and must follow if the shapes move.
  cloud: () =>
    draw(
      `<g fill="url(#c)">${circle(38, 74, 34)}${circle(74, 54, 38)}${circle(98, 80, 28)}${rect(30, 72, 72, 36, 16)}</g>` +
        shine('M48 46 Q54 30 70 27'),
      `<linearGradient id="c" gradientUnits="userSpaceOnUse" x1="0" y1="16" x2="0" y2="108"><stop offset="0" stop-color="#fff"/><stop offset=".5" stop-color="#E6EEFF"/><stop offset="1" stop-color="#9FB4E0"/></linearGradient>`,
    ),
  // The first four holes go left of the pad and the rest go right: i = 5 gives x = 104 + 14 = 118
  // and y = 56. The strip is 144 long, but when turned, its round ends reach only from about 5 to
  // 123, so it still fits.
  plaster: () =>
    draw(
      group(
        'rotate(-45 64 64)',
        rect(-8, 36, 144, 56, 28, 'url(#p)') +
          rect(38, 36, 52, 56, 0, '#FFE9CF') +
          times(8, (i) =>
            circle(i < 4 ? 10 + (i % 2) * 14 : 104 + (i % 2) * 14, i % 4 < 2 ? 56 : 73, 4, '#B86A3C'),
          ) +
          shine('M8 46 H30', 5),
      ),
      linear('p', ['#FFD2A6', '#F2A56C']),
    ),
};

/** All icons by name. */
export const ICONS = {
  ...icons,
  ...goods,
  ...marks,
  ...food,
  ...sky,
  ...signs,
  ...offers,
  ...spares,
  ...collectibles,
  ...supplies,
  padlock,
  sparks,
  bloodDrop,
  pill: weapon.pill,
} satisfies Readonly<Record<string, () => string>>;

/**
 * Follows the keys of `ICONS`, so a new icon in any of the groups is accepted at once and a
 * removed one fails to compile where it is named. This relies on `satisfies`: annotating `ICONS`
 * as a record would widen the type to any string. If two groups share a name, the one spread later
 * wins.
 */
export type IconName = keyof typeof ICONS;

/* Chests and weapon shards. */
import { heart, INK, lin, rad, svg } from './svg';

/* Light, middle and dark tones of chests (160 x 160) and shards. */
const CHEST = {
  green: ['#B4F7A0', '#3FC45B', '#14793F'],
  blue: ['#ADE1FF', '#3E9BFF', '#1A55BD'],
  purple: ['#E6C8FF', '#A259FF', '#5F22BD'],
  orange: ['#FFDFA0', '#FF9A2E', '#C9570A'],
  red: ['#FFB9B0', '#FF4D5E', '#A8173F'],
  gold: ['#FFF6B8', '#FFC928', '#D47908'],
};
/**
 * Both states share one set of gradients and one table of signs. `open` only picks which of the
 * two drawings is returned, so a sign or colour added here works for both.
 */
export function chest(
  col: keyof typeof CHEST = 'green',
  sign: 'heart' | 'star' | 'up' | 'pill' = 'heart',
  open = false,
) {
  const [a, b, c] = CHEST[col];
  // The ids must match the `url(#...)` references below. The body `f` and the disc `pl` serve both
  // states, the lid `l` and the handle `hd` the closed chest, and the glow `gl` the open one.
  const defs =
    lin('f', [
      [0, b],
      [1, c],
    ]) +
    lin('l', [
      [0, a],
      [0.5, b],
      [1, b],
    ]) +
    lin('hd', [
      [0, '#fff'],
      [1, '#B9C9E4'],
    ]) +
    rad(
      'gl',
      [
        [0, '#FFFBD0'],
        [0.5, '#FFE96B', 0.85],
        [1, '#FFE96B', 0],
      ],
      'cx=".5" cy=".5" r=".5"',
    ) +
    rad(
      'pl',
      [
        [0, '#fff'],
        [0.75, '#fff'],
        [1, '#CBD7EE'],
      ],
      'cx=".45" cy=".4" r=".6"',
    );
  // Signs are drawn around the origin, so that the group holding them can move and scale them. The
  // heart is handed its colour, while the others carry no fill and inherit the group's; the white
  // bar of the pill overrides it.
  const signs = {
    heart: heart(0, 2, 45, b),
    star: '<path d="M0 -22 L6.800 -8 22 -6 11 4.600 13.600 20 0 12.600 -13.600 20 -11 4.600 -22 -6 -6.800 -8 Z"/>',
    up: '<path d="M0 -21 L20 1 H9 V19 H-9 V1 H-20 Z"/>',
    pill: '<g transform="rotate(-40)"><rect x="-23" y="-11" width="46" height="22" rx="11"/><rect x="-3" y="-11" width="6" height="22" fill="#fff"/></g>',
  };
  // The glow comes first so that it lies behind the lid and the body. The disc has a radius of 26
  // here against 35 when closed, hence the sign's scale of .8: the star's reach of 22 shrinks to
  // 17.6.
  if (open)
    return svg(
      160,
      160,
      `<ellipse cx="80" cy="60" rx="80" ry="58" fill="url(#gl)"/>
     <path d="M22 70 L12 30 Q9 12 26 12 H134 Q151 12 148 30 L138 70 Z" fill="${c}"/><path d="M32 66 L25 30 Q24 24 30 24 H130 Q136 24 135 30 L128 66 Z" fill="${INK}" opacity=".45"/><path d="M40 64 L36 40 H124 L120 64 Z" fill="#FFE96B" opacity=".8"/>
     <rect x="14" y="62" width="132" height="84" rx="20" fill="url(#f)"/><rect x="14" y="62" width="132" height="16" rx="8" fill="${a}"/>
     <circle cx="80" cy="112" r="26" fill="url(#pl)"/><g transform="translate(80 112) scale(.8)" fill="${b}">${signs[sign]}</g>`,
      defs,
    );
  // The body is painted at full height, then the lid over its top down to y = 82. The dark seam
  // from 79 to 87 hides that joint, so it has to follow both.
  return svg(
    160,
    160,
    `<path d="M56 40 V28 Q56 14 70 14 H90 Q104 14 104 28 V40" fill="none" stroke="url(#hd)" stroke-width="13"/>
     <rect x="10" y="34" width="140" height="114" rx="26" fill="url(#f)"/>
     <path d="M10 82 V60 Q10 34 36 34 H124 Q150 34 150 60 V82 Z" fill="url(#l)"/><rect x="30" y="43" width="100" height="9" rx="4.500" fill="#fff" opacity=".7"/>
     <rect x="10" y="79" width="140" height="8" fill="${c}" opacity=".75"/><rect x="10" y="87" width="140" height="4" fill="#fff" opacity=".25"/>
     <circle cx="80" cy="95" r="36" fill="${c}" opacity=".5"/><circle cx="80" cy="91" r="35" fill="url(#pl)"/>
     <g transform="translate(80 91)" fill="${b}">${signs[sign]}</g>`,
    defs,
  );
}

/* A weapon shard, 100 x 100, in a quality colour. Also used as the mark on shard items. */
export function shard(col: keyof typeof CHEST) {
  const [a, b, c] = CHEST[col];
  // The outline has a knob on the top edge and a round bite out of the right one. The last path
  // darkens the bottom rim and must follow the same corners.
  return svg(
    100,
    100,
    `<path d="M20 34 H37 C30 20 38 9 50 9 C62 9 70 20 63 34 H80 Q89 34 89 43 V56 C76 49 65 57 65 67 C65 77 76 85 89 78 V86 Q89 95 80 95 H20 Q11 95 11 86 V43 Q11 34 20 34 Z" fill="url(#s)"/><path d="M21 46 V80" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".7"/><path d="M11 84 Q12 95 20 95 H80 Q89 95 89 86 V78 Q86 86 78 86 H20 Q13 86 11 84 Z" fill="${c}" opacity=".55"/>`,
    lin('s', [
      [0, a],
      [0.45, b],
      [1, c],
    ]),
  );
}

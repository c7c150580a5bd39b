/* Currencies, presents, prizes and the other things in popups, 128 x 128. */
import { CORAL, LEAF, SKY, SUN } from './gradients';
import { heart, INK, lin, svg } from './svg';

/**
 * A bare pair of attributes, to be placed inside a tag. `shine` adds it already; other strokes
 * with open ends have to include it themselves.
 */
const ROUND = 'stroke-linecap="round" stroke-linejoin="round"';

/** A shape with softly rounded corners: its outline is filled with its own colour. */
const soft = (path: string, fill: string, width = 8) =>
  `<path d="${path}" fill="${fill}" stroke="${fill}" stroke-width="${width}" stroke-linejoin="round"/>`;

/** A highlight. */
const shine = (path: string, width: number, opacity = 0.8) =>
  `<path d="${path}" fill="none" stroke="#fff" stroke-width="${width}" opacity="${opacity}" ${ROUND}/>`;

/**
 * Centred on the origin, so that a transform can scale and place it without shifting its centre.
 * The medal puts it at (64, 83), scaled by 1.05, which makes it reach about 23 to either side.
 */
const STAR = 'M0 -22 L6.800 -8 22 -6 11 4.600 13.600 20 0 12.600 -13.600 20 -11 4.600 -22 -6 -6.800 -8 Z';

/** A struck disc of gold around a sign. */
const disc = (x: number, y: number, r: number, sign: string) =>
  `<circle cx="${x}" cy="${y}" r="${r}" fill="#D9730A"/><circle cx="${x}" cy="${y - r * 0.07}" r="${r * 0.93}" fill="url(#sun)"/>
  <circle cx="${x}" cy="${y - r * 0.04}" r="${r * 0.7}" fill="#E88A10"/><circle cx="${x}" cy="${y}" r="${r * 0.68}" fill="#FFC83A"/>${sign}`;

/**
 * Each entry gives `svg` a body and the gradients which that body names. The helpers don't bring
 * any gradient: whatever calls `disc` has to pass SUN, as the coin and the medal do.
 */
export const goods = {
  // With r 62 the light disc has radius 57.66 and is raised by 4.34, so both discs touch at the
  // top (y 2) and a dark edge of about 8.7 remains below. The two hearts, 5 apart, repeat that
  // effect.
  coin: () =>
    svg(
      128,
      128,
      `${disc(64, 64, 62, heart(64, 72, 54, '#D9730A') + heart(64, 67, 54, '#FFF6C4'))}${shine('M16 50 A50 50 0 0 1 46 16', 9)}`,
      SUN,
    ),
  // Six flat facets lie on a blue silhouette, whose 8 wide outline leaves a border of 4 around
  // them. The facets share the corners (44, 54), (84, 54) and (64, 116), so moving one corner
  // means changing it in each path that has it, or gaps appear.
  gem: () =>
    svg(
      128,
      128,
      `${soft('M32 22 H96 L122 54 L64 116 L6 54 Z', '#2F9BF7')}<path d="M32 22 L44 54 H6 Z" fill="#7AD3FF"/><path d="M32 22 H96 L84 54 H44 Z" fill="#C4F0FF"/><path d="M96 22 L122 54 H84 Z" fill="#5CBEFF"/>
      <path d="M6 54 H44 L64 116 Z" fill="#3FA9FA"/><path d="M44 54 H84 L64 116 Z" fill="#74CDFF"/><path d="M84 54 H122 L64 116 Z" fill="#1765C4"/>${shine('M40 30 H60', 8, 0.95)}${shine('M20 62 L34 78', 6, 0.6)}`,
    ),
  // The dark bolt is larger and has the wider outline, 12 against 5, so it frames the gold one
  // painted over it.
  bolt: () =>
    svg(
      128,
      128,
      `${soft('M76 8 L22 74 H56 L44 120 L106 50 H70 Z', '#F58A0B', 12)}${soft('M74 10 L26 70 H60 L50 108 L100 51 H66 Z', 'url(#sun)', 5)}${shine('M68 22 L38 60', 8)}`,
      SUN,
    ),
  /** Skips an advertisement. */
  ticket: () =>
    svg(
      128,
      128,
      `<g transform="rotate(-14 64 64)"><path d="M14 30 H114 Q122 30 122 38 V50 A14 14 0 0 0 122 78 V90 Q122 98 114 98 H14 Q6 98 6 90 V78 A14 14 0 0 0 6 50 V38 Q6 30 14 30 Z" fill="url(#pink)"/>
      <path d="M92 34 V94" stroke="#fff" stroke-width="5" stroke-dasharray="8 8" opacity=".75"/>${soft('M42 48 L70 64 L42 80 Z', '#fff', 9)}${shine('M20 40 H76', 6, 0.5)}</g>`,
      lin('pink', [
        [0, '#FFB3D4'],
        [0.5, '#FF5FA2'],
        [1, '#C4287A'],
      ]),
    ),
  // The lid is painted after the bow and begins at y 36, so it hides the knot at y 38 where the
  // loops meet. Each loop is stroked twice, 14 wide in dark and then 9 wide in light, to give it
  // an edge.
  gift: () =>
    svg(
      128,
      128,
      `<rect x="14" y="50" width="100" height="72" rx="12" fill="url(#coral)"/><rect x="14" y="50" width="100" height="20" fill="#8E1238" opacity=".4"/><rect x="53" y="50" width="22" height="72" fill="url(#sun)"/>
      <path d="M64 38 C40 44 22 36 26 20 C30 4 56 10 64 38 C72 10 98 4 102 20 C106 36 88 44 64 38 Z" fill="none" stroke="#F58A0B" stroke-width="14" stroke-linejoin="round"/><path d="M64 36 C42 41 26 34 29 21 C33 8 56 13 64 36 C72 13 95 8 99 21 C102 34 86 41 64 36 Z" fill="none" stroke="#FFD23C" stroke-width="9" stroke-linejoin="round"/>
      <rect x="6" y="36" width="116" height="26" rx="10" fill="url(#lid)"/><rect x="51" y="36" width="26" height="26" fill="#FFD23C"/><rect x="51" y="56" width="26" height="6" fill="#F58A0B"/>${shine('M18 44 H40', 6)}${shine('M26 78 V104', 6, 0.5)}`,
      CORAL +
        SUN +
        lin('lid', [
          [0, '#FF9A94'],
          [1, '#F7475F'],
        ]),
    ),
  // The disc comes after the ribbons and reaches up to y 39, which hides their ends at y 62. The
  // star's colour is the one given to `soft`; that fill is set on the path itself and overrides
  // the group's white.
  medal: () =>
    svg(
      128,
      128,
      `<path d="M22 4 H58 L76 52 L46 62 Z" fill="#2F9BF7"/><path d="M106 4 H70 L52 52 L82 62 Z" fill="#6CC5FF"/><path d="M34 4 H46 L66 54 L56 57 Z M94 4 H82 L62 54 L72 57 Z" fill="#fff" opacity=".85"/>
      ${disc(64, 82, 43, `<g transform="translate(64 83) scale(1.050)" fill="#fff">${soft(STAR, '#FFF9D8', 3)}</g>`)}${shine('M31 72 A35 35 0 0 1 50 50', 6)}`,
      SUN,
    ),
  // The cup is painted after the handles and the stem, so the handle ends near x 42 and the top of
  // the stem disappear behind it. The base likewise covers the stem's foot from y 100 down.
  trophy: () =>
    svg(
      128,
      128,
      `<path d="M30 24 H12 Q8 60 42 66 M98 24 H116 Q120 60 86 66" fill="none" stroke="#F58A0B" stroke-width="11" ${ROUND}/><path d="M30 22 H13 Q9 56 42 62 M98 22 H115 Q119 56 86 62" fill="none" stroke="#FFD84A" stroke-width="6" ${ROUND}/>
      <path d="M52 74 H76 L82 104 H46 Z" fill="#E88A10"/><rect x="32" y="100" width="64" height="24" rx="9" fill="url(#base)"/><path d="M26 10 H102 Q104 78 64 86 Q24 78 26 10 Z" fill="url(#sun)"/><rect x="22" y="5" width="84" height="14" rx="7" fill="#FFF3A0"/>
      ${heart(64, 46, 36, '#D9730A')}${heart(64, 43, 36, '#fff')}${shine('M36 28 Q38 54 48 66', 7)}${shine('M42 108 H62', 5, 0.4)}`,
      SUN +
        lin('base', [
          [0, '#3E9BFF'],
          [1, '#103F8C'],
        ]),
    ),
  // The shadow on the jaw follows the same lower outline as the bone, with corners at y 106 and
  // 118. A change to the jaw has to be made in both paths, or the shadow sticks out.
  skull: () =>
    svg(
      128,
      128,
      `<path d="M64 8 C100 8 120 32 118 60 C117 76 108 84 100 88 V106 Q100 118 88 118 H40 Q28 118 28 106 V88 C20 84 11 76 10 60 C8 32 28 8 64 8 Z" fill="url(#bone)"/><path d="M28 92 V106 Q28 118 40 118 H88 Q100 118 100 106 V92 Q98 108 86 108 H42 Q30 108 28 92 Z" fill="#9D94C4" opacity=".7"/>
      <path d="M22 58 Q34 46 56 60 Q58 84 40 84 Q22 82 22 58 Z M106 58 Q94 46 72 60 Q70 84 88 84 Q106 82 106 58 Z" fill="${INK}"/><circle cx="42" cy="70" r="6" fill="#fff"/><circle cx="86" cy="70" r="6" fill="#fff"/>
      ${heart(64, 88, 14, INK)}<path d="M52 104 V116 M64 104 V116 M76 104 V116" stroke="${INK}" stroke-width="5" ${ROUND}/>${shine('M28 40 Q38 20 58 18', 9, 0.95)}`,
      lin('bone', [
        [0, '#FFFFFF'],
        [0.6, '#EFEBFF'],
        [1, '#C3BAE4'],
      ]),
    ),
  // One tick and one line for each y. The first two ticks are green and the third, with i = 2, is
  // pale, so the list looks partly done.
  clipboard: () =>
    svg(
      128,
      128,
      `<rect x="16" y="14" width="96" height="112" rx="16" fill="url(#sky)"/><rect x="27" y="27" width="74" height="86" rx="7" fill="#FFFDF7"/><rect x="40" y="4" width="48" height="26" rx="11" fill="url(#sun)"/>
      ${[50, 72, 94].map((y, i) => `<path d="M36 ${y} l5 6 l9 -11" fill="none" stroke="${i < 2 ? '#2FB552' : '#D6C9B8'}" stroke-width="6" ${ROUND}/><path d="M60 ${y} H90" stroke="#B9A8D8" stroke-width="6" ${ROUND}/>`).join('')}${shine('M50 12 H66', 5)}`,
      SKY + SUN,
    ),
  // Both sound waves are symmetrical about y 64, the middle of the speaker. The outer one bulges
  // to x 114 and, with half its stroke, to about 120, just inside the picture.
  speaker: () =>
    svg(
      128,
      128,
      `<path d="M14 46 H34 L62 20 Q70 14 70 26 V102 Q70 114 62 108 L34 82 H14 Q6 82 6 74 V54 Q6 46 14 46 Z" fill="url(#sky)"/>${shine('M18 56 H36 L56 36', 7, 0.7)}
      <path d="M86 46 Q98 64 86 82" fill="none" stroke="#FFC31F" stroke-width="11" ${ROUND}/><path d="M102 30 Q126 64 102 98" fill="none" stroke="#F58A0B" stroke-width="11" ${ROUND}/>`,
      SKY,
    ),
  // The second note is the first moved by (62, -14): the stem's foot goes from (46, 96) to (108,
  // 82) and the head from (31, 100) to (93, 86). The beam has the same slope. The heads come last
  // and cover the ends of the stems.
  notes: () =>
    svg(
      128,
      128,
      `<path d="M46 96 V28 L108 14 V82" fill="none" stroke="#F7475F" stroke-width="12" ${ROUND}/><path d="M46 28 L108 14 V34 L46 48 Z" fill="#F7475F" stroke="#F7475F" stroke-width="10" stroke-linejoin="round"/>
      <ellipse cx="31" cy="100" rx="23" ry="18" fill="url(#coral)" transform="rotate(-14 31 100)"/><ellipse cx="93" cy="86" rx="23" ry="18" fill="url(#coral)" transform="rotate(-14 93 86)"/>${shine('M54 33 L98 23', 6, 0.7)}${shine('M20 95 Q26 89 34 89', 6, 0.7)}${shine('M82 81 Q88 75 96 75', 6, 0.7)}`,
      CORAL,
    ),
  // Only the phone and its heart are inside the tilted group. The shaking lines are placed in
  // plain picture coordinates and don't follow a change of the angle.
  shakingPhone: () =>
    svg(
      128,
      128,
      `<g transform="rotate(10 64 64)"><rect x="36" y="8" width="56" height="112" rx="14" fill="url(#leaf)"/><rect x="44" y="22" width="40" height="76" rx="5" fill="#F4FFF0"/><circle cx="64" cy="109" r="5" fill="#fff"/>${heart(64, 60, 24, '#46C443')}</g>
      <path d="M22 40 Q12 58 20 78 M106 50 Q116 68 106 88" fill="none" stroke="#FFC31F" stroke-width="9" ${ROUND}/><path d="M6 46 Q0 58 4 72 M122 56 Q128 68 123 82" fill="none" stroke="#F58A0B" stroke-width="7" ${ROUND}/>`,
      LEAF,
    ),
};

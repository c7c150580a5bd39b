/* Weapons, 128 x 128 unless their code says otherwise. */
import { heart, INK, lin, rad, svg } from './svg';

/**
 * Lights a blade from the upper left to the lower right. The scalpel and the needle each write it
 * into their own SVG, and both refer to it by the id st.
 */
const steel = lin(
  'st',
  [
    [0, '#FFFFFF'],
    [0.5, '#D5E3F2'],
    [1, '#8FA6C6'],
  ],
  'x1="0" y1="0" x2="1" y2="1"',
);

/** The tornado's outline, from top to bottom. Its skeleton moves each band separately. */
export const TORNADO_BANDS = [
  '<ellipse cx="64" cy="22" rx="56" ry="17"/>',
  '<path d="M18 36 Q64 58 112 34 Q110 52 84 60 Q44 66 24 50 Z"/>',
  '<path d="M34 62 Q66 78 98 58 Q96 74 76 80 Q50 82 38 72 Z"/>',
  '<path d="M46 84 Q68 94 88 80 Q86 94 70 99 Q54 98 46 84 Z"/>',
  '<path d="M58 103 Q70 108 80 100 Q76 118 62 124 Q66 114 58 103 Z"/>',
];

/** The pill's two halves and their gleam, in a drawing of 64 x 96. */
const PILL =
  '<path d="M10 48 V32 A22 22 0 0 1 54 32 V48 Z" fill="url(#a)"/><path d="M10 48 V64 A22 22 0 0 0 54 64 V48 Z" fill="url(#b)"/><path d="M20 30 V66" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".8"/>';
/**
 * PILL refers to the ids a and b, so whoever draws PILL must pass these definitions along. The
 * capsule shows it at its own size. The picture of the pill moves the middle (32, 48) to the
 * origin, enlarges it by 1.5, sets it down at (64, 64) and tilts it by 40 degrees. The sleeves of
 * the nurse also use the id a, so the two sets of definitions must not meet in one SVG.
 */
const PILL_COLORS =
  lin(
    'a',
    [
      [0, '#FF7D8E'],
      [1, '#F2314F'],
    ],
    'x1="0" y1="0" x2="1" y2="0"',
  ) +
  lin(
    'b',
    [
      [0, '#FFE78A'],
      [1, '#FFB21E'],
    ],
    'x1="0" y1="0" x2="1" y2="0"',
  );

/**
 * Each entry returns a complete SVG with its own definitions, so short ids may recur with other
 * colours: hb is blue in the scalpel and violet in the laser. Long weapons are drawn upright and
 * then turned about (64, 64). Their coordinates may therefore leave the range 0 to 128, because a
 * diagonal offers about 90 units from the centre to a corner, where an upright line has only 64.
 */
export const weapon = {
  // The blade's tip at (74, -6) lies above the canvas, but the turn of 45 degrees brings it to
  // about (121, 22). The yellow collar covers the foot of the blade, and the grip overlaps the
  // collar by 2, so no gap opens between the parts.
  scalpel: () =>
    svg(
      128,
      128,
      `<g transform="rotate(45 64 64)"><path d="M52 62 V16 Q54 2 74 -6 Q80 28 76 62 Z" fill="url(#st)"/><path d="M70 4 Q74 30 70 58" stroke="#fff" stroke-width="4" fill="none" opacity=".9" stroke-linecap="round"/><rect x="48" y="58" width="32" height="14" rx="5" fill="#FFC928"/><rect x="51" y="70" width="26" height="66" rx="13" fill="url(#hb)"/><path d="M57 82 H71 M57 94 H71 M57 106 H71" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".6"/></g>`,
      steel +
        lin(
          'hb',
          [
            [0, '#6FD0FF'],
            [1, '#1F6FE0'],
          ],
          'x1="0" y1="0" x2="1" y2="0"',
        ),
    ),
  // The blade and the grip have the same coordinates as those of the scalpel, written out again,
  // so a new shape there does not carry over. The larger, translucent shape comes first, to be
  // seen as a glow around the blade, and the white core comes after the blade.
  laser: () =>
    svg(
      128,
      128,
      `<g transform="rotate(45 64 64)"><path d="M44 64 V14 Q48 -8 80 -16 Q90 28 84 64 Z" fill="#FF4FA0" opacity=".35"/><path d="M52 62 V16 Q54 2 74 -6 Q80 28 76 62 Z" fill="url(#pk)"/><path d="M64 10 V56" stroke="#fff" stroke-width="8" fill="none" stroke-linecap="round"/><rect x="46" y="58" width="36" height="14" rx="6" fill="#3B2A78"/><rect x="51" y="70" width="26" height="66" rx="13" fill="url(#hb)"/><circle cx="64" cy="88" r="6" fill="#7CFFDC"/><path d="M57 104 H71 M57 114 H71" stroke="#fff" stroke-width="5" stroke-linecap="round" opacity=".5"/></g>`,
      lin('pk', [
        [0, '#FFC4E4'],
        [1, '#FF2F8E'],
      ]) +
        lin(
          'hb',
          [
            [0, '#9B7BFF'],
            [1, '#4A2BB8'],
          ],
          'x1="0" y1="0" x2="1" y2="0"',
        ),
    ),
  // The lower cotton end is the upper one reflected in y = 64, so -18 becomes 146 and 32 becomes
  // 96; change them together. Both use the gradient ct, which is measured on the bounds of each
  // shape, so each end gets its own bright middle. They follow the stick to cover its tips.
  swab: () =>
    svg(
      128,
      128,
      `<g transform="rotate(45 64 64)"><rect x="58" y="0" width="12" height="128" rx="6" fill="url(#sk)"/><path d="M64 -18 C84 -18 86 2 82 18 C78 32 50 32 46 18 C42 2 44 -18 64 -18 Z" fill="url(#ct)"/><path d="M64 146 C84 146 86 126 82 110 C78 96 50 96 46 110 C42 126 44 146 64 146 Z" fill="url(#ct)"/><path d="M54 -4 Q58 -10 66 -10 M52 8 Q60 2 70 4 M54 116 Q62 110 72 114 M54 128 Q62 124 70 128" stroke="#B9CCE6" stroke-width="4" fill="none" stroke-linecap="round"/></g>`,
      lin(
        'sk',
        [
          [0, '#8FE3FF'],
          [1, '#2A97E8'],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      ) +
        rad('ct', [
          [0, '#fff'],
          [0.6, '#F4F8FF'],
          [1, '#C3D2EA'],
        ]),
    ),
  // The tail is painted first, and its root lies inside the head's circle, which hides the joint.
  // Its gradient starts dark there and gets lighter towards the tip. The pupils and their gleams
  // are moved up and left within the eyes, which sets the direction of the gaze.
  tadpole: () =>
    svg(
      128,
      128,
      `<path d="M70 62 C92 78 82 92 96 100 C108 106 110 116 122 118 C112 128 92 124 82 110 C72 98 72 88 54 80 Z" fill="url(#tp)"/><circle cx="46" cy="48" r="38" fill="url(#tb)"/><ellipse cx="32" cy="26" rx="13" ry="7" fill="#fff" opacity=".5" transform="rotate(-35 32 26)"/><circle cx="28" cy="52" r="12" fill="#fff"/><circle cx="54" cy="40" r="12" fill="#fff"/><circle cx="27" cy="50" r="6.5" fill="${INK}"/><circle cx="52" cy="38" r="6.5" fill="${INK}"/><circle cx="25" cy="48" r="2.5" fill="#fff"/><circle cx="50" cy="36" r="2.5" fill="#fff"/><path d="M38 66 Q52 68 60 58" stroke="${INK}" stroke-width="5" fill="none" stroke-linecap="round"/>`,
      rad(
        'tb',
        [
          [0, '#9FE7FF'],
          [0.5, '#3FA9F5'],
          [1, '#2257C9'],
        ],
        'cx=".4" cy=".35" r=".7"',
      ) +
        lin(
          'tp',
          [
            [0, '#2F74DD'],
            [1, '#7AD8FF'],
          ],
          'x1="0" y1="0" x2="1" y2="1"',
        ),
    ),
  /** The snot dragon. It is on our side, so it has no dark edge or horns, and wears a nurse's cap. */
  pet: () =>
    svg(
      240,
      240,
      `<g fill="url(#wg)"><path d="M58 128 C34 96 14 92 5 98 C0 124 8 138 20 140 C18 156 30 164 42 160 C46 172 58 172 66 166 Z"/><path d="M182 128 C206 96 226 92 235 98 C240 124 232 138 220 140 C222 156 210 164 198 160 C194 172 182 172 174 166 Z"/></g>
       <path d="M120 58 C172 58 196 104 196 150 C196 182 182 196 168 202 C168 228 142 228 140 210 C130 212 118 212 108 211 C106 240 78 238 78 204 C56 196 44 178 44 150 C44 104 68 58 120 58 Z" fill="url(#gl)"/>
       <path d="M62 122 Q66 100 82 88" stroke="#fff" stroke-width="10" stroke-linecap="round" fill="none" opacity=".85"/>
       <g fill="#FF9DB3"><ellipse cx="70" cy="164" rx="14" ry="9"/><ellipse cx="170" cy="164" rx="14" ry="9"/></g>
       <g fill="${INK}"><ellipse cx="92" cy="138" rx="13" ry="18"/><ellipse cx="148" cy="138" rx="13" ry="18"/></g><g fill="#fff"><circle cx="88" cy="130" r="6"/><circle cx="144" cy="130" r="6"/></g>
       <path d="M102 164 Q120 160 138 164 Q136 186 120 186 Q104 186 102 164 Z" fill="#8F1046"/><path d="M110 181 Q120 171 130 181 Q120 190 110 181 Z" fill="#FF7A93"/>
       <g transform="rotate(8 120 60)"><path d="M78 82 L68 36 Q66 22 80 22 H160 Q174 22 172 36 L162 82 Q120 68 78 82 Z" fill="#fff"/><path d="M76 73 Q120 59 164 73 L162 82 Q120 68 78 82 Z" fill="#FF4E63"/>${heart(120, 44, 36, '#FF4E63')}</g>`,
      rad('gl', [
        [0, '#FAFFD9'],
        [0.55, '#D2F77E'],
        [1, '#8FD943'],
      ]) +
        lin('wg', [
          [0, '#DDFBF1'],
          [1, '#5FDCCB'],
        ]),
    ),
  // The flames come first, so the tablet hides their lower edge. Two ellipses of equal width make
  // its thickness: the lower one ends at y = 122 and the upper one at 114, which leaves 8 units of
  // side visible. The upper one also covers the top of the lower one, at 46, because it begins at
  // 42.
  tablet: () =>
    svg(
      128,
      128,
      `<path d="M22 92 C2 70 20 52 24 30 C34 38 36 46 38 52 C42 30 58 20 62 2 C82 16 84 32 84 42 C92 38 94 30 94 24 C118 44 124 76 104 98 Z" fill="url(#fl)"/><ellipse cx="64" cy="84" rx="42" ry="38" fill="url(#td)"/><ellipse cx="64" cy="78" rx="42" ry="36" fill="url(#tt)"/><path d="M40 98 L88 58" stroke="#D7B6A6" stroke-width="7" stroke-linecap="round"/><path d="M38 64 Q46 52 60 50" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none"/>`,
      lin('fl', [
        [0, '#FFE14D'],
        [0.5, '#FF8A1E'],
        [1, '#F2415B'],
      ]) +
        lin('td', [
          [0, '#E8C9B8'],
          [1, '#C08F86'],
        ]) +
        rad('tt', [
          [0, '#fff'],
          [1, '#FFE8D6'],
        ]),
    ),
  // The hair is one thick open stroke, so it needs fill none, or SVG would fill the curl with
  // black. Its gradient runs from light at the top to dark at the root. The skin-coloured ellipse
  // has the same centre as the root's end, (30, 112), and covers it.
  hair: () =>
    svg(
      128,
      128,
      `<path d="M30 112 C30 70 54 66 58 44 C62 22 80 8 100 12 C116 16 114 38 98 36" fill="none" stroke="url(#hr)" stroke-width="17" stroke-linecap="round"/><path d="M28 104 C30 74 50 64 54 44" fill="none" stroke="#FFD9A0" stroke-width="5" stroke-linecap="round" opacity=".7"/><ellipse cx="30" cy="112" rx="17" ry="12" fill="#FFB199"/><ellipse cx="26" cy="108" rx="6" ry="3" fill="#fff" opacity=".7"/>`,
      lin('hr', [
        [0, '#C98545'],
        [1, '#6B3514'],
      ]),
    ),
  // Computes the sectors as path strings, then stacks rim, sectors, shading, hub and pointer. The
  // wheel's centre is at y = 68, not 64, to leave room for the pointer above.
  roulette: () => {
    // One colour for each sector, read by index. The length must match the loop's bound, since a
    // missing entry would write undefined as the fill.
    const cs = ['#FF4D5E', '#FFC928', '#3E9BFF', '#3FC45B', '#A259FF', '#FF9A2E', '#2CC9B0', '#FF74B3'];
    let p = '';
    for (let i = 0; i < 8; i++) {
      // The start and end angles in radians, an eighth of a turn apart. As y grows downwards in
      // SVG, the sectors run clockwise from the right. For i = 2 the sector goes from (64, 114),
      // the lowest point, to about (31.5, 100.5). Its end is the start of the next one, so the
      // wheel closes without gaps.
      const a = (i * Math.PI) / 4,
        b = a + Math.PI / 4;
      // The line goes from the centre to the rim, the arc follows the rim, and Z returns. The
      // arc's flags 0 and 1 ask for the short way round, clockwise. That fits sectors below half a
      // turn; a different number of sectors needs a new angle step, loop bound and colour list.
      p += `<path d="M64 68 L${64 + 46 * Math.cos(a)} ${68 + 46 * Math.sin(a)} A46 46 0 0 1 ${64 + 46 * Math.cos(b)} ${68 + 46 * Math.sin(b)} Z" fill="${cs[i]}"/>`;
    }
    // The shading lies over all the sectors at once: white at 0.35 in the middle, clear at 70
    // percent of the radius and slightly black at the edge. This makes the flat colours look like
    // one curved disc. The pointer comes last, and its tip at y = 34 reaches 12 units into the
    // coloured ring, which starts at 22.
    return svg(
      128,
      128,
      `<circle cx="64" cy="68" r="56" fill="url(#gd)"/>${p}<circle cx="64" cy="68" r="46" fill="url(#sh)"/><circle cx="64" cy="68" r="14" fill="#fff"/><circle cx="64" cy="68" r="8" fill="#FF4D5E"/><path d="M64 34 L50 6 Q64 0 78 6 Z" fill="#fff" stroke="${INK}" stroke-width="5" stroke-linejoin="round"/>`,
      lin('gd', [
        [0, '#FFE88A'],
        [1, '#E0850C'],
      ]) +
        rad('sh', [
          [0, '#fff', 0.35],
          [0.7, '#fff', 0],
          [1, '#000', 0.18],
        ]),
    );
  },
  // The point at (64, -22) is 86 above the centre, so after the turn of 45 degrees it lies at
  // about (125, 3), just inside the corner. Making the needle much longer would cut it off. The
  // grip begins at y = 56, above the needle's foot at 60, and the red ball covers the grip's lower
  // end.
  needle: () =>
    svg(
      128,
      128,
      `<g transform="rotate(45 64 64)"><path d="M59 60 L64 -22 L69 60 Z" fill="url(#st)"/><rect x="55" y="56" width="18" height="54" rx="8" fill="url(#cp)"/><path d="M55 68 H73 M55 78 H73 M55 88 H73 M55 98 H73" stroke="#8A3F0C" stroke-width="3" opacity=".6"/><circle cx="64" cy="122" r="15" fill="#FF4D5E"/><circle cx="59" cy="117" r="5" fill="#fff" opacity=".7"/></g>`,
      steel +
        lin(
          'cp',
          [
            [0, '#FFD08A'],
            [1, '#D2630C'],
          ],
          'x1="0" y1="0" x2="1" y2="0"',
        ),
    ),
  // The fill is set on the group, but the gradient is measured on each band's own bounds. Each
  // band therefore runs from light to dark by itself and keeps its colours when it is moved
  // separately. The dark ellipse turns the top band into an opening. The white gleams have fixed
  // coordinates, so they must be moved by hand if the bands change.
  tornado: () =>
    svg(
      128,
      128,
      `<g fill="url(#to)">${TORNADO_BANDS.join('')}</g><ellipse cx="64" cy="19" rx="38" ry="8" fill="#5A35B8" opacity=".5"/><path d="M14 24 Q20 34 44 37 M30 50 Q40 58 58 60 M42 72 Q50 78 62 79" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" opacity=".85"/>`,
      lin(
        'to',
        [
          [0, '#E9DBFF'],
          [0.5, '#B58CFF'],
          [1, '#7B4BE0'],
        ],
        'x1="0" y1="0" x2="1" y2=".4"',
      ),
    ),
  // The hose, nozzle and neck come before the bottle, which covers the hose's start and the foot
  // of the neck. The three long strokes of the snowflake cross at (54, 76). Its small chevrons
  // need fill none, because SVG would otherwise fill their corners with black.
  tank: () =>
    svg(
      128,
      128,
      `<path d="M66 26 H92 Q108 26 108 42 V54" fill="none" stroke="#3B4E86" stroke-width="11" stroke-linecap="round"/><path d="M98 52 H118 L124 74 H92 Z" fill="url(#nz)"/><rect x="36" y="8" width="32" height="26" rx="9" fill="url(#nz)"/><rect x="14" y="26" width="76" height="96" rx="30" fill="url(#tk)"/><path d="M26 50 V92" stroke="#fff" stroke-width="8" stroke-linecap="round" opacity=".8"/><g stroke="#fff" stroke-width="7" stroke-linecap="round"><path d="M54 52 V100 M33 64 L75 88 M75 64 L33 88"/><path d="M47 57 L54 63 L61 57 M47 95 L54 89 L61 95" fill="none" stroke-width="5"/></g><circle cx="108" cy="92" r="8" fill="#DDF6FF"/><circle cx="96" cy="106" r="6" fill="#BFEBFF"/><circle cx="116" cy="112" r="7" fill="#EFFBFF"/>`,
      lin(
        'tk',
        [
          [0, '#9BE6FF'],
          [0.45, '#3FA9F5'],
          [1, '#1E55C8'],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      ) +
        lin('nz', [
          [0, '#FFE88A'],
          [1, '#F08A0B'],
        ]),
    ),
  // The heart repeats the outline of HEART in the signs, so the two match only while both are
  // changed together. The bolt's white stroke is painted under its fill: 3 of its 6 units show
  // outside, and the yellow keeps its full width.
  bolt: () =>
    svg(
      128,
      128,
      `<path d="M64 116 C16 82 4 54 14 32 C24 12 50 12 64 34 C78 12 104 12 114 32 C124 54 112 82 64 116 Z" fill="url(#ht)"/><path d="M28 34 Q34 24 46 25" stroke="#fff" stroke-width="8" fill="none" stroke-linecap="round" opacity=".8"/><path d="M74 18 L38 68 H60 L50 110 L92 56 H68 Z" fill="url(#bt)" stroke="#fff" stroke-width="6" stroke-linejoin="round" paint-order="stroke"/>`,
      lin('ht', [
        [0, '#FF8FA0'],
        [0.5, '#F7475F'],
        [1, '#B81D48'],
      ]) +
        lin('bt', [
          [0, '#FFF3A0'],
          [1, '#FFB21E'],
        ]),
    ),
  // The frame is 10 wide, the difference between the two ellipses, and covers the top of the
  // handle. The outer wires are shorter because the net narrows: at x = 46 the inner ellipse spans
  // about y = 7.6 to 68.4, and the wire runs from 8 to 68. A new size for the net therefore needs
  // new wire ends.
  swatter: () =>
    svg(
      128,
      128,
      `<g transform="rotate(40 64 64)"><rect x="57" y="78" width="14" height="58" rx="7" fill="url(#hd)"/><ellipse cx="64" cy="38" rx="40" ry="48" fill="url(#rm)"/><ellipse cx="64" cy="38" rx="30" ry="38" fill="#24356B"/><path d="M46 8 V68 M58 1 V76 M70 1 V76 M82 8 V68 M36 22 H92 M34 38 H94 M36 54 H92" stroke="#8FF0FF" stroke-width="3.500" opacity=".75"/><path d="M72 8 L50 42 H64 L56 70 L82 34 H67 Z" fill="#FFE14D" stroke="#fff" stroke-width="4" stroke-linejoin="round" paint-order="stroke"/></g>`,
      lin('rm', [
        [0, '#7CF0DA'],
        [1, '#12908E'],
      ]) +
        lin(
          'hd',
          [
            [0, '#FF9DB3'],
            [1, '#C92A5B'],
          ],
          'x1="0" y1="0" x2="1" y2="0"',
        ),
    ),
  /** The pill as it flies, with its white edge. */
  capsule: () =>
    svg(64, 96, `<rect x="4" y="4" width="56" height="88" rx="28" fill="#fff"/>${PILL}`, PILL_COLORS),
  /** The same pill as a picture. */
  pill: () =>
    svg(
      128,
      128,
      `<g transform="rotate(40 64 64) translate(64 64) scale(1.5) translate(-32 -48)">${PILL}</g>`,
      PILL_COLORS,
    ),
  /** The spell book, as violet as its beam. */
  book: () =>
    svg(
      128,
      128,
      `<g transform="rotate(-9 64 64)"><rect x="20" y="12" width="92" height="108" rx="14" fill="#4A1FA0"/><path d="M30 96 H108 V112 H30 Q22 112 22 104 Q22 96 30 96 Z" fill="#FFF9EE"/><path d="M34 102 H108 M34 107 H108" stroke="#DCC6AE" stroke-width="2.500"/>
      <path d="M34 8 H98 Q112 8 112 22 V98 H34 Q20 98 20 84 V22 Q20 8 34 8 Z" fill="url(#bk)"/><path d="M38 8 V98 H34 Q20 98 20 84 V22 Q20 8 34 8 Z" fill="#5A2BC0"/>
      <path d="M94 96 V120 L101 113 L108 120 V96 Z" fill="#FFC31F"/><path d="M98 16 Q104 16 104 24" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" opacity=".7"/>${heart(75, 54, 46, '#fff')}</g>`,
      lin('bk', [
        [0, '#C79BFF'],
        [0.5, '#8F55F0'],
        [1, '#6A35D0'],
      ]),
    ),
};

/* The pieces of the nurse, in the coordinates of her full drawing. Her skeletons use them as parts. */
import { heart, INK, lin, piece, rad } from './svg';

/**
 * One string for the three arms, so that assemble finds equal definitions and writes the ids a and
 * g once. An arm with its own version of either gradient would put the same id twice into one
 * drawing.
 */
const arm =
  lin('a', [
    [0, '#FF6473'],
    [1, '#B81A4E'],
  ]) +
  rad(
    'g',
    [
      [0, '#fff'],
      [0.6, '#FFF3EA'],
      [1, '#DDB3C4'],
    ],
    'cx=".4" cy=".35" r=".75"',
  );

/**
 * Each entry carries the definitions that its body refers to, so a piece can be drawn without the
 * others. Ids must stay distinct across the set, because hero puts many pieces into one SVG.
 */
export const nursePieces = {
  // Only the centre x varies, and it is not part of the gradient, so two feet still share one
  // definition.
  foot: (x = '76') =>
    piece(
      `<ellipse cx="${x}" cy="256" rx="24" ry="15" fill="url(#f)"/>`,
      rad(
        'f',
        [
          [0, '#FF6B78'],
          [1, '#A3164C'],
        ],
        'cx=".4" cy=".25" r=".9"',
      ),
    ),
  // The sleeve starts at (152, 186), inside the trunk's right edge at 164, so the trunk must be
  // painted later to hide its round end.
  armLift: () =>
    piece(
      '<path d="M152 186 C196 176 204 110 176 40" fill="none" stroke="url(#a)" stroke-width="24" stroke-linecap="round"/><circle cx="172" cy="28" r="19" fill="url(#g)"/>',
      arm,
    ),
  // The hand reaches x = 203, and its mirror image x = 1, so it can hardly move outwards without
  // being cut off on the flipped side.
  armUp: () =>
    piece(
      '<path d="M150 182 C178 176 188 148 184 126" fill="none" stroke="url(#a)" stroke-width="24" stroke-linecap="round"/><circle cx="184" cy="116" r="19" fill="url(#g)"/>',
      arm,
    ),
  // Drawn directly on the left side, so it needs no mirroring.
  armDown: () =>
    piece(
      '<path d="M52 176 C30 184 24 200 28 212" fill="none" stroke="url(#a)" stroke-width="24" stroke-linecap="round"/><circle cx="29" cy="220" r="18" fill="url(#g)"/>',
      arm,
    ),
  // A capsule from x = 40 to 164 in two halves. They overlap between y = 148 and 150 so that no
  // gap shows, and the shade and white line cover the join. The pink heart sits 4 lower than the
  // white one as its shadow. The cheeks fade from 0.85 to 0 opacity, so they have no hard edge on
  // the face.
  trunk: () =>
    piece(
      `<path d="M40 150 V108 A62 62 0 0 1 164 108 V150 Z" fill="url(#w)"/><path d="M40 148 V190 A62 62 0 0 0 164 190 V148 Z" fill="url(#r)"/><path d="M40 146 H164 V155 H40 Z" fill="#8F1046" opacity=".35"/><path d="M40 142 H164 V146 H40 Z" fill="#fff" opacity=".8"/>
      <path d="M56 168 V192 Q58 220 78 234" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".5"/><path d="M150 214 Q140 236 116 243" fill="none" stroke="#FF9DB0" stroke-width="6" stroke-linecap="round" opacity=".55"/>
      ${heart(103, 202, 46, '#E9A9BC')}${heart(103, 198, 46, '#fff')}<ellipse cx="60" cy="126" rx="17" ry="12" fill="url(#c)"/><ellipse cx="146" cy="126" rx="17" ry="12" fill="url(#c)"/>`,
      rad(
        'w',
        [
          [0, '#FFFFFF'],
          [0.6, '#FFF6EC'],
          [0.88, '#F3D8CF'],
          [1, '#E3B4BE'],
        ],
        'cx=".4" cy=".5" r=".72"',
      ) +
        rad(
          'r',
          [
            [0, '#FF8E84'],
            [0.4, '#FF5064'],
            [0.85, '#D02455'],
            [1, '#A81650'],
          ],
          'cx=".34" cy=".3" r=".9"',
        ) +
        rad(
          'c',
          [
            [0, '#FF6F8C', 0.85],
            [1, '#FF6F8C', 0],
          ],
          'cx=".5" cy=".5" r=".5"',
        ),
    ),
  // The gleams have the same offsets in both eyes, not mirrored ones, so the light seems to come
  // from one side.
  eyes: () =>
    piece(
      `<ellipse cx="79" cy="108" rx="11.5" ry="16" fill="${INK}"/><ellipse cx="126" cy="108" rx="11.5" ry="16" fill="${INK}"/><circle cx="75.5" cy="101" r="5.4" fill="#fff"/><circle cx="122.5" cy="101" r="5.4" fill="#fff"/><circle cx="83" cy="114" r="2.6" fill="#fff" opacity=".7"/><circle cx="130" cy="114" r="2.6" fill="#fff" opacity=".7"/>`,
    ),
  // The inner ends are 7 lower than the outer ones, which gives the determined look. Straight
  // strokes enclose no area, so no fill has to be switched off.
  brows: () =>
    piece(
      `<path d="M62 84 L88 91 M143 84 L117 91" stroke="${INK}" stroke-width="8" stroke-linecap="round"/>`,
    ),
  // Without fill none, SVG would fill the open curve with black.
  grin: () =>
    piece(
      `<path d="M90 129 Q104 140 118 126" fill="none" stroke="${INK}" stroke-width="6.5" stroke-linecap="round"/>`,
    ),
  // The tongue shares the mouth's lowest point, y = 146, and is painted after it.
  laugh: () =>
    piece(
      '<path d="M85 126 Q102 122 120 126 Q118 146 102 146 Q87 146 85 126 Z" fill="#8F1046"/><path d="M93 140 Q102 132 112 140 Q108 146 102 146 Q96 146 93 140 Z" fill="#FF7A93"/>',
    ),
  // The shade on the forehead comes first, under the cap. All of it turns together by 7 degrees
  // anticlockwise, so the heart and band keep their places on the cloth.
  cap: () =>
    piece(
      `<g transform="rotate(-7 101 50)"><path d="M50 72 Q101 60 152 72 L150 80 Q101 68 52 80 Z" fill="#B06A86" opacity=".28"/><path d="M49 70 L38 30 Q35 14 52 14 L150 14 Q167 14 164 30 L153 70 Q101 56 49 70 Z" fill="url(#cap)"/><path d="M46 60 Q101 46 156 60 L153 70 Q101 56 49 70 Z" fill="#FF4E63"/>${heart(101, 33, 35, '#FF4E63')}<path d="M50 22 Q46 24 48 32 L52 46" stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round"/></g>`,
      lin('cap', [
        [0, '#FFFFFF'],
        [0.6, '#F1F7FF'],
        [1, '#BBD3EE'],
      ]),
    ),
};

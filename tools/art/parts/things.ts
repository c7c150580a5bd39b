/* Parts of weapons and props. */
import { fx, heart, INK, lin, rad, TORNADO_BANDS, weapon } from '../art';
import { ACROSS, piece, round, stops, times, type Drawings } from './piece';

/**
 * Turns path data into a white highlight. The path is open, and without fill="none" SVG would fill
 * the area under the curve in black.
 */
const shine = (d: string) =>
  `<path d="${d}" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" opacity=".85"/>`;
/**
 * Highlights by band number, in the same coordinates as the band shapes. Only the first three
 * bands have one; band uses an empty string for higher numbers. The first entry also darkens the
 * funnel's opening, under its shine.
 */
const BAND_LIGHTS = [
  `<ellipse cx="64" cy="19" rx="38" ry="8" fill="#5A35B8" opacity=".35"/>${shine('M14 24 Q20 34 44 37')}`,
  shine('M30 50 Q40 58 58 60'),
  shine('M42 72 Q50 78 62 79'),
];

/*
 * A piece of hair, given by its centre, ends and the widths there. It is shaded only crosswise, so bent
 * joints show no seam.
 */
function strand(x: number, top: number, bottom: number, wide: number, narrow: number): string {
  // The gradient runs from the left to the right edge of the wide end, for example from x 17 to 47
  // for a centre of 32 and a width of 30. Pairs of stops with the same colour make flat stripes,
  // with short blends of 0.04 between them. The definition travels inside the returned markup, so
  // callers can combine it with other shapes, but its id is fixed: two strands of different
  // position or width in one picture would clash.
  const defs = `<defs><linearGradient id="h" gradientUnits="userSpaceOnUse" x1="${x - wide / 2}" y1="0" x2="${x + wide / 2}" y2="0">${stops(
    [
      [0.09, '#8A4C22'],
      [0.13, '#E3B27C'],
      [0.28, '#E3B27C'],
      [0.32, '#B97437'],
      [0.64, '#B97437'],
      [0.68, '#8A4C22'],
    ],
  )}</linearGradient></defs>`;
  // Radii of the round ends, half the width there: widths of 30 and 27 give 15 and 13.5.
  const [a, b] = [round(wide / 2), round(narrow / 2)];
  // Goes up the left side, over the narrow end, down the right side and round the wide end. The
  // half circles lie outside top and bottom: with top 16, bottom 112 and widths 30 and 27, the
  // hair reaches from y 2.5 to 127. Leave room for them when choosing the ends.
  return `${defs}<path d="M${round(x - wide / 2)} ${bottom} L${round(x - narrow / 2)} ${top} A${b} ${b} 0 0 1 ${round(x + narrow / 2)} ${top} L${round(x + wide / 2)} ${bottom} A${a} ${a} 0 0 1 ${round(x - wide / 2)} ${bottom} Z" fill="url(#h)"/>`;
}

/* The skin around the root of a hair, 64 x 40. */
const FOLLICLE =
  '<ellipse cx="32" cy="20" rx="30" ry="16" fill="#FFB199"/><ellipse cx="24" cy="14" rx="10" ry="4" fill="#fff" opacity=".7"/>';

/**
 * The keys are the part names, and satisfies checks the functions while keeping the exact keys.
 * Arguments are words, so the defaults are strings too, even for numbers. Each url(#...) in a
 * part's markup needs a definition with that id in the same part.
 */
export const things = {
  capsule: () => weapon.capsule(),
  // The darker ellipse is drawn first and ends at y 122, while the white face ends at 114. The 8
  // units left showing at the bottom make the tablet look thick.
  tablet: () =>
    piece(
      '<ellipse cx="64" cy="84" rx="42" ry="38" fill="url(#d)"/><ellipse cx="64" cy="78" rx="42" ry="36" fill="url(#t)"/><path d="M40 98 L88 58" stroke="#D7B6A6" stroke-width="7" stroke-linecap="round"/><path d="M38 64 Q46 52 60 50" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none"/>',
      lin('d', [
        [0, '#E8C9B8'],
        [1, '#C08F86'],
      ]) +
        rad('t', [
          [0, '#fff'],
          [1, '#FFE8D6'],
        ]),
    ),
  // ACROSS runs the gradient from left to right, so the right side is the dark one. The highlight
  // and the brown line follow that: light on the left, shadow on the right.
  spike: () =>
    piece(
      '<path d="M8 146 C4 96 20 40 34 4 C44 42 62 96 56 146 Q32 154 8 146 Z" fill="url(#s)"/><path d="M24 128 C20 94 26 62 34 36" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none" opacity=".95"/><path d="M44 132 Q47 100 42 74" stroke="#C98F5A" stroke-width="5" stroke-linecap="round" fill="none" opacity=".55"/>',
      lin(
        's',
        [
          [0, '#FFFDF4'],
          [0.5, '#FFF3DA'],
          [1, '#D9A36C'],
        ],
        ACROSS,
      ),
    ),
  // The control points at y 2 and 32 only pull the curves, which turn at about 8.5 and 23.5. The
  // sliver is therefore about 15 units thick, not 30.
  splinter: () =>
    piece(
      '<path d="M2 16 Q36 2 82 14 Q40 32 2 16 Z" fill="url(#s)"/><path d="M22 13 Q42 8 62 12" stroke="#fff" stroke-width="4" stroke-linecap="round" fill="none"/>',
      lin('s', [
        [0, '#FFF8E6'],
        [1, '#D9A36C'],
      ]),
    ),
  // A diamond that is symmetrical about y 17 and widest at x 26. The white facet stays in the
  // upper half, which makes the lower half look shaded.
  icicle: () =>
    piece(
      '<path d="M2 17 L26 3 L82 17 L26 31 Z" fill="url(#s)"/><path d="M8 17 L28 8 L64 16 Z" fill="#fff" opacity=".85"/>',
      lin('s', [
        [0, '#D6F4FF'],
        [1, '#3FA9F5'],
      ]),
    ),
  // The colour is given as hex digits without the number sign, which the markup adds: the word
  // 3A2566 becomes #3A2566. Both shapes use it, the ragged outer one at 55% opacity as a soft edge
  // around the solid middle.
  hole: (c = '7A4A2A') =>
    piece(
      `<path d="M4 22 Q20 6 38 12 Q60 0 82 10 Q104 8 116 22 Q100 38 78 34 Q58 44 38 34 Q14 36 4 22 Z" fill="#${c}" opacity=".55"/><path d="M22 22 Q60 10 98 22 Q60 34 22 22 Z" fill="#${c}"/>`,
    ),
  // The opacity rises from 0.2 in the middle to 0.85 at the rim, so what lies behind shows through
  // the centre. The gradient's centre is moved up and left, towards the highlight.
  bubble: () =>
    piece(
      '<circle cx="64" cy="64" r="60" fill="url(#b)" stroke="#fff" stroke-width="5"/><path d="M26 54 Q30 32 52 25" stroke="#fff" stroke-width="10" stroke-linecap="round" fill="none"/><circle cx="94" cy="92" r="6" fill="#fff" opacity=".9"/>',
      rad(
        'b',
        [
          [0, '#fff', 0.2],
          [0.6, '#BDEBFF', 0.35],
          [1, '#4FB4F0', 0.85],
        ],
        'cx=".45" cy=".4" r=".6"',
      ),
    ),
  // Has the same circle, highlight and gradient placement as bubble, but with denser colours and
  // two small inner bubbles. To keep the two alike, change the outline in both.
  gas: () =>
    piece(
      '<circle cx="64" cy="64" r="60" fill="url(#b)" stroke="#2BA24A" stroke-width="6"/><path d="M26 54 Q30 32 52 25" stroke="#fff" stroke-width="10" stroke-linecap="round" fill="none"/><circle cx="80" cy="78" r="11" fill="#fff" opacity=".5"/><circle cx="52" cy="90" r="7" fill="#fff" opacity=".5"/>',
      rad(
        'b',
        [
          [0, '#F6FF9E', 0.25],
          [0.6, '#B0EE4E', 0.45],
          [1, '#46C443', 0.9],
        ],
        'cx=".45" cy=".4" r=".6"',
      ),
    ),
  // The same path is drawn twice: the white line of 2.5 over the dark one of 6 leaves a dark edge
  // of 1.75 on each side. Both copies must stay identical.
  crack: () =>
    piece(
      '<path d="M22 4 L12 17 L24 23 L14 44" fill="none" stroke="#2B1A52" stroke-width="6" stroke-linejoin="round" stroke-linecap="round"/><path d="M22 4 L12 17 L24 23 L14 44" fill="none" stroke="#fff" stroke-width="2.500" stroke-linejoin="round" stroke-linecap="round"/>',
    ),
  // Uses fill-opacity rather than opacity, so only the water is see-through and the white outline
  // stays solid.
  puddle: () =>
    piece(
      '<path d="M10 58 C4 30 42 30 56 20 C84 0 120 10 136 20 C166 18 196 34 190 58 C192 84 150 84 134 94 C106 112 70 104 54 92 C24 94 8 80 10 58 Z" fill="#2E7BFF" fill-opacity=".6" stroke="#fff" stroke-width="5"/><path d="M44 50 Q64 32 92 32" stroke="#fff" stroke-width="8" stroke-linecap="round" fill="none" opacity=".9"/>',
    ),
  // The order hides the joints. The blade ends at y 160 beneath the yellow collar, which starts at
  // 156, and the handle then overlaps the collar's last 4 units.
  scalpel: () =>
    piece(
      '<path d="M10 160 V52 Q14 14 48 2 Q56 70 48 160 Z" fill="url(#s)"/><path d="M42 20 Q46 80 40 150" stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round"/><rect x="6" y="156" width="46" height="22" rx="8" fill="#FFC928"/><rect x="10" y="174" width="38" height="122" rx="18" fill="url(#h)"/><path d="M20 196 H38 M20 214 H38 M20 232 H38" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".6"/>',
      lin(
        's',
        [
          [0, '#FFFFFF'],
          [0.5, '#D5E3F2'],
          [1, '#8FA6C6'],
        ],
        'x1="0" y1="0" x2="1" y2="1"',
      ) +
        lin(
          'h',
          [
            [0, '#6FD0FF'],
            [1, '#1F6FE0'],
          ],
          ACROSS,
        ),
    ),
  laser: () => weapon.laser(),
  // The glow, the blade and the white core are stacked from wide to narrow. Their lower ends, at y
  // 300, 296 and about 291, all disappear behind the guard, which starts at 290 and so has to be
  // drawn after them.
  laserBlade: () =>
    piece(
      '<path d="M12 300 V70 Q18 20 56 4 Q70 120 62 300 Z" fill="#FF4FA0" opacity=".4"/><path d="M18 296 V74 Q22 30 52 14 Q62 120 56 296 Z" fill="url(#p)"/><path d="M36 60 V286" stroke="#fff" stroke-width="11" stroke-linecap="round"/><rect x="8" y="290" width="58" height="26" rx="10" fill="#3B2A78"/><rect x="16" y="312" width="42" height="104" rx="20" fill="url(#h)"/><circle cx="37" cy="338" r="9" fill="#7CFFDC"/><path d="M27 364 H47 M27 380 H47" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".5"/>',
      lin('p', [
        [0, '#FFC4E4'],
        [1, '#FF2F8E'],
      ]) +
        lin(
          'h',
          [
            [0, '#9B7BFF'],
            [1, '#4A2BB8'],
          ],
          ACROSS,
        ),
    ),
  /* The sticking plaster; blue by default, as on its card. */
  tape: (k = 'blue') => {
    // Light, main and dark tone of the strip, then the colour of the pad. Any word other than red
    // gives the blue set, without an error.
    const [a, b, c, m] =
      k === 'red'
        ? ['#FFB9B0', '#FF4D5E', '#B81D48', '#FFE3DA']
        : ['#8BDCFF', '#3E9BFF', '#1F68CF', '#C9EEFF'];
    // The pad covers x 62 to 138 of the strip. The outer holes stop short of it on both sides, at
    // 57.6 and 142.4, and mirror each other about x 100. Each group of dots sets colour and
    // opacity once: 18 holes on the ends, 9 dots on the pad.
    return piece(
      `<rect x="2" y="2" width="196" height="68" rx="34" fill="url(#t)"/><rect x="62" y="2" width="76" height="68" fill="${m}"/><path d="M63 2 V70 M137 2 V70" stroke="#fff" stroke-width="4" opacity=".8"/><path d="M24 14 Q40 9 54 9" stroke="#fff" stroke-width="6" stroke-linecap="round" fill="none" opacity=".8"/><g fill="${c}" opacity=".45">` +
        [22, 38, 54, 146, 162, 178]
          .map((x) => [22, 36, 50].map((y) => `<circle cx="${x}" cy="${y}" r="3.600"/>`).join(''))
          .join('') +
        `</g><g fill="${b}" opacity=".6">` +
        [80, 100, 120]
          .map((x) => [20, 36, 52].map((y) => `<circle cx="${x}" cy="${y}" r="3.400"/>`).join(''))
          .join('') +
        '</g>',
      lin('t', [
        [0, a],
        [0.6, b],
        [1, c],
      ]),
    );
  },
  // The part's name differs from that of the shared drawing: dragon is drawn by pet.
  dragon: () => weapon.pet(),
  // All the lobes belong to one closed outline, so no edges show between them; the grey curves
  // alone suggest the folds inside.
  cotton: () =>
    piece(
      '<path d="M50 6 C64 -2 82 10 80 24 C98 28 100 50 88 58 C94 76 78 90 64 86 C54 100 34 96 32 84 C14 86 4 68 14 56 C0 46 6 24 22 24 C22 8 40 0 50 6 Z" fill="url(#c)"/><path d="M30 34 Q38 22 52 24 M62 40 Q76 40 76 54 M30 62 Q40 74 54 68" stroke="#B9CCE6" stroke-width="5" fill="none" stroke-linecap="round"/>',
      rad('c', [
        [0, '#fff'],
        [0.6, '#F4F8FF'],
        [1, '#C3D2EA'],
      ]),
    ),
  // The two tips mirror each other about y 90, so a change to one needs its counterpart in the
  // other: y 36 pairs with 144, for example. They are subpaths of one path and share one gradient
  // across the whole swab. The stick comes first, so that the tips cover its ends.
  swab: () =>
    piece(
      '<rect x="17" y="20" width="10" height="140" rx="5" fill="url(#s)"/><path d="M22 2 C40 2 42 20 39 36 C35 50 9 50 5 36 C2 20 4 2 22 2 Z M22 178 C40 178 42 160 39 144 C35 130 9 130 5 144 C2 160 4 178 22 178 Z" fill="url(#c)"/><path d="M12 16 Q16 10 24 10 M12 30 Q20 24 30 27 M12 150 Q22 144 32 148 M12 164 Q20 160 28 163" stroke="#B9CCE6" stroke-width="4" fill="none" stroke-linecap="round"/>',
      lin(
        's',
        [
          [0, '#8FE3FF'],
          [1, '#2A97E8'],
        ],
        ACROSS,
      ) +
        rad('c', [
          [0, '#fff'],
          [0.6, '#F4F8FF'],
          [1, '#C3D2EA'],
        ]),
    ),
  // The head faces right. The eyes lie 16 units above and below the axis at y 46, and the pupils
  // are moved 4 units to the right within them.
  tadpole: () =>
    piece(
      `<circle cx="50" cy="46" r="40" fill="url(#b)"/><ellipse cx="42" cy="20" rx="14" ry="6" fill="#fff" opacity=".5"/><circle cx="70" cy="30" r="12" fill="#fff"/><circle cx="70" cy="62" r="12" fill="#fff"/><circle cx="74" cy="31" r="6.500" fill="${INK}"/><circle cx="74" cy="61" r="6.500" fill="${INK}"/><circle cx="76" cy="28" r="2.500" fill="#fff"/><circle cx="76" cy="58" r="2.500" fill="#fff"/>`,
      rad(
        'b',
        [
          [0, '#9FE7FF'],
          [0.5, '#3FA9F5'],
          [1, '#2257C9'],
        ],
        'cx=".4" cy=".35" r=".7"',
      ),
    ),
  // The tail tapers to the left, along the midline at y 20. Its right end is a straight edge from
  // y 6 to 34, made by closing the path.
  tadtail: () =>
    piece(
      '<path d="M66 6 C44 2 30 14 4 18 Q0 20 4 22 C30 26 44 38 66 34 Z" fill="url(#t)"/>',
      lin(
        't',
        [
          [0, '#7AD8FF'],
          [1, '#2F74DD'],
        ],
        ACROSS,
      ),
    ),
  // Moved down by 93, the skin covers y 97 to 129, and so hides the root's round end, which
  // reaches 127. It must come after the strand to lie on top.
  hair1: () => piece(`${strand(32, 16, 112, 30, 27)}<g transform="translate(0 93)">${FOLLICLE}</g>`),
  // Both widths are words and are converted to numbers here. The default wide end of 27 equals the
  // narrow end of hair1, so the two meet at the same width.
  hair2: (wide = '27', narrow = '23') => piece(strand(20, 16, 112, +wide, +narrow)),
  follicle: () => piece(FOLLICLE),
  // A short piece that hardly tapers, from 27 to 26. With its round ends it reaches from y 2 to
  // 68.5.
  hairlet: () => piece(strand(20, 15, 55, 27, 26)),
  // A curl can't use strand, whose straight gradient wouldn't follow the bend. Three strokes of
  // 19, 10 and 4 do the shading instead, each starting a little further left, so that the dark
  // tone remains on the right.
  hair3: () =>
    piece(
      '<path d="M20 96 C20 50 28 20 52 18 C74 18 72 48 52 46" fill="none" stroke="#8A4C22" stroke-width="19" stroke-linecap="round"/><path d="M18 96 C18 52 26 22 50 19 C66 19 66 40 54 42" fill="none" stroke="#B97437" stroke-width="10" stroke-linecap="round"/><path d="M14.500 92 C15 54 22 28 42 19" fill="none" stroke="#FFD9A0" stroke-width="4" stroke-linecap="round" opacity=".75"/>',
    ),
  // The rim is the ellipse's stroke, 18 wide, and covers the top of the handle, which is drawn
  // first. The mesh and then the bolt go over it. With paint-order="stroke", the bolt's fill
  // covers the inner half of its outline, so 3.5 of the 7 units show.
  swatter: () =>
    piece(
      '<rect x="64" y="180" width="22" height="146" rx="11" fill="url(#h)"/><ellipse cx="75" cy="100" rx="62" ry="86" fill="#24356B" fill-opacity=".36" stroke="url(#r)" stroke-width="18"/><path d="M40 42 V158 M63 22 V178 M87 22 V178 M110 42 V158 M26 70 H124 M20 100 H130 M26 130 H124" stroke="#8FF0FF" stroke-width="5" opacity=".8"/><path d="M92 46 L50 108 H74 L60 160 L106 90 H80 Z" fill="#FFE14D" stroke="#fff" stroke-width="7" stroke-linejoin="round" paint-order="stroke"/>',
      lin('r', [
        [0, '#7CF0DA'],
        [1, '#12908E'],
      ]) +
        lin(
          'h',
          [
            [0, '#FF9DB3'],
            [1, '#C92A5B'],
          ],
          ACROSS,
        ),
    ),
  /* One of the roller's three animation frames. */
  roller: (frame = '0') => {
    // The stripes repeat every 34 units and each frame moves them by a third of that: 0, 11.33 or
    // 22.66. They begin at -26, outside the visible area, so that the left edge still has a stripe
    // after the largest shift. The slanted sides lean 22 units to the right.
    const stripes = Array.from(
      { length: 8 },
      (_, i) =>
        `<path d="M${i * 34 - 26 + +frame * 11.33} 66 l22 -56 h12 l-22 56 Z" fill="${i & 1 ? '#2F9BF7' : '#F7475F'}"/>`,
    );
    // The clip path repeats the roller's rectangle, so the two must change together; without it
    // the stripes would stick out at the ends. The shading goes over the stripes to make them look
    // round, and the end caps come last, overlapping the roller by 8 units on each side.
    return piece(
      `<rect x="22" y="8" width="156" height="60" rx="12" fill="#fff"/><g clip-path="url(#k)">${stripes.join('')}</g><rect x="22" y="8" width="156" height="60" rx="12" fill="url(#s)"/><rect x="2" y="2" width="28" height="72" rx="13" fill="url(#e)"/><rect x="170" y="2" width="28" height="72" rx="13" fill="url(#e)"/>`,
      '<clipPath id="k"><rect x="22" y="8" width="156" height="60" rx="12"/></clipPath>' +
        lin('s', [
          [0, '#fff', 0.1],
          [0.25, '#fff', 0.55],
          [0.5, '#fff', 0],
          [1, '#1B2A66', 0.4],
        ]) +
        lin('e', [
          [0, '#E9F4FF'],
          [0.3, '#fff'],
          [1, '#8FA6C6'],
        ]),
    );
  },
  // The lid reaches down to y 50 and is drawn over the body, which starts at 44, so the body's top
  // edge stays hidden. The heart needs the white disc beneath it, drawn just before.
  bin: () =>
    piece(
      `<path d="M14 44 H106 L98 118 Q97 128 86 128 H34 Q23 128 22 118 Z" fill="url(#b)"/><rect x="4" y="24" width="112" height="26" rx="12" fill="url(#l)"/><rect x="14" y="28" width="80" height="6" rx="3" fill="#fff" opacity=".7"/><circle cx="60" cy="86" r="25" fill="#fff"/>${heart(60, 87, 33, '#F7475F')}`,
      lin(
        'b',
        [
          [0, '#FFE878'],
          [0.6, '#FFC31F'],
          [1, '#F58A0B'],
        ],
        ACROSS,
      ) +
        lin('l', [
          [0, '#FF9A94'],
          [1, '#D02455'],
        ]),
    ),
  // Points right along the axis at y 12, with the tip at x 108. The grip covers the blunt end of
  // the steel, and the red ball covers the end of the grip.
  needle: () =>
    piece(
      '<path d="M52 8 L108 12 L52 16 Z" fill="url(#s)"/><rect x="14" y="4" width="42" height="16" rx="7" fill="url(#c)"/><path d="M22 5 V19 M30 5 V19 M38 5 V19 M46 5 V19" stroke="#8A3F0C" stroke-width="3" opacity=".55"/><circle cx="11" cy="12" r="10" fill="#FF4D5E"/><circle cx="7" cy="9" r="3.500" fill="#fff" opacity=".75"/>',
      lin('s', [
        [0, '#fff'],
        [1, '#8FA6C6'],
      ]) +
        lin('c', [
          [0, '#FFD08A'],
          [1, '#D2630C'],
        ]),
    ),
  /* One band of the tornado; 0 is the widest. */
  band: (i) =>
    piece(
      `<g fill="url(#t)" fill-opacity=".7" stroke="#fff" stroke-width="3.6" stroke-linejoin="round">${TORNADO_BANDS[+i]}</g>${BAND_LIGHTS[+i] ?? ''}`,
      lin(
        't',
        [
          [0, '#FFFFFF'],
          [0.5, '#E2CCFF'],
          [1, '#A877FF'],
        ],
        'x1="0" y1="0" x2="1" y2=".4"',
      ),
    ),
  // The group gives both paths of the snowflake their white stroke. Only the second needs
  // fill="none": its barbs are bent lines, which would be filled, whereas single straight lines
  // enclose no area.
  tank: () =>
    piece(
      '<rect x="10" y="18" width="100" height="130" rx="42" fill="url(#t)"/><path d="M26 56 V104" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".85"/><g stroke="#fff" stroke-width="9" stroke-linecap="round"><path d="M64 52 V116 M36 68 L92 100 M92 68 L36 100"/><path d="M55 58 L64 66 L73 58 M55 110 L64 102 L73 110" fill="none" stroke-width="7"/></g>',
      lin(
        't',
        [
          [0, '#9BE6FF'],
          [0.45, '#3FA9F5'],
          [1, '#1E55C8'],
        ],
        ACROSS,
      ),
    ),
  // The funnel is outlined with its own gradient, so the round joins soften its corners without a
  // visible border; this makes it 3 units larger on every side. The pipe is drawn first and its
  // top lies beneath the funnel.
  nozzle: () =>
    piece(
      '<rect x="25" y="34" width="22" height="38" rx="8" fill="url(#m)"/><path d="M8 4 H64 L54 42 H18 Z" fill="url(#n)" stroke="url(#n)" stroke-width="6" stroke-linejoin="round"/><ellipse cx="36" cy="6" rx="24" ry="5" fill="#3A2566"/><path d="M20 14 L25 36" stroke="#fff" stroke-width="6" stroke-linecap="round" opacity=".8"/>',
      lin(
        'n',
        [
          [0, '#FFE88A'],
          [0.5, '#FFC31F'],
          [1, '#E8860C'],
        ],
        ACROSS,
      ) +
        lin(
          'm',
          [
            [0, '#fff'],
            [1, '#A9BFE0'],
          ],
          ACROSS,
        ),
    ),
  base: () =>
    piece(
      '<rect x="4" y="8" width="120" height="34" rx="17" fill="url(#b)"/><rect x="18" y="13" width="76" height="7" rx="3.500" fill="#fff"/>',
      lin('b', [
        [0, '#fff'],
        [0.5, '#E9F1FF'],
        [1, '#9DB4D8'],
      ]),
    ),
  tower: () => fx.tower(),
  // Each disc is drawn twice, the darker copy lower, which gives it a visible side. The shift sets
  // the height: 10 units for the body, 4 for the button.
  mine: () =>
    piece(
      '<ellipse cx="55" cy="46" rx="52" ry="24" fill="url(#a)"/><ellipse cx="55" cy="36" rx="52" ry="24" fill="url(#b)"/><ellipse cx="55" cy="30" rx="24" ry="12" fill="#C41F50"/><ellipse cx="55" cy="26" rx="24" ry="12" fill="#FF5064"/><path d="M16 32 Q24 20 42 16" stroke="#fff" stroke-width="6" stroke-linecap="round" fill="none"/>',
      lin('a', [
        [0, '#A9BFE0'],
        [1, '#7C93BC'],
      ]) +
        rad('b', [
          [0, '#fff'],
          [1, '#D5E3F2'],
        ]),
    ),
  // The colour is given without the number sign, as in hole, and is used for the ring, the
  // outlines of the hearts and the tint.
  seal: (c = '2CC9B0') => {
    // Draws one heart 160 units above the centre and turns it clockwise in steps of 45 degrees, so
    // copy 2 ends up at the right, near (360, 200). The word inherit lets the hearts take their
    // fill from the group around them.
    const signs = times(
      8,
      (i) => `<g transform="rotate(${i * 45} 200 200)">${heart(200, 40, 38, 'inherit')}</g>`,
    );
    // The white ring of 4 lies over the coloured one of 12, leaving 4 units of colour on either
    // side. The tint grows from 4% in the middle to 34% at the edge, so the centre stays almost
    // clear.
    return piece(
      `<circle cx="200" cy="200" r="194" fill="url(#z)"/><circle cx="200" cy="200" r="190" fill="none" stroke="#${c}" stroke-width="12"/><circle cx="200" cy="200" r="190" fill="none" stroke="#fff" stroke-width="4"/><circle cx="200" cy="200" r="128" fill="none" stroke="#fff" stroke-width="5" stroke-dasharray="26 14" opacity=".9"/><g fill="#fff" stroke="#${c}" stroke-width="7" stroke-linejoin="round" paint-order="stroke">${signs}</g>`,
      rad(
        'z',
        [
          [0, '#' + c, 0.04],
          [0.75, '#' + c, 0.12],
          [1, '#' + c, 0.34],
        ],
        'cx=".5" cy=".5" r=".5"',
      ),
    );
  },
  // Starts and ends at y 70. Unlike in heartbeat, the line has round caps, which reach 5.5 units
  // beyond each end, so this one is a single stretch rather than a repeating tile.
  pulse: (c = 'FFFFFF') =>
    piece(
      `<path d="M0 70 H120 L138 44 L160 104 L190 8 L220 100 L240 56 L254 70 H400" fill="none" stroke="#${c}" stroke-width="11" stroke-linejoin="round" stroke-linecap="round"/>`,
    ),
  /* One beat of a heartbeat line, which can be repeated without a gap. */
  heartbeat: (c = 'F7475F') =>
    piece(
      `<path d="M0 70 H108 L122 50 L140 102 L163 12 L186 100 L200 56 L214 70 H304" fill="none" stroke="#${c}" stroke-width="10" stroke-linejoin="round"/>`,
    ),
  /* The spell book's own picture. */
  book: () => weapon.book(),
  // The circle is about 364.4 units round, and a dash of 62 with a gap of 29.1 fits four times,
  // giving four equal arcs. If the radius changes, the dashes must change with it. Everything is
  // drawn twice, white at 17 and then the colour at 9, which leaves a white border of 4.
  aim: (c = 'FFE14D') =>
    piece(
      `<g fill="none" stroke-linecap="round"><g stroke="#fff" stroke-width="17"><circle cx="80" cy="80" r="58" stroke-dasharray="62 29.100"/><path d="M80 10 V30 M80 130 V150 M10 80 H30 M130 80 H150"/></g><g stroke="#${c}" stroke-width="9"><circle cx="80" cy="80" r="58" stroke-dasharray="62 29.100"/><path d="M80 10 V30 M80 130 V150 M10 80 H30 M130 80 H150"/></g></g>`,
    ),
} satisfies Drawings;

/* Small UI drawings; the nine-slice shapes are in `ui.ts`. Each function returns an SVG string. */
import { INK, lin, rad, svg } from './art';
import { COLORS, type Tone } from './ui';

const SHADE = 'rgba(18,52,84,.28)';
const ROUND = 'fill="none" stroke-linecap="round" stroke-linejoin="round"';

/**
 * White rays that fade outwards, to be tinted and rotated. `share` is the fraction of the circle that they
 * cover.
 */
export function rays(size: number, count: number, share = 0.4) {
  const half = size / 2;
  const point = (turn: number) =>
    `${(half + half * Math.cos(turn)).toFixed(1)} ${(half + half * Math.sin(turn)).toFixed(1)}`;
  const step = (2 * Math.PI) / count;
  const beams = Array.from(
    { length: count },
    (_, i) => `M${half} ${half} L${point(i * step)} L${point((i + share) * step)} Z`,
  ).join('');
  return svg(
    size,
    size,
    `<path d="${beams}" fill="url(#r)"/>`,
    `<radialGradient id="r" gradientUnits="userSpaceOnUse" cx="${half}" cy="${half}" r="${half}"><stop offset=".25" stop-color="#fff"/><stop offset=".96" stop-color="#fff" stop-opacity="0"/></radialGradient>`,
  );
}

/** A soft white light, to be tinted. */
export const glow = (size: number) =>
  svg(
    size,
    size,
    `<circle cx="${size / 2}" cy="${size / 2}" r="${size / 2}" fill="url(#g)"/>`,
    rad(
      'g',
      [
        [0, '#fff', 1],
        [0.35, '#fff', 0.62],
        [0.7, '#fff', 0.16],
        [1, '#fff', 0],
      ],
      'cx=".5" cy=".5" r=".5"',
    ),
  );

/** A plain white capsule, to be tinted: small dark labels, difficulty tags. */
export const capsule = (width: number, height: number) =>
  svg(width, height, `<rect width="${width}" height="${height}" rx="${height / 2}" fill="#fff"/>`);

/** The small life bar above a unit: dark, with a white edge. */
export const unitTrack = () =>
  svg(
    24,
    14,
    '<rect width="24" height="14" rx="7" fill="#fff"/><rect x="2.5" y="2.5" width="19" height="9" rx="4.5" fill="#2B1A52"/>',
  );

/** The fill of a unit's life bar, to be tinted. */
export const unitFill = () =>
  svg(
    14,
    9,
    '<rect width="14" height="9" rx="4.5" fill="#D8D8D8"/><path d="M0 4.5 A4.5 4.5 0 0 1 4.5 0 H9.5 A4.5 4.5 0 0 1 14 4.5 Q14 5.5 13 5.5 H1 Q0 5.500 0 4.500 Z" fill="#fff"/>',
  );

/** The blister-pack bubble behind a perk's icon. */
export function bubble(tone: Tone) {
  const [light, middle, lip] = COLORS[tone];
  return svg(
    166,
    171,
    `<circle cx="83" cy="88" r="83" fill="${lip}"/><circle cx="83" cy="83" r="83" fill="#fff"/><circle cx="83" cy="83" r="78" fill="url(#b)"/>
     <circle cx="83" cy="83" r="78" fill="url(#s)"/><ellipse cx="48" cy="37" rx="24" ry="12.500" fill="#fff" opacity=".94" transform="rotate(-38 48 37)"/>`,
    rad(
      'b',
      [
        [0, '#fff'],
        [0.58, light],
        [1, middle],
      ],
      'cx=".5" cy=".4" r=".66"',
    ) +
      rad(
        's',
        [
          [0.8, '#1E0A50', 0],
          [1, '#1E0A50', 0.2],
        ],
        'cx=".5" cy=".38" r=".66"',
      ),
  );
}

/** The play mark of a rewarded video, in the dark tone of its button. */
export const video = (tone: Tone) =>
  svg(
    42,
    35,
    `<rect y="3" width="42" height="32" rx="10" fill="#000" opacity=".18"/><rect width="42" height="32" rx="10" fill="#fff"/><path d="M15.500 8.200 L29.500 16 L15.500 23.800 Z" fill="${COLORS[tone][2]}" stroke="${COLORS[tone][2]}" stroke-width="2" stroke-linejoin="round"/>`,
  );

/** Replaces the video mark when no video will play. Same size and colours. */
export function gift(tone: Tone) {
  const box = (fill: string) =>
    `<g fill="${fill}"><rect x="7" y="14" width="28" height="18" rx="4"/><rect x="4" y="9" width="34" height="9" rx="3"/></g><path d="M21 10 C17 0 8 2 12 8 Q15 10 21 10 Q27 10 30 8 C34 2 25 0 21 10" stroke="${fill}" stroke-width="3.600" ${ROUND}/>`;
  return svg(
    42,
    35,
    `<g transform="translate(0 3)" opacity=".25">${box('#000')}</g>${box('#fff')}<path d="M21 10 V32" stroke="${COLORS[tone][2]}" stroke-width="5"/><path d="M7 18.500 H35" stroke="${COLORS[tone][2]}" stroke-width="2"/>`,
  );
}

/** A small square button with a white symbol. */
function key(size: number, tone: Tone, sign: string) {
  const [light, middle, lip] = COLORS[tone];
  const r = size * 0.36;
  const e = size * 0.085;
  return svg(
    size,
    size + 4,
    `<rect y="4" width="${size}" height="${size}" rx="${r}" fill="${SHADE}"/><rect width="${size}" height="${size}" rx="${r}" fill="#fff"/><rect x="${e}" y="${e}" width="${size - 2 * e}" height="${size - 2 * e}" rx="${r - e}" fill="url(#k)"/>${sign}`,
    lin('k', [
      [0, light],
      [0.6, middle],
      [1, lip],
    ]),
  );
}
export const plus = () =>
  key(
    38,
    'leaf',
    `<path d="M19 11.500 V26.500 M11.500 19 H26.500" stroke="#fff" stroke-width="5.500" ${ROUND}/>`,
  );
export const upgrade = () =>
  key(
    52,
    'leaf',
    '<path d="M26 14 L38 27 H31 V36 H21 V27 H14 Z" fill="#fff" stroke="#fff" stroke-width="2" stroke-linejoin="round"/>',
  );

/** A white symbol for a square button, with a shadow in the button's outline colour. */
const sign = (width: number, height: number, path: string, tone: Tone, stroke = 11) =>
  svg(
    width,
    height,
    `<path d="${path}" stroke="${COLORS[tone][3]}" stroke-width="${stroke + 6}" opacity=".28" transform="translate(0 2)" ${ROUND}/><path d="${path}" stroke="#fff" stroke-width="${stroke}" ${ROUND}/>`,
  );
export const cross = () => sign(46, 48, 'M12 12 L34 34 M34 12 L12 34', 'coral');
export const pause = () => sign(46, 50, 'M13 12 V36 M33 12 V36', 'sun');
export const back = () => sign(46, 48, 'M29 11 L16 23 L29 35', 'sky');
export const down = () =>
  svg(24, 18, `<path d="M4 5 L12 13 L20 5" stroke="#fff" stroke-width="5.500" ${ROUND}/>`);
export const check = () =>
  svg(
    62,
    54,
    `<path d="M11 28 L25 42 L51 12" stroke="#fff" stroke-width="21" ${ROUND}/><path d="M11 28 L25 42 L51 12" stroke="${COLORS.leaf[1]}" stroke-width="12" ${ROUND}/>`,
  );

/** The large arrow for paging through chapters. */
export const arrow = () =>
  svg(
    62,
    84,
    `<path d="M44 14 L17 42 L44 70" stroke="#0A5F6E" stroke-width="27" ${ROUND}/><path d="M44 14 L17 42 L44 70" stroke="#fff" stroke-width="14" ${ROUND}/>`,
  );

/** The knob of a slider or toggle. */
export const knob = (sun: boolean) =>
  svg(
    54,
    58,
    `<circle cx="27" cy="31" r="27" fill="#785028" opacity=".32"/><circle cx="27" cy="27" r="27" fill="#fff"/><circle cx="27" cy="27" r="22" fill="url(#k)"/>`,
    rad(
      'k',
      sun
        ? [
            [0, '#FFF0A0'],
            [0.62, '#FFC31F'],
            [1, '#F08A0B'],
          ]
        : [
            [0, '#FFFFFF'],
            [0.6, '#E6EDF5'],
            [1, '#B9C8DA'],
          ],
      'cx=".42" cy=".32" r=".8"',
    ),
  );
export const switchTrack = (on: boolean) =>
  svg(
    106,
    62,
    `<rect y="4" width="106" height="58" rx="29" fill="#785028" opacity=".25"/><rect width="106" height="58" rx="29" fill="#fff"/><rect x="5" y="5" width="96" height="48" rx="24" fill="url(#s)"/><path d="M5 29 A24 24 0 0 1 29 5 H77 A24 24 0 0 1 101 29 V33 A24 23 0 0 0 77 10 H29 A24 23 0 0 0 5 33 Z" fill="#000" opacity=".16"/>`,
    lin(
      's',
      on
        ? [
            [0, '#2E9E3E'],
            [1, '#52CF4A'],
          ]
        : [
            [0, '#8B9AAB'],
            [1, '#B4C0CC'],
          ],
    ),
  );

/** An empty weapon slot, unlocked or locked. */
export const slot = (open: boolean) =>
  svg(
    160,
    200,
    `<rect x="2.500" y="2.500" width="155" height="195" rx="27" fill="#06465A" fill-opacity=".4" stroke="#fff" stroke-width="5" ${open ? 'stroke-opacity=".62" stroke-dasharray="13 8.300" stroke-linecap="round"' : 'stroke-opacity=".3"'}/>${
      open ? `<path d="M80 77 V123 M57 100 H103" stroke="#fff" stroke-width="13" ${ROUND}/>` : ''
    }`,
  );

/** The hall's tab bar, to be stretched to the screen width. */
export const tabBar = () =>
  svg(
    40,
    166,
    `<rect width="40" height="16" fill="url(#s)"/><rect y="16" width="40" height="150" fill="url(#t)"/><rect y="16" width="40" height="7" fill="#fff"/>`,
    lin('s', [
      [0, '#083C50', 0],
      [1, '#083C50', 0.3],
    ]) +
      lin('t', [
        [0, '#1AA7A4'],
        [1, '#0C7480'],
      ]),
  );

/** A quality dot on a perk card, so that quality isn't shown by colour alone. */
export const pip = (tone: Tone | null) => {
  const [, middle, lip] = tone ? COLORS[tone] : ['', '#E3D3C0', '#E3D3C0'];
  return svg(
    14,
    14,
    `<circle cx="7" cy="7" r="7" fill="${lip}"/><path d="M0 7 A7 7 0 0 1 14 7 Q14 10.500 7 10.500 Q0 10.500 0 7 Z" fill="${middle}"/>`,
  );
};

/** A tag for discounts or "hot", shown tilted. */
export const tag = () =>
  svg(
    92,
    45,
    `<rect x="1" y="4" width="90" height="40" rx="20" fill="${SHADE}"/><rect x="1" y="1" width="90" height="40" rx="20" fill="#fff"/><rect x="5" y="5" width="82" height="32" rx="16" fill="url(#t)"/>`,
    lin('t', [
      [0, '#FF7A80'],
      [1, '#EE2F50'],
    ]),
  );

/** A shine that runs across cards. */
export const sheen = () =>
  svg(
    120,
    200,
    '<path d="M60 0 H120 L60 200 H0 Z" fill="url(#s)"/>',
    lin(
      's',
      [
        [0, '#fff', 0],
        [0.5, '#fff', 0.7],
        [1, '#fff', 0],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ),
  );

/** A paper-coloured speech bubble with its tail at the lower left. */
export const speech = () =>
  svg(
    160,
    118,
    `<path d="M40 6 H120 Q154 6 154 36 V60 Q154 90 120 90 H74 L44 112 L48 90 H40 Q6 90 6 60 V36 Q6 6 40 6 Z" fill="#FFF9EE" stroke="#fff" stroke-width="8" stroke-linejoin="round" paint-order="stroke"/><path d="M40 90 H120 Q154 90 154 60 V54 Q154 82 120 82 H40 Q6 82 6 54 V60 Q6 90 40 90 Z" fill="#E6D0B8"/>`,
  );

/** The aiming crosshair. */
export const crosshair = () =>
  svg(
    90,
    90,
    `<circle cx="45" cy="45" r="29" stroke="${INK}" stroke-opacity=".3" stroke-width="11" fill="none"/><circle cx="45" cy="45" r="29" stroke="#fff" stroke-width="6" fill="none"/><path d="M45 6 V28 M45 62 V84 M6 45 H28 M62 45 H84" stroke="#F7475F" stroke-width="8" ${ROUND}/><circle cx="45" cy="45" r="5" fill="#F7475F"/>`,
  );

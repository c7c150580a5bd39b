/* The dragon-worm, with its dark outline. Shading is symmetric, so that a piece can be rotated to any angle. */
import { lin, mix, rad, svg } from './svg';

/* Skin palettes. hi, base, lo: light, middle and dark tone; rim: outline; crest, crest2: back fin. */
export const SKINS = {
  snot: {
    hi: '#D9FF7A',
    base: '#7BDB3B',
    lo: '#2BA24A',
    rim: '#0B5240',
    crest: '#FF8A3C',
    crest2: '#D9531E',
    horn: '#FFF0C2',
    cheek: '#F6FF9E',
  },
  fever: {
    hi: '#FFC46B',
    base: '#FF7A3A',
    lo: '#E03A35',
    rim: '#7A1330',
    crest: '#FFE14D',
    crest2: '#F0A21A',
    horn: '#FFF3DA',
    cheek: '#FFB199',
  },
  chill: {
    hi: '#B8F4FF',
    base: '#4FBFF7',
    lo: '#2B78DE',
    rim: '#172F86',
    crest: '#FFFFFF',
    crest2: '#A9D4FF',
    horn: '#E9F6FF',
    cheek: '#FFC3E8',
  },
  gummy: {
    hi: '#FFC2E2',
    base: '#FF74B3',
    lo: '#DB3A92',
    rim: '#79145F',
    crest: '#7CF0DA',
    crest2: '#21B5A8',
    horn: '#FFF1D6',
    cheek: '#FFE08A',
  },
  vapour: {
    hi: '#E0C2FF',
    base: '#A273F5',
    lo: '#6A3BD0',
    rim: '#32157F',
    crest: '#B9FF5E',
    crest2: '#5FBF2B',
    horn: '#F7EBFF',
    cheek: '#FF9BD2',
  },
  mould: {
    hi: '#9FB7C9',
    base: '#5D7691',
    lo: '#364C6B',
    rim: '#141F3D',
    crest: '#FF5D7E',
    crest2: '#C02350',
    horn: '#E6EEF5',
    cheek: '#8EE8C9',
  },
  honey: {
    hi: '#FFF29A',
    base: '#FFC52E',
    lo: '#EE8C12',
    rim: '#7A3D06',
    crest: '#8B5CF6',
    crest2: '#5B32C2',
    horn: '#FFFBE8',
    cheek: '#FF9E7A',
  },
  berry: {
    hi: '#FF9AA8',
    base: '#F2415B',
    lo: '#B51A4A',
    rim: '#520A36',
    crest: '#FFD23C',
    crest2: '#E58A12',
    horn: '#FFE9DC',
    cheek: '#FFC07A',
  },
};

/**
 * Derived from the table, so a new palette becomes a valid skin name without another edit.
 */
export type Skin = keyof typeof SKINS;
export type Palette = (typeof SKINS)[Skin];

/*
 * A body piece, 72 x 72, heading right (+x). Pieces are 40 apart and the one in front covers everything
 * beyond x = 45, so the detail is in the left half. `tone` 1 is the darker variant; `band` adds the bandage
 * of a segment's first piece.
 */
export function body(skin: Skin, tone = 0, band = false) {
  // The darker variant moves each tone down one step: `base` becomes the light tone, `lo` the
  // middle one, and a blend of `lo` and `rim` the dark one. For `snot` the middle tone goes from
  // #7BDB3B to #2BA24A. `t` holds just these three, so rim and crest colours are read from `s`.
  const s = SKINS[skin],
    t = tone ? { hi: s.base, base: s.lo, lo: mix(s.lo, s.rim, 0.45) } : s;
  // The body's gradient is centred at half height, which keeps top and bottom alike. The fin's
  // gradient runs from right to left, so `crest` is at the front and `crest2` at the back. Mixing
  // in a little of `t` lets the fin follow the tone.
  const defs =
    rad(
      'b',
      [
        [0, t.hi],
        [0.45, t.base],
        [1, t.lo],
      ],
      'cx=".38" cy=".5" r=".64"',
    ) +
    lin(
      'c',
      [
        [0, mix(s.crest, t.base, 0.06)],
        [1, mix(s.crest2, t.lo, 0.12)],
      ],
      'x1="1" y1="0" x2="0" y2="0"',
    );
  // The radii 33 and 28.5 leave a rim of 4.5. A piece shows either the bandage or the fin. The
  // bandage is three strokes on nearly the same curve: 15 wide in the rim colour, 9.5 wide on top,
  // which leaves 2.75 of rim on each side, then the stitches. Their dashes have no length, so the
  // round caps turn them into dots 7.3 apart.
  return svg(
    72,
    72,
    `<circle cx="36" cy="36" r="33" fill="${s.rim}"/><circle cx="36" cy="36" r="28.5" fill="url(#b)"/>
     <ellipse cx="24" cy="18" rx="5.5" ry="3.6" fill="${t.hi}" opacity=".8" transform="rotate(-38 24 18)"/><ellipse cx="24" cy="54" rx="5.5" ry="3.6" fill="${t.hi}" opacity=".8" transform="rotate(38 24 54)"/>
     ${
       band
         ? `<path d="M21 10.5 Q11 36 21 61.5" fill="none" stroke="${s.rim}" stroke-width="15" stroke-linecap="round"/><path d="M21 10.5 Q11 36 21 61.5" fill="none" stroke="#FFE6C9" stroke-width="9.5" stroke-linecap="round"/><path d="M20 14 Q11.5 36 20 58" fill="none" stroke="#E2A077" stroke-width="2.6" stroke-dasharray="0 7.3" stroke-linecap="round"/>`
         : `<path d="M40 25 Q44 36 40 47 Q24 46 9 36 Q24 26 40 25 Z" fill="url(#c)" stroke="${s.rim}" stroke-width="3" stroke-linejoin="round"/><path d="M37 30 Q26 31 18 35" stroke="#fff" stroke-width="2.6" stroke-linecap="round" fill="none" opacity=".75"/>`
     }`,
    defs,
  );
}

/* The tail, 120 x 72, heading right. */
export function tail(skin: Skin) {
  const s = SKINS[skin];
  // The tail has no tone variant and takes its colours straight from the palette. The dark tone at
  // the thin left end reaches `base` at 55% of the width and stays there up to the front.
  const defs =
    lin(
      't',
      [
        [0, s.lo],
        [0.55, s.base],
        [1, s.base],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    lin(
      'c',
      [
        [0, s.crest],
        [1, s.crest2],
      ],
      'x1="1" y1="0" x2="0" y2="0"',
    );
  // The two fins are mirror images around y = 36, as are the highlights, so an edit to one half
  // needs the same in the other: 9 above matches 63 below. The fins are painted first, and the
  // tail's thin end covers their roots.
  return svg(
    120,
    72,
    `<path d="M40 36 C26 34 12 26 5 9 Q4 3 10 4 C24 6 38 16 44 30 Z M40 36 C26 38 12 46 5 63 Q4 69 10 68 C24 66 38 56 44 42 Z" fill="url(#c)" stroke="${s.rim}" stroke-width="4.5" stroke-linejoin="round"/>
     <path d="M84 5 C106 5 116 20 116 36 C116 52 106 67 84 67 C60 67 52 46 28 41 Q22 36 28 31 C52 26 60 5 84 5 Z" fill="url(#t)" stroke="${s.rim}" stroke-width="5" stroke-linejoin="round"/>
     <ellipse cx="76" cy="19" rx="6" ry="4" fill="${s.hi}" opacity=".8" transform="rotate(-20 76 19)"/><ellipse cx="76" cy="53" rx="6" ry="4" fill="${s.hi}" opacity=".8" transform="rotate(20 76 53)"/>
     <path d="M88 26 Q92 36 88 46 Q72 45 58 36 Q72 27 88 26 Z" fill="url(#c)" stroke="${s.rim}" stroke-width="3" stroke-linejoin="round"/>`,
    defs,
  );
}

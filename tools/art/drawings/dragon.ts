/* The dragon-worm, with its dark outline. Shading is symmetric, so that a piece can be rotated to any angle. */
import { INK, lin, mix, rad, svg } from './svg';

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

export type Skin = keyof typeof SKINS;

/*
 * A body piece, 72 x 72, heading right (+x). Pieces are 40 apart and the one in front covers everything
 * beyond x = 45, so the detail is in the left half. `tone` 1 is the darker variant; `band` adds the bandage
 * of a segment's first piece.
 */
export function body(skin: Skin, tone = 0, band = false) {
  const s = SKINS[skin],
    t = tone ? { hi: s.base, base: s.lo, lo: mix(s.lo, s.rim, 0.45) } : s;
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

/* The head, 240 x 240, facing down. `wear` lists any of plaster, thermo, icebag and snot. */
export function head(skin: Skin, wear = ['plaster', 'thermo', 'snot'], mood = 'grumpy') {
  const s = SKINS[skin],
    has = (k: string) => wear.includes(k);
  const defs =
    rad(
      'g',
      [
        [0, s.hi],
        [0.4, s.base],
        [0.95, s.lo],
      ],
      'cx=".5" cy=".3" r=".78"',
    ) +
    rad(
      'd',
      [
        [0, s.hi],
        [0.5, s.base],
        [1, s.lo],
      ],
      'cx=".5" cy=".3" r=".7"',
    ) +
    rad(
      'e',
      [
        [0, '#fff'],
        [0.72, '#fff'],
        [1, '#C3D3F0'],
      ],
      'cx=".45" cy=".42" r=".58"',
    ) +
    lin('hn', [
      [0, '#fff'],
      [0.4, s.horn],
      [1, '#D79C62'],
    ]) +
    lin('c', [
      [0, s.crest],
      [1, s.crest2],
    ]) +
    lin('mz', [
      [0, s.hi, 0.95],
      [1, s.hi, 0.25],
    ]) +
    rad(
      'sb',
      [
        [0, '#fff', 0.2],
        [0.6, '#C9FFE6', 0.65],
        [1, '#49CFA0', 0.95],
      ],
      'cx=".4" cy=".35" r=".7"',
    ) +
    `<clipPath id="el"><circle cx="76" cy="92" r="31"/></clipPath><clipPath id="er"><circle cx="164" cy="92" r="31"/></clipPath>`;
  const horn = `<path d="M52 92 C24 84 10 56 20 30 C22 25 28 25 30 30 C36 48 50 56 68 62 Z" fill="url(#hn)" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/><path d="M26 52 l13 -6 M35 68 l13 -9" stroke="#C4854C" stroke-width="5" stroke-linecap="round" opacity=".65"/>`;
  const eye = (cx: number, id: string, dir: number) => `
    <circle cx="${cx}" cy="90" r="41" fill="${s.rim}"/><circle cx="${cx}" cy="90" r="34" fill="url(#d)"/>
    <circle cx="${cx}" cy="95" r="29" fill="url(#e)"/>
    <circle cx="${cx + dir * 6}" cy="104" r="15.5" fill="${INK}"/><circle cx="${cx + dir * 6 - 6}" cy="98" r="6" fill="#fff"/><circle cx="${cx + dir * 6 + 5}" cy="110" r="3" fill="#fff" opacity=".8"/>
    ${mood === 'happy' ? '' : `<g clip-path="url(#${id})"><g transform="rotate(${dir * 14} ${cx} 90)"><rect x="${cx - 44}" y="40" width="88" height="46" fill="url(#d)"/><rect x="${cx - 44}" y="83" width="88" height="7" fill="${s.rim}"/></g></g>`}`;
  return svg(
    240,
    240,
    `<g>${horn}</g><g transform="translate(240 0) scale(-1 1)">${horn}</g>
     <path d="M96 66 Q90 36 99 30 Q108 33 112 50 Q111 14 120 10 Q129 14 128 50 Q132 33 141 30 Q150 36 144 66 Z" fill="url(#c)" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/>
     ${['76', '164'].map((x) => `<circle cx="${x}" cy="90" r="41" fill="${s.rim}"/>`).join('')}
     <path d="M120 58 C176 58 214 94 214 142 C214 196 172 224 120 224 C68 224 26 196 26 142 C26 94 64 58 120 58 Z" fill="url(#g)" stroke="${s.rim}" stroke-width="8"/>
     <ellipse cx="46" cy="148" rx="15" ry="11" fill="${s.cheek}" opacity=".9"/><ellipse cx="194" cy="148" rx="15" ry="11" fill="${s.cheek}" opacity=".9"/>
     <path d="M120 128 C160 128 184 146 184 172 C184 200 154 212 120 212 C86 212 56 200 56 172 C56 146 80 128 120 128 Z" fill="url(#mz)"/>
     ${eye(76, 'el', 1)}${eye(164, 'er', -1)}
     <ellipse cx="103" cy="150" rx="7" ry="9" fill="${s.rim}" transform="rotate(20 103 150)"/><ellipse cx="137" cy="150" rx="7" ry="9" fill="${s.rim}" transform="rotate(-20 137 150)"/>
     ${
       mood === 'happy'
         ? `<path d="M74 176 Q120 190 166 176 Q160 212 120 212 Q80 212 74 176 Z" fill="#7A1048" stroke="${s.rim}" stroke-width="7" stroke-linejoin="round"/><path d="M94 203 Q120 184 146 203 Q134 211 120 211 Q106 211 94 203 Z" fill="#FF7F9C"/><path d="M90 182 l7 13 l10 -10 Z" fill="#fff"/>`
         : `<path d="M70 180 Q82 192 95 184 Q108 176 120 184 Q132 192 145 184 Q158 176 170 182" fill="none" stroke="${s.rim}" stroke-width="7.5" stroke-linecap="round"/><path d="M84 190 l8 15 l10 -17 Z" fill="#fff" stroke="${s.rim}" stroke-width="4" stroke-linejoin="round"/>`
     }
     ${has('snot') ? `<circle cx="98" cy="172" r="18" fill="url(#sb)" stroke="#1FA67C" stroke-width="3.5"/><ellipse cx="92" cy="165" rx="5.5" ry="3.6" fill="#fff" transform="rotate(-30 92 165)"/>` : ''}
     ${has('thermo') ? `<g transform="rotate(34 152 186)"><rect x="148" y="176" width="76" height="20" rx="10" fill="#fff" stroke="${INK}" stroke-width="6"/><rect x="160" y="183" width="46" height="6" rx="3" fill="#FF3D5A"/></g>` : ''}
     ${has('plaster') ? `<g transform="rotate(-24 186 66) translate(50 4)"><rect x="100" y="50" width="62" height="25" rx="12.5" fill="#FFDDB8" stroke="${s.rim}" stroke-width="5"/><rect x="119" y="52.5" width="24" height="20" rx="4" fill="#F4AC7C"/><g fill="#C9774A"><circle cx="110" cy="62" r="2.3"/><circle cx="152" cy="62" r="2.3"/><circle cx="126" cy="58" r="2"/><circle cx="136" cy="58" r="2"/><circle cx="126" cy="67" r="2"/><circle cx="136" cy="67" r="2"/></g></g>` : ''}
     ${has('icebag') ? `<g><path d="M80 52 C58 44 62 16 96 18 L144 18 C178 16 182 44 160 52 C142 62 98 62 80 52 Z" fill="#79CEFF" stroke="${INK}" stroke-width="7"/><path d="M84 46 Q120 58 156 46" stroke="#3E9BE8" stroke-width="6" fill="none" stroke-linecap="round"/><rect x="104" y="2" width="32" height="20" rx="8" fill="#FF6B7E" stroke="${INK}" stroke-width="7"/><path d="M84 32 Q92 25 106 27" stroke="#fff" stroke-width="7" stroke-linecap="round" fill="none" opacity=".9"/></g>` : ''}`,
    defs,
  );
}

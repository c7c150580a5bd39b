/* Drawn art of the game. Every function returns an SVG string.
 Light falls from the middle, never from a side, so that a body piece may be turned to any angle. */
export const INK = '#2B1A52';

/* hi, base, lo: the three tones of the skin; rim: its dark wet edge; crest: back fin; horn */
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

/** Place, colour and, if not solid, opacity of a gradient's stop. */
export type Stop = [number, string, number?];

export const svg = (w: number, h: number, body: string, defs = '') =>
  `<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${w} ${h}"><defs>${defs}</defs>${body}</svg>`;
export const rad = (id: string, stops: Stop[], a = 'cx=".5" cy=".42" r=".62"') =>
  `<radialGradient id="${id}" ${a}>${stops.map(([o, c, p]) => `<stop offset="${o}" stop-color="${c}"${p != null ? ` stop-opacity="${p}"` : ''}/>`).join('')}</radialGradient>`;
export const lin = (id: string, stops: Stop[], a = 'x1="0" y1="0" x2="0" y2="1"') =>
  `<linearGradient id="${id}" ${a}>${stops.map(([o, c, p]) => `<stop offset="${o}" stop-color="${c}"${p != null ? ` stop-opacity="${p}"` : ''}/>`).join('')}</linearGradient>`;

export const mix = (a: string, b: string, k: number) =>
  '#' +
  [1, 3, 5]
    .map((i) =>
      Math.round(parseInt(a.slice(i, i + 2), 16) * (1 - k) + parseInt(b.slice(i, i + 2), 16) * k)
        .toString(16)
        .padStart(2, '0'),
    )
    .join('');

/**
 * The hospital's emblem as an SVG element, centred on (x, y). The art never shows a red cross, which is protected by
 * law: use this heart, or a white cross on teal or green.
 */
export const heart = (x: number, y: number, width: number, fill: string) =>
  `<path transform="translate(${x} ${y}) scale(${width / 40})" d="M0 18 C-3 18 -20 6 -20 -6 C-20 -19 -5 -21 0 -10 C5 -21 20 -19 20 -6 C20 6 3 18 0 18 Z" fill="${fill}"/>`;

/* ---------- the chain: dark wet edge ---------- */
/* Body piece, 72 x 72, moving to the right (+x), laid every 40. The piece in front covers all beyond x = 45,
   so the drawing sits in the left half. tone 1: sister tone of every second segment; band: first piece of a segment */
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

/* Tail end, 120 x 72, moving to the right */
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

/* Head, 240 x 240, looks down (towards the player). wear: any of plaster, thermo, icebag, snot */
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

/* ---------- ours: soft plastic without a dark edge; the white sticker edge is added around the finished picture ---------- */
export function hero(pose = 'ready') {
  const defs =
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
    lin('cap', [
      [0, '#FFFFFF'],
      [0.6, '#F1F7FF'],
      [1, '#BBD3EE'],
    ]) +
    rad(
      'ck',
      [
        [0, '#FF6F8C', 0.85],
        [1, '#FF6F8C', 0],
      ],
      'cx=".5" cy=".5" r=".5"',
    ) +
    rad(
      'gv',
      [
        [0, '#fff'],
        [0.6, '#FFF3EA'],
        [1, '#DDB3C4'],
      ],
      'cx=".4" cy=".35" r=".75"',
    ) +
    rad(
      'ft',
      [
        [0, '#FF6B78'],
        [1, '#A3164C'],
      ],
      'cx=".4" cy=".25" r=".9"',
    ) +
    lin('am', [
      [0, '#FF6473'],
      [1, '#B81A4E'],
    ]);
  const armUp = `<path d="M150 182 C178 176 188 148 184 126" fill="none" stroke="url(#am)" stroke-width="24" stroke-linecap="round"/><circle cx="184" cy="116" r="19" fill="url(#gv)"/>`;
  const armDown = `<path d="M52 176 C30 184 24 200 28 212" fill="none" stroke="url(#am)" stroke-width="24" stroke-linecap="round"/><circle cx="29" cy="220" r="18" fill="url(#gv)"/>`;
  const armLift = `<path d="M152 186 C196 176 204 110 176 40" fill="none" stroke="url(#am)" stroke-width="24" stroke-linecap="round"/><circle cx="172" cy="28" r="19" fill="url(#gv)"/>`;
  return svg(
    214,
    274,
    `<ellipse cx="76" cy="256" rx="24" ry="15" fill="url(#ft)"/><ellipse cx="128" cy="256" rx="24" ry="15" fill="url(#ft)"/>
     ${pose === 'lift' ? armLift + `<g transform="translate(204 0) scale(-1 1)">${armLift}</g>` : pose === 'cheer' ? armUp + `<g transform="translate(204 0) scale(-1 1)">${armUp}</g>` : armDown + armUp}
     <path d="M40 150 V108 A62 62 0 0 1 164 108 V150 Z" fill="url(#w)"/><path d="M40 148 V190 A62 62 0 0 0 164 190 V148 Z" fill="url(#r)"/>
     <path d="M40 146 H164 V155 H40 Z" fill="#8F1046" opacity=".35"/><path d="M40 142 H164 V146 H40 Z" fill="#fff" opacity=".8"/>
     <path d="M56 168 V192 Q58 220 78 234" fill="none" stroke="#fff" stroke-width="10" stroke-linecap="round" opacity=".5"/><path d="M150 214 Q140 236 116 243" fill="none" stroke="#FF9DB0" stroke-width="6" stroke-linecap="round" opacity=".55"/>
     ${heart(103, 202, 46, '#E9A9BC')}${heart(103, 198, 46, '#fff')}
     <ellipse cx="60" cy="126" rx="17" ry="12" fill="url(#ck)"/><ellipse cx="146" cy="126" rx="17" ry="12" fill="url(#ck)"/>
     <ellipse cx="79" cy="108" rx="11.5" ry="16" fill="${INK}"/><ellipse cx="126" cy="108" rx="11.5" ry="16" fill="${INK}"/><circle cx="75.500" cy="101" r="5.4" fill="#fff"/><circle cx="122.500" cy="101" r="5.4" fill="#fff"/><circle cx="83" cy="114" r="2.6" fill="#fff" opacity=".7"/><circle cx="130" cy="114" r="2.6" fill="#fff" opacity=".7"/>
     ${
       pose === 'cheer'
         ? `<path d="M85 126 Q102 122 120 126 Q118 146 102 146 Q87 146 85 126 Z" fill="#8F1046"/><path d="M93 140 Q102 132 112 140 Q108 146 102 146 Q96 146 93 140 Z" fill="#FF7A93"/>`
         : `<path d="M62 84 L88 91 M143 84 L117 91" stroke="${INK}" stroke-width="8" stroke-linecap="round"/><path d="M90 129 Q104 140 118 126" fill="none" stroke="${INK}" stroke-width="6.5" stroke-linecap="round"/>`
     }
     <g transform="rotate(-7 101 50)"><path d="M50 72 Q101 60 152 72 L150 80 Q101 68 52 80 Z" fill="#B06A86" opacity=".28"/><path d="M49 70 L38 30 Q35 14 52 14 L150 14 Q167 14 164 30 L153 70 Q101 56 49 70 Z" fill="url(#cap)"/><path d="M46 60 Q101 46 156 60 L153 70 Q101 56 49 70 Z" fill="#FF4E63"/>${heart(101, 33, 35, '#FF4E63')}<path d="M50 22 Q46 24 48 32 L52 46" stroke="#fff" stroke-width="6" fill="none" stroke-linecap="round"/></g>`,
    defs,
  );
}

/* Pill-bottle cannon of the turret, 120 x 220, shoots up; turn it about (60, 184) */
export function gun() {
  const defs =
    lin(
      'am2',
      [
        [0, '#FFD27A'],
        [0.3, '#FFAE3B'],
        [0.75, '#F07F14'],
        [1, '#BF4F06'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    lin(
      'm',
      [
        [0, '#FFFFFF'],
        [0.45, '#F3F8FF'],
        [1, '#A9BFE0'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    lin(
      'lb',
      [
        [0, '#FFFFFF'],
        [0.6, '#FFF8EE'],
        [1, '#E8CDBB'],
      ],
      'x1="0" y1="0" x2="1" y2="0"',
    ) +
    `<clipPath id="in"><rect x="22" y="48" width="76" height="126" rx="16"/></clipPath>`;
  const pl = (x: number, y: number, r: number, c: string, d: string) =>
    `<g transform="translate(${x} ${y}) rotate(${r})"><rect x="-19" y="-9" width="38" height="18" rx="9" fill="${c}"/><path d="M0 -9 H10 A9 9 0 0 1 10 9 H0 Z" fill="${d}"/><rect x="-12" y="-6" width="22" height="4" rx="2" fill="#fff" opacity=".6"/></g>`;
  return svg(
    120,
    220,
    `<rect x="14" y="40" width="92" height="142" rx="24" fill="url(#am2)"/>
     <g clip-path="url(#in)">${pl(40, 66, 20, '#FF4E63', '#FFF3E4')}${pl(78, 62, -38, '#2CC9B0', '#FFF3E4')}${pl(60, 84, 8, '#FFE14D', '#FF4E63')}${pl(30, 90, -60, '#3E9BFF', '#fff')}${pl(92, 88, 60, '#FF74B3', '#fff')}</g>
     <rect x="14" y="40" width="92" height="142" rx="24" fill="#FFA22E" opacity=".22"/>
     <rect x="14" y="98" width="92" height="62" fill="url(#lb)"/>${heart(60, 129, 50, '#F7475F')}
     <rect x="22" y="50" width="9" height="44" rx="4.500" fill="#fff" opacity=".75"/>
     <rect x="20" y="8" width="80" height="38" rx="14" fill="url(#m)"/><path d="M34 18 V38 M46 18 V38 M58 18 V38 M70 18 V38 M82 18 V38" stroke="#9DB4D8" stroke-width="4" stroke-linecap="round" opacity=".7"/><ellipse cx="60" cy="13" rx="30" ry="7" fill="#3A2566"/>
     <rect x="4" y="168" width="112" height="30" rx="15" fill="url(#m)"/><rect x="14" y="173" width="88" height="7" rx="3.500" fill="#fff"/>`,
    defs,
  );
}

/* First-aid chest, 160 x 160, in any colour; sign: heart, star, up, pill */
const CHEST = {
  green: ['#B4F7A0', '#3FC45B', '#14793F'],
  blue: ['#ADE1FF', '#3E9BFF', '#1A55BD'],
  purple: ['#E6C8FF', '#A259FF', '#5F22BD'],
  orange: ['#FFDFA0', '#FF9A2E', '#C9570A'],
  red: ['#FFB9B0', '#FF4D5E', '#A8173F'],
  gold: ['#FFF6B8', '#FFC928', '#D47908'],
};
export function chest(
  col: keyof typeof CHEST = 'green',
  sign: 'heart' | 'star' | 'up' | 'pill' = 'heart',
  open = false,
) {
  const [a, b, c] = CHEST[col];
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
  const signs = {
    heart: heart(0, 2, 45, b),
    star: '<path d="M0 -22 L6.800 -8 22 -6 11 4.600 13.600 20 0 12.600 -13.600 20 -11 4.600 -22 -6 -6.800 -8 Z"/>',
    up: '<path d="M0 -21 L20 1 H9 V19 H-9 V1 H-20 Z"/>',
    pill: '<g transform="rotate(-40)"><rect x="-23" y="-11" width="46" height="22" rx="11"/><rect x="-3" y="-11" width="6" height="22" fill="#fff"/></g>',
  };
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

/* ---------- weapons that the icon set lacks, 128 x 128 ---------- */
const steel = lin(
  'st',
  [
    [0, '#FFFFFF'],
    [0.5, '#D5E3F2'],
    [1, '#8FA6C6'],
  ],
  'x1="0" y1="0" x2="1" y2="1"',
);
export const weapon = {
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
  roulette: () => {
    const cs = ['#FF4D5E', '#FFC928', '#3E9BFF', '#3FC45B', '#A259FF', '#FF9A2E', '#2CC9B0', '#FF74B3'];
    let p = '';
    for (let i = 0; i < 8; i++) {
      const a = (i * Math.PI) / 4,
        b = a + Math.PI / 4;
      p += `<path d="M64 68 L${64 + 46 * Math.cos(a)} ${68 + 46 * Math.sin(a)} A46 46 0 0 1 ${64 + 46 * Math.cos(b)} ${68 + 46 * Math.sin(b)} Z" fill="${cs[i]}"/>`;
    }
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
  tornado: () =>
    svg(
      128,
      128,
      `<g fill="url(#to)"><ellipse cx="64" cy="22" rx="56" ry="17"/><path d="M18 36 Q64 58 112 34 Q110 52 84 60 Q44 66 24 50 Z"/><path d="M34 62 Q66 78 98 58 Q96 74 76 80 Q50 82 38 72 Z"/><path d="M46 84 Q68 94 88 80 Q86 94 70 99 Q54 98 46 84 Z"/><path d="M58 103 Q70 108 80 100 Q76 118 62 124 Q66 114 58 103 Z"/></g><ellipse cx="64" cy="19" rx="38" ry="8" fill="#5A35B8" opacity=".5"/><path d="M14 24 Q20 34 44 37 M30 50 Q40 58 58 60 M42 72 Q50 78 62 79" stroke="#fff" stroke-width="5" fill="none" stroke-linecap="round" opacity=".85"/>`,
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
  capsule: () =>
    svg(
      64,
      96,
      `<rect x="4" y="4" width="56" height="88" rx="28" fill="#fff"/><path d="M10 48 V32 A22 22 0 0 1 54 32 V48 Z" fill="url(#a)"/><path d="M10 48 V64 A22 22 0 0 0 54 64 V48 Z" fill="url(#b)"/><path d="M20 30 V66" stroke="#fff" stroke-width="7" stroke-linecap="round" opacity=".8"/>`,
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
        ),
    ),
};

/* shard of a weapon, 100 x 100, in a quality colour: also the mark on every shard item */
export function shard(col: keyof typeof CHEST) {
  const [a, b, c] = CHEST[col];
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

/* ---------- battle effects ---------- */
export const fx = {
  /* burst of a dead body piece, 140 x 140 */
  pop: (skin: Skin) => {
    const s = SKINS[skin];
    let r = '',
      g = '';
    for (let i = 0; i < 12; i++) {
      const a = (i * Math.PI) / 6,
        R = i % 2 ? 40 : 62,
        b = a + Math.PI / 12,
        q = 26;
      r += `${i ? 'L' : 'M'}${(70 + R * Math.cos(a)).toFixed(1)} ${(70 + R * Math.sin(a)).toFixed(1)} L${(70 + q * Math.cos(b)).toFixed(1)} ${(70 + q * Math.sin(b)).toFixed(1)} `;
    }
    for (const [x, y, z] of [
      [22, 34, 9],
      [118, 42, 11],
      [30, 112, 12],
      [112, 110, 8],
      [70, 8, 7],
      [8, 76, 6],
      [134, 78, 6],
    ])
      g += `<circle cx="${x}" cy="${y}" r="${z}" fill="${s.base}" stroke="${s.rim}" stroke-width="3"/><circle cx="${x - z * 0.3}" cy="${y - z * 0.3}" r="${z * 0.3}" fill="#fff" opacity=".8"/>`;
    return svg(
      140,
      140,
      `${g}<path d="${r}Z" fill="url(#y)" stroke="#fff" stroke-width="7" stroke-linejoin="round" paint-order="stroke"/><circle cx="70" cy="70" r="19" fill="#fff"/>`,
      rad('y', [
        [0, '#fff'],
        [0.5, '#FFEB6B'],
        [1, '#FF9A2E'],
      ]),
    );
  },
  /* hit spark, 90 x 90 */
  hit: () =>
    svg(
      90,
      90,
      `<g fill="#fff"><path d="M45 2 L51 34 L45 40 L39 34 Z M45 88 L51 56 L45 50 L39 56 Z M2 45 L34 39 L40 45 L34 51 Z M88 45 L56 39 L50 45 L56 51 Z"/><path d="M16 16 L38 34 L34 38 Z M74 16 L52 34 L56 38 Z M16 74 L38 56 L34 52 Z M74 74 L52 56 L56 52 Z" opacity=".85"/></g><circle cx="45" cy="45" r="15" fill="url(#h)"/>`,
      rad('h', [
        [0, '#fff'],
        [0.5, '#FFF3A0'],
        [1, '#FFC928', 0],
      ]),
    ),
  /* medical tower, 90 x 130 */
  tower: () =>
    svg(
      90,
      130,
      `<ellipse cx="45" cy="116" rx="34" ry="12" fill="url(#b)"/><path d="M37 52 H53 L58 114 H32 Z" fill="url(#m)"/><path d="M35 76 H55 M34 94 H56" stroke="#2CC9B0" stroke-width="6"/><circle cx="45" cy="36" r="31" fill="url(#g)"/>${heart(45, 38, 37, '#fff')}<ellipse cx="32" cy="19" rx="9" ry="5" fill="#fff" opacity=".7" transform="rotate(-35 32 19)"/>`,
      lin(
        'm',
        [
          [0, '#fff'],
          [1, '#A9C6E6'],
        ],
        'x1="0" y1="0" x2="1" y2="0"',
      ) +
        lin('b', [
          [0, '#E9F4FF'],
          [1, '#8FB0D8'],
        ]) +
        rad(
          'g',
          [
            [0, '#FF9DAE'],
            [0.5, '#FF4E6A'],
            [1, '#C41F50'],
          ],
          'cx=".4" cy=".32" r=".75"',
        ),
    ),
};

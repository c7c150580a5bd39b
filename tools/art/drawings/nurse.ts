/* The nurse and her cannon. The player's side has no dark outline; `sticker` adds the white one. */
import { heart, INK, lin, rad, svg } from './svg';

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

/* The pill-bottle cannon, 120 x 220, pointing up. Its pivot is (60, 184). */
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

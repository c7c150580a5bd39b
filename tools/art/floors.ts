import { FLOORS, type Floor } from '../../bundles/kit/floors';

export function floor(name: Floor) {
  const f = FLOORS[name];
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1334"><defs>
    <linearGradient id="fg" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${f.top}"/><stop offset="1" stop-color="${f.bot}"/></linearGradient>
    <pattern id="tp" width="150" height="150" patternUnits="userSpaceOnUse"><rect x="3" y="3" width="69" height="69" rx="10" fill="${f.tile}" opacity=".10"/><rect x="78" y="78" width="69" height="69" rx="10" fill="${f.tile}" opacity=".10"/><rect x="78" y="3" width="69" height="69" rx="10" fill="${f.tile}" opacity=".045"/><rect x="3" y="78" width="69" height="69" rx="10" fill="${f.tile}" opacity=".045"/>
      <path d="M33 26 h9 v9 h9 v9 h-9 v9 h-9 v-9 h-9 v-9 h9 Z" fill="${f.motif}" opacity=".07"/><rect x="95" y="105" width="36" height="16" rx="8" transform="rotate(-35 113 113)" fill="${f.motif}" opacity=".07"/></pattern>
    <radialGradient id="vg" cx=".5" cy=".52" r=".75"><stop offset=".55" stop-color="${f.motif}" stop-opacity="0"/><stop offset="1" stop-color="${f.motif}" stop-opacity=".42"/></radialGradient></defs>
    <rect width="750" height="1334" fill="url(#fg)"/><rect width="750" height="1334" fill="url(#tp)"/><rect width="750" height="1334" fill="url(#vg)"/></svg>`;
}

/** The line of a mouth from its left foot to its right one. The low one fits under the buttons on the wall. */
const ARCHES = {
  high: 'V128 Q15 76 77 76 Q139 76 139 128 V138',
  low: 'Q17 121 40 121 H114 Q137 121 139 138',
};

/**
 * The wall at the top, 146 high with its skirting. From under a mouth, 154 wide, the chain comes out: it is a
 * hole with the dark of the tunnel in it. The straight pieces left and right of it are stretched.
 */
export function wall(name: Floor, mouth?: keyof typeof ARCHES) {
  const [top, bottom, line] = FLOORS[name].wall;
  const width = mouth ? 154 : 40;
  const face = mouth
    ? `<path d="M0 0 V138 H15 ${ARCHES[mouth]} H154 V0 Z" fill="url(#wa)"/>
       <path d="M0 148 H9 M145 148 H154" stroke="${line}" stroke-width="8"/>
       <path d="M15 146 V138 ${ARCHES[mouth]} V146 Q77 ${mouth === 'high' ? 120 : 146} 15 146 Z" fill="url(#wd)"/>
       <path d="M-9 138 H15 ${ARCHES[mouth]} H163" fill="none" stroke="#fff" stroke-width="13"/>`
    : `<path d="M0 0 H40 V138 H0 Z" fill="url(#wa)"/><path d="M0 148 H40" stroke="${line}" stroke-width="8"/><path d="M0 138 H40" stroke="#fff" stroke-width="13"/>`;
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="166"><defs>
    <linearGradient id="wa" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="138"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
    <linearGradient id="wd" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0C2E48"/><stop offset="1" stop-color="#0C2E48" stop-opacity=".15"/></linearGradient></defs>
    <path d="M0 146 H${width} V166 H0 Z" fill="${FLOORS[name].motif}" opacity=".35"/>${face}</svg>`;
}

/*
 * Builds SVG markup for a level's ground and for pieces of its top wall, with most colours looked
 * up in `FLOORS` by the level's name. `floor` is self-contained and returns a whole image. `wall`
 * picks either a plain `stretch` or an entrance, and wraps that fragment together with the
 * gradients `wa` and `wd`. The fragments refer to these gradients by id, so they only paint
 * properly inside the image that `wall` makes. Within each fragment the order of the paths is the
 * stacking order, from the shadow up to the white skirting.
 */
import { FLOORS, type Floor } from '../../bundles/kit/floors';
import { svg } from './art';

/**
 * Three full-size rectangles are stacked: the vertical gradient, the tile pattern and a vignette.
 * The last two must stay partly transparent, or they would hide the layers beneath.
 */
export function floor(name: Floor) {
  const f = FLOORS[name];
  // The pattern repeats seamlessly because its 69-wide tiles start at 3 and 78: the gap between
  // them is 78 - 72 = 6, and the 3 left at each edge add up to 6 across a repeat. The vignette is
  // sized by the rectangle, so it is an ellipse that stays clear up to 0.55 of its radius.
  return `<svg xmlns="http://www.w3.org/2000/svg" width="750" height="1334"><defs>
    <linearGradient id="fg" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${f.top}"/><stop offset="1" stop-color="${f.bot}"/></linearGradient>
    <pattern id="tp" width="150" height="150" patternUnits="userSpaceOnUse"><rect x="3" y="3" width="69" height="69" rx="10" fill="${f.tile}" opacity=".10"/><rect x="78" y="78" width="69" height="69" rx="10" fill="${f.tile}" opacity=".10"/><rect x="78" y="3" width="69" height="69" rx="10" fill="${f.tile}" opacity=".045"/><rect x="3" y="78" width="69" height="69" rx="10" fill="${f.tile}" opacity=".045"/>
      <path d="M33 26 h9 v9 h9 v9 h-9 v9 h-9 v-9 h-9 v-9 h9 Z" fill="${f.motif}" opacity=".07"/><rect x="95" y="105" width="36" height="16" rx="8" transform="rotate(-35 113 113)" fill="${f.motif}" opacity=".07"/></pattern>
    <radialGradient id="vg" cx=".5" cy=".52" r=".75"><stop offset=".55" stop-color="${f.motif}" stop-opacity="0"/><stop offset="1" stop-color="${f.motif}" stop-opacity=".42"/></radialGradient></defs>
    <rect width="750" height="1334" fill="url(#fg)"/><rect width="750" height="1334" fill="url(#tp)"/><rect width="750" height="1334" fill="url(#vg)"/></svg>`;
}

/**
 * Centred on y = 138, the stroke covers 131.5 to 144.5 and hides the lower edge of the wall's
 * face. The coloured line at y = 148 covers 144 to 152, so the two overlap by half a unit and
 * leave no gap.
 */
const SKIRTING = 'fill="none" stroke="#fff" stroke-width="13"';

/** A plain stretch of wall from `left` to `right`: shadow, face and skirting. */
function stretch(name: Floor, left: number, right: number): string {
  // Only the third wall colour is used directly, for the line under the skirting. The first two
  // reach the face through the gradient `wa`.
  const { motif, wall: colors } = FLOORS[name];
  return `<path d="M${left} 146 H${right} V166 H${left} Z" fill="${motif}" opacity=".35"/><path d="M${left} 0 H${right} V138 H${left} Z" fill="url(#wa)"/>
    <path d="M${left} 148 H${right}" stroke="${colors[2]}" stroke-width="8"/><path d="M${left} 138 H${right}" ${SKIRTING}/>`;
}

/** A tall doorway. The opening is transparent, so the chain shows through its shade. */
function arch(name: Floor): string {
  const { motif, wall: colors } = FLOORS[name];
  // Runs from the left jamb over the top to the right jamb. It has no starting point of its own,
  // so each path that uses it must first move to x = 15, y = 138. Face, shade and skirting share
  // it and therefore keep the same opening.
  const outline = 'V128 Q15 76 77 76 Q139 76 139 128 V138';
  // The coloured line stops at 9 and resumes at 145, which leaves the threshold free. The skirting
  // runs from -9 to 163, beyond both sides of the 154 wide piece, so its ends do not show.
  return `<path d="M0 146 H154 V166 H0 Z" fill="${motif}" opacity=".35"/><path d="M0 0 V138 H15 ${outline} H154 V0 Z" fill="url(#wa)"/>
    <path d="M0 148 H9 M145 148 H154" stroke="${colors[2]}" stroke-width="8"/>
    <path d="M15 146 V138 ${outline} V146 Q77 120 15 146 Z" fill="url(#wd)"/><path d="M-9 138 H15 ${outline} H163" ${SKIRTING}/>`;
}

/** The upper half of a round burrow, low enough to fit under the HUD. `BattleFloor` draws the lower half. */
function burrow(name: Floor): string {
  // Expects to start at 15,160. The chord to 139 is 124, twice the radius of 62, so the arc is
  // exactly half an ellipse and peaks at y = 120.
  const outline = 'A62 40 0 0 1 139 160';
  // The middle face spans 9 to 145 and overlaps the side stretches, which end at 10 and start at
  // 144, by one unit to avoid seams. The short skirtings end at 27 and 127, underneath the ring's
  // own stroke. The shade's lower edge bulges to y = 166, the bottom of the image.
  return `${stretch(name, 0, 10)}${stretch(name, 144, 154)}<path d="M9 0 V152 H16 A62 40 0 0 1 138 152 H145 V0 Z" fill="url(#wa)"/>
    <path d="M15 160 ${outline} Q77 172 15 160 Z" fill="url(#wd)"/><path d="M9 138 H27 M127 138 H145 M15 160 ${outline}" ${SKIRTING}/>`;
}

/**
 * The keys are also the values that `wall` accepts as an entrance. A new shape must fit the same
 * 154 by 166 area and take its fills from `wa` and `wd`.
 */
const ENTRANCES = { arch, burrow };

/** A piece of the top wall, 146 high plus its shadow: 154 wide with an entrance, otherwise a strip to stretch. */
export function wall(name: Floor, entrance?: keyof typeof ENTRANCES) {
  // `wa` is measured in image units from 0 to 138, so faces of different heights shade alike and
  // join invisibly; the burrow's face, which reaches 152, simply keeps the bottom colour from 138
  // on. `wd` spans the opening itself, and for a burrow it fades out completely so that no edge
  // shows at the bottom.
  const [top, bottom] = FLOORS[name].wall;
  return svg(
    entrance ? 154 : 40,
    166,
    entrance ? ENTRANCES[entrance](name) : stretch(name, 0, 40),
    `<linearGradient id="wa" gradientUnits="userSpaceOnUse" x1="0" y1="0" x2="0" y2="138"><stop offset="0" stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>
    <linearGradient id="wd" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="#0C2E48"/><stop offset="1" stop-color="#0C2E48" stop-opacity="${entrance === 'burrow' ? 0 : 0.15}"/></linearGradient>`,
  );
}

/* The images of the marble battle. Its two bundles each render their own. */
import type { MarbleLook } from '../../bundles/kit/marbles/look';
import { TONES } from '@/ui/tones';
import { chest, lin, rad, svg, weapon } from './art';
import { assemble } from './drawings/svg';
import { pad, title } from './battle';
import { floor, wall } from './floors';
import { times } from './parts/piece';
import { things } from './parts/things';
import { at, drawn, each, icon, layers, soft, sticker, type Pictures, type Recipe } from './recipe';
import { weaponPicture } from './weapons';

/**
 * Builds the pictures of the marble battle as a map from resource path to recipe. The drawing
 * functions return SVG strings with sizes and colours fixed here, and `marblePictures` wraps them
 * as recipes and names them. Only the floor, wall and arch depend on the `look` passed in; the
 * other pictures come out the same for each look. The tiles and the launcher share this one shadow
 * colour.
 */
const SHADOW = 'rgba(10,40,70,.3)';

/** Three padded walls around a felt that is open at the bottom. The walls' inner faces lie at x 34 and 716, and y 40. */
function board(): string {
  // The path runs down to y 760, 20 below the image's bottom edge at 740, so the cut ends of the
  // strokes fall outside and the walls seem to go on.
  const rail = 'M19 760 V70 Q19 25 64 25 H686 Q731 25 731 70 V760';
  // Each layer strokes the same path, so the order sets what shows: the shadow, then white 32
  // wide, then pale pink 20 wide, which leaves a white edge of 6 on either side, then red dashes
  // of 30 with gaps of 30.
  const stroke = (paint: string) => `<path d="${rail}" fill="none" ${paint}/>`;
  // The felt fills the rail's own path. SVG closes an open path with a straight line for filling,
  // here below the image. The last thin line is a shine, 4 px left of and above the rail's centre
  // line.
  return svg(
    750,
    740,
    `<path d="${rail}" fill="url(#f)"/><path d="${rail}" fill="url(#p)"/>
    ${stroke('stroke="#03283C" stroke-opacity=".35" stroke-width="34" transform="translate(0 9)"')}
    ${stroke('stroke="#fff" stroke-width="32"')}${stroke('stroke="#FFE9E4" stroke-width="20"')}
    ${stroke('stroke="#F7475F" stroke-width="20" stroke-dasharray="30 30" stroke-dashoffset="12"')}
    <path d="M15 760 V70 Q15 21 64 21 H686 Q727 21 727 70 V760" fill="none" stroke="#fff" stroke-opacity=".55" stroke-width="4"/>`,
    lin('f', [
      [0, '#1A9CA3'],
      [0.58, '#0A5468'],
      [0.8, '#042C40'],
    ]) +
      '<pattern id="p" width="38" height="38" patternUnits="userSpaceOnUse"><circle cx="19" cy="19" r="2.5" fill="#fff" opacity=".08"/></pattern>',
  );
}

/**
 * A level picks both a tone (`q1` to `q5`) and a file name (`tiao_1` to `tiao_5`), so a further
 * level needs its own entry in `TONES`.
 */
const LEVELS = [1, 2, 3, 4, 5] as const;

/**
 * The image is 69 high: 64 for the tile and 5 for the shadow below it. Lip and face start at the
 * same top, 55 and 48 high, so 7 px of the lip show under the face as its thickness.
 */
function tile(level: (typeof LEVELS)[number]): string {
  const [light, base, lip] = TONES[`q${level}`];
  return svg(
    196,
    69,
    `<rect y="5" width="196" height="64" rx="24" fill="${SHADOW}"/><rect width="196" height="64" rx="24" fill="#fff"/>
    <rect x="4.5" y="4.5" width="187" height="55" rx="20" fill="${lip}"/><rect x="4.5" y="4.5" width="187" height="48" rx="20" fill="url(#f)"/>
    <rect x="20" y="9" width="156" height="14" rx="7" fill="#fff" opacity=".4"/>`,
    lin('f', [
      [0, light],
      [0.6, base],
    ]),
  );
}

/**
 * The white disc of radius 27 leaves 1 px free on each side of the 56 px image, and the coloured
 * ball of radius 22 leaves a white rim of 5.
 */
export const marble = () =>
  svg(
    56,
    56,
    `<circle cx="28" cy="28" r="27" fill="#fff"/><circle cx="28" cy="28" r="22" fill="url(#b)"/>
    <path d="M8 36 Q20 20 30 29 T49 22 Q52 34 40 40 Q30 44 24 37 T8 36 Z" fill="#F7475F"/>
    <ellipse cx="20" cy="17" rx="8" ry="5" fill="#fff" opacity=".9" transform="rotate(-35 20 17)"/>`,
    rad('b', [
      [0, '#FFF6B8'],
      [0.6, '#FFC928'],
      [1, '#F08A0B'],
    ]),
  );

/** A dotted arrow that points right. */
const aim = () =>
  svg(
    400,
    60,
    `${times(10, (i) => `<circle cx="${48 + i * 30}" cy="30" r="${9 - i * 0.35}" fill="#FFE36B" stroke="#fff" stroke-width="5" paint-order="stroke"/>`)}
    <path d="M346 8 L390 30 L346 52 L355 30 Z" fill="#FFC31F" stroke="#fff" stroke-width="9" stroke-linejoin="round" paint-order="stroke"/>`,
  );

/** The scale from 20 to 160 degrees, and the cup in which the marble rests at (110, 110). */
const launcher = () =>
  svg(
    220,
    160,
    `<g transform="translate(110 110)"><path d="M0 0 L-75.2 -27.4 A80 80 0 0 1 75.2 -27.4 Z" fill="#fff" opacity=".13"/>
    ${times(15, (i) => `<path transform="rotate(${i * 10 - 70})" d="M0 ${i % 7 ? -70 : -62} V-80" stroke="#fff" stroke-width="3.5" stroke-linecap="round" opacity=".5"/>`)}
    <circle r="42" cy="4" fill="${SHADOW}"/><circle r="42" fill="#fff"/><circle r="37" fill="#F7475F"/><circle r="30" fill="#8F1046"/></g>`,
  );

/**
 * The order -1, 1, 0 draws the upright middle capsule last, over the two tilted ones. They sit at
 * x 11, 41 and 26, the outer two 4 px lower and turned by 22 degrees either way.
 */
const pillFan = layers(
  52,
  44,
  ...[-1, 1, 0].map((i) =>
    at(26 + 15 * i, 20 + 4 * Math.abs(i), drawn(weapon.capsule(), 19), { angle: 22 * i }),
  ),
);

/** By buff kind, from 1. */
const BUFF_ICONS: readonly Recipe[] = [
  icon('damage', 44),
  pillFan,
  icon('speed', 40),
  icon('crit', 44),
  icon('fire', 44),
  icon('slow', 44),
  icon('sparks', 44),
  icon('pierce', 44),
];

/** The ultimates' bullet rows that borrow the icon of a weapon of the main battle. */
const ULTIMATE_WEAPONS = { 2: 4, 3: 3, 4: 6, 5: 15, 6: 21, 7: 8, 9: 7, 10: 10 };

/**
 * File names come from positions and keys: the second entry of `BUFF_ICONS` becomes `buff_2`, so
 * reordering that list changes which buff gets which icon. `ULTIMATE_WEAPONS` maps a row to a
 * weapon id, as in row 5 to weapon 15. Row 8 is absent there because it has its own drawing, added
 * last.
 */
export const marblePictures = (look: MarbleLook): Pictures => ({
  'res/bg/floor': soft(drawn(floor(look.floor))),
  'res/bg/wall': soft({ ...drawn(wall(look.floor)), insets: [10, 60, 10, 60] }),
  'res/bg/arch': soft(drawn(wall(look.floor, 'arch'))),

  'res/items/board': drawn(board()),
  'res/items/slot': drawn(svg(190, 60, '<rect width="190" height="60" rx="22" fill="#fff"/>')),
  'res/items/ball': drawn(marble()),
  'res/items/aim': drawn(aim()),
  'res/items/launcher': drawn(launcher()),
  'res/items/pad': drawn(pad(), 162),
  'res/items/box': sticker(drawn(chest('red', 'heart'), 58)),
  'res/items/title': { ...drawn(title()), insets: [50, 45, 50, 50] },
  ...each(LEVELS, (level) => [`res/items/tiao_${level}`, drawn(tile(level))]),
  ...each(BUFF_ICONS, (recipe, i) => [`res/items/buff_${i + 1}`, sticker(recipe, 1.5)]),
  ...each(Object.entries(ULTIMATE_WEAPONS), ([row, id]) => [`res/wuqi1/wuqi_${row}`, weaponPicture(id)]),
  'res/wuqi1/wuqi_8': sticker(drawn(assemble(100, 100, [things.cotton()]), 124)),
});

/*
 * Maps picture paths to the recipes that draw them. The skeletons' parts come from the figures
 * themselves, the unit icons from UNITS, and the rest is listed by hand. The prefabs refer to
 * these 'res/' keys as plain strings, so a renamed key has to be changed there too.
 */
import { head } from '../../tools/art/art';
import { partPictures } from '../../tools/art/figures';
import { at, drawn, each, icon, layers, shape, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { ally } from '../../tools/art/side/folk';
import { bubble, fence, slime } from '../../tools/art/side/props/common';
import { gym } from '../../tools/art/side/scenery/gym';
import { line, linear, outline, rect, svg } from '../../tools/art/side/shapes';
import { ui } from '../../tools/art/ui';
import { BACKDROP } from '../kit/side';
import figures from './ani/figures';
import { UNITS } from './cast';

/**
 * The white stroke of width 10 lies under the coloured one of width 6, which leaves a rim of 2 on
 * either side.
 */
function chevrons(strokes: string, color: string) {
  return drawn(svg(32, 40, line(strokes, '#fff', 10) + line(strokes, color, 6)));
}

const drop = sticker(drawn(ally('drop'), 46));

/**
 * The inset of 3 is half the outline's width, so the stroke isn't cut off at the picture's edge.
 */
const tray = svg(730, 310, rect(3, 3, 724, 304, 34, '#082846', `fill-opacity=".45" ${outline('#fff', 6)}`));

/**
 * Drawn narrow, because the prefab stretches it to the lane's width: 36 becomes 144.
 */
const laneGlow = svg(
  36,
  172,
  rect(0, 0, 36, 172, 0, 'url(#glow)'),
  linear('glow', [
    [0, '#5CDB4A', 0.1],
    [1, '#5CDB4A', 0.55],
  ]),
);

/**
 * Five card frames are enough for nine units, since two neighbouring rows share a quality.
 */
export default {
  ...partPictures(figures),
  ...each(UNITS, ({ img, folk }) => [`res/icon/${img}`, sticker(drawn(ally(folk), 100))]),
  ...each([1, 2, 3, 4, 5] as const, (quality) => [`res/card_${quality}`, shape(ui.item(`q${quality}`))]),
  'res/icon/citiao_1': layers(
    96,
    96,
    at(48, 48, drawn(bubble('blue'), 96)),
    at(34, 38, drop),
    at(60, 44, drop),
  ),
  'res/icon/citiao_2': layers(
    96,
    96,
    at(48, 48, drawn(bubble('gold'), 96)),
    at(48, 42, sticker(icon('damage', 56))),
  ),
  'res/gym': soft(drawn(gym())),
  'res/slime': drawn(slime('snot', BACKDROP.w)),
  'res/fence': drawn(fence(BACKDROP.w)),
  'res/head': drawn(head('snot', []), 66),
  'res/heart': sticker(icon('heart', 54)),
  'res/tray': drawn(tray),
  'res/mask': drawn(svg(116, 116, rect(0, 0, 116, 116, 23, '#140E38', 'opacity=".62"'))),
  'res/laneGlow': soft(drawn(laneGlow)),
  'res/up': chevrons('M6 18 l10 -12 l10 12 M6 34 l10 -12 l10 12', '#1E8A3C'),
  'res/down': chevrons('M6 6 l10 12 l10 -12 M6 22 l10 12 l10 -12', '#B81D48'),
} satisfies Pictures;

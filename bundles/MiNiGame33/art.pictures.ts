/*
 * Draws the still pictures of the side game as recipes keyed by path. A key is the path that the
 * prefabs use without the leading bundle name, so renaming one breaks the lookup there. The parts
 * of the animated figures are added from the figure table.
 */
import { head, weapon } from '../../tools/art/art';
import { partPictures } from '../../tools/art/figures';
import { at, drawn, each, icon, layers, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { nurse } from '../../tools/art/side/nurses';
import { chevrons, flyingPill, ice, pill, plate } from '../../tools/art/side/props/common';
import { coldStore, coldStoreWall } from '../../tools/art/side/scenery/coldStore';
import { circle, ellipse, INK, line, outline, rect, svg, times } from '../../tools/art/side/shapes';
import figures from './ani/figures';

const ICON = 76;

/**
 * The tornado's rings declare this picture as 200 by 70, so the two sizes have to change together.
 */
const gust = svg(
  200,
  70,
  ellipse(100, 35, 92, 27, '#DDF6FF', `fill-opacity=".55" ${outline('#fff', 9)}`) +
    line('M34 40 Q100 62 160 38', '#3E9BFF', 6),
);

/** The boss's thermometer at full length, with the bulb on the right. */
const stick = svg(
  1056,
  64,
  rect(4, 12, 1010, 40, 20, '#fff', outline(INK, 6)) +
    rect(200, 27, 810, 11, 5, '#FF3D5A') +
    times(22, (i) => line(`M${40 + i * 43} 15 v${i % 2 ? 7 : 13}`, INK, 3)) +
    circle(1022, 32, 28, '#FF3D5A', outline(INK, 6)),
);

/**
 * In jia_1 the middle pill is listed last so that it lies over the outer two. The index gives x
 * 15, 61 and 38, and lowers the outer pills by 6.
 */
const ICONS = {
  jia_1: layers(
    ICON,
    ICON,
    ...[-1, 1, 0].map((i) => at(38 + i * 23, 36 + Math.abs(i) * 6, drawn(pill(), 30), { angle: i * 16 })),
  ),
  jia_2: icon('damage', ICON),
  jia_3: icon('speed', ICON),
  jia_5: layers(ICON, ICON, at(38, 38, drawn(nurse('mint', 'cheer'), 59))),
  jineng_1: icon('bolt', ICON),
  jineng_2: drawn(weapon.tornado(), ICON),
  jineng_3: icon('fire', ICON),
  jineng_4: icon('torch', ICON),
};

/**
 * The ice is drawn at 200 by 150, the same as the block's node and its collider, so its visible
 * edge is where bullets meet it.
 */
export default {
  ...partPictures(figures),
  ...each(Object.entries(ICONS), ([name, recipe]) => [`res/icon/${name}`, sticker(recipe)]),
  'res/floor': soft(drawn(coldStore())),
  'res/wall': soft(drawn(coldStoreWall())),
  'res/ice': drawn(ice(200, 150)),
  'res/bullet': drawn(flyingPill(), 24),
  'res/stick': soft(drawn(stick)),
  'res/gust': drawn(gust),
  'res/plate': drawn(plate(590, 76)),
  'res/chevrons': drawn(chevrons()),
  'res/marker': sticker(drawn(nurse(), 52), 1.5),
  'res/goal': drawn(head('mould', ['icebag']), 62),
  'res/heart': sticker(icon('heart', 66)),
} satisfies Pictures;

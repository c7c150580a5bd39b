/*
 * Draws the still pictures of the side game as recipes keyed by path. Dishes are combined into
 * menus, menus are laid on tables, and the export turns the lists of goods, icons and purchase
 * circles into paths. The awning and the doormat take their measures from the floor plan, so they
 * follow a change of the layout.
 */
import { partPictures } from '../../tools/art/figures';
import type { IconName } from '../../tools/art/icons';
import {
  at,
  drawn,
  each,
  icon,
  layers,
  soft,
  sticker,
  type Pictures,
  type Recipe,
} from '../../tools/art/recipe';
import { ally } from '../../tools/art/side/folk';
import { glob } from '../../tools/art/side/germs';
import { joystickBase, meal, pad, padRing, spatula, table } from '../../tools/art/side/props/canteen';
import { pill, plate, star } from '../../tools/art/side/props/common';
import { peg } from '../../tools/art/side/props/shooters';
import { awning, canteen, doormat, hedge, street } from '../../tools/art/side/scenery/canteen';
import type { Tone } from '../../tools/art/side/shapes';
import figures, { GOODS } from './ani/figures';
import { COUNTER_WIDTH, FRONT } from './floorPlan';

/**
 * The places on a table are set for this size. Two dishes stand 54 apart and so overlap by 6,
 * which is why the order from back to front matters.
 */
const DISH = 60;
/** Where two or three dishes stand on a table, from back to front. */
const PLACES = {
  2: [
    [38, 48],
    [92, 50],
  ],
  3: [
    [64, 32],
    [34, 56],
    [96, 56],
  ],
} as const;

/**
 * Bowls and icons come out at the same size, so either kind fits the same places on a table.
 */
const bowl = (tone: Tone) => drawn(meal(tone), DISH);
const dish = (name: IconName) => icon(name, DISH);

/** The menu gets richer with the packing level. */
const MENUS: readonly ([Recipe, Recipe] | [Recipe, Recipe, Recipe])[] = [
  [bowl('red'), bowl('amber')],
  [bowl('red'), bowl('amber'), bowl('blue')],
  [dish('fries'), dish('burger'), dish('pizza')],
  [dish('noodles'), dish('sushi'), dish('bento')],
  [dish('soup'), dish('pan'), dish('cake')],
];

/**
 * The table is drawn first so that the dishes lie on it. The number of dishes picks the row of
 * PLACES: the second menu has three, so its red bowl goes to the back at 64, 32 and the other two
 * in front at 34 and 96. PLACES has rows for two and three, so a menu of four needs a new row and
 * a wider type.
 */
const laidTable = (menu: (typeof MENUS)[number]): Recipe =>
  sticker(
    layers(
      130,
      122,
      at(65, 81, drawn(table())),
      ...PLACES[menu.length].map(([x, y], i) => at(x, y, menu[i])),
    ),
  );

const blade = (tone: Tone) => sticker(drawn(spatula(tone), 30), 1.5);

/**
 * These recipes are finished here, with an outline where one is wanted, and the export adds none.
 * That is how the pills and globs named zidan stay without one while the faces and blades have it.
 */
const ICONS = {
  icon_PJ_1: sticker(icon('unhappy', 58), 1.5),
  icon_PJ_2: sticker(icon('happy', 58), 1.5),
  icon_PJ_3: sticker(icon('delighted', 58), 1.5),
  chanzi_1: blade('blue'),
  chanzi: blade('gold'),
  chanzi_2: blade('mint'),
  chanzi_3: blade('plum'),
  zidan_6: drawn(pill('blue'), 16),
  zidan_5: drawn(pill('pink'), 18),
  zidan_3: drawn(pill('mint'), 20),
  zidan_1: drawn(pill('red'), 22),
  zidan_4: drawn(glob('vapour'), 24),
  zidan_2: drawn(glob('honey'), 30),
  zidan_8: drawn(glob('fever'), 46),
  zidan_9: drawn(glob('snot'), 46),
  zidan_10: drawn(glob('snot'), 56),
};

/** Each purchase circle's colour and emblem. */
const CIRCLES = {
  up: ['gold', drawn(star(), 62)],
  melee: ['red', drawn(ally('plaster', { hat: 'helmet', hold: 'swab' }), 68)],
  long: ['blue', drawn(ally('drop', { hat: 'helmet', hold: 'dropper' }), 68)],
  pack: ['mint', layers(68, 68, at(34, 34, drawn(spatula(), 30), { angle: 35 }))],
} as const;

/**
 * Goods and menus are matched by index, so waimai_3 gets fries, burger and pizza; reordering
 * either list changes which table shows which meal. A purchase circle yields two pictures from one
 * entry: up gives res/pad_up from its tone and res/emblem_up from its emblem. They are separate
 * files, so the emblem can be placed apart from its pad. The doormat is 10 narrower than the door,
 * 5 on either side if centred.
 */
export default {
  ...partPictures(figures),
  ...each(Object.entries(ICONS), ([name, recipe]) => [`res/icon/${name}`, recipe]),
  ...each(GOODS, (goods, i) => [`res/${goods}`, laidTable(MENUS[i])]),
  ...each(Object.entries(CIRCLES), ([name, [tone]]) => [`res/pad_${name}`, drawn(pad(tone), 130)]),
  ...each(Object.entries(CIRCLES), ([name, [, emblem]]) => [`res/emblem_${name}`, sticker(emblem, 1.5)]),
  'res/padRing': drawn(padRing(), 130),
  'res/street': soft(drawn(street())),
  'res/canteen': soft(drawn(canteen())),
  'res/hedge': soft(drawn(hedge())),
  'res/awning': drawn(awning(COUNTER_WIDTH)),
  'res/doormat': drawn(doormat(FRONT.doorWidth - 10, FRONT.height)),
  'res/joystick': drawn(joystickBase()),
  'res/knob': drawn(peg('blue'), 92),
  'res/plate': drawn(plate(466, 88)),
  'res/food': sticker(drawn(meal(), 56), 1.5),
  'res/bowl': sticker(drawn(meal('blue'), 48), 1.5),
  'res/feast': sticker(drawn(meal(), 150)),
  'res/heart': sticker(icon('heart', 48), 1.5),
  'res/clock': sticker(icon('time', 50), 1.5),
} satisfies Pictures;

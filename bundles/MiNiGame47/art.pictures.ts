/*
 * Maps picture paths to drawing recipes for the boss fight. The parts of the skeletons are derived
 * from the figures, and the icons, bullets, gates and scenery are added by hand. Prefabs and
 * figures name these pictures by string, so keys must match on both sides.
 */
import { partPictures } from '../../tools/art/figures';
import { at, drawn, each, icon, layers, soft, sticker, type Pictures } from '../../tools/art/recipe';
import { glob } from '../../tools/art/side/germs';
import { chevrons, fence, flyingPill, gate, pill, plate } from '../../tools/art/side/props/common';
import { gatling, rifle } from '../../tools/art/side/props/guns';
import { drone, peg, warning } from '../../tools/art/side/props/shooters';
import { nightLab } from '../../tools/art/side/scenery/nightLab';
import figures from './ani/figures';

const ICON = 76;

/**
 * The centre of 38 is half of ICON and is written out, so it must follow if ICON changes.
 */
const gunIcon = (gun: string) => layers(ICON, ICON, at(38, 38, drawn(gun, 39), { angle: 30 }));

/**
 * The three pills sit at x 14, 62 and 38. The middle one comes last and 10 higher, so that it
 * overlaps its neighbours.
 */
const BOARD_ICONS = {
  citiao_1: icon('speed', ICON - 8),
  citiao_2: layers(
    ICON,
    ICON,
    ...[-1, 1, 0].map((i) => at(38 + i * 24, 34 + Math.abs(i) * 10, drawn(pill(), 28))),
  ),
  citiao_3: icon('damage', ICON),
  citiao_4: drawn(drone(), ICON),
  citiao_5: gunIcon(gatling()),
  citiao_6: gunIcon(rifle()),
};

/**
 * The bullets' tones are in the order of the hero's looks: zidan_1 is red like ren_1.
 */
export default {
  ...partPictures(figures),
  ...each(Object.entries(BOARD_ICONS), ([name, recipe]) => [`res/icon/${name}`, sticker(recipe)]),
  ...each(['red', 'blue', 'plum'] as const, (tone, i) => [`res/zidan_${i + 1}`, drawn(flyingPill(tone), 22)]),
  'res/icon/citiao_di_1': drawn(gate(false, 300)),
  'res/icon/citiao_di_2': drawn(gate(true, 300)),
  'res/lab': soft(drawn(nightLab())),
  'res/fence': drawn(fence(1000)),
  'res/warning': drawn(warning(), 230),
  'res/ball': drawn(glob('snot'), 110),
  'res/drone': sticker(drawn(drone(), 116), 2),
  'res/gatling': sticker(drawn(gatling(), 50), 1.5),
  'res/rifle': sticker(drawn(rifle(), 60), 1.5),
  'res/plate': drawn(plate(610, 100)),
  'res/chevrons': drawn(chevrons()),
  'res/heart': sticker(icon('heart', 66)),
  'res/target': drawn(peg('gold'), 72),
  'res/chosen': sticker(icon('crit', 100)),
} satisfies Pictures;

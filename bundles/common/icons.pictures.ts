/* General UI icons. */
import { chest, shard } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import { marks, padlock } from '../../tools/art/drawings/marks';
import { type IconName, icons } from '../../tools/art/icons';
import { at, drawn, each, icon, layers, type Pictures, type Recipe, sticker } from '../../tools/art/recipe';

/**
 * For icons known by name; drawings that come as art go through `drawn` instead, with the same
 * outline setting of 1.5.
 */
const small = (name: IconName): Recipe => sticker(icon(name, 52), 1.5);

/** Icons of the nine role attributes. */
const ATTRIBUTES = [
  ...[icons.swords(), marks.time(), marks.crit(), marks.damage(), marks.luck(), marks.slow()],
  ...[goods.coin(), chest('red', 'pill'), marks.again()],
].map((art) => drawn(art));
/**
 * Centres a picture on a square canvas, so that attributes of different proportions all give
 * images of one size. For a width of 92 the centre is at 46, 46.
 */
const scaled = (of: Recipe, width: number): Recipe =>
  layers(width, width, at(width / 2, width / 2, of, { width }));

/**
 * The same nine drawings at two sizes, 92 and 52. File numbers start at 1, so the swords are
 * `shuxing_1` and the last entry is `shuxing_9`. The order of `ATTRIBUTES` is therefore fixed: an
 * insertion would renumber everything after it. The shards below are numbered the same way, from
 * green as 1 to red as 5.
 */
export default {
  ...each(ATTRIBUTES, (art, i) => [`res/attributeType/shuxing_${i + 1}_da`, sticker(scaled(art, 92))]),
  ...each(ATTRIBUTES, (art, i) => [`res/attributeType/shuxing_${i + 1}_xiao`, sticker(scaled(art, 52), 1.5)]),

  'res/icon/mianGuangIcon': sticker(drawn(goods.ticket(), 52), 1.5),
  'res/icon/lock': sticker(drawn(padlock(), 60), 1.5),
  'res/icon/sound': sticker(drawn(goods.speaker(), 62), 1.5),
  'res/icon/music': sticker(drawn(goods.notes(), 62), 1.5),
  'res/icon/vibration': sticker(drawn(goods.shakingPhone(), 62), 1.5),
  'res/icon/heavy': small('damage'),
  'res/icon/burn': small('fire'),
  'res/icon/bleed': small('bloodDrop'),

  /** The mark on every shard item, in the colour of its quality. */
  ...each(['green', 'blue', 'purple', 'orange', 'red'] as const, (color, i) => [
    `res/icon/shard_${i + 1}`,
    sticker(drawn(shard(color), 38), 1.5),
  ]),
} satisfies Pictures;

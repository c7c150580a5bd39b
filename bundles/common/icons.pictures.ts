/* General UI icons. */
import { shard } from '../../tools/art/art';
import { drawn, each, icon, type Pictures, type Recipe, sticker } from '../../tools/art/recipe';

const small = (name: string): Recipe => sticker(icon(name, 52), 1.5);
const large = (name: string): Recipe => sticker(icon(name, 92));

/** Icons of the nine role attributes. */
const ATTRIBUTES = ['2694-fe0f', '23f1-fe0f', '1f3af', '1f4a5', '1f340', '1f40c', '1f4b0', '1f489', '1f504'];

export default {
  ...each(ATTRIBUTES, (name, i) => [`res/attributeType/shuxing_${i + 1}_da`, large(name)]),
  ...each(ATTRIBUTES, (name, i) => [`res/attributeType/shuxing_${i + 1}_xiao`, small(name)]),

  'res/icon/mianGuangIcon': small('1f39f-fe0f'),
  'res/icon/lock': sticker(icon('1f512', 60), 1.5),
  'res/icon/sound': icon('1f50a', 70),
  'res/icon/music': icon('1f3ba', 70),
  'res/icon/vibration': icon('1f4f3', 70),
  'res/icon/heavy': small('1f4a5'),
  'res/icon/burn': small('1f525'),
  'res/icon/bleed': small('1fa78'),

  /** The mark on every shard item, in the colour of its quality. */
  ...each(['green', 'blue', 'purple', 'orange', 'red'] as const, (color, i) => [
    `res/icon/shard_${i + 1}`,
    sticker(drawn(shard(color), 38), 1.5),
  ]),
} satisfies Pictures;

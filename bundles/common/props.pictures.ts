/* Item icons (weapons, currencies, chests, shards, collectibles) and their quality frames. */
import { chest, shard } from '../../tools/art/art';
import { goods } from '../../tools/art/drawings/goods';
import {
  drawn,
  each,
  icon,
  type Pictures,
  type Recipe,
  shape,
  type Sheets,
  sticker,
} from '../../tools/art/recipe';
import { ui } from '../../tools/art/ui';
import { weaponPicture, WEAPONS } from '../../tools/art/weapons';

const SIZE = 112;
const edged = (of: (width: number) => Recipe): Recipe => sticker(of(SIZE - 16));
const ofIcon = (name: string): Recipe => edged((width) => icon(name, width));
const ofGoods = (name: keyof typeof goods): Recipe => edged((width) => drawn(goods[name](), width));
const ofChest = (...look: Parameters<typeof chest>): Recipe => edged((width) => drawn(chest(...look), width));
const ofShard = (color: Parameters<typeof shard>[0]): Recipe => edged((width) => drawn(shard(color), width));

const COLLECTIBLES = [
  '1f388',
  '1f4df',
  '1f964',
  '1fa82',
  '1fad6',
  '1f9cb',
  '1fad9',
  '1f41f',
  '1fad3',
  '1f434',
  '1f637',
  '1f489',
  '1f32c-fe0f',
  '1f4a8',
  '1f45f',
];

/** Weapon icons get their own atlas page because the first battle needs them. */
export const sheets: Sheets = (path) => (/wuqi|Quality/.test(path) ? 'weapons' : '');

export default {
  ...each(WEAPONS, (id) => [`res/prop/wuqi_${id}`, weaponPicture(id)]),
  ...each([1, 2, 3, 4, 5] as const, (quality) => [
    `res/prop/propQuality_${quality}`,
    shape(ui.item(`q${quality}`)),
  ]),
  'res/prop/propQuality_0': shape(ui.item('q0')),

  'res/prop/prop_1001': ofGoods('coin'),
  'res/prop/prop_1002': ofGoods('gem'),
  'res/prop/prop_1003': ofGoods('bolt'),
  'res/prop/prop_1004': ofGoods('ticket'),
  'res/prop/prop_1005': ofIcon('1f948'),
  'res/prop/prop_1006': ofIcon('1f529'),
  'res/prop/prop_2001': ofGoods('gem'),
  'res/prop/prop_2002': ofGoods('ticket'),
  'res/prop/prop_2003': ofShard('green'),
  'res/prop/prop_2004': ofShard('blue'),
  'res/prop/prop_2005': ofShard('purple'),
  'res/prop/prop_2006': ofChest('green', 'heart'),
  'res/prop/prop_2007': ofChest('blue', 'heart'),
  'res/prop/prop_2008': ofChest('purple', 'star'),
  'res/prop/prop_2009': ofChest('orange', 'star'),
  'res/prop/prop_2010': ofChest('red', 'star'),
  'res/prop/prop_2011': ofShard('orange'),
  'res/prop/prop_2012': ofShard('red'),
  ...each(COLLECTIBLES, (name, i) => [`res/prop/prop_${3001 + i}`, ofIcon(name)]),
} satisfies Pictures;

/* Item icons (weapons, currencies, chests, shards, collectibles) and their quality frames. */
import { chest, shard } from '../../tools/art/art';
import type { IconName } from '../../tools/art/icons';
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

/**
 * The full width of an icon. The art itself is drawn 16 narrower, at 96, which leaves 8 on either
 * side for the sticker's edge.
 */
const SIZE = 112;
/**
 * Takes a function rather than a finished recipe, so that the width is settled here alone and each
 * kind of art is drawn directly at that width.
 */
const edged = (of: (width: number) => Recipe): Recipe => sticker(of(SIZE - 16));
const ofIcon = (name: IconName): Recipe => edged((width) => icon(name, width));
/**
 * The parameters are taken from `chest` itself, so a change to its signature shows up here as a
 * type error.
 */
const ofChest = (...look: Parameters<typeof chest>): Recipe => edged((width) => drawn(chest(...look), width));
const ofShard = (color: Parameters<typeof shard>[0]): Recipe => edged((width) => drawn(shard(color), width));

/** In the order of their table. */
const COLLECTIBLES = [
  'airbag',
  'beeper',
  'cola',
  'parachuteKit',
  'teapot',
  'bubbleTea',
  'candyJar',
  'fishSword',
  'flatbread',
  'horse',
  'mask',
  'syringe',
  'purifier',
  'bottledBreath',
  'sneaker',
] as const;

/** Weapon icons get their own atlas page because the first battle needs them. */
export const sheets: Sheets = (path) => (/wuqi|Quality/.test(path) ? 'weapons' : '');

/**
 * The paths also choose the atlas page: `wuqi_` and `propQuality_` match the pattern in `sheets`
 * and share the weapons' page, while the `prop_` icons go to the default one. Collectibles are
 * numbered by position, from `prop_3001` for the airbag to `prop_3015` for the sneaker, so new
 * ones belong at the end. Some numbers share a drawing: 1002 and 2001 are both the gem, 1004 and
 * 2002 both the ticket.
 */
export default {
  ...each(WEAPONS, (id) => [`res/prop/wuqi_${id}`, weaponPicture(id)]),
  ...each([1, 2, 3, 4, 5] as const, (quality) => [
    `res/prop/propQuality_${quality}`,
    shape(ui.item(`q${quality}`)),
  ]),
  'res/prop/propQuality_0': shape(ui.item('q0')),

  'res/prop/prop_1001': ofIcon('coin'),
  'res/prop/prop_1002': ofIcon('gem'),
  'res/prop/prop_1003': ofIcon('bolt'),
  'res/prop/prop_1004': ofIcon('ticket'),
  'res/prop/prop_1005': ofIcon('silver'),
  'res/prop/prop_1006': ofIcon('screw'),
  'res/prop/prop_2001': ofIcon('gem'),
  'res/prop/prop_2002': ofIcon('ticket'),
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

import { Item_Box } from '@/battle/items/Item_Box';
import { has, node, prefab, Sprite } from '@/engine';

/** A chest sits this far above its segment's HP number. */
const ABOVE = 34;
const look = (type: number) =>
  node(`box_${type}`, { y: ABOVE }, has(Sprite, { path: `game/res/box/box_${type}` }));

/** One sprite per chest type: perk, weapon, rare perk. */
export default prefab('item_box', { opacity: 0 }, has(Item_Box), look(1), look(2), look(3));

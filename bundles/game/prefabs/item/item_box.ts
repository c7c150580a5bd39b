import { Item_Box } from '@/battle/items/Item_Box';
import { has, node, prefab, Sprite } from '@/engine';

/** Boxes stand above the hit points of their segment. */
const ABOVE = 34;
const look = (type: number) =>
  node(`box_${type}`, { y: ABOVE }, has(Sprite, { path: `game/res/box/box_${type}` }));

/** One look for each type: perks, a weapon, the best perks. */
export default prefab('item_box', { opacity: 0 }, has(Item_Box), look(1), look(2), look(3));

/*
 * Defines a 52 by 52 item that shows one fixed sprite.
 */
import { Item_jinbi } from '@/battle/items/Item_jinbi';
import { has, prefab, Sprite } from '@/engine';

export default prefab(
  'item_jinbi',
  { w: 52, h: 52 },
  has(Item_jinbi),
  has(Sprite, { path: 'common/res/prop/prop_1001' }),
);

import { Item_Trail } from '@/battle/items/Item_Trail';
import { has, part, prefab, Trail } from '@/engine';

/** The snot dragon's trail: thick, without a bright core. */
export default prefab(
  'item_trail_lv',
  { opacity: 220 },
  has(Item_Trail, { motion: part('', Trail), hue: '#A6E844' }),
  has(Trail),
);

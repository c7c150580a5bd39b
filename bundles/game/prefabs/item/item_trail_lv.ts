import { Item_Trail } from '@/battle/items/Item_Trail';
import { has, part, prefab, Trail } from '@/engine';

/** Thick and without a bright core: what the snot dragon leaves behind. */
export default prefab(
  'item_trail_lv',
  { opacity: 220 },
  has(Item_Trail, { motion: part('', Trail), hue: '#A6E844' }),
  has(Trail),
);

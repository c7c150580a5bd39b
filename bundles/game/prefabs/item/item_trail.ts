/*
 * Defines a fully opaque trail with a core of 0.35, handed to Item_Trail as motion.
 */
import { Item_Trail } from '@/battle/items/Item_Trail';
import { has, part, prefab, Trail } from '@/engine';

export default prefab(
  'item_trail',
  { opacity: 255 },
  has(Item_Trail, { motion: part('', Trail) }),
  has(Trail, { core: 0.35 }),
);

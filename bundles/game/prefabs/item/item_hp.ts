/*
 * Defines the HP number, transparent at first. Its registered name, item_Hp, has a capital H.
 */
import { Item_Hp } from '@/battle/items/Item_Hp';
import { Digits, has, node, prefab } from '@/engine';

export default prefab(
  'item_Hp',
  { opacity: 0 },
  has(Item_Hp),
  node('hpLabel', {}, has(Digits, { style: 'hp' })),
);

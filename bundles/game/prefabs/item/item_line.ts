/*
 * Defines an item that gives Item_Line its Skeleton as line; no animation is started here.
 */
import { Item_Line } from '@/battle/items/Item_Line';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'item_line',
  {},
  has(Item_Line, { line: part('', Skeleton) }),
  has(Skeleton, { data: figures.item_line }),
);

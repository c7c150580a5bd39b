/*
 * Defines an item that starts opaque and plays its figure's animation at once, on the root node.
 */
import { Item_JianShu } from '@/battle/items/Item_JianShu';
import { has, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'item_jianshu',
  { opacity: 255 },
  has(Item_JianShu),
  has(Skeleton, { data: figures.item_jianshu, autoplay: 'animation' }),
);

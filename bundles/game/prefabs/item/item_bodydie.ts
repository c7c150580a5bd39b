/*
 * Defines an item whose child Skeleton has neither figure nor animation set here.
 */
import { Item_BodyDie } from '@/battle/items/Item_BodyDie';
import { has, node, prefab, Skeleton } from '@/engine';

export default prefab('item_bodydie', {}, has(Item_BodyDie), node('playerAni', {}, has(Skeleton)));

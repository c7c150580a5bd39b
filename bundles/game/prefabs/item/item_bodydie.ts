import { Item_BodyDie } from '@/battle/items/Item_BodyDie';
import { has, node, part, prefab, Skeleton } from '@/engine';

export default prefab(
  'item_bodydie',
  {},
  has(Item_BodyDie, { playerAni: part('playerAni', Skeleton) }),
  node('playerAni', {}, has(Skeleton)),
);

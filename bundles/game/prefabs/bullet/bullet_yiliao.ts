/*
 * Defines an area bullet that gives Bullet_yiliao its Skeleton; no animation is started here.
 */
import { Bullet_yiliao } from '@/battle/bullets/areas/Bullet_yiliao';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_yiliao',
  {},
  has(Bullet_yiliao, { skeleton: part('', Skeleton) }),
  has(Skeleton, { data: figures.bullet_yiliao }),
);

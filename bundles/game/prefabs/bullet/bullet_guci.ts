/*
 * Defines an area bullet with a 170 by 70 collider beside the Skeleton on the root. No autoplay is
 * set, and the script receives the Skeleton.
 */
import '@/battle/groups';
import { Bullet_GuCi } from '@/battle/bullets/areas/Bullet_GuCi';
import { BoxCollider, has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_guci',
  {},
  has(Bullet_GuCi, { skeleton: part('', Skeleton) }),
  has(Skeleton, { data: figures.bullet_guci }),
  has(BoxCollider, { width: 170, height: 70, group: 'bullet' }),
);

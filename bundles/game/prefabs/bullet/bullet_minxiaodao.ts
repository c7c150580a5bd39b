/*
 * Defines an area bullet that gives its script both the Skeleton and the Opacity on the root. It
 * has no collider and starts no animation.
 */
import { Bullet_MinXiaoDao } from '@/battle/bullets/areas/Bullet_MinXiaoDao';
import { has, Opacity, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_minxiaodao',
  {},
  has(Bullet_MinXiaoDao, { skeleton: part('', Skeleton), uiopic: part('', Opacity) }),
  has(Skeleton, { data: figures.bullet_minxiaodao }),
  has(Opacity),
);

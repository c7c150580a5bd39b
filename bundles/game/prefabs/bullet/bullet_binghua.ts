/*
 * Defines a bullet with its 100 by 100 collider on the root and its picture on a child, so the
 * picture can turn without turning the hit box.
 */
import '@/battle/groups';
import { Bullet_BingHua } from '@/battle/bullets/travelling/Bullet_BingHua';
import { BoxCollider, has, node, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_binghua',
  {},
  has(Bullet_BingHua),
  has(BoxCollider, { width: 100, height: 100, group: 'bullet' }),
  node('rotationNode', {}, has(Skeleton, { data: figures.bullet_binghua, behind: 0, autoplay: 'animation' })),
);

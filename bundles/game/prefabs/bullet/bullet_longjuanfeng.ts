/*
 * Defines an area bullet with its Skeleton, Opacity and 150 by 170 collider together on the root.
 * The script receives the first two; no animation is started here.
 */
import '@/battle/groups';
import { Bullet_LongJuanFeng } from '@/battle/bullets/areas/Bullet_LongJuanFeng';
import { BoxCollider, has, Opacity, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_longjuanfeng',
  {},
  has(Bullet_LongJuanFeng, { skeleton: part('', Skeleton), uiop: part('', Opacity) }),
  has(Skeleton, { data: figures.bullet_longjuanfeng }),
  has(Opacity),
  has(BoxCollider, { width: 150, height: 170, group: 'bullet' }),
);

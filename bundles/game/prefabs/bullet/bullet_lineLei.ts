/*
 * Defines an area bullet with two child figures that play from the start. The script gets the
 * root's Opacity, not the figures, and no collider is declared.
 */
import { Bullet_LineLei } from '@/battle/bullets/areas/Bullet_LineLei';
import { has, node, Opacity, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_lineLei',
  {},
  has(Bullet_LineLei, { uiop: part('', Opacity) }),
  has(Opacity),
  node('xian', {}, has(Skeleton, { data: figures['bullet_lineLei.xian'], autoplay: 'animation' })),
  node('dianqiu', {}, has(Skeleton, { data: figures['bullet_lineLei.dianqiu'], autoplay: 'animation' })),
);

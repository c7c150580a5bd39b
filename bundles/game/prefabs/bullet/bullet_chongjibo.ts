/*
 * Defines an area bullet made of two figures on separate child nodes, both playing from the start.
 * The prefab declares no collider of its own.
 */
import { Bullet_ChongJiBo } from '@/battle/bullets/areas/Bullet_ChongJiBo';
import { has, node, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_chongjibo',
  {},
  has(Bullet_ChongJiBo),
  node(
    'chongjibo',
    {},
    has(Skeleton, { data: figures['bullet_chongjibo.chongjibo'], autoplay: 'animation' }),
  ),
  node('diandian', {}, has(Skeleton, { data: figures['bullet_chongjibo.diandian'], autoplay: 'animation' })),
);

import { Bullet_ChongJiBo } from '@/battle/bullets/areas/Bullet_ChongJiBo';
import { has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_chongjibo',
  {},
  has(Bullet_ChongJiBo, { chongjibo: part('chongjibo'), diandian: part('diandian') }),
  node(
    'chongjibo',
    {},
    has(Skeleton, { data: figures['bullet_chongjibo.chongjibo'], autoplay: 'animation' }),
  ),
  node('diandian', {}, has(Skeleton, { data: figures['bullet_chongjibo.diandian'], autoplay: 'animation' })),
);

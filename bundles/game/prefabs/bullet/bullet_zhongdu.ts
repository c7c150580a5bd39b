/*
 * Defines a bullet with three child figures, of which the bullet node alone starts active.
 */
import '@/battle/groups';
import { Bullet_ZhongDu } from '@/battle/bullets/travelling/Bullet_ZhongDu';
import { BoxCollider, has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/**
 * The collider has no size here, and the script receives it as box. Of the two inactive figures,
 * duNode2 has an autoplay animation and duNode has none.
 */
export default prefab(
  'bullet_zhongdu',
  {},
  has(Bullet_ZhongDu, { box: part('', BoxCollider) }),
  has(BoxCollider, { group: 'bullet' }),
  node('bullet', {}, has(Skeleton, { data: figures.bullet_zhongdu })),
  node('duNode', { active: false }, has(Skeleton, { data: figures['bullet_zhongdu.duNode'] })),
  node(
    'duNode2',
    { active: false },
    has(Skeleton, { data: figures['bullet_zhongdu.duNode2'], autoplay: 'daiji' }),
  ),
);

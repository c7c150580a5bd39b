/*
 * Defines a swinging bullet whose figure and hit box both live under holder, so turning that node
 * turns them together.
 */
import '@/battle/groups';
import { Bullet_DaShouShuDao } from '@/battle/bullets/swinging/Bullet_DaShouShuDao';
import { BoxCollider, has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/**
 * The blade box is 300 high with an offset of 150, so it starts at the holder's origin and extends
 * one way.
 */
export default prefab(
  'bullet_dashoushudao',
  {},
  has(Bullet_DaShouShuDao, {
    spineFatherNode: part('holder'),
    daoSkeleton: part('holder', Skeleton),
    colliderNode: part('blade'),
  }),
  node(
    'holder',
    {},
    has(Skeleton, { data: figures.bullet_dashoushudao }),
    node('blade', {}, has(BoxCollider, { width: 54, height: 300, offsetY: 150, group: 'bullet' })),
  ),
);

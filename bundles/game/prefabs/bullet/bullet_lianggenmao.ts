import '@/battle/groups';
import { Bullet_LiangGenMao } from '@/battle/bullets/swinging/Bullet_LiangGenMao';
import { BoxCollider, has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/**
 * The hair bends, so each half has a collider. The lower one covers the root, so the segment next to it is
 * always hit.
 */
export default prefab(
  'bullet_lianggenmao',
  {},
  has(Bullet_LiangGenMao, {
    bulletAni: part('', Skeleton),
    collders: [part('root', BoxCollider), part('tip', BoxCollider)],
  }),
  has(Skeleton, { data: figures.bullet_lianggenmao, sockets: { h1: part('root'), collder: part('tip') } }),
  node('root', {}, has(BoxCollider, { width: 76, height: 190, offsetY: 60, group: 'bullet' })),
  node('tip', {}, has(BoxCollider, { width: 60, height: 150, offsetY: 35, group: 'bullet' })),
);

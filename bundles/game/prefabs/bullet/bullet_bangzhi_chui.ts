/*
 * Defines a swinging bullet whose hit box hangs on a skeleton socket, so it moves with the
 * animation.
 */
import '@/battle/groups';
import { Bullet_BangZhi_chui } from '@/battle/bullets/swinging/Bullet_BangZhi_chui';
import { BoxCollider, has, node, Opacity, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/**
 * The box is 390 high and centred 135 below its node, so it reaches from 60 above to 330 below.
 */
export default prefab(
  'bullet_bangzhi_chui',
  { opacity: 255 },
  has(Bullet_BangZhi_chui, { ani: part('', Skeleton), uiopacity: part('', Opacity) }),
  has(Skeleton, { data: figures.bullet_bangzhi_chui, sockets: { collder: part('collder') } }),
  node('collder', {}, has(BoxCollider, { width: 92, height: 390, offsetY: -135, group: 'bullet' })),
);

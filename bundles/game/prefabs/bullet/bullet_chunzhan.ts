/*
 * Defines a swinging bullet with two nodes tied to skeleton sockets: one carries the hit box, the
 * other has a size but no collider.
 */
import '@/battle/groups';
import { Bullet_ChunZhan } from '@/battle/bullets/swinging/Bullet_ChunZhan';
import { BoxCollider, has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/**
 * The box is 300 high and centred 50 below its node, so it reaches from 100 above to 200 below.
 */
export default prefab(
  'bullet_chunzhan',
  {},
  has(Bullet_ChunZhan, { playerAni: part('', Skeleton) }),
  has(Skeleton, {
    data: figures.bullet_chunzhan,
    sockets: { collder: part('collder'), rectNode: part('rectNode') },
  }),
  node('collder', {}, has(BoxCollider, { width: 90, height: 300, offsetY: -50, group: 'bullet' })),
  node('rectNode', { w: 260, h: 640 }),
);

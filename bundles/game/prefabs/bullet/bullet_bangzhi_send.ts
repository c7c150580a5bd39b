/*
 * Defines a bullet of radius 150 that starts on gongji2, names the sockets send1 and send2, and
 * gives its script the Skeleton.
 */
import { Bullet_BangZhi_Send } from '@/battle/bullets/travelling/Bullet_BangZhi_Send';
import { has, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_bangzhi_send',
  { radius: 150, autoplay: 'gongji2', sockets: ['send1', 'send2'] },
  has(Bullet_BangZhi_Send, { skeleton: part('', Skeleton) }),
);

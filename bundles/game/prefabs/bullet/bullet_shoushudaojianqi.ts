/*
 * Defines a tall 60 by 150 bullet that starts on dandao and gives its script the Skeleton as ani.
 */
import { Bullet_ShouShuDaoJianQi } from '@/battle/bullets/travelling/Bullet_ShouShuDaoJianQi';
import { has, part, Skeleton } from '@/engine';
import { bullet } from '../../bullet';

export default bullet(
  'bullet_shoushudaojianqi',
  { w: 60, h: 150, autoplay: 'dandao' },
  has(Bullet_ShouShuDaoJianQi, { ani: part('', Skeleton) }),
);

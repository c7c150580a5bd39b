/*
 * Defines an area bullet that gives Bullet_DianWenPai its Skeleton as sp; no animation is started
 * here.
 */
import { Bullet_DianWenPai } from '@/battle/bullets/areas/Bullet_DianWenPai';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_dianwenpai',
  {},
  has(Bullet_DianWenPai, { sp: part('', Skeleton) }),
  has(Skeleton, { data: figures.bullet_dianwenpai }),
);

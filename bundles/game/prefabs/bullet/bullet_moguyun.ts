/*
 * Defines an area bullet that gives Bullet_MoGuYun its Skeleton as dianji; no animation is started
 * here.
 */
import { Bullet_MoGuYun } from '@/battle/bullets/areas/Bullet_MoGuYun';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_moguyun',
  {},
  has(Bullet_MoGuYun, { dianji: part('', Skeleton) }),
  has(Skeleton, { data: figures.bullet_moguyun }),
);

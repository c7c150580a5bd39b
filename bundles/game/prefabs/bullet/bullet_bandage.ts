/*
 * Defines an area bullet whose Skeleton has no autoplay, so nothing here starts an animation;
 * Bullet_Bandage gets it as spine.
 */
import { Bullet_Bandage } from '@/battle/bullets/areas/Bullet_Bandage';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

export default prefab(
  'bullet_bandage',
  {},
  has(Bullet_Bandage, { spine: part('', Skeleton) }),
  has(Skeleton, { data: figures.bullet_bandage }),
);

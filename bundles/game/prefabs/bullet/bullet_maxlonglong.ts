/*
 * Defines an ultimate with two act layers. The first is given appear; the script takes the
 * Skeleton of the second, ani2, as its finale.
 */
import { Bullet_MaxLongLong } from '@/battle/bullets/ultimates/Bullet_MaxLongLong';
import { has, part, prefab, Skeleton } from '@/engine';
import { act } from '../../ultimate';

export default prefab(
  'bullet_maxlonglong',
  {},
  has(Bullet_MaxLongLong, { finale: part('ani2', Skeleton) }),
  act('spine', 'bullet_maxlonglong.spine', 'appear'),
  act('ani2', 'bullet_maxlonglong.ani2'),
);

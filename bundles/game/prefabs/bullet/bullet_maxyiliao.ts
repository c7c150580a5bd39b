/*
 * Defines an ultimate with three act layers; the script takes the Skeleton of the last one, ani3,
 * as its finale.
 */
import { Bullet_MaxYiLiao } from '@/battle/bullets/ultimates/Bullet_MaxYiLiao';
import { has, part, prefab, Skeleton } from '@/engine';
import { act } from '../../ultimate';

export default prefab(
  'bullet_maxyiliao',
  {},
  has(Bullet_MaxYiLiao, { finale: part('ani3', Skeleton) }),
  act('ani1', 'bullet_maxyiliao.ani1'),
  act('ani2', 'bullet_maxyiliao.ani2'),
  act('ani3', 'bullet_maxyiliao.ani3'),
);

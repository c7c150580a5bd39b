import { Bullet_MaxYiLiao } from '@/battle/bullets/ultimates/Bullet_MaxYiLiao';
import { has, part, prefab, Skeleton } from '@/engine';
import { act } from '../../ultimate';

export default prefab(
  'bullet_maxyiliao',
  {},
  has(Bullet_MaxYiLiao, {
    ani1: part('ani1', Skeleton),
    ani2: part('ani2'),
    ani3: part('ani3'),
    finale: part('ani3', Skeleton),
  }),
  act('ani1', 'bullet_maxyiliao.ani1'),
  act('ani2', 'bullet_maxyiliao.ani2'),
  act('ani3', 'bullet_maxyiliao.ani3'),
);

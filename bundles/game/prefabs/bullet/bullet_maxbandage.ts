/*
 * Defines an ultimate from a particle burst and two act layers. The script's finale is the
 * Skeleton on the baozha layer, so that layer must keep its name.
 */
import { Bullet_MaxBandAge } from '@/battle/bullets/ultimates/Bullet_MaxBandAge';
import { has, node, part, Particles, prefab, Skeleton } from '@/engine';
import { bursts } from '../../ani/clips';
import { act } from '../../ultimate';

export default prefab(
  'bullet_maxbandage',
  {},
  has(Bullet_MaxBandAge, { finale: part('baozha', Skeleton) }),
  node('threads', {}, has(Particles, { burst: bursts.bandage })),
  act('ani', 'bullet_maxbandage'),
  act('baozha', 'bullet_maxbandage.baozha'),
);

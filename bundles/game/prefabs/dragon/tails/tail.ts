/*
 * Defines a dragon's tail with the same script as a body piece but a lower box, 80 by 72. It
 * starts transparent with its collider disabled, so both must be switched on.
 */
import { DragonBody } from '@/battle/chains/DragonBody';
import '@/battle/groups';
import { BoxCollider, has, part, prefab, Skeleton } from '@/engine';

export default prefab(
  'tail',
  { w: 80, h: 72, opacity: 0 },
  has(DragonBody, { skeleton: part('', Skeleton), collider: part('', BoxCollider) }),
  has(Skeleton, { autoplay: 'daiji' }),
  has(BoxCollider, { width: 80, height: 72, group: 'body', enabled: false }),
);

import { DragonBody } from '@/battle/chains/DragonBody';
import '@/battle/groups';
import { BoxCollider, has, part, prefab, Skeleton } from '@/engine';

/**
 * Pieces are 40 apart and only every second one can be hit, so a smaller collider would let bullets through.
 */
const SIDE = 80;

export default prefab(
  'body',
  { w: SIDE, h: SIDE, opacity: 0 },
  has(DragonBody, { skeleton: part('', Skeleton), collider: part('', BoxCollider) }),
  has(Skeleton, { autoplay: 'daiji' }),
  has(BoxCollider, { width: SIDE, height: SIDE, group: 'body', enabled: false }),
);

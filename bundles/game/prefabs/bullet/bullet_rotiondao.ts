import '@/battle/groups';
import { BaseMyCollderHarm } from '@/battle/bullets/BaseMyCollderHarm';
import { Bullet_RotionDao } from '@/battle/bullets/swinging/Bullet_RotionDao';
import { BoxCollider, has, node, part, prefab, Skeleton } from '@/engine';
import { figures } from '../../ani/figures';

/** Contains one dagger; the others are cloned from it. */
export default prefab(
  'bullet_rotiondao',
  {},
  has(Bullet_RotionDao),
  node(
    'dagger',
    {},
    has(Skeleton, { data: figures.bullet_rotiondao, autoplay: 'idle', sockets: { dao: part('dao') } }),
    node('dao', {}, has(BoxCollider, { width: 50, height: 150, group: 'bullet' }), has(BaseMyCollderHarm)),
  ),
);

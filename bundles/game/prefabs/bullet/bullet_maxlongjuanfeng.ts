/*
 * Defines an ultimate of eight whirlwinds, each with its own collider, harm script and figure,
 * under one root script that holds them as a list.
 */
import '@/battle/groups';
import { BaseMyCollderHarm } from '@/battle/bullets/BaseMyCollderHarm';
import { Bullet_MaxLongJuanFeng } from '@/battle/bullets/ultimates/Bullet_MaxLongJuanFeng';
import { BoxCollider, has, node, Opacity, part, prefab } from '@/engine';
import { act } from '../../ultimate';

/**
 * Gives feng1 to feng8. The same list builds the nodes and the references to them, so changing the
 * length keeps both in step.
 */
const names = Array.from({ length: 8 }, (_, i) => `feng${i + 1}`);

export default prefab(
  'bullet_maxlongjuanfeng',
  { opacity: 255 },
  has(Bullet_MaxLongJuanFeng, {
    fengitems: names.map((name) => part(name, BaseMyCollderHarm)),
    uiop: part('', Opacity),
  }),
  ...names.map((name) =>
    node(
      name,
      {},
      has(BoxCollider, { width: 130, height: 170, group: 'bullet' }),
      has(BaseMyCollderHarm),
      act('figure', 'bullet_maxlongjuanfeng.feng', 'chuxian'),
    ),
  ),
);

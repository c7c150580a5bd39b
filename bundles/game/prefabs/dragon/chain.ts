import { DragonView } from '@/battle/chains/DragonView';
import { has, node, prefab, Shade } from '@/engine';

/** The place of a chain in a battle, its layers in the order in which they are drawn. */
export default prefab(
  'chain',
  {},
  has(DragonView),
  node('dragonNode', {}, has(Shade)),
  node('dragonhead', {}),
  node('dragonBox', {}),
);

import { DragonView } from '@/battle/chains/DragonView';
import { has, node, prefab } from '@/engine';

/** The place of a chain in a battle, its layers in the order in which they are drawn. */
export default prefab(
  'chain',
  {},
  has(DragonView),
  node('dragonNode', {}),
  node('dragonhead', {}),
  node('dragonBox', {}),
);

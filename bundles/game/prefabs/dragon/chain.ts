import { DragonView } from '@/battle/chains/DragonView';
import { has, node, prefab, Shade } from '@/engine';

/** A chain's root node, with its layers from back to front. */
export default prefab(
  'chain',
  {},
  has(DragonView),
  node('dragonNode', {}, has(Shade)),
  node('dragonhead', {}),
  node('dragonBox', {}),
);

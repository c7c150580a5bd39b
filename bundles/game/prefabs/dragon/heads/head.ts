/*
 * Defines a dragon's head, invisible at first, with its Skeleton on a child node.
 */
import { has, node, part, prefab, Skeleton } from '@/engine';
import { DragonHead } from '@/battle/chains/DragonHead';

/**
 * No figure data is set here, so the Skeleton needs some before zou can show.
 */
export default prefab(
  'head',
  { w: 148, h: 148, opacity: 0 },
  has(DragonHead, { skeleton: part('look', Skeleton) }),
  node('look', {}, has(Skeleton, { autoplay: 'zou' })),
);

/*
 * Builds the pointing hand, both as a prefab of its own and as a node for the tutorial mask to
 * include.
 */
import { has, node, Prefab, Skeleton, type NodeSpec } from '@/engine';
import { GuideShou } from '@/ui/guide/GuideShou';
import { figures } from '../ani/figures';

export const finger = (name: string, lent: boolean): NodeSpec =>
  node(
    name,
    {},
    has(GuideShou, { lent }),
    node('shouNode', { scale: 1.15 }, has(Skeleton, { data: figures.GuideShou })),
  );

export default new Prefab(finger('GuideShou', true));

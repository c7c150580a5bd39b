import { Ultimate } from '@/battle/bullets/ultimates/Ultimate';
import { has, node, part, prefab, Skeleton, type NodeSpec } from '@/engine';
import { figures } from './ani/figures';

type Name = keyof typeof figures;

/** The prefab of an ultimate that plays a single skeleton once. */
export const ultimate = (name: Name, autoplay = 'animation') =>
  prefab(
    name,
    {},
    has(Ultimate, { finale: part('', Skeleton) }),
    has(Skeleton, { data: figures[name], autoplay }),
  );

/** One skeleton of a multi-part ultimate. It starts playing when it is first activated in each use. */
export const act = (name: string, figure: Name, autoplay = 'animation'): NodeSpec =>
  node(name, {}, has(Skeleton, { data: figures[figure], autoplay }));

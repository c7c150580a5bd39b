import { Ultimate } from '@/battle/bullets/ultimates/Ultimate';
import { has, node, part, prefab, Skeleton, type NodeSpec } from '@/engine';
import { figures } from './ani/figures';

type Name = keyof typeof figures;

/** The prefab of an ultimate that is one figure, played once. */
export const ultimate = (name: Name, autoplay = 'animation') =>
  prefab(
    name,
    {},
    has(Ultimate, { finale: part('', Skeleton) }),
    has(Skeleton, { data: figures[name], autoplay }),
  );

/** One of an ultimate's several figures. It plays when it is first shown in a flight. */
export const act = (name: string, figure: Name, autoplay = 'animation'): NodeSpec =>
  node(name, {}, has(Skeleton, { data: figures[figure], autoplay }));

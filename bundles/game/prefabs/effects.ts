/*
 * Builds one prefab per effect name and exports them as a table keyed by path, so effect_huo is
 * found under prefabs/effects/effect_huo.
 */
import { BaseEffect } from '@/battle/effects/BaseEffect';
import { has, part, prefab, Skeleton } from '@/engine';
import { figures } from '../ani/figures';

/**
 * A name added here must also be a key of figures, because it selects the Skeleton's data as well
 * as the prefab's name and path.
 */
const names = [
  'effect_huo',
  'effect_bomb',
  'effect_armor',
  'effect_fushi',
  'effect_zhongshang',
  'effect_dubomb',
  'effect_hit',
  'effect_liuhp',
] as const;

const effect = (name: (typeof names)[number]) =>
  prefab(name, {}, has(BaseEffect, { skeleton: part('', Skeleton) }), has(Skeleton, { data: figures[name] }));

/** Statuses, explosions and hits. */
export default Object.fromEntries(names.map((name) => [`prefabs/effects/${name}`, effect(name)]));

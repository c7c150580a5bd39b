import '@/battle/groups';
import { BoxCollider, has, prefab, Skeleton, type ComponentSpec, type NodeSpec } from '@/engine';
import { figures } from './ani/figures';

interface Looks {
  /** The box that hits, before the bullet's own scale. */
  w: number;
  h: number;
  /** A loop that plays by itself. */
  autoplay?: string;
}

/**
 * The prefab of a bullet that is one figure with one box: its class and whatever it has besides. Bullets of a kind
 * play their loop in step, from frames worked out once.
 */
export const bullet = (
  name: keyof typeof figures,
  { w, h, autoplay = 'animation' }: Looks,
  ...parts: (ComponentSpec | NodeSpec)[]
) =>
  prefab(
    name,
    {},
    ...parts,
    has(Skeleton, { data: figures[name], behind: 0, autoplay }),
    has(BoxCollider, { width: w, height: h, group: 'bullet' }),
  );

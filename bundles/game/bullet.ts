import '@/battle/groups';
import {
  BoxCollider,
  CircleCollider,
  has,
  node,
  part,
  prefab,
  Skeleton,
  type ComponentSpec,
  type NodeSpec,
} from '@/engine';
import { figures } from './ani/figures';

/** The box or the circle that hits, before the bullet's own scale. */
type Shape = { w: number; h: number } | { radius: number };

interface Looks {
  /** What plays by itself. */
  autoplay?: string;
  /** Bones that carry a node of their own name. */
  sockets?: readonly string[];
}

/**
 * The prefab of a bullet that is one figure with one collider: its class and whatever it has besides. Bullets of a
 * kind play their loop in step, from frames worked out once.
 */
export const bullet = (
  name: keyof typeof figures,
  { autoplay = 'animation', sockets = [], ...shape }: Shape & Looks,
  ...parts: (ComponentSpec | NodeSpec)[]
) =>
  prefab(
    name,
    {},
    ...parts,
    ...sockets.map((bone) => node(bone, {})),
    has(Skeleton, {
      data: figures[name],
      behind: 0,
      autoplay,
      sockets: Object.fromEntries(sockets.map((bone) => [bone, part(bone)])),
    }),
    'radius' in shape
      ? has(CircleCollider, { radius: shape.radius, group: 'bullet' })
      : has(BoxCollider, { width: shape.w, height: shape.h, group: 'bullet' }),
  );

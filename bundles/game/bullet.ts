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

/** The collider's box or circle, before the bullet's scale is applied. */
type Shape = { w: number; h: number } | { radius: number };

interface Looks {
  /** The animation that starts automatically. */
  autoplay?: string;
  /** Bones that get a child node of the same name attached. */
  sockets?: readonly string[];
}

/**
 * A bullet prefab with one skeleton and one collider; `parts` adds its class and any other components or
 * children. Bullets of one kind loop in sync and share baked frames, except those with sockets: shots may start there,
 * and a battle mustn't depend on when it began.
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
      behind: sockets.length > 0 ? null : 0,
      autoplay,
      sockets: Object.fromEntries(sockets.map((bone) => [bone, part(bone)])),
    }),
    'radius' in shape
      ? has(CircleCollider, { radius: shape.radius, group: 'bullet' })
      : has(BoxCollider, { width: shape.w, height: shape.h, group: 'bullet' }),
  );

import type { Node } from './node';

/** The dirty flags in `node.changed`, which tell the renderer what to read again. */
export const Change = {
  /** position, scale or angle */
  place: 1,
  /** attached to a new parent, so its position isn't interpolated */
  parent: 2,
  /** a component's data: image, text, colour or size */
  look: 4,
  opacity: 8,
  /** components added, removed, enabled or disabled */
  parts: 16,
} as const;

/**
 * The interface between the scene and the renderer. A change sets a dirty flag on its node, which the
 * renderer clears when it next draws that node, so hidden and pooled nodes cost nothing.
 */
export const changes = {
  /** Whether anything has changed since the last frame. */
  any: true,

  add(node: Node, what: number): void {
    node.changed |= what;
    changes.any = true;
  },
};

/** The renderer's state for a node, freed when the node is destroyed. */
export interface Drawn {
  free(): void;
}

import type { Node } from './node';

/** What the drawing must look at again, as bits of `node.changed`. */
export const Change = {
  /** position, scale or angle */
  place: 1,
  /** newly under its parent: it is drawn where it is, with no way from its old place */
  parent: 2,
  /** a component's data: picture, text, colour, size */
  look: 4,
  /** how solid it is */
  opacity: 8,
  /** which components it has, and which of them are on */
  parts: 16,
} as const;

/**
 * The seam between the scene and whoever draws it. A change leaves a mark on its node, which the drawing
 * reads and wipes when it next comes by; what is hidden or pooled costs nothing until it is seen.
 */
export const changes = {
  /** Whether anything at all changed since the last drawing. */
  any: true,

  add(node: Node, what: number): void {
    node.changed |= what;
    changes.any = true;
  },
};

/** What the drawing keeps for a node; it ends with the node. */
export interface Drawn {
  free(): void;
}

import type { Node } from './node';

/** What the drawing must look at again, as bits of `node.changed`. */
export const Change = {
  /** position, scale or angle */
  place: 1,
  /** children came, went or changed their order */
  children: 2,
  /** shown or hidden */
  active: 4,
  /** a component's data: picture, text, colour, size, opacity */
  look: 8,
} as const;

/**
 * The seam between the scene and whoever draws it. Nodes enter the list at their first change; the drawing
 * empties it once a refresh. Nobody draws in Node: there the list stays empty and costs one comparison.
 */
class ChangeList {
  watched = false;
  readonly nodes: Node[] = [];

  add(node: Node, what: number): void {
    if (!this.watched) return;
    if (node.changed === 0) this.nodes.push(node);
    node.changed |= what;
  }

  /** Hands over every changed node with its bits, and clears them. */
  take(look: (node: Node, changed: number) => void): void {
    const nodes = this.nodes;
    for (let i = 0; i < nodes.length; i++) {
      const node = nodes[i];
      const changed = node.changed;
      node.changed = 0;
      look(node, changed);
    }
    nodes.length = 0;
  }
}

export const changes = new ChangeList();

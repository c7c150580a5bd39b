/* The searches behind `Node.find`. */
import type { Node } from './node';

export const findByPath = (root: Node, path: string): Node | null =>
  path.split('/').reduce<Node | null>((at, name) => at?.getChildByName(name) ?? null, root);

/** Searches breadth-first, so the shallowest descendant with that name wins. */
export function findNearest(root: Node, name: string): Node | null {
  for (let level = root.children; level.length > 0; level = level.flatMap((child) => child.children)) {
    const found = level.find((child) => child.name === name);
    if (found) return found;
  }
  return null;
}

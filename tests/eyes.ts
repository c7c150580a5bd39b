import { Text, world, type Node } from '@/engine';

/** The uppermost node of that name, if it is in sight. */
export function seen(name: string, node: Node = world): Node | null {
  if (!node.active) return null;
  for (const child of node.children.toReversed()) {
    const found = seen(name, child);
    if (found) return found;
  }
  return node.name === name ? node : null;
}

export const read = (name: string): string | undefined => seen(name)?.getComponent(Text)?.string;

/** What can be read in a part of the scene, in its order. */
export const texts = (node: Node): string[] =>
  node
    .getComponentsInChildren(Text)
    .filter((text) => text.node.activeInTree && text.string)
    .map((text) => text.string);

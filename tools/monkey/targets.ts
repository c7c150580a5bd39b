/* Finds what a finger can reach. */
import { PassInput, Size, touchEvents, view, world, type Node, type Point } from '@/engine';
import { nodesAt } from '@/engine/touch/hit';

/** Every visible node that listens for touches, whether it is covered or not. */
export function touchables(node: Node = world): Node[] {
  if (!node.active || node.touchables === 0) return [];
  const own = node.getComponent(Size) && touchEvents.some((type) => node.hasListener(type)) ? [node] : [];
  return [...own, ...node.children.flatMap((child) => touchables(child))];
}

export function centreOf(node: Node): Point {
  const { x, y, width, height } = node.getComponent(Size)!.worldBounds;
  return { x: x + width / 2, y: y + height / 2 };
}

/** Whether a tap on the node's centre would reach it. */
export function isReachable(node: Node): boolean {
  const at = centreOf(node);
  if (at.x < 0 || at.y < 0 || at.x > view.width || at.y > view.height) return false;
  return nodesAt(at).find((hit) => hit === node || !hit.getComponent(PassInput)) === node;
}

/** Identifies a control across visits. The rows of a list share a name, so their index is included. */
export const keyOf = (node: Node): string => `${node.path}#${node.siblingIndex}`;

import type { Point, Rect } from '../math';
import type { Node } from '../node';
import { world } from '../scene';
import { Size } from '../size';
import { touchEvents } from './events';

/** What a component may tell about touches on its node. */
export interface Tactile {
  /** Where a finger counts as on the node, in the node's space, if not just on its content. */
  touchArea?(): Readonly<Rect> | null;
  /** A mask: neither its node nor anything in it can be touched at this point of the world. */
  hides?(at: Point): boolean;
}

/** Whether a finger at this point of the world is on the node. */
export function isTouching(node: Node, at: Point): boolean {
  const widget = node.components.find((one) => one.enabled && (one as Tactile).touchArea);
  if (!widget) return isOn(node, at);
  const { a, b, c, d } = node.world;
  // What is flattened can't be seen, so nobody can mean it.
  if (a * d === b * c) return false;
  return (widget as Tactile).touchArea!()?.contains(node.toLocal(at)) ?? false;
}

function isOn(node: Node, at: Point): boolean {
  return node.getComponent(Size)?.covers(at) ?? false;
}

/** The nodes under a finger that listen for touches, topmost first. */
export function nodesAt(at: Point): Node[] {
  const found: Node[] = [];
  search(world, at, found);
  return found.filter(
    (node, i) => isOn(node, at) || !found.some((other, j) => j > i && wins(other, node, at)),
  );
}

function search(node: Node, at: Point, found: Node[]): void {
  if (!node.active || node.touchables === 0) return;
  if (node.components.some((one) => one.enabled && (one as Tactile).hides?.(at))) return;
  const { children } = node;
  for (let i = children.length - 1; i >= 0; i--) search(children[i], at, found);
  if (touchEvents.some((type) => node.hasListener(type)) && isTouching(node, at)) found.push(node);
}

/** What is wider or higher is a surface to lie under things, not a thing to aim at. */
const LARGEST_TARGET = 300;

/** A finger just beside a small node means it, unless it lies right on another thing to aim at. */
function wins(other: Node, beside: Node, at: Point): boolean {
  const size = other.getComponent(Size);
  if (!size || Math.max(size.width, size.height) > LARGEST_TARGET) return false;
  return isOn(other, at) && !beside.isDescendantOf(other);
}

import type { Point, Rect } from '../math';
import type { Node } from '../node';
import { world } from '../scene';
import { Size } from '../size';
import { touchEvents } from './events';

/** Optional methods through which a component customises hit testing. */
export interface Tactile {
  /** The touchable area in local space, if it differs from the content size. */
  touchArea?(): Readonly<Rect> | null;
  /** For masks: whether the node and its subtree can't be touched at this world position. */
  hides?(at: Point): boolean;
}

/** Whether a touch at this world position hits the node. */
export function isTouching(node: Node, at: Point): boolean {
  const widget = node.components.find((one) => one.enabled && (one as Tactile).touchArea);
  if (!widget) return isOn(node, at);
  const { a, b, c, d } = node.world;
  // A node at scale 0 is invisible, so it can't be touched.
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

/** A node larger than this is a background, not a target. */
const LARGEST_TARGET = 300;

/** A touch in a small node's enlarged area goes to that node, unless it is directly on another target. */
function wins(other: Node, beside: Node, at: Point): boolean {
  const size = other.getComponent(Size);
  if (!size || Math.max(size.width, size.height) > LARGEST_TARGET) return false;
  return isOn(other, at) && !beside.isDescendantOf(other);
}

import { Rect } from '../math';
import type { Node } from '../node';
import { Size } from '../size';

/** A finger needs this much room, whatever is drawn. */
const FINGER = 84;

const area = new Rect();

/**
 * A node's content in its own space, widened where it is too small for a finger. A node that is drawn
 * smaller while it is pressed names the `factor`: its edges must not slip away from under the finger.
 */
export function fingerArea(node: Node, factor = 1): Readonly<Rect> | null {
  const size = node.getComponent(Size);
  if (!size) return null;
  const { a, b, c, d } = node.world;
  const width = Math.max(size.width / factor, FINGER / Math.hypot(a, b));
  const height = Math.max(size.height / factor, FINGER / Math.hypot(c, d));
  const x = ((0.5 - size.anchorX) * size.width) / factor;
  const y = ((0.5 - size.anchorY) * size.height) / factor;
  return area.set(x - width / 2, y - height / 2, width, height);
}

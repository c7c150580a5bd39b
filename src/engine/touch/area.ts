import { Rect } from '../math';
import type { Node } from '../node';
import { Size } from '../size';

/** The minimum touch target size, however small the node is. */
const FINGER = 84;

const area = new Rect();

/**
 * A node's content rectangle in local space, enlarged to the minimum touch size. `factor` is the node's scale
 * while pressed, which is compensated so that its edges don't slip from under the finger.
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

import { Component } from './component';
import { fields } from './fields';
import type { Point } from './math';
import { Size } from './size';
import type { Tactile } from './touch/hit';

/**
 * Shows what the node and its subtree draw only on its content, or, inverted, everywhere else: then a content of
 * 0 x 0 leaves all to be seen.
 */
export class Mask extends Component implements Tactile {
  static override readonly authored = ['shape', 'inverted'];

  declare shape: 'rect' | 'ellipse';
  declare inverted: boolean;

  static {
    fields(this, { shape: 'rect', inverted: false }, (mask) => mask.touched());
  }

  /** What can't be seen can't be touched: whether the node's subtree is hidden at a point of the world. */
  hides(at: Point): boolean {
    return this.covers(at) === this.inverted;
  }

  private covers(at: Point): boolean {
    const size = this.getComponent(Size);
    if (!size || size.width === 0 || size.height === 0 || !size.covers(at)) return false;
    if (this.shape === 'rect') return true;
    const p = this.node.toLocal(at);
    const x = (p.x / size.width + size.anchorX) * 2 - 1;
    const y = (p.y / size.height + size.anchorY) * 2 - 1;
    return x * x + y * y <= 1;
  }
}

import { Component } from './component';
import { fields } from './fields';
import type { Point } from './math';
import { Size } from './size';
import type { Tactile } from './touch/hit';

/**
 * Clips a node and its subtree to the node's content size or, if inverted, to everything outside it. An
 * inverted mask of size 0 hides nothing.
 */
export class Mask extends Component implements Tactile {
  static override readonly authored = ['shape', 'inverted'];

  declare shape: 'rect' | 'ellipse';
  declare inverted: boolean;

  static {
    fields(this, { shape: 'rect', inverted: false }, (mask) => mask.touched());
  }

  /** Whether the subtree is clipped at a world position. Clipped parts can't be touched either. */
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

import { Component } from './component';
import { fields } from './fields';
import type { Node } from './node';

/**
 * Draws its node and subtree right after another node's subtree, instead of in the order of the scene. The
 * other node must come later in the scene and be shown by the same camera. If it is hidden, both are.
 */
export class DrawnAfter extends Component {
  /** Null for the normal order. */
  declare other: Node | null;

  static {
    fields(this, { other: null }, (order) => order.touched());
  }
}

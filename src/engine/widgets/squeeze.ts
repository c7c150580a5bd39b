import type { Node } from '../node';

/**
 * Multiplies a node's scale by a factor on top of other scale animations, so that a button can be pressed
 * while it pops in or pulses and still ends at the right scale.
 */
export class Squeeze {
  private value = 1;
  private readonly rest = { x: 1, y: 1 };
  private readonly set = { x: NaN, y: NaN };

  constructor(readonly node: Node) {}

  get factor(): number {
    return this.value;
  }

  set factor(value: number) {
    const { node, rest, set } = this;
    if (node.scaleX !== set.x || node.scaleY !== set.y) {
      // Other code has set the scale since the last call.
      rest.x = node.scaleX;
      rest.y = node.scaleY;
    }
    this.value = value;
    node.setScale(rest.x * value, rest.y * value);
    set.x = node.scaleX;
    set.y = node.scaleY;
  }
}

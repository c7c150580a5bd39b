import type { Node } from '../node';

/**
 * Scales a node by a factor, on top of whatever else moves its scale meanwhile: a button may be pressed
 * while it pops in or pulses, and ends where the others wanted it.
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
      // Somebody else has set the scale since.
      rest.x = node.scaleX;
      rest.y = node.scaleY;
    }
    this.value = value;
    node.setScale(rest.x * value, rest.y * value);
    set.x = node.scaleX;
    set.y = node.scaleY;
  }
}

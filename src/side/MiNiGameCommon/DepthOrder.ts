import { Component, Size, type Node } from '@/engine';

const INTERVAL = 0.1;

const bottomOf = (node: Node) => node.y - (node.getComponent(Size)?.height ?? 0) / 2;

/** Draws the children that stand lower on the screen in front. Children at equal height keep their order. */
export function updateZIndex(layer: Node): void {
  layer.sortChildren((a, b) => bottomOf(b) - bottomOf(a));
}

/** Keeps a layer of moving units in depth order. */
export class DepthOrder extends Component {
  override start(): void {
    this.schedule(() => updateZIndex(this.node), INTERVAL);
  }
}

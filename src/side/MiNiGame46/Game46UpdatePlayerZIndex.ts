import { Component, type Node } from '@/engine';
import { MiNiGame46Player } from './MiNiGame46Player';

const INTERVAL = 0.1;

const feetOf = (node: Node) => node.getComponent(MiNiGame46Player)!.feetY;

/** Keeps a layer of units in depth order. Unlike `DepthOrder`, it sorts by the skeletons, which may be offset. */
export class Game46UpdatePlayerZIndex extends Component {
  override start(): void {
    this.schedule(() => this.node.sortChildren((a, b) => feetOf(b) - feetOf(a)), INTERVAL);
  }
}

import { changes, Change } from './changes';
import { Component } from './component';

/** The opacity of a node and its subtree, from 0 to 255, multiplied down the tree. */
export class Opacity extends Component {
  static override readonly authored = ['opacity'];

  private value = 255;

  get opacity(): number {
    return this.value;
  }

  set opacity(value: number) {
    const next = Math.max(0, Math.min(255, value));
    if (next === this.value) return;
    this.value = next;
    changes.add(this.node, Change.opacity);
  }
}

/*
 * Creates and destroys many nodes that are still busy with listeners, timers and tweens, and
 * reports how much the heap has grown. `Busy` does no cleanup of its own, so whatever the engine
 * fails to release on `destroy` shows up as growth.
 */
import { Component, instantiate, node, has, prefab, Sprite, tween, update, world } from '@/engine';
import type { Row } from '../row';
import { heap } from '../timing';

const NODES = 100_000;

class Busy extends Component {
  calls = 0;

  override onEnable(): void {
    this.node.on('moved', this.count, this);
    this.schedule(this.count, 0.1);
    // This tween has no end, so it is still running when its node is destroyed.
    tween(this.node).by(5, { angle: 90 }).forever().start();
    tween({ size: 0 }, this)
      .to(9, { size: 1 }, { onUpdate: () => this.calls++ })
      .start();
  }

  private count(): void {
    this.calls++;
  }
}

const busy = prefab('busy', { w: 10, h: 10 }, has(Busy), node('inner', {}, has(Sprite)));

/** Creates nodes in batches of twenty and destroys each batch two updates later. */
function churn(nodes: number): void {
  // Ten instances make twenty nodes, since each prefab has an `inner` node besides its root.
  for (let i = 0; i < nodes; i += 20) {
    const some = Array.from({ length: 10 }, () => world.addChild(instantiate(busy)));
    update();
    some.forEach((one) => one.setPosition(i, i));
    update();
    some.forEach((one) => one.destroy());
  }
}

export default {
  title: `memory after ${NODES} nodes were created and destroyed, with listeners, timers and tweens`,
  measure() {
    // A first tenth of the nodes warms up code and pools, so that their one-time cost is part of
    // the baseline.
    churn(NODES / 10);
    const before = heap();
    churn(NODES);
    const more = heap() / before - 1;
    return [{ what: 'heap growth', value: more * 100, unit: '%', most: 5 }];
  },
} satisfies Row;

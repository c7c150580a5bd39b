import type { Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { PoolType } from '@/battle/PoolType';

/** The most nodes of one kind that a battle may use at once, apart from chain bodies. */
const MAX_POOL_NODES = 1000;

/** Collects a battle's errors, warnings and pool leaks until it is stopped. */
export class Watch {
  /** A set, because a problem usually repeats on every update. */
  readonly problems = new Set<string>();

  /** The nodes currently taken from pools. */
  private readonly out = new Set<Node>();
  /** Taken nodes that were outside the scene at the last check. */
  private detached = new Set<Node>();
  private readonly before = {
    console: { warn: console.warn, error: console.error },
    pools: { get: NodePoolMgr.get, put: NodePoolMgr.put },
  };

  constructor(private readonly poolLimit = MAX_POOL_NODES) {
    console.warn = console.error = (...parts: unknown[]) =>
      this.problems.add(parts.map((one) => (one instanceof Error ? one.stack : String(one))).join(' '));
    const { get, put } = this.before.pools;
    NodePoolMgr.get = (name) => {
      const node = get.call(NodePoolMgr, name);
      if (node) this.out.add(node);
      return node;
    };
    NodePoolMgr.put = (name, nodes) => {
      for (const node of Array.isArray(nodes) ? nodes : [nodes]) this.out.delete(node);
      put.call(NodePoolMgr, name, nodes);
    };
  }

  /** Call periodically. A node that is in neither its pool nor the scene on two checks has leaked. */
  look(): void {
    const counts = new Map<string, number>();
    const detached = new Set<Node>();
    for (const node of this.out) {
      counts.set(node.name, (counts.get(node.name) ?? 0) + 1);
      if (node.parent) continue;
      detached.add(node);
      if (this.detached.has(node)) this.problems.add(`The pool "${node.name}" has lost a node.`);
    }
    this.detached = detached;
    for (const [name, count] of counts) {
      if (count > this.poolLimit && name !== PoolType.Item_Body)
        this.problems.add(`The pool "${name}" keeps growing.`);
    }
  }

  stop(): void {
    Object.assign(console, this.before.console);
    Object.assign(NodePoolMgr, this.before.pools);
  }
}

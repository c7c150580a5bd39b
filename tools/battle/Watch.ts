import type { Node } from '@/engine';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { PoolType } from '@/battle/PoolType';

/** No battle needs more nodes of one kind at a time, the bodies of its chains aside. */
const MOST = 1000;

/** Notes what is amiss in a battle, until it is stopped: errors, warnings, and pools that grow. */
export class Watch {
  /** Each only once: what goes wrong once goes wrong sixty times a second. */
  readonly problems = new Set<string>();

  /** The nodes that are out of their pools. */
  private readonly out = new Set<Node>();
  /** Those of them that were nowhere at the last look. */
  private adrift = new Set<Node>();
  private readonly before = {
    console: { warn: console.warn, error: console.error },
    pools: { get: NodePoolMgr.get, put: NodePoolMgr.put },
  };

  constructor(private readonly poolLimit = MOST) {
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

  /** Now and then. A node that is found twice neither in its pool nor in the scene will never come back. */
  look(): void {
    const counts = new Map<string, number>();
    const adrift = new Set<Node>();
    for (const node of this.out) {
      counts.set(node.name, (counts.get(node.name) ?? 0) + 1);
      if (node.parent) continue;
      adrift.add(node);
      if (this.adrift.has(node)) this.problems.add(`The pool "${node.name}" has lost a node.`);
    }
    this.adrift = adrift;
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

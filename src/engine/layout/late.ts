import type { Node } from '../node';
import { addSystem } from '../step';

/** A component that arranges nodes late in the update, when everybody has had his say. */
export interface Arranger {
  readonly node: Node;
  /** Moves things if something it depends on has changed, and answers whether it had to. */
  arrange(): boolean;
}

interface Entry {
  readonly one: Arranger;
  depth: number;
}

/** The enabled arrangers of one kind, ordered by their depth in the scene. */
class Arrangers {
  private list: Entry[] = [];

  constructor(private readonly order: 'outer first' | 'inner first') {}

  add(one: Arranger): void {
    this.list = [...this.list, { one, depth: 0 }];
  }

  remove(one: Arranger): void {
    this.list = this.list.filter((other) => other.one !== one);
  }

  run(): boolean {
    this.sort();
    let moved = false;
    // A new list is made at each change: this one stays as it is while its members work.
    for (const { one } of this.list) if (one.node.activeInTree && one.arrange()) moved = true;
    return moved;
  }

  /** Nodes change their parents without telling; nearly always the order is found as it was. */
  private sort(): void {
    const sign = this.order === 'outer first' ? 1 : -1;
    let sorted = true;
    let last = -Infinity;
    for (const entry of this.list) {
      entry.depth = 0;
      for (let at = entry.one.node.parent; at; at = at.parent) entry.depth += sign;
      sorted &&= entry.depth >= last;
      last = entry.depth;
    }
    if (!sorted) this.list = this.list.toSorted((a, b) => a.depth - b.depth);
  }
}

/** Pinned to the edges of their parents: a parent is settled before its children. */
export const pinned = new Arrangers('outer first');
/** Rows, columns and grids: an inner one has its size before the outer one needs it. */
export const rows = new Arrangers('inner first');
/** Scrolled contents, which the others may have made longer. */
export const scrolled = new Arrangers('outer first');

addSystem('layout', () => {
  pinned.run();
  // What is pinned to a parent that has just grown follows it.
  if (rows.run()) pinned.run();
  scrolled.run();
});

import type { Node } from '../node';
import { addSystem } from '../step';

/** A component that arranges nodes late in the update, when everybody has had his say. */
export interface Arranger {
  readonly node: Node;
  /** Moves things only if something it depends on has changed. */
  arrange(): void;
}

/** The enabled arrangers of one kind, ordered by their depth in the scene. */
class Arrangers {
  private list: Arranger[] = [];
  private readonly depths = new Map<Arranger, number>();

  /** Outer ones first, or inner ones first. */
  constructor(private readonly order: 1 | -1) {}

  add(one: Arranger): void {
    this.list = [...this.list, one];
  }

  remove(one: Arranger): void {
    this.list = this.list.filter((other) => other !== one);
    this.depths.delete(one);
  }

  run(): void {
    if (this.list.length === 0) return;
    this.sort();
    // A new list is made at each change, so this one stays as it is while its members work.
    for (const one of this.list) if (one.node.activeInTree) one.arrange();
  }

  /** Nodes change their parents without telling; most updates find the order as it was. */
  private sort(): void {
    let sorted = true;
    let last = -Infinity;
    for (const one of this.list) {
      let depth = 0;
      for (let at = one.node.parent; at; at = at.parent) depth += this.order;
      this.depths.set(one, depth);
      if (depth < last) sorted = false;
      last = depth;
    }
    if (!sorted) this.list = [...this.list].sort((a, b) => this.depths.get(a)! - this.depths.get(b)!);
  }
}

/** Pinned to the edges of their parents: a parent is settled before its children. */
export const pinned = new Arrangers(1);
/** Rows, columns and grids: an inner one has its size before the outer one needs it. */
export const rows = new Arrangers(-1);
/** Scrolled contents, which the others may have made longer. */
export const scrolled = new Arrangers(1);

addSystem('layout', () => {
  pinned.run();
  rows.run();
  // What is pinned to a parent that has just grown.
  pinned.run();
  scrolled.run();
});

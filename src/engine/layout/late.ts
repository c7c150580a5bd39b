import { resizeTree } from '../life';
import type { Node } from '../node';
import { world } from '../scene';
import { addSystem } from '../step';
import { view } from '../view';

/** A component that arranges nodes at the end of the update, after all other changes. */
export interface Arranger {
  readonly node: Node;
  /** Rearranges the nodes if their inputs have changed, and returns whether it did. */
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
    // The list is copied on write, so arrangers may add or remove others during this loop.
    for (const { one } of this.list) if (one.node.activeInTree && one.arrange()) moved = true;
    return moved;
  }

  /** Reparenting sends no notification, so depths are recomputed. The list is nearly always still sorted. */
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

/** Widgets, which are pinned to their parents' edges. Parents are arranged before their children. */
export const pinned = new Arrangers('outer first');
/** Rows, columns and grids. Inner ones come first, because outer ones need their size. */
export const rows = new Arrangers('inner first');
/** Scroll contents come last, because the other arrangers may have resized them. */
export const scrolled = new Arrangers('outer first');

function arrangeAll(): void {
  pinned.run();
  // Widgets must follow a parent that a layout has just resized.
  if (rows.run()) pinned.run();
  scrolled.run();
}

let isResized = false;
view.on('resize', () => (isResized = true));

addSystem('layout', () => {
  arrangeAll();
  if (!isResized) return;
  isResized = false;
  resizeTree(world);
  arrangeAll();
});

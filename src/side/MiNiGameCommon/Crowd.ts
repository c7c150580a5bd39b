import { clock, type Node, type Point } from '@/engine';

export interface CrowdMember {
  readonly node: Node;
  readonly isDead: boolean;
}

/** A grid cell: its members' indexes, and the box that they occupy. */
class Cell {
  readonly members: number[] = [];
  count = 0;
  left = 0;
  right = 0;
  bottom = 0;
  top = 0;

  add(index: number, x: number, y: number): void {
    const isFirst = this.count === 0;
    this.members[this.count++] = index;
    if (isFirst || x < this.left) this.left = x;
    if (isFirst || x > this.right) this.right = x;
    if (isFirst || y < this.bottom) this.bottom = y;
    if (isFirst || y > this.top) this.top = y;
  }

  /** No member is nearer to the point than the square root of this. */
  squaredGap(x: number, y: number): number {
    const dx = Math.max(this.left - x, x - this.right, 0);
    const dy = Math.max(this.bottom - y, y - this.top, 0);
    return dx * dx + dy * dy;
  }
}

const GRID_SIDE = 5;

/**
 * One side's units, for finding the nearest of hundreds many times per update. World positions are read once per
 * update into a grid that spans the crowd, so a far-away query is as cheap as a near one.
 */
export class Crowd<T extends CrowdMember> {
  private readonly units = new Set<T>();
  private readonly indexed: T[] = [];
  private readonly xs: number[] = [];
  private readonly ys: number[] = [];
  private readonly cells = Array.from({ length: GRID_SIDE ** 2 }, () => new Cell());
  /** The time of the last indexing; NaN once a unit has joined. */
  private indexedAt = NaN;
  private best = -1;
  private bestSquared = Infinity;

  /** With `includesDying`, a dead unit can be the nearest until it is removed, and so draws further attacks. */
  constructor(private readonly options: { readonly includesDying?: boolean } = {}) {}

  /** In the order in which they joined. */
  get members(): ReadonlySet<T> {
    return this.units;
  }

  add(unit: T): void {
    this.units.add(unit);
    this.indexedAt = NaN;
  }

  remove(unit: T): void {
    this.units.delete(unit);
  }

  clear(): void {
    this.units.clear();
  }

  /** The living member nearest to a world position; of equally near ones, the first that joined. */
  nearest({ x, y }: Readonly<Point>): T | null {
    if (this.indexedAt !== clock.monotonic()) this.index();
    this.best = -1;
    this.bestSquared = Infinity;
    // Searching the nearest cell first rules out most of the others.
    let nearestCell = this.cells[0];
    let smallestGap = Infinity;
    for (const cell of this.cells) {
      const gap = cell.count > 0 ? cell.squaredGap(x, y) : Infinity;
      if (gap >= smallestGap) continue;
      smallestGap = gap;
      nearestCell = cell;
    }
    this.search(nearestCell, x, y);
    for (const cell of this.cells) {
      if (cell.count > 0 && cell !== nearestCell && cell.squaredGap(x, y) <= this.bestSquared)
        this.search(cell, x, y);
    }
    return this.best < 0 ? null : this.indexed[this.best];
  }

  private search({ members, count }: Cell, x: number, y: number): void {
    for (let k = 0; k < count; k++) {
      const i = members[k];
      const squared = (this.xs[i] - x) ** 2 + (this.ys[i] - y) ** 2;
      if (squared > this.bestSquared || (squared === this.bestSquared && i > this.best)) continue;
      // A unit may have died or left since the indexing.
      const unit = this.indexed[i];
      if ((unit.isDead && !this.options.includesDying) || !this.units.has(unit)) continue;
      this.best = i;
      this.bestSquared = squared;
    }
  }

  private index(): void {
    this.indexedAt = clock.monotonic();
    const { indexed, xs, ys, cells } = this;
    let count = 0;
    let left = Infinity;
    let right = -Infinity;
    let bottom = Infinity;
    let top = -Infinity;
    for (const unit of this.units) {
      const { x, y } = unit.node.world;
      indexed[count] = unit;
      xs[count] = x;
      ys[count++] = y;
      left = Math.min(left, x);
      right = Math.max(right, x);
      bottom = Math.min(bottom, y);
      top = Math.max(top, y);
    }
    for (const cell of cells) cell.count = 0;
    // The extra pixel keeps the last unit inside the grid, and the cell size above zero.
    const cellWidth = (right - left + 1) / GRID_SIDE;
    const cellHeight = (top - bottom + 1) / GRID_SIDE;
    for (let i = 0; i < count; i++) {
      const column = Math.floor((xs[i] - left) / cellWidth);
      const row = Math.floor((ys[i] - bottom) / cellHeight);
      cells[row * GRID_SIDE + column].add(i, xs[i], ys[i]);
    }
  }
}

import { sqr } from './AvoidMath';
import type { Vector2 } from './Vector2';

const LEAF_SIZE = 8;

/** The bounding box of the items from `begin` up to `end`. A leaf has no children. */
class Branch {
  begin = 0;
  end = 0;
  minX = 0;
  minY = 0;
  maxX = 0;
  maxY = 0;
  low: Branch | null = null;
  high: Branch | null = null;

  distSqTo({ x, y }: Vector2): number {
    return sqr(Math.max(0, this.minX - x, x - this.maxX)) + sqr(Math.max(0, this.minY - y, y - this.maxY));
  }
}

/** Receives an item near the searched position, and returns the squared range that is still of interest. */
export type Visitor<Item, Context> = (context: Context, item: Item, rangeSq: number) => number;

/** A two-dimensional tree of segments or points. Rebuilding it reuses its nodes. */
export class BoxTree<Item> {
  private readonly items: Item[] = [];
  private readonly branches: Branch[] = [];
  private used = 0;

  /** For a tree of points, both functions return the same. */
  constructor(
    private readonly startOf: (item: Item) => Vector2,
    private readonly endOf: (item: Item) => Vector2,
  ) {}

  build(count: number, itemAt: (index: number) => Item): void {
    for (let i = 0; i < count; i++) this.items[i] = itemAt(i);
    this.items.length = count;
    this.used = 0;
    if (count > 0) this.split(0, count);
  }

  /** Visits at least every item within the range, nearer branches first. */
  search<Context>(at: Vector2, rangeSq: number, visit: Visitor<Item, Context>, context: Context): void {
    if (this.used > 0) this.descend(this.branches[0], at, rangeSq, visit, context);
  }

  private descend<Context>(
    branch: Branch,
    at: Vector2,
    rangeSq: number,
    visit: Visitor<Item, Context>,
    context: Context,
  ): number {
    const { low, high } = branch;
    if (!low || !high) {
      for (let i = branch.begin; i < branch.end; i++) rangeSq = visit(context, this.items[i], rangeSq);
      return rangeSq;
    }
    const toLow = low.distSqTo(at);
    const toHigh = high.distSqTo(at);
    const isLowNearer = toLow <= toHigh;
    if (Math.min(toLow, toHigh) <= rangeSq)
      rangeSq = this.descend(isLowNearer ? low : high, at, rangeSq, visit, context);
    if (Math.max(toLow, toHigh) <= rangeSq)
      rangeSq = this.descend(isLowNearer ? high : low, at, rangeSq, visit, context);
    return rangeSq;
  }

  private split(begin: number, end: number): Branch {
    const branch = (this.branches[this.used++] ??= new Branch());
    branch.begin = begin;
    branch.end = end;
    this.measure(branch);
    branch.low = branch.high = null;
    if (end - begin > LEAF_SIZE) {
      const middle = this.partition(branch);
      branch.low = this.split(begin, middle);
      branch.high = this.split(middle, end);
    }
    return branch;
  }

  private measure(branch: Branch): void {
    branch.minX = branch.minY = Infinity;
    branch.maxX = branch.maxY = -Infinity;
    for (let i = branch.begin; i < branch.end; i++) {
      const a = this.startOf(this.items[i]);
      const b = this.endOf(this.items[i]);
      branch.minX = Math.min(branch.minX, a.x, b.x);
      branch.maxX = Math.max(branch.maxX, a.x, b.x);
      branch.minY = Math.min(branch.minY, a.y, b.y);
      branch.maxY = Math.max(branch.maxY, a.y, b.y);
    }
  }

  /** Divides the items across the middle of the box's longer side. Returns where the second group begins. */
  private partition({ begin, end, minX, maxX, minY, maxY }: Branch): number {
    const { items } = this;
    const isWide = maxX - minX > maxY - minY;
    const border = isWide ? (minX + maxX) / 2 : (minY + maxY) / 2;
    let middle = begin;
    for (let i = begin; i < end; i++) {
      const item = items[i];
      const { x, y } = this.startOf(item);
      if ((isWide ? x : y) >= border) continue;
      items[i] = items[middle];
      items[middle++] = item;
    }
    return middle === begin || middle === end ? (begin + end) >> 1 : middle;
  }
}

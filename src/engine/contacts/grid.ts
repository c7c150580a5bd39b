import { BOTTOM, field, LEFT, RIGHT, ROW, TOP } from './field';
import { longer } from './longer';

const CELL = 32;
/**
 * The grid covers the screen plus a margin, in cells. Anything further out falls into the outermost cells.
 */
const MARGIN = 16;
const COLUMNS = 64;
const LINES = 80;

/**
 * Colliders are shrunk by this much on every side (at most to their centre) when inserted, so that most
 * occupy one cell. Queries are widened by the same amount.
 */
export const REACH = 32;

/** Clamps any coordinate, including NaN, to a cell index. */
function cellOf(coordinate: number, last: number): number {
  return Math.max(0, Math.min(last, coordinate / CELL + MARGIN)) | 0;
}

export const columnOf = (x: number): number => cellOf(x, COLUMNS - 1);
export const lineOf = (y: number): number => cellOf(y, LINES - 1);

/** The broad-phase grid. It is rebuilt for every search: `clear`, `add` each row, `sort`. */
class Grid {
  /** Entries sorted by cell: the row, and a copy of its bounds so that a search reads memory sequentially. */
  rows = new Int32Array(0);
  bounds = new Float64Array(0);
  /** The first entry of each cell, in row-major order. */
  private readonly starts = new Int32Array(COLUMNS * LINES + 1);

  /** The entries in insertion order. */
  private count = 0;
  private added = new Int32Array(1024);
  private cells = new Int32Array(1024);

  clear(): void {
    this.count = 0;
    this.starts.fill(0);
  }

  add(row: number): void {
    const n = field.numbers;
    const at = row * ROW;
    const inX = Math.min((n[at + RIGHT] - n[at + LEFT]) / 2, REACH);
    const inY = Math.min((n[at + TOP] - n[at + BOTTOM]) / 2, REACH);
    const left = columnOf(n[at + LEFT] + inX);
    const bottom = lineOf(n[at + BOTTOM] + inY);
    // Rounding can put the two shrunk edges in the wrong order.
    const right = Math.max(left, columnOf(n[at + RIGHT] - inX));
    const top = Math.max(bottom, lineOf(n[at + TOP] - inY));
    for (let line = bottom; line <= top; line++) {
      for (let column = left; column <= right; column++) this.enter(row, line * COLUMNS + column);
    }
  }

  sort(): void {
    const { count, added, cells, starts } = this;
    const n = field.numbers;
    if (count > this.rows.length) {
      this.rows = new Int32Array(added.length);
      this.bounds = new Float64Array(added.length * 4);
    }
    const { rows, bounds } = this;
    let sum = 0;
    for (let cell = 0; cell < starts.length; cell++) {
      sum += starts[cell];
      starts[cell] = sum;
    }
    // Fill backwards, so that each cell keeps the insertion order.
    for (let i = count - 1; i >= 0; i--) {
      const entry = --starts[cells[i]];
      const at = added[i] * ROW;
      rows[entry] = added[i];
      bounds[entry * 4 + LEFT] = n[at + LEFT];
      bounds[entry * 4 + BOTTOM] = n[at + BOTTOM];
      bounds[entry * 4 + RIGHT] = n[at + RIGHT];
      bounds[entry * 4 + TOP] = n[at + TOP];
    }
  }

  /** The first entry of a cell. */
  start(column: number, line: number): number {
    return this.starts[line * COLUMNS + column];
  }

  private enter(row: number, cell: number): void {
    if (this.count === this.added.length) {
      this.added = longer(this.added, this.count * 2);
      this.cells = longer(this.cells, this.count * 2);
    }
    this.added[this.count] = row;
    this.cells[this.count++] = cell;
    this.starts[cell]++;
  }
}

export const grid = new Grid();

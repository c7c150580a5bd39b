import { BOTTOM, field, LEFT, RIGHT, ROW, TOP } from './field';
import { longer } from './longer';

const CELL = 32;
/** The grid covers the screen and some way around it; what lies beyond counts to its outermost cells. */
const MARGIN = 16;
const COLUMNS = 64;
const LINES = 80;

/**
 * What lies in the grid counts as smaller by this on every side, down to its middle, so that most colliders
 * need one cell. Whoever looks for them looks that much further.
 */
export const REACH = 32;

/** A whole number within the grid for any coordinate, not-a-number included. */
function cellOf(coordinate: number, last: number): number {
  return Math.max(0, Math.min(last, coordinate / CELL + MARGIN)) | 0;
}

export const columnOf = (x: number): number => cellOf(x, COLUMNS - 1);
export const lineOf = (y: number): number => cellOf(y, LINES - 1);

/** Which colliders lie where, roughly. It is filled anew for every search: `clear`, `add` each, `sort`. */
class Grid {
  /** Entries in the order of their cells: a row, and its bounds again, so that a search reads straight on. */
  rows = new Int32Array(0);
  bounds = new Float64Array(0);
  /** Where the entries of each cell begin; the cells of a line follow one another. */
  private readonly starts = new Int32Array(COLUMNS * LINES + 1);

  /** The entries in the order of adding. */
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
    // Both ways to the middle may differ by a rounding, and the cells then be in the wrong order.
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
    // From behind, so that each cell keeps the order of adding.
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

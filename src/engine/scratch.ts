import { Component } from './component';
import type { Point } from './math';
import { Size } from './size';

/** A stroke of a round brush, in the node's local space. */
export interface BrushStroke {
  readonly from: Point;
  readonly to: Point;
  readonly width: number;
}

/** The size of the grid cells in which the uncovered area is counted. */
const CELL = 5;

/** A mask for scratch cards: erases the node and its subtree wherever the brush has been. */
export class ScratchMask extends Component {
  /** @internal Since the last `clear`. */
  strokes: BrushStroke[] = [];
  /** One flag per cell, starting at the content's lower-left corner. */
  private cells = new Uint8Array(0);
  private free = 0;

  /** The uncovered fraction, from 0 to 1. */
  get share(): number {
    return this.cells.length === 0 ? 0 : this.free / this.cells.length;
  }

  dot(at: Point, width: number): void {
    this.stroke(at, at, width);
  }

  stroke(from: Point, to: Point, width: number): void {
    this.strokes.push({ from: { ...from }, to: { ...to }, width });
    this.count(from, to, width / 2);
    this.touched();
  }

  /** Covers everything again. */
  clear(): void {
    this.strokes = [];
    this.cells = new Uint8Array(0);
    this.free = 0;
    this.touched();
  }

  private count(from: Point, to: Point, radius: number): void {
    const size = this.getComponent(Size);
    if (!size) return;
    const columns = Math.ceil(size.width / CELL);
    const rows = Math.ceil(size.height / CELL);
    if (this.cells.length === 0) this.cells = new Uint8Array(columns * rows);
    const left = -size.anchorX * size.width + CELL / 2;
    const bottom = -size.anchorY * size.height + CELL / 2;
    const near = (a: number, b: number, origin: number, count: number) => [
      Math.max(0, Math.ceil((Math.min(a, b) - radius - origin) / CELL)),
      Math.min(count - 1, Math.floor((Math.max(a, b) + radius - origin) / CELL)),
    ];
    const [firstColumn, lastColumn] = near(from.x, to.x, left, columns);
    const [firstRow, lastRow] = near(from.y, to.y, bottom, rows);
    for (let row = firstRow; row <= lastRow; row++) {
      for (let column = firstColumn; column <= lastColumn; column++) {
        const cell = row * columns + column;
        if (this.cells[cell] || distance(left + column * CELL, bottom + row * CELL, from, to) > radius)
          continue;
        this.cells[cell] = 1;
        this.free++;
      }
    }
  }
}

/** The distance from a point to a line segment. */
function distance(x: number, y: number, from: Point, to: Point): number {
  const dx = to.x - from.x;
  const dy = to.y - from.y;
  const length = dx * dx + dy * dy;
  const along = length === 0 ? 0 : ((x - from.x) * dx + (y - from.y) * dy) / length;
  const near = Math.max(0, Math.min(1, along));
  return Math.hypot(x - from.x - near * dx, y - from.y - near * dy);
}

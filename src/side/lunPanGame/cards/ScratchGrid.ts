import { Rect, type Point } from '@/engine';
import { Intersection } from './Intersection';

const CELL = 40;

/** Measures how much of a cover has been rubbed. Only a stroke's centre line counts, not the brush's width. */
export class ScratchGrid {
  private readonly total: number;
  private covered: Rect[] = [];

  /** The origin is the cover's centre. The last column and row may reach past its edge. */
  constructor(width: number, height: number) {
    for (let x = 0; x < width; x += CELL)
      for (let y = 0; y < height; y += CELL)
        this.covered.push(new Rect(x - width / 2, y - height / 2, CELL, CELL));
    this.total = this.covered.length;
  }

  /** From 0 to 1. */
  get share(): number {
    return (this.total - this.covered.length) / this.total;
  }

  /** A point on a cell's border hits nothing. */
  hitPoint(p: Point): void {
    this.covered = this.covered.filter(
      ({ x, y }) => !(p.x > x && p.x < x + CELL && p.y > y && p.y < y + CELL),
    );
  }

  hitLine(from: Point, to: Point): void {
    this.covered = this.covered.filter((cell) => !Intersection.lineRect(from, to, cell));
  }
}

import type { Point } from '@/engine';
import { headingsAlong } from '@/battle/chains/headings';
import { Logic_Math } from '@/battle/Logic_Math';
import { distance } from '@/side/MiNiGameCommon/vectors';

/** An invisible walker on the path. Every piece of a chain rides one. */
export interface Mover extends Point {
  /** The sample that it walks towards. Past the last sample it stands still. */
  toIndex: number;
  /** The walking direction in degrees. */
  heading: number;
}

/** A mover counts as arrived within this many steps of its sample. */
const ARRIVAL_STEPS = 1.2;

/** Moves `walker` towards `goal` without passing it, and returns the remaining distance. */
export function approach(walker: Point, goal: Readonly<Point>, step: number): number {
  const gap = distance(walker, goal);
  const share = gap > step ? step / gap : 1;
  walker.x += (goal.x - walker.x) * share;
  walker.y += (goal.y - walker.y) * share;
  return gap * (1 - share);
}

/** A chain's resampled path, and the movers on it in order of creation. Movers are never removed. */
export class Track {
  readonly pointPaths: readonly Point[];
  readonly movers: Mover[] = [];

  private readonly headings: Float64Array;

  constructor(
    corners: readonly Point[],
    private readonly sampleStep: number,
  ) {
    this.pointPaths = Logic_Math.MathPath(corners, sampleStep).points;
    this.headings = headingsAlong(this.pointPaths);
  }

  addMover(): Mover {
    const { x, y } = this.pointPaths[0];
    const mover = { x, y, toIndex: 1, heading: this.headings[0] };
    this.movers.push(mover);
    return mover;
  }

  isAtEnd(mover: Mover): boolean {
    return mover.toIndex >= this.pointPaths.length;
  }

  advance(mover: Mover, step: number): void {
    if (this.isAtEnd(mover)) return;
    const { toIndex } = mover;
    const remaining = approach(mover, this.pointPaths[toIndex], step);
    const turn = this.headings[toIndex] - this.headings[toIndex - 1];
    mover.heading = this.headings[toIndex] - turn * Math.min(1, remaining / this.sampleStep);
    if (remaining < ARRIVAL_STEPS * step) mover.toIndex++;
  }
}

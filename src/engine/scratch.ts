import { Component } from './component';
import type { Point } from './math';

/** A stroke of a round brush, in the node's local space. */
export interface BrushStroke {
  readonly from: Point;
  readonly to: Point;
  readonly width: number;
}

/** A mask for scratch cards: erases the node and its subtree wherever the brush has been. */
export class ScratchMask extends Component {
  /** @internal */
  readonly strokes: BrushStroke[] = [];

  dot(at: Point, width: number): void {
    this.stroke(at, at, width);
  }

  stroke(from: Point, to: Point, width: number): void {
    this.strokes.push({ from: { ...from }, to: { ...to }, width });
    this.touched();
  }
}

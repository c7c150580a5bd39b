import { point, type Point } from '../math';
import type { Node } from '../node';

export type TouchKind = 'start' | 'move' | 'end' | 'cancel';

/** One touch, represented by the same object from start to end. Positions are in world space. */
export class Touch {
  kind: TouchKind = 'start';
  /** The node on which the touch began, for listeners on its ancestors. */
  target: Node | null = null;
  readonly start: Readonly<Point>;
  position: Readonly<Point>;
  previous: Readonly<Point>;

  /** @internal */ stopped = false;
  /** @internal */ claimant: Node | null = null;

  constructor(
    readonly id: number,
    x: number,
    y: number,
  ) {
    this.start = this.position = this.previous = point(x, y);
  }

  /** How far the finger went since the last event. */
  get delta(): Point {
    return point(this.position.x - this.previous.x, this.position.y - this.previous.y);
  }

  /** Stops this event from bubbling. In the start event, this also applies to the rest of the touch. */
  stop(): void {
    this.stopped = true;
  }

  /** For "finger" listeners: gives the touch to `node` alone, and cancels it for all other receivers. */
  claim(node: Node): void {
    this.claimant ??= node;
  }
}

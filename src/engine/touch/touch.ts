import { point, type Point } from '../math';
import type { Node } from '../node';

export type TouchKind = 'start' | 'move' | 'end' | 'cancel';

/** A finger on the screen, one object from its start to its end. All positions are in the world. */
export class Touch {
  kind: TouchKind = 'start';
  /** The node that was chosen for the touch; listeners on its parents find here where it began. */
  target: Node | null = null;
  readonly start: Readonly<Point>;
  position: Readonly<Point>;
  previous: Readonly<Point>;

  /** @internal */ passes = false;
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

  /** Called at the start: what lies below the node gets the touch too. */
  passOn(): void {
    this.passes = true;
  }

  /** The node's parents don't hear of this event; called at the start, of none that follows either. */
  stop(): void {
    this.stopped = true;
  }

  /** Called by a listener of "finger" on `node`: from now on the touch is its alone, all others are cancelled. */
  claim(node: Node): void {
    this.claimant ??= node;
  }
}

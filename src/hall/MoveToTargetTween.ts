import { Component, Size, type Node } from '@/engine';

/** A flight ends at this fraction at the latest. */
const LAST_FRACTION = 0.9;
const DEFAULT_REACH = 10;

interface Flight {
  readonly target: Node;
  readonly onArrive: (flier: MoveToTargetTween) => void;
  readonly speed: number;
  /** The share of the remaining distance that the next update covers. */
  fraction: number;
}

/** Flies its node to another node, slowly at first, and follows the target if it moves. */
export class MoveToTargetTween extends Component {
  private flight: Flight | null = null;

  /** Replaces a running flight, whose callback is then never called. */
  StartSet(target: Node, onArrive: Flight['onArrive'], speed = 1): void {
    this.flight = { target, onArrive, speed, fraction: 0 };
  }

  override update(dt: number): void {
    const { flight, node } = this;
    if (!flight) return;
    flight.fraction += dt * flight.speed;
    const from = node.worldPosition;
    const to = flight.target.worldPosition;
    const dx = (to.x - from.x) * (1 - flight.fraction);
    const dy = (to.y - from.y) * (1 - flight.fraction);
    node.worldPosition = { x: to.x - dx, y: to.y - dy };

    const size = this.getComponent(Size);
    const reach = size ? Math.max(size.width, size.height) / 2 : DEFAULT_REACH;
    if (flight.fraction < LAST_FRACTION && Math.hypot(dx, dy) > reach) return;
    this.flight = null;
    flight.onArrive(this);
  }
}

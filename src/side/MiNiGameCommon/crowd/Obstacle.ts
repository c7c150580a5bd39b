import { leftOf, normalize } from './AvoidMath';
import type { Vector2 } from './Vector2';

/** A vertex of an obstacle polygon, and the edge from it to the next vertex. */
export class Obstacle {
  next: Obstacle = this;
  previous: Obstacle = this;

  private constructor(
    /** The index in the simulator's vertex list. */
    readonly id: number,
    readonly point: Vector2,
    /** The unit vector along the edge. */
    readonly direction: Vector2,
    readonly convex: boolean,
  ) {}

  /** Links two or more points into a closed ring, with ids counted from `firstId`. */
  static ring(points: readonly Vector2[], firstId: number): Obstacle[] {
    const ring = points.map((point, i) => {
      const next = points[(i + 1) % points.length];
      const convex = points.length === 2 || leftOf(points.at(i - 1)!, point, next) >= 0;
      return new Obstacle(firstId + i, point.clone(), normalize(next.minus(point)), convex);
    });
    ring.forEach((vertex, i) => {
      vertex.previous = ring.at(i - 1)!;
      vertex.previous.next = vertex;
    });
    return ring;
  }
}

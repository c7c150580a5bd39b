import { Vector2 } from './Vector2';

/** A constraint on an agent's velocity. Velocities on the line and to the left of its direction are permitted. */
export class Line {
  constructor(
    readonly point = new Vector2(),
    /** A unit vector. */
    readonly direction = new Vector2(),
  ) {}

  /** How far a velocity lies on the forbidden side; negative on the permitted side. */
  violation(v: Vector2): number {
    return this.direction.x * (this.point.y - v.y) - this.direction.y * (this.point.x - v.x);
  }
}

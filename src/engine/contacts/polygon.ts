import type { Point } from '../math';
import { Collider } from './collider';
import { field } from './field';

/** Any simple polygon, convex or concave. */
export class PolygonCollider extends Collider {
  static override readonly authored = [...Collider.authored, 'points'];

  private corners: readonly Point[] = [];

  /** Assign a new array to change the shape. */
  get points(): readonly Point[] {
    return this.corners;
  }

  set points(value: readonly Point[]) {
    this.corners = value;
    this.reshape();
  }

  protected override describe(): void {
    field.setPolygon(this.slot, this.offsetX, this.offsetY, this.corners);
  }
}

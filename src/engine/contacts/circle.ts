import { Collider } from './collider';
import { field } from './field';

/** Stays a circle under non-uniform scaling: the larger scale factor applies. */
export class CircleCollider extends Collider {
  static override readonly authored = [...Collider.authored, 'radius'];

  private reach = 50;

  get radius(): number {
    return this.reach;
  }

  set radius(value: number) {
    this.reach = value;
    this.reshape();
  }

  protected override describe(): void {
    field.setCircle(this.slot, this.offsetX, this.offsetY, this.reach);
  }
}

/*
 * Keeps a box's size in the node's local space; every size change goes through `setSize`, which
 * rewrites the collider's field row.
 */
import { Collider } from './collider';
import { field } from './field';

export class BoxCollider extends Collider {
  static override readonly authored = [...Collider.authored, 'width', 'height'];

  private w = 100;
  private h = 100;

  get width(): number {
    return this.w;
  }

  set width(value: number) {
    this.setSize(value, this.h);
  }

  get height(): number {
    return this.h;
  }

  set height(value: number) {
    this.setSize(this.w, value);
  }

  setSize(width: number, height: number): void {
    this.w = width;
    this.h = height;
    // Must follow both assignments, because an active collider writes its row immediately; an
    // inactive one skips this and writes on `wake`.
    this.reshape();
  }

  protected override describe(): void {
    field.setBox(this.slot, this.offsetX, this.offsetY, this.w, this.h);
  }
}

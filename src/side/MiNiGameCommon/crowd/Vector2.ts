import type { Point } from '@/engine';

/** A position or a velocity. Only `set` and `copy` work in place; the other operations return new vectors. */
export class Vector2 implements Point {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  plus(v: Readonly<Point>): Vector2 {
    return new Vector2(this.x + v.x, this.y + v.y);
  }

  minus(v: Readonly<Point>): Vector2 {
    return new Vector2(this.x - v.x, this.y - v.y);
  }

  scale(k: number): Vector2 {
    return new Vector2(this.x * k, this.y * k);
  }

  /** The dot product. */
  multiply(v: Readonly<Point>): number {
    return this.x * v.x + this.y * v.y;
  }

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  copy(v: Readonly<Point>): this {
    return this.set(v.x, v.y);
  }

  clone(): Vector2 {
    return new Vector2(this.x, this.y);
  }
}

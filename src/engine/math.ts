/** Points, rectangles and the 2D transform. y points up, angles are degrees counter-clockwise. */

export interface Point {
  x: number;
  y: number;
}

export const point = (x = 0, y = 0): Point => ({ x, y });

export const RADIANS = Math.PI / 180;

/** An axis-aligned rectangle from its lower-left corner; touching edges count as inside. */
export class Rect {
  constructor(
    public x = 0,
    public y = 0,
    public width = 0,
    public height = 0,
  ) {}

  set(x: number, y: number, width: number, height: number): this {
    this.x = x;
    this.y = y;
    this.width = width;
    this.height = height;
    return this;
  }

  get right(): number {
    return this.x + this.width;
  }

  get top(): number {
    return this.y + this.height;
  }

  contains(p: Point): boolean {
    return p.x >= this.x && p.x <= this.right && p.y >= this.y && p.y <= this.top;
  }

  intersects(other: Rect): boolean {
    return this.x <= other.right && other.x <= this.right && this.y <= other.top && other.y <= this.top;
  }
}

/** x' = a x + c y + x0, y' = b x + d y + y0. */
export class Affine {
  a = 1;
  b = 0;
  c = 0;
  d = 1;
  x = 0;
  y = 0;

  apply(px: number, py: number, out: Point = point()): Point {
    const x = this.a * px + this.c * py + this.x;
    out.y = this.b * px + this.d * py + this.y;
    out.x = x;
    return out;
  }

  /** Applies the inverse transform. A singular matrix (scale 0) gives the origin instead of NaN. */
  invert(px: number, py: number, out: Point = point()): Point {
    const det = this.a * this.d - this.b * this.c;
    const dx = px - this.x;
    const dy = py - this.y;
    out.x = det === 0 ? 0 : (this.d * dx - this.c * dy) / det;
    out.y = det === 0 ? 0 : (this.a * dy - this.b * dx) / det;
    return out;
  }
}

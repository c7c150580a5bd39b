import { Component } from './component';
import { Rect, type Point } from './math';

/**
 * A node's content size, and its anchor: the point of the content at the node's position, by default the
 * centre.
 */
export class Size extends Component {
  static override readonly authored = ['width', 'height', 'anchorX', 'anchorY'];

  private w = 100;
  private h = 100;
  private ax = 0.5;
  private ay = 0.5;
  private readonly bounds = new Rect();
  private boundsAt = -1;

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

  get anchorX(): number {
    return this.ax;
  }

  set anchorX(value: number) {
    this.setAnchor(value, this.ay);
  }

  get anchorY(): number {
    return this.ay;
  }

  set anchorY(value: number) {
    this.setAnchor(this.ax, value);
  }

  setSize(width: number, height: number): void {
    if (width === this.w && height === this.h) return;
    this.w = width;
    this.h = height;
    this.changed();
  }

  setAnchor(x: number, y: number): void {
    if (x === this.ax && y === this.ay) return;
    this.ax = x;
    this.ay = y;
    this.changed();
  }

  /** The axis-aligned world bounds. The rectangle is reused, so don't keep it. */
  get worldBounds(): Readonly<Rect> {
    const m = this.node.world;
    if (this.boundsAt === this.node.moves) return this.bounds;
    this.boundsAt = this.node.moves;
    const left = -this.ax * this.w;
    const bottom = -this.ay * this.h;
    const x = m.a * left + m.c * bottom + m.x;
    const y = m.b * left + m.d * bottom + m.y;
    const ux = m.a * this.w;
    const uy = m.b * this.w;
    const vx = m.c * this.h;
    const vy = m.d * this.h;
    return this.bounds.set(
      x + Math.min(ux, 0) + Math.min(vx, 0),
      y + Math.min(uy, 0) + Math.min(vy, 0),
      Math.abs(ux) + Math.abs(vx),
      Math.abs(uy) + Math.abs(vy),
    );
  }

  /** Whether a world position is within the content, allowing for rotation. Always false at scale 0. */
  covers(world: Point): boolean {
    const { a, b, c, d } = this.node.world;
    if (a * d === b * c) return false;
    const p = this.node.toLocal(world);
    const x = p.x + this.ax * this.w;
    const y = p.y + this.ay * this.h;
    return x >= 0 && x <= this.w && y >= 0 && y <= this.h;
  }

  private changed(): void {
    this.boundsAt = -1;
    this.touched();
    this.node?.emit('resized');
  }
}

declare module './node' {
  interface NodeEvents {
    /** The content size or anchor of the node changed. */
    resized: [];
  }
}

import type { Affine, Point } from '../math';
import type { Node } from '../node';
import type { Collider } from './collider';
import { longer } from './longer';

/** The shape kinds. NOTHING is a shape without area, such as one at scale 0. */
export const NOTHING = 0;
export const BOX = 1;
export const CIRCLE = 2;
export const POLYGON = 3;

/** Offsets within a row, all in world space: axis-aligned bounds, centre, and the two half axes of a box. */
export const LEFT = 0;
export const BOTTOM = 1;
export const RIGHT = 2;
export const TOP = 3;
export const X = 4;
export const Y = 5;
export const UX = 6;
export const UY = 7;
export const VX = 8;
export const VY = 9;
/** A circle has a radius in place of the axes. */
export const RADIUS = UX;
/** In the node's local space: the centre and the half size. */
const OFFSET_X = 10;
const OFFSET_Y = 11;
const HALF_WIDTH = 12;
const HALF_HEIGHT = 13;
export const ROW = 14;

/**
 * All active colliders, as one row of numbers each. A battle reads thousands of them per update, which would
 * be several times slower with objects.
 */
class Field {
  capacity = 0;
  /** The rows in use, in the order their colliders entered the scene. Contacts are detected in this order. */
  order = new Int32Array(0);
  count = 0;
  colliders: (Collider | null)[] = [];
  kinds = new Uint8Array(0);
  groups = new Uint8Array(0);
  /** Each row's index in `order`. */
  ranks = new Int32Array(0);
  numbers = new Float64Array(0);
  /** The corners of polygons in world space: x, y, x, y... */
  outlines: (Float64Array | null)[] = [];

  private nodes: (Node | null)[] = [];
  private shapes = new Uint8Array(0);
  private corners: (readonly Point[])[] = [];
  /** The node's `moves` counter when the row was last computed. */
  private taken = new Int32Array(0);
  private free: number[] = [];

  add(collider: Collider, group: number): number {
    if (this.free.length === 0) this.grow();
    const row = this.free.pop()!;
    this.colliders[row] = collider;
    this.nodes[row] = collider.node;
    this.groups[row] = group;
    this.order[this.count++] = row;
    return row;
  }

  /** The row can be reused after the next `refresh`. */
  remove(row: number): void {
    this.colliders[row] = null;
    this.nodes[row] = null;
  }

  setBox(row: number, x: number, y: number, width: number, height: number): void {
    this.set(row, BOX, x, y, width / 2, height / 2);
  }

  setCircle(row: number, x: number, y: number, radius: number): void {
    this.set(row, CIRCLE, x, y, radius, radius);
  }

  setPolygon(row: number, x: number, y: number, corners: readonly Point[]): void {
    this.corners[row] = corners;
    this.outlines[row] = new Float64Array(corners.length * 2);
    this.set(row, POLYGON, x, y, 0, 0);
  }

  /** Recomputes the rows that moved or changed since the last update. */
  refresh(): void {
    const { order, nodes, ranks, taken } = this;
    let kept = 0;
    for (let i = 0; i < this.count; i++) {
      const row = order[i];
      const node = nodes[row];
      if (node === null) {
        this.free.push(row);
        continue;
      }
      ranks[row] = kept;
      order[kept++] = row;
      const world = node.world;
      if (taken[row] === node.moves) continue;
      taken[row] = node.moves;
      this.place(row, world);
    }
    this.count = kept;
  }

  private place(row: number, { a, b, c, d, x, y }: Readonly<Affine>): void {
    const n = this.numbers;
    const at = row * ROW;
    const shape = this.shapes[row];
    const middleX = (n[at + X] = a * n[at + OFFSET_X] + c * n[at + OFFSET_Y] + x);
    const middleY = (n[at + Y] = b * n[at + OFFSET_X] + d * n[at + OFFSET_Y] + y);
    let area = a * d - b * c;
    if (shape === BOX) {
      const ux = (n[at + UX] = a * n[at + HALF_WIDTH]);
      const uy = (n[at + UY] = b * n[at + HALF_WIDTH]);
      const vx = (n[at + VX] = c * n[at + HALF_HEIGHT]);
      const vy = (n[at + VY] = d * n[at + HALF_HEIGHT]);
      area = ux * vy - uy * vx;
      this.bound(at, middleX, middleY, Math.abs(ux) + Math.abs(vx), Math.abs(uy) + Math.abs(vy));
    } else if (shape === CIRCLE) {
      const radius = Math.sqrt(Math.max(a * a + b * b, c * c + d * d)) * n[at + HALF_WIDTH];
      n[at + RADIUS] = radius;
      area *= radius;
      this.bound(at, middleX, middleY, radius, radius);
    } else this.placeOutline(row, a, b, c, d);
    // The comparison is false for NaN, so such a shape touches nothing.
    this.kinds[row] = Math.abs(area) > 0 ? shape : NOTHING;
  }

  private bound(at: number, x: number, y: number, reachX: number, reachY: number): void {
    const n = this.numbers;
    n[at + LEFT] = x - reachX;
    n[at + BOTTOM] = y - reachY;
    n[at + RIGHT] = x + reachX;
    n[at + TOP] = y + reachY;
  }

  private placeOutline(row: number, a: number, b: number, c: number, d: number): void {
    const n = this.numbers;
    const at = row * ROW;
    const outline = this.outlines[row]!;
    n[at + LEFT] = n[at + BOTTOM] = Infinity;
    n[at + RIGHT] = n[at + TOP] = -Infinity;
    this.corners[row].forEach((corner, i) => {
      const x = (outline[i * 2] = a * corner.x + c * corner.y + n[at + X]);
      const y = (outline[i * 2 + 1] = b * corner.x + d * corner.y + n[at + Y]);
      n[at + LEFT] = Math.min(n[at + LEFT], x);
      n[at + BOTTOM] = Math.min(n[at + BOTTOM], y);
      n[at + RIGHT] = Math.max(n[at + RIGHT], x);
      n[at + TOP] = Math.max(n[at + TOP], y);
    });
  }

  private set(row: number, shape: number, x: number, y: number, halfWidth: number, halfHeight: number): void {
    const at = row * ROW;
    this.shapes[row] = shape;
    this.numbers[at + OFFSET_X] = x;
    this.numbers[at + OFFSET_Y] = y;
    this.numbers[at + HALF_WIDTH] = halfWidth;
    this.numbers[at + HALF_HEIGHT] = halfHeight;
    this.taken[row] = -1;
  }

  private grow(): void {
    const from = this.capacity;
    this.capacity = Math.max(256, from * 2);
    this.order = longer(this.order, this.capacity);
    this.kinds = longer(this.kinds, this.capacity);
    this.groups = longer(this.groups, this.capacity);
    this.ranks = longer(this.ranks, this.capacity);
    this.numbers = longer(this.numbers, this.capacity * ROW);
    this.shapes = longer(this.shapes, this.capacity);
    this.taken = longer(this.taken, this.capacity);
    for (let row = this.capacity - 1; row >= from; row--) this.free.push(row);
  }
}

export const field = new Field();

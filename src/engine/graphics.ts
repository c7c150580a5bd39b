import type { ColorLike } from './color';
import { Component } from './component';
import type { Point } from './math';

/** How a shape is painted. Colours are solid unless `alpha` says otherwise. */
export interface Paint {
  /** Two colours run from the shape's top to its bottom. */
  readonly fill?: ColorLike | readonly [top: ColorLike, bottom: ColorLike];
  /** The colour of its outline, which is `width` wide, with round ends and corners. */
  readonly line?: ColorLike;
  readonly width?: number;
  readonly alpha?: number;
}

export type Shape =
  | {
      readonly kind: 'rect';
      readonly x: number;
      readonly y: number;
      readonly width: number;
      readonly height: number;
      readonly radius: number;
      readonly paint: Paint;
    }
  | {
      readonly kind: 'ellipse';
      readonly x: number;
      readonly y: number;
      readonly radiusX: number;
      readonly radiusY: number;
      readonly paint: Paint;
    }
  | {
      readonly kind: 'path';
      readonly points: readonly Point[];
      readonly closed: boolean;
      readonly paint: Paint;
    };

/** Shapes drawn by code, in the node's space. They lie above one another in the order of drawing. */
export class Graphics extends Component {
  static override readonly authored = ['shapes'];

  private list: Shape[] = [];

  get shapes(): readonly Shape[] {
    return this.list;
  }

  set shapes(shapes: readonly Shape[]) {
    this.list = [...shapes];
    this.touched();
  }

  clear(): this {
    if (this.list.length > 0) this.shapes = [];
    return this;
  }

  /** From its lower left corner. */
  rect(x: number, y: number, width: number, height: number, paint: Paint, radius = 0): this {
    return this.add({ kind: 'rect', x, y, width, height, radius, paint });
  }

  circle(x: number, y: number, radius: number, paint: Paint): this {
    return this.ellipse(x, y, radius, radius, paint);
  }

  ellipse(x: number, y: number, radiusX: number, radiusY: number, paint: Paint): this {
    return this.add({ kind: 'ellipse', x, y, radiusX, radiusY, paint });
  }

  /** A polygon. */
  polygon(points: readonly Point[], paint: Paint): this {
    return this.add({ kind: 'path', points, closed: true, paint });
  }

  /** A line through the points. */
  line(points: readonly Point[], paint: Paint): this {
    return this.add({ kind: 'path', points, closed: false, paint });
  }

  private add(shape: Shape): this {
    this.list.push(shape);
    this.touched();
    return this;
  }
}

/** Points of an arc, angles as everywhere in degrees counter-clockwise from the right. */
export function arc(x: number, y: number, radius: number, from: number, to: number): Point[] {
  const steps = Math.max(2, Math.ceil(Math.abs(to - from) / 6));
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = ((from + ((to - from) * i) / steps) * Math.PI) / 180;
    return { x: x + Math.cos(angle) * radius, y: y + Math.sin(angle) * radius };
  });
}

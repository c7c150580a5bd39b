import type { ColorLike } from './color';
import { Component } from './component';
import type { Point } from './math';

/** A shape's fill and outline. Colours are opaque unless `alpha` is given. */
export interface Paint {
  /** Two colours make a vertical gradient. */
  readonly fill?: ColorLike | readonly [top: ColorLike, bottom: ColorLike];
  /** The outline colour. Outlines have round caps and joins. */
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
    }
  | {
      /** A polygon with holes. */
      readonly kind: 'area';
      readonly points: readonly Point[];
      readonly holes: readonly (readonly Point[])[];
      readonly paint: Paint & { readonly line?: never };
    };

/** Vector shapes in the node's local space, drawn in the order they were added. */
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

  /** (x, y) is the lower-left corner. */
  rect(x: number, y: number, width: number, height: number, paint: Paint, radius = 0): this {
    return this.add({ kind: 'rect', x, y, width, height, radius, paint });
  }

  circle(x: number, y: number, radius: number, paint: Paint): this {
    return this.ellipse(x, y, radius, radius, paint);
  }

  ellipse(x: number, y: number, radiusX: number, radiusY: number, paint: Paint): this {
    return this.add({ kind: 'ellipse', x, y, radiusX, radiusY, paint });
  }

  polygon(points: readonly Point[], paint: Paint): this {
    return this.add({ kind: 'path', points, closed: true, paint });
  }

  /** An open polyline. */
  line(points: readonly Point[], paint: Paint): this {
    return this.add({ kind: 'path', points, closed: false, paint });
  }

  private add(shape: Shape): this {
    this.list.push(shape);
    this.touched();
    return this;
  }
}

/** The points of an arc. Angles are degrees counter-clockwise from the positive x axis. */
export function arc(x: number, y: number, radius: number, from: number, to: number): Point[] {
  const steps = Math.max(2, Math.ceil(Math.abs(to - from) / 6));
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = ((from + ((to - from) * i) / steps) * Math.PI) / 180;
    return { x: x + Math.cos(angle) * radius, y: y + Math.sin(angle) * radius };
  });
}

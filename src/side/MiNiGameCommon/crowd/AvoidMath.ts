import type { Vector2 } from './Vector2';

export const AVOID_EPSILON = 1e-5;

export const sqr = (s: number): number => s * s;

export const absSq = (v: Vector2): number => v.multiply(v);

export const abs = (v: Vector2): number => Math.sqrt(absSq(v));

export const normalize = (v: Vector2): Vector2 => v.scale(1 / abs(v));

/** Positive if `b` points to the left of `a`. */
export const det = (a: Vector2, b: Vector2): number => a.x * b.y - a.y * b.x;

/** Positive if `c` lies to the left of the directed line from `a` to `b`. */
export const leftOf = (a: Vector2, b: Vector2, c: Vector2): number => det(a.minus(c), b.minus(a));

/** The squared distance from `c` to the segment from `a` to `b`. */
export function distSqPointLineSegment(a: Vector2, b: Vector2, c: Vector2): number {
  const along = b.minus(a);
  const share = c.minus(a).multiply(along) / (absSq(along) || 1);
  return absSq(c.minus(a.plus(along.scale(Math.max(0, Math.min(1, share))))));
}

/** The squared distance between the segments from `a` to `b` and from `c` to `d`. */
export function distSqSegments(a: Vector2, b: Vector2, c: Vector2, d: Vector2): number {
  if (leftOf(a, b, c) * leftOf(a, b, d) < 0 && leftOf(c, d, a) * leftOf(c, d, b) < 0) return 0;
  return Math.min(
    distSqPointLineSegment(a, b, c),
    distSqPointLineSegment(a, b, d),
    distSqPointLineSegment(c, d, a),
    distSqPointLineSegment(c, d, b),
  );
}

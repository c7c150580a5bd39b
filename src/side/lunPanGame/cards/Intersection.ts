import { point, type Point, type Rect } from '@/engine';
import { clamp, distance } from '@/side/MiNiGameCommon/vectors';

/** Closed from the last point back to the first. */
type Polygon = readonly Point[];

interface Circle {
  readonly position: Point;
  readonly radius: number;
}

const cornersOf = ({ x, y, width, height }: Rect): Polygon => [
  point(x, y),
  point(x, y + height),
  point(x + width, y + height),
  point(x + width, y),
];

const edgesOf = (polygon: Polygon) => polygon.map((to, i) => [polygon.at(i - 1)!, to] as const);

/** Intersection tests in 2D. */
export const Intersection = {
  /** Touching end points count. Parallel segments never cross. */
  lineLine(a1: Point, a2: Point, b1: Point, b2: Point): boolean {
    const d = (b2.y - b1.y) * (a2.x - a1.x) - (b2.x - b1.x) * (a2.y - a1.y);
    if (d === 0) return false;
    const uA = ((b2.x - b1.x) * (a1.y - b1.y) - (b2.y - b1.y) * (a1.x - b1.x)) / d;
    const uB = ((a2.x - a1.x) * (a1.y - b1.y) - (a2.y - a1.y) * (a1.x - b1.x)) / d;
    return uA >= 0 && uA <= 1 && uB >= 0 && uB <= 1;
  },

  /** False for a segment that lies wholly inside. */
  lineRect: (a1: Point, a2: Point, rect: Rect): boolean => Intersection.linePolygon(a1, a2, cornersOf(rect)),

  linePolygon: (a1: Point, a2: Point, polygon: Polygon): boolean =>
    edgesOf(polygon).some(([from, to]) => Intersection.lineLine(a1, a2, from, to)),

  /** Touching counts. */
  rectRect: (a: Rect, b: Rect): boolean =>
    a.x <= b.x + b.width && a.x + a.width >= b.x && a.y <= b.y + b.height && a.y + a.height >= b.y,

  /** False for a polygon that lies wholly inside the rectangle. */
  rectPolygon: (rect: Rect, polygon: Polygon): boolean => reachesInto(cornersOf(rect), polygon),

  polygonPolygon: (a: Polygon, b: Polygon): boolean =>
    reachesInto(a, b) || b.some((corner) => Intersection.pointInPolygon(corner, a)),

  /** Touching doesn't count. */
  circleCircle: (a: Circle, b: Circle): boolean => distance(a.position, b.position) < a.radius + b.radius,

  polygonCircle: (polygon: Polygon, { position, radius }: Circle): boolean =>
    Intersection.pointInPolygon(position, polygon) ||
    edgesOf(polygon).some(([from, to]) => Intersection.pointLineDistance(position, from, to, true) < radius),

  /** By the even-odd rule. */
  pointInPolygon({ x, y }: Point, polygon: Polygon): boolean {
    const crossings = edgesOf(polygon).filter(
      ([a, b]) => a.y > y !== b.y > y && x < ((a.x - b.x) * (y - b.y)) / (a.y - b.y) + b.x,
    );
    return crossings.length % 2 === 1;
  },

  /** The distance from `p` to the line through `a` and `b`, or to the segment between them. */
  pointLineDistance(p: Point, a: Point, b: Point, isSegment: boolean): number {
    const [dx, dy] = [b.x - a.x, b.y - a.y];
    const along = ((p.x - a.x) * dx + (p.y - a.y) * dy) / (dx * dx + dy * dy || 1);
    const t = isSegment ? clamp(along, 0, 1) : along;
    return distance(p, point(a.x + t * dx, a.y + t * dy));
  },
};

/** Whether an edge of `a` crosses `b`, or a corner of `a` lies inside `b`. */
const reachesInto = (a: Polygon, b: Polygon): boolean =>
  edgesOf(a).some(
    ([from, to]) => Intersection.linePolygon(from, to, b) || Intersection.pointInPolygon(to, b),
  );

import { DESIGN, point, type Point } from '@/engine';

/** Height of the top wall, which keeps its size on the screen at every zoom. */
export const WALL_HEIGHT = 146;

/** Where a path enters the field: through the top wall, or past another edge of the screen. */
export interface Entrance {
  readonly isInWall: boolean;
  readonly at: Point;
  /** The path's direction there, of length 1. */
  readonly inwards: Point;
}

/** A hole in the floor at the foot of the top wall, at its centre. */
export interface Burrow extends Point {
  /** Its width as a share of the usual one. */
  readonly share: number;
}

/** An edge's normal, and its distance from the centre on the screen. */
const EDGES = [
  { x: 0, y: 1, reach: DESIGN.height / 2 - WALL_HEIGHT },
  { x: -1, y: 0, reach: DESIGN.width / 2 },
  { x: 1, y: 0, reach: DESIGN.width / 2 },
  { x: 0, y: -1, reach: DESIGN.height / 2 },
] as const;

/** Distance from the centre of the field to the top wall, in the field's units. */
export const wallFoot = (zoom: number): number => EDGES[0].reach / zoom;

/** A path that starts inside the field enters at its first point. */
export function entranceOf(path: readonly Point[], zoom: number): Entrance {
  const outside = ({ x, y }: Point) => EDGES.map((edge) => x * edge.x + y * edge.y - edge.reach / zoom);
  const isInside = (one: Point) => outside(one).every((distance) => distance <= 0);
  const first = Math.max(1, path.findIndex(isInside));
  const [from, to] = [path[first - 1], path[first]];
  const [before, after] = [outside(from), outside(to)];
  const shares = before.map((distance, i) => (distance > 0 ? distance / (distance - after[i]) : 0));
  const share = Math.max(...shares);
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const length = Math.hypot(dx, dy);
  return {
    isInWall: share > 0 && share === shares[0],
    at: point(from.x + dx * share, from.y + dy * share),
    inwards: point(dx / length, dy / length),
  };
}

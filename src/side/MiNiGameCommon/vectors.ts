import { point, RADIANS, type Node, type Point } from '@/engine';

export const clamp = (value: number, low: number, high: number): number =>
  Math.max(low, Math.min(high, value));

/** `Math.hypot` is several times slower, and this runs for every unit in every update. */
export const distance = (a: Readonly<Point>, b: Readonly<Point>): number =>
  Math.sqrt((a.x - b.x) ** 2 + (a.y - b.y) ** 2);

/** The unit vector from `from` to `to` in world space; zero if they coincide. */
export function getDir(to: Node, from: Node): Point {
  const length = distance(to.world, from.world) || 1;
  return point((to.world.x - from.world.x) / length, (to.world.y - from.world.y) / length);
}

/** The direction from `from` to `to` in degrees: 0 is up, 90 left, -90 right. */
export const makeAngle = (to: Readonly<Point>, from: Readonly<Point>): number =>
  Math.atan2(to.y - from.y, to.x - from.x) / RADIANS - 90;

/** Rotates counter-clockwise. */
export function rotateVector({ x, y }: Readonly<Point>, degrees: number): Point {
  const cos = Math.cos(degrees * RADIANS);
  const sin = Math.sin(degrees * RADIANS);
  return point(x * cos - y * sin, x * sin + y * cos);
}

/** Moves a node `step` pixels towards a world position, without passing it. Its parent must be unscaled. */
export function stepTowards(node: Node, target: Readonly<Point>, step: number): void {
  const from = node.world;
  const share = Math.min(1, step / (distance(from, target) || 1));
  node.setPosition(node.x + (target.x - from.x) * share, node.y + (target.y - from.y) * share);
}

/** The side-by-side order of bullets and monsters: 0, 1, -1, 2, -2 and so on. */
export const fanOut = (index: number): number => (index % 2 ? 1 : -1) * Math.ceil(index / 2);

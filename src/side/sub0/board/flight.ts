/* The ball's flight rules. A direction is a unit vector, which these functions change in place. */
import { point, RADIANS, type Point } from '@/engine';

/** Pixels per second. The speed never changes; gravity only turns the direction. */
export const BALL_SPEED = 10000 / 15;
const GRAVITY = 900;

function setDirection(dir: Point, x: number, y: number): void {
  const length = Math.hypot(x, y);
  dir.x = x / length;
  dir.y = y / length;
}

/** The direction towards a touch, never below the horizontal. A touch on or right under the ball aims straight up. */
export function aimAt(touch: Readonly<Point>, ball: Readonly<Point>): Point {
  const dir = point(0, 1);
  if (touch.x !== ball.x) setDirection(dir, touch.x - ball.x, Math.max(0, touch.y - ball.y));
  return dir;
}

/** Degrees counter-clockwise from the right. */
export const degreesOf = (dir: Readonly<Point>): number => Math.atan2(dir.y, dir.x) / RADIANS;

/** Advances a position and its direction by one update. */
export function fly(position: Point, dir: Point, dt: number): void {
  const vx = dir.x * BALL_SPEED;
  const vy = dir.y * BALL_SPEED - GRAVITY * dt;
  position.x += vx * dt;
  position.y += vy * dt;
  setDirection(dir, vx, vy);
}

/** Scale 1 turns the ball back sideways. A larger scale also flattens its course, and 0 leaves it unchanged. */
export function deflect(dir: Point, scale: number): void {
  setDirection(dir, dir.x * (1 - 2 * scale ** 2), dir.y);
}

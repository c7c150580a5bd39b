/* Finds the best velocity within a set of half-planes and a circle of the maximum speed. All fill `result` in place. */
import { abs, absSq, AVOID_EPSILON, det, sqr } from './AvoidMath';
import { Line } from './Line';
import { Vector2 } from './Vector2';

/**
 * Finds the optimum on one line, subject to the lines before it. Returns false, and leaves `result` alone, if there is
 * none. With `directionOpt`, the optimum is the farthest point in the direction `optVelocity`, otherwise the nearest
 * point to it.
 */
function linearProgram1(
  lines: readonly Line[],
  lineNo: number,
  radius: number,
  optVelocity: Vector2,
  directionOpt: boolean,
  result: Vector2,
): boolean {
  const { point, direction } = lines[lineNo];
  const dot = point.multiply(direction);
  const discriminant = sqr(dot) + sqr(radius) - absSq(point);
  if (discriminant < 0) return false;

  let tLeft = -dot - Math.sqrt(discriminant);
  let tRight = -dot + Math.sqrt(discriminant);
  for (let i = 0; i < lineNo; i++) {
    const denominator = det(direction, lines[i].direction);
    const numerator = -lines[i].violation(point);
    if (Math.abs(denominator) <= AVOID_EPSILON) {
      if (numerator < 0) return false;
      continue;
    }
    if (denominator >= 0) tRight = Math.min(tRight, numerator / denominator);
    else tLeft = Math.max(tLeft, numerator / denominator);
    if (tLeft > tRight) return false;
  }

  const along = optVelocity.multiply(direction);
  const farthest = along > 0 ? tRight : tLeft;
  const t = directionOpt ? farthest : Math.max(tLeft, Math.min(tRight, along - dot));
  result.set(point.x + t * direction.x, point.y + t * direction.y);
  return true;
}

/** Finds the optimum subject to all lines. Returns the index of the first that can't be met, or their number. */
export function linearProgram2(
  lines: readonly Line[],
  radius: number,
  optVelocity: Vector2,
  directionOpt: boolean,
  result: Vector2,
): number {
  const speed = abs(optVelocity);
  const shortening = speed > radius ? radius / speed : 1;
  const factor = directionOpt ? radius : shortening;
  result.set(optVelocity.x * factor, optVelocity.y * factor);
  for (let i = 0; i < lines.length; i++) {
    if (
      lines[i].violation(result) > 0 &&
      !linearProgram1(lines, i, radius, optVelocity, directionOpt, result)
    )
      return i;
  }
  return lines.length;
}

// Working storage. In a dense crowd, most agents need `linearProgram3` in every step.
const projected: Line[] = [];
const spareLines: Line[] = [];
const inwards = new Vector2();
const candidate = new Vector2();

/** Writes the line on which `line` and `other` are violated equally. Returns false if they point the same way. */
function bisect(line: Line, other: Line, out: Line): boolean {
  const { point, direction } = line;
  const determinant = det(direction, other.direction);
  if (Math.abs(determinant) > AVOID_EPSILON) {
    const t = -other.violation(point) / determinant;
    out.point.set(point.x + t * direction.x, point.y + t * direction.y);
  } else if (direction.multiply(other.direction) > 0) return false;
  else out.point.set((point.x + other.point.x) / 2, (point.y + other.point.y) / 2);
  const length = abs(out.direction.set(other.direction.x - direction.x, other.direction.y - direction.y));
  out.direction.set(out.direction.x / length, out.direction.y / length);
  return true;
}

/** For lines that can't all be met: minimises the largest violation, while the first `numObstLines` still hold. */
export function linearProgram3(
  lines: readonly Line[],
  numObstLines: number,
  beginLine: number,
  radius: number,
  result: Vector2,
): void {
  let distance = 0;
  for (let i = beginLine; i < lines.length; i++) {
    const line = lines[i];
    if (line.violation(result) <= distance) continue;
    let count = 0;
    for (; count < numObstLines; count++) projected[count] = lines[count];
    for (let j = numObstLines; j < i; j++) {
      const spare = (spareLines[j] ??= new Line());
      if (bisect(line, lines[j], spare)) projected[count++] = spare;
    }
    projected.length = count;
    inwards.set(-line.direction.y, line.direction.x);
    // Only rounding errors can make this fail; the previous result then stands.
    if (linearProgram2(projected, radius, inwards, true, candidate) === count) result.copy(candidate);
    distance = line.violation(result);
  }
}

import type { Agent } from './Agent';
import { absSq, AVOID_EPSILON, det, normalize, sqr } from './AvoidMath';
import { Line } from './Line';
import type { Obstacle } from './Obstacle';
import { Vector2 } from './Vector2';

const perp = (v: Vector2) => new Vector2(-v.y, v.x);

/** The direction of a tangent from the origin to the circle around `p`: the left one, or the right for a negative radius. */
function tangent(p: Vector2, radius: number): Vector2 {
  const length = Math.sqrt(absSq(p) - sqr(radius));
  return new Vector2(p.x * length - p.y * radius, p.x * radius + p.y * length).scale(1 / absSq(p));
}

/** The half-plane that keeps an agent off the edge that starts at `first`. Null if another edge sees to that. */
export function obstacleLine(agent: Agent, first: Obstacle, lines: readonly Line[]): Line | null {
  const { position_, radius_, timeHorizonObst } = agent;
  const second = first.next;
  const toFirst = first.point.minus(position_);
  const toSecond = second.point.minus(position_);
  const isCoveredBy = (line: Line) =>
    [toFirst, toSecond].every(
      (end) => line.violation(end.scale(1 / timeHorizonObst)) - radius_ / timeHorizonObst >= -AVOID_EPSILON,
    );
  if (lines.some(isCoveredBy)) return null;

  const edge = second.point.minus(first.point);
  // The agent's position along the edge, from 0 at the first vertex to 1 at the second.
  const s = -toFirst.multiply(edge) / absSq(edge);
  const radiusSq = sqr(radius_);
  const touchesLine = absSq(toFirst.plus(edge.scale(s))) <= radiusSq;
  const comeNoCloser = (direction: Vector2) => new Line(new Vector2(), direction);

  if (s < 0 && absSq(toFirst) <= radiusSq)
    return first.convex ? comeNoCloser(normalize(perp(toFirst))) : null;
  if (s > 1 && absSq(toSecond) <= radiusSq) {
    const decides = second.convex && det(toSecond, second.direction) >= 0;
    return decides ? comeNoCloser(normalize(perp(toSecond))) : null;
  }
  if (!touchesLine) return nearestBorder(agent, first, second);
  if (s >= 0 && s <= 1) return comeNoCloser(first.direction.scale(-1));
  // Seen end-on, the nearer vertex hides the rest of the edge.
  const nearer = s < 0 ? first : second;
  return nearer.convex ? nearestBorder(agent, nearer, nearer) : null;
}

/** The tangent to the velocity obstacle between two vertices, at its nearest point to the agent's velocity. */
function nearestBorder(agent: Agent, left: Obstacle, right: Obstacle): Line | null {
  const { position_, radius_, timeHorizonObst, velocity_ } = agent;
  const toLeft = left.point.minus(position_);
  const toRight = right.point.minus(position_);
  let leftLeg = left.convex ? tangent(toLeft, radius_) : left.direction.scale(-1);
  let rightLeg = right.convex ? tangent(toRight, -radius_) : left.direction;
  // A leg that points into the neighbouring edge is "foreign": that edge provides the line.
  const alongPrevious = left.previous.direction.scale(-1);
  const isLeftForeign = left.convex && det(leftLeg, alongPrevious) >= 0;
  const isRightForeign = right.convex && det(rightLeg, right.direction) <= 0;
  if (isLeftForeign) leftLeg = alongPrevious;
  if (isRightForeign) rightLeg = right.direction;

  const leftCutoff = toLeft.scale(1 / timeHorizonObst);
  const rightCutoff = toRight.scale(1 / timeHorizonObst);
  const cutoff = rightCutoff.minus(leftCutoff);
  const fromLeft = velocity_.minus(leftCutoff);
  const fromRight = velocity_.minus(rightCutoff);
  const isOneVertex = left === right;
  const t = isOneVertex ? 0.5 : fromLeft.multiply(cutoff) / absSq(cutoff);
  const tLeft = fromLeft.multiply(leftLeg);
  const tRight = fromRight.multiply(rightLeg);
  const beside = (centre: Vector2, direction: Vector2) =>
    new Line(centre.plus(perp(direction).scale(radius_ / timeHorizonObst)), direction);
  const around = (centre: Vector2, outwards: Vector2) => beside(centre, perp(normalize(outwards)).scale(-1));

  if (tLeft < 0 && (t < 0 || (isOneVertex && tRight < 0))) return around(leftCutoff, fromLeft);
  if (t > 1 && tRight < 0) return around(rightCutoff, fromRight);

  const distSqCutoff = t < 0 || t > 1 || isOneVertex ? Infinity : absSq(fromLeft.minus(cutoff.scale(t)));
  const distSqLeft = tLeft < 0 ? Infinity : absSq(fromLeft.minus(leftLeg.scale(tLeft)));
  const distSqRight = tRight < 0 ? Infinity : absSq(fromRight.minus(rightLeg.scale(tRight)));
  if (distSqCutoff <= Math.min(distSqLeft, distSqRight)) return beside(leftCutoff, left.direction.scale(-1));
  if (distSqLeft <= distSqRight) return isLeftForeign ? null : beside(leftCutoff, leftLeg);
  return isRightForeign ? null : beside(rightCutoff, rightLeg.scale(-1));
}

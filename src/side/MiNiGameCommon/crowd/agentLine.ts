import type { Agent } from './Agent';
import { sqr } from './AvoidMath';
import type { Line } from './Line';
import { Vector2 } from './Vector2';

const ownVelocity = new Vector2();
const otherVelocity = new Vector2();

/** The velocity that both agents of a pair assume for the one that takes `share` of the avoidance. */
function effectiveVelocity(
  { velocity_: current, prefVelocity_: preferred }: Agent,
  share: number,
  out: Vector2,
) {
  if (share >= 0.5) return out.set(2 * (1 - share) * current.x, 2 * (1 - share) * current.y);
  return out.set(
    preferred.x + 2 * share * (current.x - preferred.x),
    preferred.y + 2 * share * (current.y - preferred.y),
  );
}

/**
 * Writes the half-plane of velocities with which `agent` does its share of avoiding `other`. The lighter agent takes
 * the larger share. This runs for every neighbour in every step, so it allocates nothing.
 */
export function agentLine(agent: Agent, other: Agent, timeStep: number, { point, direction }: Line): void {
  const share = other.mass / (agent.mass + other.mass);
  effectiveVelocity(agent, share, ownVelocity);
  effectiveVelocity(other, 1 - share, otherVelocity);
  const x = other.position_.x - agent.position_.x;
  const y = other.position_.y - agent.position_.y;
  const vx = ownVelocity.x - otherVelocity.x;
  const vy = ownVelocity.y - otherVelocity.y;
  const distSq = x * x + y * y;
  const reach = agent.radius_ + other.radius_;
  const overlaps = distSq <= sqr(reach);
  // Overlapping agents must part within this step.
  const inverseTime = 1 / (overlaps ? timeStep : agent.timeHorizon);
  // w leads from the centre of the cut-off circle to the relative velocity.
  const wx = vx - inverseTime * x;
  const wy = vy - inverseTime * y;
  const wLengthSq = wx * wx + wy * wy;
  const dot = wx * x + wy * y;

  // `point` first holds the shortest change of the relative velocity that reaches the velocity obstacle's border.
  if (overlaps || (dot < 0 && sqr(dot) > sqr(reach) * wLengthSq)) {
    const wLength = Math.sqrt(wLengthSq);
    if (wLength > 0) direction.set(wy / wLength, -wx / wLength);
    // Agents on the same spot have no direction to part in, so their ids decide.
    else direction.set(0, agent.id < other.id ? 1 : -1);
    const depth = reach * inverseTime - wLength;
    point.set(-direction.y * depth, direction.x * depth);
  } else {
    const leg = Math.sqrt(distSq - sqr(reach));
    if (x * wy - y * wx > 0) direction.set(x * leg - y * reach, x * reach + y * leg);
    else direction.set(-x * leg - y * reach, x * reach - y * leg);
    direction.set(direction.x / distSq, direction.y / distSq);
    const along = vx * direction.x + vy * direction.y;
    point.set(along * direction.x - vx, along * direction.y - vy);
  }
  point.set(ownVelocity.x + share * point.x, ownVelocity.y + share * point.y);
}

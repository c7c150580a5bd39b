import { agentLine } from './agentLine';
import { distSqPointLineSegment, sqr } from './AvoidMath';
import { Line } from './Line';
import { linearProgram2, linearProgram3 } from './linearPrograms';
import type { Obstacle } from './Obstacle';
import { obstacleLine } from './obstacleLine';
import type { Simulator } from './Simulator';
import { Vector2 } from './Vector2';

/** A neighbour. The key is its squared distance. */
export interface KeyValuePair<T> {
  key: number;
  value: T;
}

/** Overwrites the last entry and moves it forward to its place, behind any entries with an equal key. */
function sortIn<T>(list: KeyValuePair<T>[], key: number, value: T): void {
  let at = list.length - 1;
  const entry = list[at];
  for (; at > 0 && list[at - 1].key > key; at--) list[at] = list[at - 1];
  entry.key = key;
  entry.value = value;
  list[at] = entry;
}

/** A moving disc that avoids its neighbours. Only the simulator and its index call these methods. */
export class Agent {
  /** Both lists are sorted by distance. */
  readonly agentNeighbors_: KeyValuePair<Agent>[] = [];
  readonly obstaclNeighbors_: KeyValuePair<Obstacle>[] = [];
  /** This step's constraints, the obstacles' first. The lines are overwritten by the next step. */
  readonly avoidLines_: Line[] = [];
  readonly position_ = new Vector2();
  readonly prefVelocity_ = new Vector2();
  velocity_ = new Vector2();
  id = 0;
  maxNeighbors_ = 0;
  maxSpeed_ = 0;
  neighborDist = 0;
  radius_ = 0;
  /** How far ahead collisions with agents and with obstacles are avoided. */
  timeHorizon = 0;
  timeHorizonObst = 0;
  readonly newVelocity_ = new Vector2();
  mass = 1;

  private readonly spareNeighbors: KeyValuePair<Agent>[] = [];
  private readonly spareLines: Line[] = [];

  computeNeighbors({ kdTree }: Simulator): void {
    this.obstaclNeighbors_.length = 0;
    kdTree.computeObstacleNeighbors(this, sqr(this.timeHorizonObst * this.maxSpeed_ + this.radius_));
    // Unlike setting the length to 0, popping keeps an array's storage.
    while (this.agentNeighbors_.length > 0) this.spareNeighbors.push(this.agentNeighbors_.pop()!);
    if (this.maxNeighbors_ > 0) kdTree.computeAgentNeighbors(this, sqr(this.neighborDist));
  }

  /** Returns the range that is still worth searching, which narrows once the list is full. */
  insertAgentNeighbor(other: Agent, rangeSq: number): number {
    const distSq = sqr(this.position_.x - other.position_.x) + sqr(this.position_.y - other.position_.y);
    if (other === this || distSq >= rangeSq) return rangeSq;
    const list = this.agentNeighbors_;
    if (list.length < this.maxNeighbors_)
      list.push(this.spareNeighbors.pop() ?? { key: distSq, value: other });
    sortIn(list, distSq, other);
    return list.length === this.maxNeighbors_ ? list[list.length - 1].key : rangeSq;
  }

  insertObstacleNeighbor(vertex: Obstacle, rangeSq: number): void {
    const distSq = distSqPointLineSegment(vertex.point, vertex.next.point, this.position_);
    if (distSq >= rangeSq) return;
    this.obstaclNeighbors_.push({ key: distSq, value: vertex });
    sortIn(this.obstaclNeighbors_, distSq, vertex);
  }

  computeNewVelocity(timeStep: number): void {
    const lines = this.avoidLines_;
    while (lines.length > 0) lines.pop();
    for (const { value } of this.obstaclNeighbors_) {
      const line = obstacleLine(this, value, lines);
      if (line) lines.push(line);
    }
    const numObstLines = lines.length;
    for (const { value } of this.agentNeighbors_) {
      const line = (this.spareLines[lines.length - numObstLines] ??= new Line());
      agentLine(this, value, timeStep, line);
      lines.push(line);
    }
    const lineFail = linearProgram2(lines, this.maxSpeed_, this.prefVelocity_, false, this.newVelocity_);
    if (lineFail < lines.length)
      linearProgram3(lines, numObstLines, lineFail, this.maxSpeed_, this.newVelocity_);
  }

  update(timeStep: number): void {
    const { x, y } = this.velocity_.copy(this.newVelocity_);
    this.position_.set(this.position_.x + x * timeStep, this.position_.y + y * timeStep);
  }
}

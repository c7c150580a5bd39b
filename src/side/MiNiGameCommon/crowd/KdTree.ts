/*
 * Finds what lies near an agent or a segment through two box trees, one over agent positions and
 * one over obstacle edges. Each tree knows only what its last build saw: `run` rebuilds the
 * agents' before its searches, the edges' waits for `processObstacles`. Searches yield candidates,
 * and the exact distance test follows in the agent or in `queryVisibility`.
 */
import type { Agent } from './Agent';
import { abs, distSqSegments, leftOf, sqr } from './AvoidMath';
import { BoxTree, type Visitor } from './BoxTree';
import type { Obstacle } from './Obstacle';
import type { Simulator } from './Simulator';
import type { Vector2 } from './Vector2';

const positionOf = (agent: Agent) => agent.position_;

const offerAgent: Visitor<Agent, Agent> = (agent, other, rangeSq) =>
  agent.insertAgentNeighbor(other, rangeSq);

/** An edge blocks from its right side only, which is the outside of a counter-clockwise polygon. */
const offerEdge: Visitor<Obstacle, Agent> = (agent, vertex, rangeSq) => {
  // A two-point wall has two opposite edges, so it blocks from both sides.
  if (leftOf(vertex.point, vertex.next.point, agent.position_) <= 0)
    agent.insertObstacleNeighbor(vertex, rangeSq);
  // Obstacle neighbours have no maximum number, so the range never narrows.
  return rangeSq;
};

/** The simulator's spatial index of agents and obstacle edges. */
export class KdTree {
  private readonly agents = new BoxTree<Agent>(positionOf, positionOf);
  private readonly edges = new BoxTree<Obstacle>(
    (vertex) => vertex.point,
    (vertex) => vertex.next.point,
  );

  constructor(private readonly simulator: Simulator) {}

  buildAgentTree(count: number): void {
    this.agents.build(count, (index) => this.simulator.getAgent(index));
  }

  buildObstacleTree(): void {
    const vertices = this.simulator.getObstacles();
    this.edges.build(vertices.length, (index) => vertices[index]);
  }

  computeAgentNeighbors(agent: Agent, rangeSq: number): void {
    this.agents.search(agent.position_, rangeSq, offerAgent, agent);
  }

  computeObstacleNeighbors(agent: Agent, rangeSq: number): void {
    this.edges.search(agent.position_, rangeSq, offerEdge, agent);
  }

  /** Whether the segment between two points, widened by `radius`, stays clear of every obstacle edge. */
  queryVisibility(point1: Vector2, point2: Vector2, radius: number): boolean {
    // A circle around the midpoint covers the widened segment: with length 6 and radius 1, it
    // reaches 3 + 1 = 4, so `rangeSq` is 16.
    const half = point2.minus(point1).scale(0.5);
    const nearby: Obstacle[] = [];
    const collect: Visitor<Obstacle, Obstacle[]> = (list, vertex, rangeSq) => {
      list.push(vertex);
      return rangeSq;
    };
    this.edges.search(point1.plus(half), sqr(abs(half) + radius), collect, nearby);
    // An edge at exactly `radius` blocks, from either side.
    return nearby.every(({ point, next }) => distSqSegments(point1, point2, point, next.point) > sqr(radius));
  }
}

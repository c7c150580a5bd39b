import type { Point } from '@/engine';
import { Agent } from './Agent';
import { KdTree } from './KdTree';
import type { Line } from './Line';
import { Obstacle } from './Obstacle';
import type { Vector2 } from './Vector2';

/**
 * Moves a crowd of discs so that they avoid each other and static obstacles. In each step, every agent takes the
 * velocity nearest to its preferred one that causes no collision within its time horizon. Units are the caller's.
 */
export class Simulator {
  private static shared?: Simulator;

  static get instance(): Simulator {
    return (Simulator.shared ??= new Simulator());
  }

  kdTree = new KdTree(this);

  /** The next id. Ids are not reused before `clear`. */
  private agentId = 0;
  /** The live ids, in the order in which they are stepped. */
  private readonly agentIdLst: number[] = [];
  private readonly aid2agent = new Map<number, Agent>();
  private readonly obstacles: Obstacle[] = [];
  private defaultAgent: Agent | null = null;
  private time = 0;

  setAgentDefaults(
    neighborDist: number,
    maxNeighbors: number,
    timeHorizon: number,
    timeHorizonObst: number,
    radius: number,
    maxSpeed: number,
    velocity: Vector2,
  ): void {
    const agent = (this.defaultAgent ??= new Agent());
    agent.neighborDist = neighborDist;
    agent.maxNeighbors_ = maxNeighbors;
    agent.timeHorizon = timeHorizon;
    agent.timeHorizonObst = timeHorizonObst;
    agent.radius_ = radius;
    agent.maxSpeed_ = maxSpeed;
    agent.velocity_ = velocity;
  }

  /** Returns the new agent's id. An argument that is null or 0 takes its default. Throws if there are no defaults. */
  addAgent(
    position: Readonly<Point>,
    radius: number | null = null,
    maxSpeed: number | null = null,
    velocity: Readonly<Point> | null = null,
    mass: number | null = null,
  ): number {
    const defaults = this.defaultAgent;
    if (!defaults) throw new Error('no default agent');
    const agent = new Agent();
    agent.id = this.agentId++;
    agent.position_.copy(position);
    agent.velocity_.copy(velocity ?? defaults.velocity_);
    agent.maxNeighbors_ = defaults.maxNeighbors_;
    agent.neighborDist = defaults.neighborDist;
    agent.timeHorizon = defaults.timeHorizon;
    agent.timeHorizonObst = defaults.timeHorizonObst;
    agent.radius_ = radius || defaults.radius_;
    agent.maxSpeed_ = maxSpeed || defaults.maxSpeed_;
    if (mass && mass > 0) agent.mass = mass;
    this.aid2agent.set(agent.id, agent);
    this.agentIdLst.push(agent.id);
    return agent.id;
  }

  /** The last agent takes the removed one's place in the order. An id that is not live is ignored. */
  removeAgent(id: number): void {
    if (!this.aid2agent.delete(id)) return;
    this.agentIdLst[this.agentIdLst.indexOf(id)] = this.agentIdLst.at(-1)!;
    this.agentIdLst.pop();
  }

  /** Advances all agents. Each one chooses its velocity before any of them moves. */
  run(timeStep: number): void {
    this.kdTree.buildAgentTree(this.getNumAgents());
    for (const id of this.agentIdLst) {
      const agent = this.live(id);
      agent.computeNeighbors(this);
      agent.computeNewVelocity(timeStep);
    }
    for (const id of this.agentIdLst) this.live(id).update(timeStep);
    this.time += timeStep;
  }

  /** Removes all agents, obstacles and defaults. The global time keeps counting. */
  clear(): void {
    this.agentIdLst.length = this.obstacles.length = this.agentId = 0;
    this.aid2agent.clear();
    this.defaultAgent = null;
    this.kdTree = new KdTree(this);
  }

  /**
   * Adds a solid polygon from its vertices in counter-clockwise order, or a wall from two. Returns the index of its
   * first vertex, or -1 if there are fewer than two. It takes effect with `processObstacles`.
   */
  addObstacle(vertices: readonly Vector2[]): number {
    if (vertices.length < 2) return -1;
    const first = this.obstacles.length;
    this.obstacles.push(...Obstacle.ring(vertices, first));
    return first;
  }

  processObstacles(): void {
    this.kdTree.buildObstacleTree();
  }

  getObstacles(): readonly Obstacle[] {
    return this.obstacles;
  }

  queryVisibility(point1: Vector2, point2: Vector2, radius: number): boolean {
    return this.kdTree.queryVisibility(point1, point2, radius);
  }

  getGlobalTime(): number {
    return this.time;
  }

  getNumAgents(): number {
    return this.agentIdLst.length;
  }

  hasAgent(id: number): boolean {
    return this.aid2agent.has(id);
  }

  getAgentByAid(id: number): Agent | undefined {
    return this.aid2agent.get(id);
  }

  getAgent(index: number): Agent {
    return this.live(this.getAgentAidByIdx(index));
  }

  getAgentAidByIdx(index: number): number {
    return this.agentIdLst[index];
  }

  /** The agent's own vector, not a copy; null for an id that is not live. The accessors below throw for such an id. */
  getAgentPosition(id: number): Vector2 | null {
    return this.aid2agent.get(id)?.position_ ?? null;
  }

  getAgentPrefVelocity(id: number): Vector2 {
    return this.live(id).prefVelocity_;
  }

  setAgentPrefVelocity(id: number, velocity: Readonly<Point>): void {
    this.live(id).prefVelocity_.copy(velocity);
  }

  getAgentVelocity(id: number): Vector2 {
    return this.live(id).velocity_;
  }

  getAgentOrcaLines(id: number): readonly Line[] {
    return this.live(id).avoidLines_;
  }

  getAgentRadius(id: number): number {
    return this.live(id).radius_;
  }

  setAgentRadius(id: number, radius: number): void {
    this.live(id).radius_ = radius;
  }

  getAgentMass(id: number): number {
    return this.live(id).mass;
  }

  setAgentMass(id: number, mass: number): void {
    this.live(id).mass = mass;
  }

  private live(id: number): Agent {
    const agent = this.aid2agent.get(id);
    if (!agent) throw new Error(`There is no agent ${id}.`);
    return agent;
  }
}

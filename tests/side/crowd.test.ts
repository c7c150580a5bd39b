/*
 * Checks a crowd simulator in which agents pick velocities that avoid one another and fixed
 * obstacles. `crowd` builds a simulator with known defaults, and `walk` steers agents to their
 * goals step by step while a callback measures distances. The expected values come from hand
 * calculation, from a brute-force comparison, or from limits that hold over a whole walk. Random
 * input is drawn from seeded generators, so a failure can be repeated. Defaults must be set before
 * agents are added, and obstacles must be processed before they count.
 */
import { describe, expect, test } from 'vitest';
import { abs, absSq, distSqPointLineSegment } from '@/side/MiNiGameCommon/crowd/AvoidMath';
import { Line } from '@/side/MiNiGameCommon/crowd/Line';
import { linearProgram2, linearProgram3 } from '@/side/MiNiGameCommon/crowd/linearPrograms';
import { Simulator } from '@/side/MiNiGameCommon/crowd/Simulator';
import { Vector2 } from '@/side/MiNiGameCommon/crowd/Vector2';
import { seeded } from '../../tools/art/side/shapes';

const STEP = 1 / 60;
const RADIUS = 10;
const SPEED = 100;

const v = (x: number, y: number) => new Vector2(x, y);
/**
 * Compares to six decimals, since the solver's results carry rounding errors. It matches a
 * `Vector2` under `toEqual`, which ignores the class.
 */
const near = (x: number, y: number) => ({ x: expect.closeTo(x, 6), y: expect.closeTo(y, 6) });
/**
 * The corners run from bottom left through bottom right, the same way round as `notched` below.
 * The direction matters, because it decides which side of an edge is the inside.
 */
const square = (x: number, y: number, half: number) =>
  [v(-1, -1), v(1, -1), v(1, 1), v(-1, 1)].map((corner) => corner.scale(half).plus(v(x, y)));

function crowd(maxNeighbors = 10): Simulator {
  const simulator = new Simulator();
  simulator.setAgentDefaults(200, maxNeighbors, 1, 0.5, RADIUS, SPEED, v(0, 0));
  return simulator;
}

/** Walks the agents, by id, towards their goals, and calls `check` after every step. */
function walk(simulator: Simulator, goals: Vector2[], seconds: number, check: () => void): void {
  for (let i = 0; i < seconds / STEP; i++) {
    // A goal's index serves as the agent id, so the agents must be the first ones added to a new
    // simulator. The factor 5 asks for more than SPEED until the goal is 20 away (5 * 20 = 100),
    // and slows the agent from there on.
    goals.forEach((goal, id) =>
      simulator.setAgentPrefVelocity(id, goal.minus(simulator.getAgentPosition(id)!).scale(5)),
    );
    simulator.run(STEP);
    check();
  }
}

describe('the list of agents', () => {
  test('fills in defaults, and needs them again after it is cleared', () => {
    const simulator = crowd();
    // Zero, null and -1 all count as "not given", so this agent ends up with the default radius,
    // speed, velocity and a mass of 1.
    const plain = simulator.addAgent(v(1, 2), 0, 0, null, -1);
    const special = simulator.addAgent(v(0, 0), 4, 7, v(3, 0), 5);
    expect([plain, special].map((id) => simulator.getAgentByAid(id))).toMatchObject([
      { position_: v(1, 2), radius_: RADIUS, maxSpeed_: SPEED, velocity_: v(0, 0), mass: 1 },
      { radius_: 4, maxSpeed_: 7, velocity_: v(3, 0), mass: 5, neighborDist: 200, maxNeighbors_: 10 },
    ]);
    simulator.run(0.5);
    simulator.clear();
    expect(() => simulator.addAgent(v(0, 0))).toThrow('no default agent');
    // Clearing drops the agents and the defaults but keeps the clock, which still shows the 0.5 s
    // of the earlier step.
    expect([simulator.getNumAgents(), simulator.getGlobalTime()]).toEqual([0, 0.5]);
  });

  test('moves the last agent into the place of a removed one, and reuses no id', () => {
    const simulator = crowd();
    for (const x of [0, 50, 100]) simulator.addAgent(v(x, 0));
    simulator.removeAgent(0);
    // The second call must do nothing. If it went by index, it would remove agent 2, which now
    // stands in place 0.
    simulator.removeAgent(0);
    simulator.addAgent(v(0, 0));
    expect([0, 1, 2].map((index) => simulator.getAgentAidByIdx(index))).toEqual([2, 1, 3]);
    expect([simulator.hasAgent(0), simulator.getAgentPosition(0)]).toEqual([false, null]);
  });

  test('finds the same neighbours as a comparison of all pairs', () => {
    const simulator = crowd(3);
    const next = seeded(11);
    const agents = Array.from({ length: 240 }, () =>
      simulator.getAgentByAid(simulator.addAgent(v(next() * 3000, next() * 600)))!,
    );
    // The expected ids are worked out before the step, because the step itself may move the
    // agents. With 240 agents on 3000 by 600, about 17 lie within 200 of a place away from the
    // borders, so the limit of three really cuts the list.
    const expected = agents.map((agent) =>
      agents
        .map((other) => ({ id: other.id, key: absSq(other.position_.minus(agent.position_)) }))
        .filter(({ id, key }) => id !== agent.id && key < 200 ** 2)
        .sort((a, b) => a.key - b.key)
        .slice(0, 3)
        .map(({ id }) => id),
    );
    simulator.run(STEP);
    expect(agents.map((agent) => agent.agentNeighbors_.map(({ value }) => value.id))).toEqual(expected);
  });
});

describe('avoiding other agents', () => {
  test('an agent without neighbours takes its preferred velocity, cut to its maximum speed', () => {
    const simulator = crowd(0);
    simulator.addAgent(v(0, 0));
    simulator.addAgent(v(5, 0));
    // This velocity has length 500 and is scaled to 100, which gives (60, 80). Half a second of it
    // leads to (30, 40), and the overlapping agent is ignored because the neighbour limit is 0.
    simulator.setAgentPrefVelocity(0, v(300, 400));
    simulator.run(0.5);
    expect([simulator.getAgentVelocity(0), simulator.getAgentPosition(0)]).toEqual([
      near(60, 80),
      near(30, 40),
    ]);
  });

  // The gap is 80 and the time horizon 1 s, so the two may close in at 80 in total.
  test.each([
    { mass: 1, limits: [40, -40] },
    // Effective velocities 10 and -35 leave 35 to share: three quarters for the light agent.
    { mass: 3, limits: [10 + 26.25, -35 - 8.75] },
  ])('head-on against mass $mass, the speeds are limited to $limits', ({ mass, limits }) => {
    // With equal masses, 20 and -20 already close in at 40. The 40 that remain of the 80 are
    // halved, so each may reach 40 although it prefers 50.
    const simulator = crowd();
    simulator.addAgent(v(0, 0), null, null, v(20, 0));
    simulator.addAgent(v(100, 0), null, null, v(-20, 0), mass);
    simulator.setAgentPrefVelocity(0, v(50, 0));
    simulator.setAgentPrefVelocity(1, v(-50, 0));
    simulator.run(STEP);
    expect([0, 1].map((id) => simulator.getAgentVelocity(id))).toEqual(limits.map((x) => near(x, 0)));
  });

  test.each([16, 0])('agents that are %d apart, and so overlap, part within one step', (gap) => {
    const simulator = crowd();
    simulator.addAgent(v(0, 0));
    simulator.addAgent(v(gap, 0));
    // The centres must end 20 apart, so a gap of 16 leads to -2 and 18. With no gap each agent
    // moves 10, a speed of 40 over 0.25 s; a step of 1/60 s would need 600, far above the maximum.
    simulator.run(0.25);
    expect([0, 1].map((id) => simulator.getAgentPosition(id))).toEqual([
      near(gap / 2 - RADIUS, 0),
      near(gap / 2 + RADIUS, 0),
    ]);
  });

  test('a ring of agents crosses its centre without a collision', () => {
    const simulator = crowd();
    const next = seeded(5);
    const starts = Array.from({ length: 12 }, (_, i) =>
      v(Math.cos(i * 0.52), Math.sin(i * 0.52)).scale(150 + 150 * next()),
    );
    // These vectors are the agents' live positions, so the check below reads new values after each
    // step without asking again.
    const positions = starts.map((start) => simulator.getAgentPosition(simulator.addAgent(start))!);
    let closest = Infinity;
    const goals = starts.map((start) => start.scale(-1));
    walk(simulator, goals, 20, () => {
      for (const a of positions)
        for (const b of positions) if (a !== b) closest = Math.min(closest, abs(a.minus(b)));
    });
    expect(closest).toBeGreaterThan(2 * RADIUS - 0.1);
    // The upper limit proves that the agents did come within touching distance; otherwise the
    // lower one could pass without any avoidance.
    expect(closest).toBeLessThan(2 * RADIUS + 1);
    expect(positions).toEqual(goals.map(({ x, y }) => near(x, y)));
  });

  test('conflicting lines are violated equally, unless one belongs to an obstacle', () => {
    // x <= -10, x >= 30 and y >= 0.
    const lines = [new Line(v(-10, 0), v(0, 1)), new Line(v(30, 0), v(0, -1)), new Line(v(0, 0), v(1, 0))];
    const solve = (numObstLines: number) => {
      const result = v(0, 0);
      // The arguments are evaluated first, so `linearProgram2` has already written its partial
      // answer into `result` and returned the line where the second solver takes over. Both must
      // share the same `result`.
      linearProgram3(
        lines,
        numObstLines,
        linearProgram2(lines, SPEED, v(0, 0), false, result),
        SPEED,
        result,
      );
      return result.x;
    };
    // Halfway between -10 and 30, x = 10 violates both lines by 20. When the first line belongs to
    // an obstacle it may not give way, so x stays at -10.
    expect([solve(0), solve(1)]).toEqual([expect.closeTo(10), expect.closeTo(-10)]);
  });

  test('no other velocity has a smaller worst violation of conflicting lines', () => {
    const next = seeded(77);
    const unit = (radians = next() * 2 * Math.PI) => v(Math.cos(radians), Math.sin(radians));
    // The square root spreads the samples evenly over the disc of allowed speeds; without it they
    // would crowd around the centre.
    const samples = Array.from({ length: 2000 }, () => unit().scale(SPEED * Math.sqrt(next())));
    for (let round = 0; round < 30; round++) {
      // Each line forbids a half-plane that contains the origin.
      const lines = Array.from({ length: 5 }, () => unit()).map(
        (along) => new Line(v(-along.y, along.x).scale(20 + 100 * next()), along),
      );
      // The 0 keeps a velocity that satisfies all lines from scoring below zero, so such
      // velocities rank as equal.
      const worst = (velocity: Vector2) => Math.max(0, ...lines.map((line) => line.violation(velocity)));
      const result = v(0, 0);
      linearProgram3(lines, 0, linearProgram2(lines, SPEED, v(0, 0), false, result), SPEED, result);
      expect(worst(result)).toBeLessThanOrEqual(Math.min(...samples.map(worst)) + 1e-6);
    }
  });
});

describe('obstacles', () => {
  const notched = [v(-60, -60), v(60, -60), v(60, 60), v(0, 0), v(-60, 60)];

  test('are rings of vertices that know their inner corners', () => {
    const simulator = crowd();
    const firsts = [[v(0, 0)], [v(0, 0), v(5, 0)], notched].map((points) => simulator.addObstacle(points));
    const vertices = simulator.getObstacles();
    // A single point makes no obstacle and yields -1. Otherwise the id of the first vertex comes
    // back, so the wall takes 0 and 1 and the polygon starts at 2.
    expect(firsts).toEqual([-1, 0, 2]);
    expect(vertices.map(({ next }) => next.id)).toEqual([1, 0, 3, 4, 5, 6, 2]);
    // Vertex 5 is the polygon's fourth point, (0, 0), which is pushed in between the two upper
    // corners.
    expect(vertices.filter(({ convex }) => !convex).map(({ id }) => id)).toEqual([5]);
    expect(vertices.slice(0, 2).map(({ direction }) => direction)).toEqual([near(1, 0), near(-1, 0)]);
  });

  test.each([
    ['wall', [v(-60, 0), v(60, 0)]],
    ['square', square(0, 0, 60)],
    ['notched polygon', notched],
  ])('no agent enters a %s, from whichever side it comes', (_, points) => {
    let closest = Infinity;
    let arrivals = 0;
    for (let i = 0; i < 24; i++) {
      const simulator = crowd();
      simulator.addObstacle(points);
      simulator.processObstacles();
      const start = v(Math.cos((i * Math.PI) / 12), Math.sin((i * Math.PI) / 12)).scale(150);
      const position = simulator.getAgentPosition(simulator.addAgent(start))!;
      // Even runs aim straight through the centre. Odd runs add a sideways shift of 150, so the
      // obstacle is also passed at an angle.
      const goal = start.scale(-1).plus(v(start.y, -start.x).scale(i % 2));
      walk(simulator, [goal], 8, () => {
        // An agent covers at most 100 / 60, about 1.7, per step, so it cannot jump across an edge
        // between two checks unnoticed.
        for (const { point, next } of simulator.getObstacles())
          closest = Math.min(closest, Math.sqrt(distSqPointLineSegment(point, next.point, position)));
      });
      if (abs(position.minus(goal)) < 1) arrivals++;
    }
    expect(closest).toBeCloseTo(RADIUS, 1);
    // An agent may get held up by an obstacle in its way, so a third of the 24 arriving is enough.
    expect(arrivals).toBeGreaterThanOrEqual(8);
  });

  /** One step of a lone agent that already has its preferred velocity. */
  function stepBeside(polygons: Vector2[][], position: Vector2, velocity: Vector2) {
    const simulator = crowd();
    for (const points of polygons) simulator.addObstacle(points);
    simulator.processObstacles();
    const agent = simulator.getAgentByAid(simulator.addAgent(position, null, null, velocity))!;
    agent.prefVelocity_.copy(velocity);
    simulator.run(STEP);
    return agent;
  }

  test.each([
    ['an edge', v(0, -5), v(30, 40), near(30, 0)],
    ["an edge's start", v(-63, -4), v(-10, 70), near(-40, 30)],
    ["an edge's end", v(63, -4), v(10, 70), near(40, 30)],
  ])('an agent that overlaps %s slides along it', (_, position, velocity, expected) => {
    // Only the part of the velocity that points into the wall is lost. At the start, the agent
    // stands (-3, -4) from the corner, at distance 5; (-10, 70) runs into it at 50, and taking
    // that out leaves (-40, 30).
    expect(stepBeside([[v(-60, 0), v(60, 0)]], position, velocity).velocity_).toEqual(expected);
  });

  test('an edge behind another adds no constraint', () => {
    const walls = [-1, 1].map((y) => [v(-20, y), v(20, y)]);
    expect(stepBeside(walls, v(0, -30), v(0, 80)).avoidLines_).toHaveLength(1);
  });

  test('block the view once they are processed, also where only its width touches them', () => {
    const simulator = crowd();
    for (let i = 0; i < 6; i++) simulator.addObstacle(square(i * 100, 0, 20));
    const view = (x: number, radius: number) => simulator.queryVisibility(v(x, -90), v(x, 90), radius);
    expect(view(300, 0)).toBe(true);
    simulator.processObstacles();
    // At x = 350 the nearest squares end at 320 and begin at 380, which leaves 30 on either side:
    // a radius of 29 fits and 31 does not.
    expect([view(300, 0), view(350, 29), view(350, 31)]).toEqual([false, true, false]);
  });
});

import type { Point } from '@/engine';

export const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

const towards = (from: Point, to: Point, length: number): Point => {
  const share = length / distance(from, to);
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
};

/** The arc that rounds a right-angled corner. */
function arc(before: Point, corner: Point, after: Point, radius: number): Point[] {
  const from = towards(corner, before, radius);
  const to = towards(corner, after, radius);
  const centre = { x: from.x + to.x - corner.x, y: from.y + to.y - corner.y };
  const steps = Math.max(4, Math.ceil(radius / 10));
  return Array.from({ length: steps + 1 }, (_, i) => {
    const angle = ((i / steps) * Math.PI) / 2;
    const [a, b] = [Math.cos(angle), Math.sin(angle)];
    return {
      x: centre.x + (from.x - centre.x) * a + (to.x - centre.x) * b,
      y: centre.y + (from.y - centre.y) * a + (to.y - centre.y) * b,
    };
  });
}

/** The smallest distance between a rounded corner and the rest of the path. */
function clearance(cut: readonly Point[], others: readonly Point[]): number {
  let least = Infinity;
  for (const a of cut) for (const b of others) least = Math.min(least, distance(a, b));
  return least;
}

/**
 * Rounds the right-angled corners of a line as widely as the adjacent segments allow, while keeping `gap` to
 * the rest of the path.
 */
export function rounded(corners: readonly Point[], radius: number, gap: number): Point[] {
  const radii = corners.map(() => radius);
  const cut = (i: number, r: number) => arc(corners[i - 1], corners[i], corners[i + 1], r);
  const last = corners.length - 1;
  for (const wider of [3 * radius, 2 * radius]) {
    for (let i = 1; i < last; i++) {
      if (radii[i] !== radius) continue;
      const space = (j: number) => distance(corners[i], corners[j]) - (j > 0 && j < last ? radii[j] : 0);
      if (space(i - 1) < wider || space(i + 1) < wider) continue;
      const others: Point[] = [];
      for (let j = 1; j < last; j++) if (Math.abs(j - i) > 1) others.push(...cut(j, radii[j]));
      for (let j = 0; j < last; j++) {
        if (j === i || j === i - 1) continue;
        const length = distance(corners[j], corners[j + 1]);
        for (let at = 0; at <= length; at += 20) others.push(towards(corners[j], corners[j + 1], at || 0.01));
      }
      if (clearance(cut(i, wider), others) >= gap) radii[i] = wider;
    }
  }
  const line = [corners[0]];
  for (let i = 1; i < last; i++) line.push(...cut(i, radii[i]));
  line.push(corners[last]);
  return distinct(line);
}

const distinct = (line: readonly Point[]): Point[] =>
  line.filter((point, i) => i === 0 || distance(point, line[i - 1]) > 0.01);

export const lengthOf = (line: readonly Point[]): number =>
  line.reduce((sum, point, i) => sum + (i > 0 ? distance(point, line[i - 1]) : 0), 0);

/** The points at the given ascending distances along a line. */
export function pointsAlong(line: readonly Point[], distances: readonly number[]): Point[] {
  let at = 0;
  let walked = 0;
  return distances.map((wanted) => {
    while (at < line.length - 2 && walked + distance(line[at], line[at + 1]) < wanted) {
      walked += distance(line[at], line[++at]);
    }
    return towards(line[at], line[at + 1], wanted - walked);
  });
}

/** Cuts a length off the end of a line. */
export function shortened(line: readonly Point[], by: number): Point[] {
  const length = lengthOf(line) - by;
  let walked = 0;
  const kept = line.filter((point, i) => (walked += distance(point, line[i - 1] ?? point)) < length - 1);
  return [...kept, ...pointsAlong(line, [length])];
}

/** Divides a range into `count` equal steps and returns the start of each. */
export const steps = (from: number, to: number, count: number): number[] =>
  Array.from({ length: count }, (_, i) => from + ((to - from) * i) / count);

/** The distances of `count` points within the first `length` of a line, spaced more densely in bends. */
export function closerInBends(line: readonly Point[], length: number, count: number): number[] {
  const fine = steps(0, length, Math.round(length / STEP));
  const points = pointsAlong(line, fine);
  const headings = points.slice(1).map(({ x, y }, i) => Math.atan2(y - points[i].y, x - points[i].x));
  let sum = 0;
  const efforts = headings.map((heading, i) => {
    const turn = Math.abs(Math.sin(heading - (headings[i - 1] ?? heading)));
    return (sum += STEP + 3 * MIN_TURN_RADIUS * turn);
  });
  return steps(0, sum, count).map((effort) => fine[efforts.findIndex((one) => one >= effort)]);
}

/** The step length with which curves are generated. */
const STEP = 6;
/** The minimum turn radius. In a tighter turn a lane would overlap itself. */
const MIN_TURN_RADIUS = 64;

/** A circle that a belt runs around: counter-clockwise, or clockwise if the radius is negative. */
export type Pulley = readonly [x: number, y: number, radius: number];

/** A line pulled tight around a sequence of pulleys. */
export function belt(pulleys: readonly Pulley[]): Point[] {
  const on = ([x, y, radius]: Pulley, heading: number) => ({
    x: x + radius * Math.sin(heading),
    y: y - radius * Math.cos(heading),
  });
  const headings = pulleys.slice(1).map(([x, y, radius], i) => {
    const [dx, dy, narrower] = [x - pulleys[i][0], y - pulleys[i][1], pulleys[i][2] - radius];
    return Math.atan2(dy, dx) + Math.asin(Math.max(-1, Math.min(1, narrower / Math.hypot(dx, dy))));
  });
  const line = pulleys.flatMap((pulley, i) => {
    const from = headings[i - 1] ?? headings[0];
    const side = Math.sign(pulley[2]);
    const turn = (side * ((headings[i] ?? from) - from) + 4 * Math.PI) % (2 * Math.PI);
    return Array.from({ length: 61 }, (_, k) => on(pulley, from + (side * turn * k) / 60));
  });
  const length = lengthOf(line);
  const pointDistances = [...steps(0, length, Math.ceil(length / STEP)), length];
  return pointsAlong(distinct(line), pointDistances);
}

/** Extends a line, steering towards the target heading at each point, until `hasArrived` is true. */
export function steered(
  line: readonly Point[],
  targetHeading: (at: Point) => number,
  hasArrived: (at: Point) => boolean,
): Point[] {
  const points = [...line];
  let [before, at] = line.slice(-2);
  while (!hasArrived(at)) {
    const heading = Math.atan2(at.y - before.y, at.x - before.x);
    const off = Math.atan2(Math.sin(targetHeading(at) - heading), Math.cos(targetHeading(at) - heading));
    const next = heading + Math.max(-STEP / MIN_TURN_RADIUS, Math.min(STEP / MIN_TURN_RADIUS, off));
    [before, at] = [at, { x: at.x + STEP * Math.cos(next), y: at.y + STEP * Math.sin(next) }];
    points.push(at);
  }
  return points;
}

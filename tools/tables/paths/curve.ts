import type { Point } from '@/engine';

const distance = (a: Point, b: Point) => Math.hypot(a.x - b.x, a.y - b.y);

const towards = (from: Point, to: Point, length: number): Point => {
  const share = length / distance(from, to);
  return { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share };
};

/** The arc that cuts a right-angled corner, from its beginning to its end. */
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

/** How close a corner cut comes to what of the path lies further away than the corner itself. */
function clearance(cut: readonly Point[], others: readonly Point[]): number {
  let least = Infinity;
  for (const a of cut) for (const b of others) least = Math.min(least, distance(a, b));
  return least;
}

/**
 * Rounds the right-angled corners of a line: as wide as the neighbouring runs allow, never closer than
 * `gap` to another part of the path.
 */
export function rounded(corners: readonly Point[], radius: number, gap: number): Point[] {
  const radii = corners.map(() => radius);
  const cut = (i: number, r: number) => arc(corners[i - 1], corners[i], corners[i + 1], r);
  const last = corners.length - 1;
  for (const wider of [3 * radius, 2 * radius]) {
    for (let i = 1; i < last; i++) {
      if (radii[i] !== radius) continue;
      const room = (j: number) => distance(corners[i], corners[j]) - (j > 0 && j < last ? radii[j] : 0);
      if (room(i - 1) < wider || room(i + 1) < wider) continue;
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
  return line.filter((point, i) => i === 0 || distance(point, line[i - 1]) > 0.01);
}

export const lengthOf = (line: readonly Point[]): number =>
  line.reduce((sum, point, i) => sum + (i > 0 ? distance(point, line[i - 1]) : 0), 0);

/**
 * Points exactly `spacing` apart, as the crow flies, from the end of the line back to its beginning, which
 * goes on straight until there are `count` of them.
 */
export function evenly(line: readonly Point[], spacing: number, count: number): Point[] {
  const back = [...line].reverse();
  const beyond = towards(back.at(-1)!, back.at(-2)!, -count * spacing);
  back.push(beyond);
  const points = [back[0]];
  let at = 0;
  let place = back[0];
  while (points.length < count) {
    const centre = points.at(-1)!;
    while (distance(centre, back[at + 1]) < spacing) place = back[++at];
    // The place on the run [place, next] that is `spacing` away from the last point.
    const next = back[at + 1];
    const run = distance(place, next);
    const [dx, dy] = [(next.x - place.x) / run, (next.y - place.y) / run];
    const [px, py] = [place.x - centre.x, place.y - centre.y];
    const half = px * dx + py * dy;
    const t = -half + Math.sqrt(Math.max(0, half * half - (px * px + py * py - spacing * spacing)));
    place = { x: place.x + dx * t, y: place.y + dy * t };
    points.push(place);
  }
  return points.reverse();
}

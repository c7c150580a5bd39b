/* Geometric path shapes: sweeps, coils and pinwheels. */
import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import { belt, steered, type Pulley } from './curve';
import { spawnExtent, visibleExtent, type PathShape, type Field } from './field';

const CORRIDOR: Field = { place: PlayerMode.moves, scale: 1 };
/** The entrance that the HUD doesn't cover. */
const ENTRANCE = { x: -280, y: spawnExtent(CORRIDOR).y };

/** The vertical offset of a point. `depth` runs from 0 at the wall to 1 in front of the player. */
export type Relief = (x: number, depth: number) => number;

export const reliefs = {
  waves: (x) => 32 * Math.sin(x / 105 + 2.2),
  ripples: (x, depth) => 24 * Math.sin(x / 72 + 3 * depth),
  arches: (x, depth) => (20 + 80 * depth) * (0.45 - (x / 300) ** 2),
  hammocks: (x) => -90 * (0.85 - (x / 300) ** 2),
  slope: (x, depth) => -0.2 * x * (1 - depth) - 36 * (1 - depth),
} satisfies Record<string, Relief>;

const TOP = 436;
const BOTTOM = -226;

/** Rows that run back and forth across the corridor, joined by round turns. */
export function sweeps(rows: number, relief: Relief): PathShape {
  const pitch = (TOP - BOTTOM) / (rows - 1);
  const radius = pitch * 0.57;
  const turns = Array.from({ length: rows - 1 }, (_, i): Pulley => {
    const side = i % 2 === 0 ? 1 : -1;
    return [side * (312 - radius), TOP - (i + 0.5) * pitch, -side * radius];
  });
  const last = rows % 2 === 1 ? 1 : -1;
  const line = belt([
    [ENTRANCE.x, ENTRANCE.y, 0],
    [ENTRANCE.x + 90, TOP + 80, 90],
    ...turns,
    [last * 150, BOTTOM - 70, -last * 75],
    [last * 225, BOTTOM - 72, 0],
  ]);
  const lifted = ({ x, y }: Point) => ({
    x,
    y: y > 600 ? y : y + Math.min(1, (600 - y) / 170) * relief(x, (TOP - y) / (TOP - BOTTOM)),
  });
  return { ...CORRIDOR, lines: [line.map(lifted)] };
}

/** A spiral that runs inwards and back out between its own turns. */
export function coil(): PathShape {
  const [gap, middle] = [120, 96];
  const turn = (lift: number, radius: number): Pulley => [0, middle + (lift * gap) / 2, radius * gap];
  const line = belt([
    [ENTRANCE.x, ENTRANCE.y, 0],
    [ENTRANCE.x + 70, middle + 3 * gap + 70, 70],
    turn(1, -2.5),
    turn(-1, -1.5),
    turn(1, -0.5),
    turn(-1, 0.5),
    turn(1, 1.5),
    turn(-1, 2.5),
    [110, middle - 3 * gap, 0],
  ]);
  return { ...CORRIDOR, lines: [line] };
}

/** The outline that a pinwheel's arms follow: its relative radius (about 1) at an angle. */
export type Outline = (angle: number) => number;

const squarish = (power: number, angle: number) =>
  (Math.abs(Math.cos(angle)) ** power + Math.abs(Math.sin(angle)) ** power) ** (-1 / power);

export const outlines = {
  oval: () => 1,
  pillow: (angle) => squarish(3.4, angle),
  flower: (angle) => squarish(2.4, angle) * (0.965 + 0.045 * Math.cos(8 * angle)),
  peanut: (angle) => squarish(3, angle) * (1 - 0.1 * Math.cos(angle) ** 8),
} satisfies Record<string, Outline>;

/** The distance from the screen's edge to the outer lane. It is larger vertically to clear the top wall. */
const RIM = { x: 50, y: 225 };
/** The inner radius at which the arms end, and their horizontal spacing. */
const HUB = { x: 150, y: 200 };
const LANE = 116;

/** Interleaved arms that spiral clockwise towards the player. */
export function pinwheel(arms: number, outline: Outline, scale: number): PathShape {
  const field: Field = { place: PlayerMode.stands, scale };
  const visible = visibleExtent(field);
  const outer = { x: visible.x - RIM.x / scale, y: visible.y - RIM.y / scale };
  const sweep = (2 * Math.PI * (outer.x - HUB.x)) / LANE / arms;
  const lines = Array.from({ length: arms }, (_, arm) => {
    const first = Math.PI / 2 - (2 * Math.PI * arm) / arms;
    const spiral = Array.from({ length: 401 }, (_, i) => {
      const [share, angle] = [i / 400, first - (sweep * i) / 400];
      const out = (axis: 'x' | 'y') => (outer[axis] + (HUB[axis] - outer[axis]) * share) * outline(angle);
      return { x: out('x') * Math.cos(angle), y: out('y') * Math.sin(angle) };
    });
    return withLeadIn(spiral, field);
  });
  return { ...field, lines };
}

/** Extends a line backwards until it leaves the screen at a right angle to the wall. */
function withLeadIn(line: readonly Point[], field: Field): Point[] {
  const [dx, dy] = [line[0].x - line[1].x, line[0].y - line[1].y];
  const out = (Math.round(Math.atan2(dy, dx) / (Math.PI / 2)) * Math.PI) / 2;
  const spawn = spawnExtent(field);
  const isOut = ({ x, y }: Point) => Math.abs(x) > spawn.x || Math.abs(y) > spawn.y;
  return steered([...line].reverse(), () => out, isOut).reverse();
}

import { random, type Point } from '@/engine';
import { evenly, lengthOf, rounded } from './curve';
import { fields, positionOf, type Field, type FieldName } from './field';
import { walkOver, type Cell, type Manner } from './walk';

/** What makes the paths of a level. */
export interface Course {
  field: FieldName;
  manner: Manner;
  seed: number;
  /** How far the lanes sway. */
  sway?: number;
  /** How far the middle of the screen is lifted: rows become roofs, and together a zigzag. */
  peak?: number;
  /** Left and right changed places. */
  flipped?: boolean;
  /** The chains end at a patient in the maze, not at the player. */
  patient?: boolean;
  /** Points of each path, where this matters. */
  count?: number;
}

/** From one stored point to the next. */
export const SPACING = 34;

/** How far a chain's head starts beyond the edge of the screen. */
const HIDDEN = 90;

/** A single chain's path; where the screen is too small for it, the chain starts further away. */
const SHORTEST = 4500;

const halfWidth = (field: Field) => 375 / field.scale;
const halfHeight = (field: Field) => 667 / field.scale;

/** The way from the first cell out of the screen: up through the wall if it can, else to the next side. */
function wayIn(field: Field, cell: Cell): Point {
  const { x, y } = positionOf(field, cell);
  if (cell.row === 0) return { x, y: halfHeight(field) + HIDDEN };
  if (cell.column === 0) return { x: -halfWidth(field) - HIDDEN, y };
  if (cell.column === field.columns - 1) return { x: halfWidth(field) + HIDDEN, y };
  return { x, y: -halfHeight(field) - HIDDEN };
}

function corners(walk: readonly Point[]): Point[] {
  return walk.filter((_, i) => {
    const [before, after] = [walk[i - 1], walk[i + 1]];
    return !before || !after || (after.x !== before.x && after.y !== before.y);
  });
}

/** Where a patient lies: in the middle of the maze, away from the wall. */
const deepInside = ({ column, row }: Cell) => column > 0 && column < 5 && row > 1 && row < 6;

export function pathsOf(course: Course): Point[][] {
  const field: Field = fields[course.field];
  random.seed(course.seed);
  const phase = random.next() * 6;
  const atEdge = ({ column, row }: Cell) =>
    row === 0 || column === 0 || column === field.columns - 1 || row === field.rows - 1;
  const lines: Point[][] = [];
  for (const area of field.areas) {
    if (area.mirrors !== undefined) {
      lines.push(lines[area.mirrors].map(({ x, y }) => ({ x: -x, y })));
      continue;
    }
    const cells: Cell[] = [];
    for (let row = 0; row < field.rows; row++)
      for (let column = 0; column < field.columns; column++)
        if (area.cells({ column, row })) cells.push({ column, row });
    const isExit = course.patient ? deepInside : area.isExit;
    const walk = walkOver(cells, area.isEntry ?? atEdge, isExit, course.manner);
    const stops = walk.map((cell) => positionOf(field, cell));
    if (field.place === 1 && !course.patient) stops.push({ x: stops.at(-1)!.x, y: stops.at(-1)!.y - 70 });
    lines.push(rounded(corners([wayIn(field, walk[0]), ...stops]), field.gap / 2, field.gap * 0.92));
  }
  random.seed(null);
  const { sway = 0, peak = 0 } = course;
  return lines.map((line) => {
    const bent = line.map(({ x, y }) => ({
      x: (course.flipped ? -x : x) + sway * Math.sin(y / 150 + phase),
      y: y + sway * Math.sin(x / 130 + phase) + peak * (0.5 - Math.min(1, Math.abs(x) / 300)),
    }));
    const length = Math.max(lengthOf(bent), lines.length === 1 ? SHORTEST : 0);
    const count = course.count ?? Math.ceil(length / SPACING) + 1;
    return evenly(bent, SPACING, count).map(({ x, y }) => ({ x: tenth(x), y: tenth(y) }));
  });
}

const tenth = (value: number) => Math.round(value * 10) / 10;

import type { Point, Shape } from '@/engine';

type Outline = Point[];

interface Area {
  readonly points: Outline;
  readonly holes: Outline[];
}

/** A corner closer to the line between its neighbours is left out. */
const FLAT = 0.1;
/** The narrow end of a gap between two lanes can break up into smaller holes than this, which are left out. */
const SMALLEST_HOLE = 40;

/**
 * The surface of lanes, as areas that don't overlap. Translucent strokes would show a seam wherever a lane
 * covers itself in a tight bend, and darker patches where several lanes meet.
 */
export class LaneSurface {
  private readonly left: number;
  private readonly bottom: number;
  private readonly columns: number;
  /** The squared distance from each grid point to the nearest path, or Infinity if that is far away. */
  private readonly squares: Float32Array;

  /**
   * `reach` is half the width of the widest surface that will be needed, and `cell` the spacing of the grid on which
   * distances are measured. A finer grid only looks smoother in bends that are hardly wider than the surface.
   */
  constructor(
    paths: readonly (readonly Point[])[],
    reach: number,
    private readonly cell = 8,
  ) {
    const points = paths.flat();
    const margin = reach + 2 * cell;
    const range = (values: readonly number[]) => {
      const start = Math.min(...values) - margin;
      return [start, Math.ceil((Math.max(...values) + margin - start) / cell)];
    };
    const [left, columns] = range(points.map(({ x }) => x));
    const [bottom, rows] = range(points.map(({ y }) => y));
    this.left = left;
    this.bottom = bottom;
    this.columns = columns;
    this.squares = new Float32Array(columns * rows).fill(Infinity);
    for (const path of paths) {
      const line: Point[] = [];
      for (const point of path) extend(line, point);
      for (let i = 1; i < line.length; i++) this.measure(line[i - 1], line[i], reach + cell);
    }
  }

  /** Paints all points within a distance of a path. */
  shapes(distance: number, fill: string, alpha: number): Shape[] {
    return this.within(distance).map((area) => ({ kind: 'area', ...area, paint: { fill, alpha } }));
  }

  /** Covers all points within a distance of a path. */
  within(distance: number): Area[] {
    const next = this.trace(distance * distance);
    const areas: Area[] = [];
    const holes: Outline[] = [];
    for (const start of next.keys()) {
      const outline: Outline = [];
      for (let side = start; next.has(side);) {
        extend(outline, this.crossing(side, distance));
        const following = next.get(side)!;
        next.delete(side);
        side = following;
      }
      const size = signedSize(outline);
      if (size > 0) areas.push({ points: outline, holes: [] });
      else if (size < -SMALLEST_HOLE) holes.push(outline);
    }
    // Several areas can surround a hole. The innermost was found last, because it begins furthest up.
    for (const hole of holes) areas.findLast(({ points }) => surrounds(points, hole[0]))!.holes.push(hole);
    return areas;
  }

  /** Updates the grid points near a straight piece of a path. */
  private measure(from: Point, to: Point, reach: number): void {
    const { cell, left, bottom, columns, squares } = this;
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    const squaredLength = dx * dx + dy * dy || 1;
    const nearby = (a: number, b: number, start: number) => [
      Math.ceil((Math.min(a, b) - reach - start) / cell),
      Math.floor((Math.max(a, b) + reach - start) / cell),
    ];
    const [firstColumn, lastColumn] = nearby(from.x, to.x, left);
    const [firstRow, lastRow] = nearby(from.y, to.y, bottom);
    // The first battle runs this loop with cold code, in which calls to Math would take most of the time.
    for (let row = firstRow; row <= lastRow; row++) {
      const y = bottom + row * cell - from.y;
      for (let column = firstColumn; column <= lastColumn; column++) {
        const x = left + column * cell - from.x;
        const along = (x * dx + y * dy) / squaredLength;
        const share = along < 0 ? 0 : along > 1 ? 1 : along;
        const awayX = x - share * dx;
        const awayY = y - share * dy;
        const square = awayX * awayX + awayY * awayY;
        const i = row * columns + column;
        if (square < squares[i]) squares[i] = square;
      }
    }
  }

  /**
   * Follows the outlines from cell to cell of the grid ("marching squares"), with the surface on their left. Maps each cell
   * side that is crossed to the next one. A side has the index of its left or lower end, doubled, plus 1 if it is vertical.
   */
  private trace(limit: number): Map<number, number> {
    const { columns, squares } = this;
    const next = new Map<number, number>();
    for (let i = 0; i < squares.length - columns - 1; i++) {
      const isCovered = squares[i] < limit;
      // Most cells are wholly covered or empty, so only the others are worth an array.
      if (
        squares[i + 1] < limit === isCovered &&
        squares[i + columns] < limit === isCovered &&
        squares[i + columns + 1] < limit === isCovered
      )
        continue;
      const covered = [i, i + 1, i + columns + 1, i + columns].map((corner) => squares[corner] < limit);
      const sides = [2 * i, 2 * (i + 1) + 1, 2 * (i + columns), 2 * i + 1];
      for (let k = 0; k < 4; k++) {
        if (!covered[k] || covered[(k + 1) % 4]) continue;
        let end = (k + 1) % 4;
        while (!covered[(end + 1) % 4]) end = (end + 1) % 4;
        next.set(sides[k], sides[end]);
      }
    }
    return next;
  }

  /** The point on a cell's side at a distance from the nearest path. */
  private crossing(side: number, distance: number): Point {
    const { cell, left, bottom, columns, squares } = this;
    const i = side >> 1;
    const isVertical = side % 2 === 1;
    const start = Math.sqrt(squares[i]);
    const end = Math.sqrt(squares[i + (isVertical ? columns : 1)]);
    const share = (distance - start) / (end - start);
    return {
      x: left + ((i % columns) + (isVertical ? 0 : share)) * cell,
      y: bottom + (Math.floor(i / columns) + (isVertical ? share : 0)) * cell,
    };
  }
}

/**
 * Adds a point to a line and drops corners that become flat. Besides taking time, they would lead to triangles so thin
 * that rounding makes them overlap their neighbours.
 */
function extend(line: Point[], point: Point): void {
  while (line.length > 1 && isFlat(line.at(-2)!, line.at(-1)!, point)) line.pop();
  line.push(point);
}

function isFlat(from: Point, corner: Point, to: Point): boolean {
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const cross = (corner.x - from.x) * dy - (corner.y - from.y) * dx;
  return Math.abs(cross) < FLAT * Math.hypot(dx, dy);
}

/** The size of the enclosed area, negative if the outline runs clockwise. */
const signedSize = (outline: Outline): number =>
  outline.reduce((sum, to, i) => {
    const from = outline.at(i - 1)!;
    return sum + (from.x * to.y - to.x * from.y) / 2;
  }, 0);

/** By the even-odd rule. */
function surrounds(outline: Outline, { x, y }: Point): boolean {
  const crossings = outline.filter((to, i) => {
    const from = outline.at(i - 1)!;
    return from.y > y !== to.y > y && x < from.x + ((to.x - from.x) * (y - from.y)) / (to.y - from.y);
  });
  return crossings.length % 2 === 1;
}

import type { Point } from '@/engine';

type Polygon = readonly Point[];

/** The spacing of the grid on which distances are measured. A finer one would not look any smoother. */
const CELL = 10;

/**
 * The surface of a level's lanes, as polygons that don't overlap. Translucent strokes would show a seam wherever a lane
 * covers itself in a tight bend, and darker patches where several lanes meet.
 */
export class LaneSurface {
  private readonly left: number;
  private readonly bottom: number;
  private readonly columns: number;
  /** The distance from each grid point to the nearest path, or Infinity if that is far away. */
  private readonly distances: Float32Array;

  /** `reach` is half the width of the widest surface that will be needed. */
  constructor(paths: readonly (readonly Point[])[], reach: number) {
    const points = paths.flat();
    const margin = reach + 2 * CELL;
    const range = (values: readonly number[]) => {
      const start = Math.min(...values) - margin;
      return [start, Math.ceil((Math.max(...values) + margin - start) / CELL)];
    };
    const [left, columns] = range(points.map(({ x }) => x));
    const [bottom, rows] = range(points.map(({ y }) => y));
    this.left = left;
    this.bottom = bottom;
    this.columns = columns;
    this.distances = new Float32Array(columns * rows).fill(Infinity);
    for (const path of paths) {
      for (let i = 1; i < path.length; i++) this.measure(path[i - 1], path[i], reach + CELL);
    }
  }

  /**
   * Covers all points within a distance of a path. The polygons only share horizontal and vertical sides, which leaves no
   * gaps between them.
   */
  within(distance: number): Polygon[] {
    const { columns, distances } = this;
    const polygons: Polygon[] = [];
    /** The first of the preceding cells in the row that are wholly covered. */
    let first = -1;
    for (let i = 0; i < distances.length - columns; i++) {
      // Most cells are wholly covered or empty, so only the others are worth an array.
      const covered =
        Number(distances[i] < distance) +
        Number(distances[i + 1] < distance) +
        Number(distances[i + columns] < distance) +
        Number(distances[i + columns + 1] < distance);
      if (covered === 4) {
        if (first < 0) first = i;
        continue;
      }
      if (first >= 0)
        polygons.push([first, i, i + columns, first + columns].map((corner) => this.at(corner)));
      first = -1;
      if (covered > 0) polygons.push(this.cut([i, i + 1, i + columns + 1, i + columns], distance));
    }
    return polygons;
  }

  /** Updates the grid points near a straight piece of a path. */
  private measure(from: Point, to: Point, reach: number): void {
    const { left, bottom, columns, distances } = this;
    const [dx, dy] = [to.x - from.x, to.y - from.y];
    const squared = dx * dx + dy * dy || 1;
    const nearby = (a: number, b: number, start: number) => [
      Math.ceil((Math.min(a, b) - reach - start) / CELL),
      Math.floor((Math.max(a, b) + reach - start) / CELL),
    ];
    const [firstColumn, lastColumn] = nearby(from.x, to.x, left);
    const [firstRow, lastRow] = nearby(from.y, to.y, bottom);
    for (let row = firstRow; row <= lastRow; row++) {
      const y = bottom + row * CELL - from.y;
      for (let column = firstColumn; column <= lastColumn; column++) {
        const x = left + column * CELL - from.x;
        const share = Math.max(0, Math.min(1, (x * dx + y * dy) / squared));
        const distance = Math.sqrt((x - share * dx) ** 2 + (y - share * dy) ** 2);
        const i = row * columns + column;
        if (distance < distances[i]) distances[i] = distance;
      }
    }
  }

  /** The covered part of a grid cell ("marching squares"). */
  private cut(corners: readonly number[], distance: number): Polygon {
    const { distances } = this;
    return corners.flatMap((corner, k) => {
      const next = corners[(k + 1) % 4];
      const [here, there] = [distances[corner], distances[next]];
      const points = here < distance ? [this.at(corner)] : [];
      if (here < distance === there < distance) return points;
      const share = (distance - here) / (there - here);
      const [from, to] = [this.at(corner), this.at(next)];
      return [...points, { x: from.x + (to.x - from.x) * share, y: from.y + (to.y - from.y) * share }];
    });
  }

  private at(index: number): Point {
    return {
      x: this.left + (index % this.columns) * CELL,
      y: this.bottom + Math.floor(index / this.columns) * CELL,
    };
  }
}

import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import type { Room } from './room';
import type { Cell } from './walk';

/** The grid that a level's paths share, and the part of it that each chain has to itself. */
export interface Grid extends Room {
  gap: number;
  columns: number;
  rows: number;
  /** The y of the first row. */
  top: number;
  /** For each chain its cells; a chain with `mirrors` copies another one's walk. */
  areas: Area[];
}

export interface Area {
  cells: (cell: Cell) => boolean;
  isExit: (cell: Cell) => boolean;
  /** The walk of this chain is that of the area with this index, mirrored left to right. */
  mirrors?: number;
  /** Cells where the chain may come in; by default those at the sides of the screen. */
  isEntry?: (cell: Cell) => boolean;
}

export const positionOf = (grid: Grid, { column, row }: Cell): Point => ({
  x: (column - (grid.columns - 1) / 2) * grid.gap,
  y: grid.top - row * grid.gap,
});

/** The player at the bottom: chains come through the wall at the top and end above the player. */
function below(columnsOf: readonly (readonly [number, number, number?])[]): Grid {
  return {
    place: PlayerMode.moves,
    scale: 1,
    gap: 112,
    columns: 6,
    rows: 7,
    top: 452,
    areas: columnsOf.map(([from, to, mirrors]) => ({
      cells: ({ column }) => column >= from && column <= to,
      isEntry: ({ column, row }) => row === 0 && column === from,
      isExit: ({ row }) => row === 6,
      mirrors,
    })),
  };
}

/** The player in the middle of a hole of `holeRows` rows and two columns. */
function around(
  scale: number,
  columns: number,
  rows: number,
  holeRows: number,
  areas: (inHole: (cell: Cell) => boolean, atHole: (cell: Cell) => boolean) => Area[],
): Grid {
  const gap = columns > 6 ? 114 : 124;
  const middle = columns / 2;
  const first = (rows - holeRows) / 2;
  const near = (cell: Cell, more: number) =>
    cell.row >= first - more &&
    cell.row < first + holeRows + more &&
    cell.column >= middle - 1 - more &&
    cell.column < middle + 1 + more;
  const inHole = (cell: Cell) => near(cell, 0);
  // Beside the hole, not at its corners: from there the head runs straight at the player.
  const atHole = (cell: Cell) =>
    !inHole(cell) &&
    near(cell, 1) &&
    ((cell.row >= first && cell.row < first + holeRows) ||
      (cell.column >= middle - 1 && cell.column <= middle));
  return {
    place: PlayerMode.stands,
    scale,
    gap,
    columns,
    rows,
    top: ((rows - 1) / 2) * gap,
    areas: areas(inHole, atHole).map((area) => ({
      ...area,
      cells: (cell) => !inHole(cell) && area.cells(cell),
    })),
  };
}

const anywhere = () => true;

export const grids = {
  one: below([[0, 5]]),
  two: below([
    [0, 2],
    [3, 5, 0],
  ]),
  three: below([
    [0, 1],
    [2, 3],
    [4, 5, 0],
  ]),
  ring: around(0.9, 6, 9, 3, (_, isExit) => [{ cells: anywhere, isExit }]),
  // Without the lowest corner: a walk over every cell needs as many even ones as odd ones.
  ringOfTwo: around(0.9, 6, 9, 3, (_, isExit) => [
    { cells: ({ column, row }) => column < 3 && column + 8 - row > 0, isExit },
    { cells: ({ column }) => column > 2, isExit, mirrors: 0 },
  ]),
  ringOfUpAndDown: around(0.9, 6, 9, 3, (_, isExit) => [
    { cells: ({ row }) => row < 4, isExit },
    { cells: ({ row }) => row > 3, isExit },
  ]),
  ringOfThree: around(0.8, 8, 10, 2, (_, isExit) => [
    { cells: ({ row }) => row < 4, isExit },
    { cells: ({ column, row }) => row > 3 && column < 4, isExit },
    { cells: ({ column, row }) => row > 3 && column > 3, isExit, mirrors: 1 },
  ]),
  ringOfFour: around(0.8, 8, 10, 2, (_, isExit) => [
    { cells: ({ column, row }) => row < 5 && column < 4, isExit },
    { cells: ({ column, row }) => row < 5 && column > 3, isExit, mirrors: 0 },
    { cells: ({ column, row }) => row > 4 && column < 4, isExit },
    { cells: ({ column, row }) => row > 4 && column > 3, isExit, mirrors: 2 },
  ]),
  ringOfFive: around(0.8, 8, 10, 2, (_, isExit) => [
    { cells: ({ column, row }) => row < 2 || (row < 4 && column > 2 && column < 5), isExit },
    { cells: ({ column, row }) => row > 1 && row < 6 && column < 3, isExit },
    { cells: ({ column, row }) => row > 1 && row < 6 && column > 4, isExit, mirrors: 1 },
    { cells: ({ column, row }) => row > 5 && column < 4, isExit },
    { cells: ({ column, row }) => row > 5 && column > 3, isExit, mirrors: 3 },
  ]),
} satisfies Record<string, Grid>;

export type GridName = keyof typeof grids;

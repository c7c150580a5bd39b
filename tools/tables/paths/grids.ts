import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import type { Field } from './field';
import type { Cell } from './walk';

/** The grid that a level's paths share, divided into one area per chain. */
export interface Grid extends Field {
  gap: number;
  columns: number;
  rows: number;
  /** The y of the first row. */
  top: number;
  /** One area per chain. */
  areas: Area[];
}

export interface Area {
  cells: (cell: Cell) => boolean;
  isExit: (cell: Cell) => boolean;
  /** The index of the area whose walk this chain copies, mirrored horizontally. */
  mirrors?: number;
  /** The cells where the chain may enter; by default those at the sides of the screen. */
  isEntry?: (cell: Cell) => boolean;
}

export const positionOf = (grid: Grid, { column, row }: Cell): Point => ({
  x: (column - (grid.columns - 1) / 2) * grid.gap,
  y: grid.top - row * grid.gap,
});

/** A grid above the player. Chains enter through the top wall and end in the lowest row. */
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

/** A grid around the player, who stands in a hole of `holeRows` rows and two columns. */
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
  // Exits lie beside the hole, not at its corners, so that the head can run straight at the player.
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
  // The lowest corner is left out: a walk over every cell needs equal numbers of even and odd cells.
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

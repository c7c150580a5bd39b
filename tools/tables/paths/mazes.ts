import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import { rounded, shortened } from './curve';
import { grids, positionOf, type Grid, type GridName } from './grids';
import { outskirtsOf, type Figure } from './room';
import { walkOver, type Cell, type Manner } from './walk';

/** Where a patient lies: in the middle of the maze, away from the wall. */
const deepInside = ({ column, row }: Cell) => column > 0 && column < 5 && row > 1 && row < 6;

/** Walks over all cells of a grid, by chance; towards the player, or a patient in their middle. */
export function maze(name: GridName, manner: Manner, toPatient = false): Figure {
  const grid: Grid = grids[name];
  const atSide = ({ column }: Cell) => column === 0 || column === grid.columns - 1;
  const lines: Point[][] = [];
  for (const area of grid.areas) {
    if (area.mirrors !== undefined) {
      lines.push(lines[area.mirrors].map(({ x, y }) => ({ x: -x, y })));
      continue;
    }
    const cells = cellsOf(grid).filter(area.cells);
    const walk = walkOver(cells, {
      isEntry: area.isEntry ?? atSide,
      isExit: toPatient ? deepInside : area.isExit,
      manner,
      isSeenFromBelow: grid.place === PlayerMode.moves,
    });
    const stops = walk.map((cell) => positionOf(grid, cell));
    const line = rounded(corners([wayIn(grid, stops[0]), ...stops]), grid.gap / 2, grid.gap * 0.92);
    // The turn towards the player takes the room of the last cell.
    lines.push(toPatient ? line : shortened(line, grid.gap / 2));
  }
  return { place: grid.place, scale: grid.scale, lines };
}

const cellsOf = ({ columns, rows }: Grid): Cell[] =>
  Array.from({ length: columns * rows }, (_, i) => ({ column: i % columns, row: Math.floor(i / columns) }));

/** Through the upper wall; in a room through its sides, where the display hides no mouth. */
function wayIn(grid: Grid, { x, y }: Point): Point {
  const outskirts = outskirtsOf(grid);
  return grid.place === PlayerMode.moves ? { x, y: outskirts.y } : { x: Math.sign(x) * outskirts.x, y };
}

function corners(walk: readonly Point[]): Point[] {
  return walk.filter((_, i) => {
    const [before, after] = [walk[i - 1], walk[i + 1]];
    return !before || !after || (after.x !== before.x && after.y !== before.y);
  });
}

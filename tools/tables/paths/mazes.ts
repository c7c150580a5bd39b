import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';
import { rounded, shortened } from './curve';
import { grids, positionOf, type Grid, type GridName } from './grids';
import { spawnExtent, type PathShape } from './field';
import { walkOver, type Cell, type WalkStyle } from './walk';

/** The cells where a patient can lie: in the middle of the maze, away from the wall. */
const deepInside = ({ column, row }: Cell) => column > 0 && column < 5 && row > 1 && row < 6;

/** Random paths that cover every cell of a grid and end at the player, or at a patient inside the grid. */
export function maze(name: GridName, style: WalkStyle, toPatient = false): PathShape {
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
      style,
      isSeenFromBelow: grid.place === PlayerMode.moves,
    });
    const stops = walk.map((cell) => positionOf(grid, cell));
    const line = rounded(corners([startPoint(grid, stops[0]), ...stops]), grid.gap / 2, grid.gap * 0.92);
    // Leave space in the last cell for the turn towards the player.
    lines.push(toPatient ? line : shortened(line, grid.gap / 2));
  }
  return { place: grid.place, scale: grid.scale, lines };
}

const cellsOf = ({ columns, rows }: Grid): Cell[] =>
  Array.from({ length: columns * rows }, (_, i) => ({ column: i % columns, row: Math.floor(i / columns) }));

/**
 * The off-screen start: above the top wall, or at the sides if the player is in the middle (clear of the
 * HUD).
 */
function startPoint(grid: Grid, { x, y }: Point): Point {
  const spawn = spawnExtent(grid);
  return grid.place === PlayerMode.moves ? { x, y: spawn.y } : { x: Math.sign(x) * spawn.x, y };
}

function corners(walk: readonly Point[]): Point[] {
  return walk.filter((_, i) => {
    const [before, after] = [walk[i - 1], walk[i + 1]];
    return !before || !after || (after.x !== before.x && after.y !== before.y);
  });
}

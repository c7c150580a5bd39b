import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';

/** A level's playing field: the player's position and the camera zoom (below 1 shows more). */
export interface Field {
  readonly place: PlayerMode;
  readonly scale: number;
}

/** The lines that a level's chains follow, each from off screen to near its goal. */
export interface PathShape extends Field {
  readonly lines: readonly (readonly Point[])[];
}

/** How far a chain's head starts beyond the edge of the screen. */
const SPAWN_MARGIN = 90;

/** Half the width and height of the visible area. */
export const visibleExtent = ({ scale }: Field): Point => ({ x: 375 / scale, y: 667 / scale });

/** Half the width and height of the area on whose edge the chains start. */
export function spawnExtent(field: Field): Point {
  const { x, y } = visibleExtent(field);
  return { x: x + SPAWN_MARGIN, y: y + SPAWN_MARGIN };
}

/** The player's position at the design resolution. */
export const playerIn = ({ place }: Field): Point => ({ x: 0, y: place === PlayerMode.moves ? -581 : 0 });

import type { Point } from '@/engine';
import { PlayerMode } from '@/battle/Const_Game';

/** Where a level's paths lie: how its player stands, and how far the camera draws back (below 1 it sees more). */
export interface Room {
  readonly place: PlayerMode;
  readonly scale: number;
}

/** The lines that a level's chains take, each from outside the screen to near its goal. */
export interface Figure extends Room {
  readonly lines: readonly (readonly Point[])[];
}

/** How far a chain's head starts beyond the edge of the screen. */
const HIDDEN = 90;

/** Half the width and half the height of what is seen. */
export const sightOf = ({ scale }: Room): Point => ({ x: 375 / scale, y: 667 / scale });

/** The same up to where the chains begin. */
export function outskirtsOf(room: Room): Point {
  const { x, y } = sightOf(room);
  return { x: x + HIDDEN, y: y + HIDDEN };
}

/** Where the player stands on a screen as large as the design. */
export const playerIn = ({ place }: Room): Point => ({ x: 0, y: place === PlayerMode.moves ? -581 : 0 });

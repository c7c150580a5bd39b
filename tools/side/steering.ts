import { point, type Node } from '@/engine';
import type { Hand } from './Hand';

/** Updates between two of a bot's decisions: a person's reaction time. */
export const REACTION_UPDATES = 12;

/** Where the thumb rests while the squad is in the middle. */
const THUMB = point(375, 120);

/** Drags a squad towards an x of its parent, for games that use `dragSideways`. */
export function steer(hand: Hand, squad: Node, x: number): void {
  if (hand.position) hand.moveTowards(point(THUMB.x + x, THUMB.y));
  else hand.down(point(THUMB.x + squad.x, THUMB.y));
}

import { clock, hostEvents } from '@/engine';

/** How often the player has returned to the hidden game. */
let returns = 0;
hostEvents.on('show', () => returns++);

/**
 * Starts a pause in which taps don't count, and returns a function that says whether it still lasts. Time in use stands
 * still while a video hides the game, so the pause also ends when the player returns.
 */
export function pauseTaps(milliseconds: number): () => boolean {
  const end = clock.monotonic() + milliseconds;
  const returnsBefore = returns;
  return () => returns === returnsBefore && clock.monotonic() < end;
}

import { clock, hostEvents } from '@/engine';

/**
 * For so many milliseconds after the return, a tap from before the video may still arrive, and the host may not have
 * reported the video's end yet.
 */
const AFTER_RETURN = 500;

/** How often the player has returned to the hidden game. */
let returns = 0;
hostEvents.on('show', () => clock.after(AFTER_RETURN, () => returns++));

/**
 * Starts a pause in which taps don't count, and returns a function that says whether it still lasts. Time in use stands
 * still while a video hides the game, so the pause also ends soon after the player's return.
 */
export function pauseTaps(milliseconds: number): () => boolean {
  const end = clock.monotonic() + milliseconds;
  const returnsBefore = returns;
  return () => returns === returnsBefore && clock.monotonic() < end;
}

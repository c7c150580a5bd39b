import { Emitter } from './events';

interface HostEvents {
  /** The page was hidden, by another tab or app or a locked phone. It may never be shown again. */
  hide: [];
  show: [];
  /** Another window of the game has changed the storage. */
  stored: [];
  /** The player pressed the page beside the game, which has free space in a wide window. */
  pressedBeside: [];
}

/** Emitted synchronously by the page, outside the updates. Saving and music depend on them. */
export const hostEvents = new Emitter<HostEvents>();

import { Emitter } from './events';

interface HostEvents {
  /** The page went out of sight: another tab, another app, a locked phone. It may never come back. */
  hide: [];
  show: [];
  /** Another window of the game has changed the stored texts. */
  stored: [];
}

/** Raised by the page at once, outside the updates: saves and music hang on them. */
export const hostEvents = new Emitter<HostEvents>();

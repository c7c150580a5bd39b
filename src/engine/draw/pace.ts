import { UPDATE } from '../step';

/** What one refresh of the display asks for. */
export interface Beat {
  /** Game updates to run: none, one or two. */
  updates: number;
  /** How far the picture lies between the last two updates; 1 is the last one itself. */
  share: number;
}

/** A display whose refreshes are this close to whole updates, in shares of one, keeps step with them. */
const SLACK = 0.08;
/** More updates would make a slow device slower still: the game waits instead. */
const MOST = 2;
/** So many refreshes tell what the display usually does. */
const REMEMBERED = 9;

/**
 * Turns the refreshes of any display into 60 updates a second. At 60 or 30 Hz each refresh runs a whole number
 * of updates and shows the last one, however unevenly it comes. Other displays show what lies between two
 * updates, or everything that moves would stumble.
 */
export class Pace {
  private readonly recent: number[] = [];
  /** Updates' worth of time that no update has covered yet. */
  private left = 0;

  refresh(seconds: number): Beat {
    const due = seconds / UPDATE;
    this.recent.push(due);
    if (this.recent.length > REMEMBERED) this.recent.shift();
    const usual = [...this.recent].sort((a, b) => a - b)[this.recent.length >> 1];
    const steps = Math.round(usual);
    if (steps > 0 && Math.abs(usual - steps) < SLACK * steps) {
      this.left = 0;
      return { updates: Math.min(Math.max(1, Math.round(due)), MOST), share: 1 };
    }
    this.left += due;
    const updates = Math.min(Math.floor(this.left + 1e-6), MOST);
    this.left = Math.max(0, this.left - updates);
    // A longer pause is dropped.
    if (this.left > 1) this.left = 0;
    return { updates, share: this.left };
  }
}

import { UPDATE } from '../step';

/** The work for one display refresh. */
export interface Beat {
  /** Game updates to run: none, one or two. */
  updates: number;
  /** The interpolation fraction between the last two updates; 1 shows the last update. */
  share: number;
}

/**
 * A display counts as in step if its refresh interval is within this fraction of a whole number of updates.
 */
const SLACK = 0.08;
/** More updates per refresh would make a slow device even slower, so the game slows down instead. */
const MAX_UPDATES = 2;
/** The number of recent refreshes used to estimate the display's rate. */
const SAMPLE_SIZE = 9;

/**
 * Converts any refresh rate into 60 updates a second. At 60 or 30 Hz, each refresh runs a whole number of
 * updates regardless of jitter. Other displays interpolate between updates, or motion would stutter.
 */
export class Pace {
  private readonly recent: number[] = [];
  /** Accumulated time that no update has covered yet, in updates. */
  private left = 0;

  refresh(seconds: number): Beat {
    const due = seconds / UPDATE;
    this.recent.push(due);
    if (this.recent.length > SAMPLE_SIZE) this.recent.shift();
    const usual = [...this.recent].sort((a, b) => a - b)[this.recent.length >> 1];
    const steps = Math.round(usual);
    if (steps > 0 && Math.abs(usual - steps) < SLACK * steps) {
      this.left = 0;
      return { updates: Math.min(Math.max(1, Math.round(due)), MAX_UPDATES), share: 1 };
    }
    this.left += due;
    const updates = Math.min(Math.floor(this.left + 1e-6), MAX_UPDATES);
    this.left = Math.max(0, this.left - updates);
    // A longer pause is dropped.
    if (this.left > 1) this.left = 0;
    return { updates, share: this.left };
  }
}

/**
 * The point in time that a frame shows. On displays that aren't in step with the updates, frames interpolate
 * between the last two updates by the fraction `share`.
 */
export const moment = {
  /** Incremented for each frame that includes a new update. */
  tick: 0,
  share: 1,

  /** `updates` is the number of updates since the last frame. */
  set(updates: number, share: number): void {
    if (updates > 0) this.tick++;
    // The interpolation spans all updates since the previous frame.
    this.share = updates > 1 ? 1 - (1 - share) / updates : share;
  },
};

/** A node that moves further than this in one update isn't interpolated. */
export const JUMP = 100;

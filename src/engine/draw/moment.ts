/**
 * The time a picture shows. On displays that keep no step with the updates it lies between the last two:
 * `share` of the way from the one before to the last.
 */
export const moment = {
  /** Goes up with each picture that has seen a new update. */
  tick: 0,
  share: 1,

  /** `updates` ran since the last picture. */
  set(updates: number, share: number): void {
    if (updates > 0) this.tick++;
    // The way from the picture before covers all updates that ran meanwhile.
    this.share = updates > 1 ? 1 - (1 - share) / updates : share;
  },
};

/** Farther than this in an update, nothing travels: it jumps. */
export const JUMP = 100;

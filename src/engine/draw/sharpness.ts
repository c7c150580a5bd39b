/** Pixel ratios, from the best to the lowest that still looks good on a small screen. */
const STEPS = [3, 2, 1.5, 1];
/** Frames measured before each decision: two seconds at full speed. */
const SAMPLE_FRAMES = 120;
/** A frame time above this many seconds is slow. */
const SLOW = 1 / 45;
/** A frame time above this many seconds is a pause, and is ignored. */
const PAUSE = 0.25;
/** A step down must reduce the frame time by this fraction, or it is reverted. */
const GAIN = 0.15;

/**
 * Lowers the resolution in steps while frames are slow. If a step doesn't help, fill rate isn't the
 * bottleneck: the step is reverted and no further ones are tried.
 */
export class Sharpness {
  /** The highest pixel ratio to draw at. */
  limit = STEPS[0];
  private frames = 0;
  private seconds = 0;
  private before: { limit: number; average: number } | null = null;
  private settled = false;

  /** Records a frame on a display with this pixel ratio. Returns whether `limit` has changed. */
  count(seconds: number, ratio: number): boolean {
    if (this.settled || seconds > PAUSE) return false;
    this.seconds += seconds;
    if (++this.frames < SAMPLE_FRAMES) return false;
    const average = this.seconds / this.frames;
    this.frames = 0;
    this.seconds = 0;
    return this.judge(average, Math.min(ratio, this.limit));
  }

  private judge(average: number, drawn: number): boolean {
    const { before } = this;
    this.before = null;
    if (before && average > before.average * (1 - GAIN)) {
      this.limit = before.limit;
      this.settled = true;
      return true;
    }
    const next = STEPS.find((step) => step < drawn);
    if (average < SLOW || next === undefined) return false;
    this.before = { limit: this.limit, average };
    this.limit = next;
    return true;
  }
}

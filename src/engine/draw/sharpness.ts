/** Device pixels per page pixel, from the best to what still looks good on a small screen. */
const STEPS = [3, 2, 1.5, 1];
/** Pictures that are looked at before anything changes: two seconds, if all is well. */
const PICTURES = 120;
/** Slower than this, in seconds a picture, is slow. */
const SLOW = 1 / 45;
/** A longer one is a pause. */
const PAUSE = 0.25;
/** A step down must save that share of the time, or it is taken back. */
const GAIN = 0.15;

/**
 * Lowers the resolution in steps while pictures stay slow because the graphics card has too many pixels to
 * fill. A step that doesn't help (the display or the processor is slow) is taken back, and it was the last.
 */
export class Sharpness {
  /** The most device pixels per page pixel that are drawn. */
  limit = STEPS[0];
  private pictures = 0;
  private seconds = 0;
  private before: { limit: number; average: number } | null = null;
  private settled = false;

  /** Counts a picture on a display with that many pixels; answers whether the limit changed. */
  count(seconds: number, ratio: number): boolean {
    if (this.settled || seconds > PAUSE) return false;
    this.seconds += seconds;
    if (++this.pictures < PICTURES) return false;
    const average = this.seconds / this.pictures;
    this.pictures = 0;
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

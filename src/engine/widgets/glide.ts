import { easings } from '../easing';

/** Overscroll meets increasing resistance, up to this fraction of the viewport. */
const SLACK = 0.5;
const GIVE = 0.55;
/** The fraction of the speed that remains after a second. */
const COASTING = 0.135;
/** The stiffness of the spring that pulls overscrolled content back. */
const SPRING = 14;
const FASTEST = 9000;
/** The speed limit when hitting an end, so that a long list doesn't overshoot far. */
const FASTEST_BEYOND = 2500;
/** Below this many pixels a second, the content stops. */
const REST = 12;

const between = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value));

/** One axis of a scroll view: the offset between 0 and `max`, with inertia and bounce. */
export class Glide {
  at = 0;
  /** The maximum offset, and the viewport's length. */
  private max = 0;
  private window = 0;
  private speed = 0;
  private dragged = 0;
  private held = false;
  private trip: { from: number; share: number; seconds: number; time: number } | null = null;

  constructor(private readonly options: { inertia: boolean; bounce: boolean }) {}

  get movable(): boolean {
    return this.max > 0;
  }

  get moving(): boolean {
    return Math.abs(this.speed) > REST * 10 || this.trip !== null;
  }

  /** Updates the limits, and clamps the offset if the content has shrunk. */
  fit(content: number, window: number): void {
    const before = this.max;
    this.max = Math.max(0, content - window);
    this.window = window;
    if (this.max < before && this.at <= before) this.at = Math.min(this.at, this.max);
  }

  stop(): void {
    this.speed = 0;
    this.trip = null;
  }

  grab(): void {
    this.stop();
    this.held = true;
    this.dragged = 0;
  }

  drag(by: number): void {
    this.dragged += by;
    const end = between(this.at, 0, this.max);
    const finger = end + taut(this.at - end, this.window * SLACK) + by;
    const next = between(finger, 0, this.max);
    this.at = this.options.bounce ? next + slack(finger - next, this.window * SLACK) : next;
  }

  release(): void {
    this.held = false;
    if (!this.options.inertia) this.speed = 0;
  }

  jump(to: number): void {
    this.stop();
    this.at = between(to, 0, this.max);
  }

  /** Scrolls to a fraction of the range, allowing for content that grows meanwhile. */
  travel(share: number, seconds: number): void {
    this.stop();
    if (seconds > 0) this.trip = { from: this.at, share, seconds, time: 0 };
    else this.at = share * this.max;
  }

  /** Scrolls by a distance, adding to any scroll in progress. Returns false if there is nothing to scroll. */
  push(by: number): boolean {
    if (by === 0 || this.max === 0) return false;
    const from = this.trip ? this.trip.share * this.max : this.at;
    this.travel(between(from + by, 0, this.max) / this.max, 0.15);
    return true;
  }

  advance(dt: number): void {
    if (this.held) {
      // Average with the previous speed, so that a finger that rests before lifting causes no fling.
      this.speed = between((this.speed + this.dragged / dt) / 2, -FASTEST, FASTEST);
      this.dragged = 0;
    } else if (this.trip) this.travelOn(this.trip, dt);
    else if (this.at < 0 || this.at > this.max) this.springBack(dt);
    else this.coast(dt);
  }

  private travelOn(trip: NonNullable<Glide['trip']>, dt: number): void {
    trip.time += dt;
    const done = trip.time >= trip.seconds - 1e-6;
    const goal = trip.share * this.max;
    this.at = done ? goal : trip.from + (goal - trip.from) * easings.cubicOut(trip.time / trip.seconds);
    if (done) this.trip = null;
  }

  private coast(dt: number): void {
    if (Math.abs(this.speed) < REST) this.speed = 0;
    if (this.speed === 0) return;
    this.at += this.speed * dt;
    this.speed *= COASTING ** dt;
    if (this.at >= 0 && this.at <= this.max) return;
    if (this.options.bounce) this.speed = between(this.speed, -FASTEST_BEYOND, FASTEST_BEYOND);
    else this.jump(this.at);
  }

  /** A critically damped spring, solved exactly for the time step. */
  private springBack(dt: number): void {
    const end = between(this.at, 0, this.max);
    const off = this.at - end;
    const pull = this.speed + SPRING * off;
    const fade = Math.exp(-SPRING * dt);
    this.at = end + (off + pull * dt) * fade;
    this.speed = (this.speed - SPRING * pull * dt) * fade;
    if (Math.abs(this.at - end) < 0.5 && Math.abs(this.speed) < REST) this.jump(end);
  }
}

/** Maps a drag of `by` beyond the end to the content's displacement. `taut` is the inverse. */
function slack(by: number, limit: number): number {
  return limit === 0 ? 0 : (Math.sign(by) * limit * Math.abs(by) * GIVE) / (Math.abs(by) * GIVE + limit);
}

function taut(off: number, limit: number): number {
  const share = Math.min(0.99, Math.abs(off) / limit || 0);
  return (Math.sign(off) * (limit / GIVE) * share) / (1 - share);
}

import { easings } from '../easing';

/** Beyond an end the content follows the finger more and more reluctantly, up to half a window. */
const SLACK = 0.5;
const GIVE = 0.55;
/** What is left of the speed after a second. */
const COASTING = 0.135;
/** How fast content returns from beyond an end. */
const SPRING = 14;
const FASTEST = 9000;
/** An end is hit with at most this speed, or a long list would shoot far beyond it. */
const FASTEST_BEYOND = 2500;
/** In pixels a second: below it nobody sees a movement. */
const REST = 12;

const between = (value: number, low: number, high: number) => Math.max(low, Math.min(high, value));

/** One direction of a scrolled content: where it is between 0 and `max`, and how it moves on by itself. */
export class Glide {
  at = 0;
  /** How far the content can go, and how much of it is seen. */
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

  /** Content that became shorter ends at its end. */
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

  /** Goes to a share of the way; what the content grows meanwhile is allowed for. */
  travel(share: number, seconds: number): void {
    this.stop();
    if (seconds > 0) this.trip = { from: this.at, share, seconds, time: 0 };
    else this.at = share * this.max;
  }

  /** Moves on a little, from where earlier pushes lead. Whether there is anything to move. */
  push(by: number): boolean {
    if (by === 0 || this.max === 0) return false;
    const from = this.trip ? this.trip.share * this.max : this.at;
    this.travel(between(from + by, 0, this.max) / this.max, 0.15);
    return true;
  }

  advance(dt: number): void {
    if (this.held) {
      // Half of the old speed stays: a finger that rests before it lets go leaves nothing to coast on.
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

  /** A spring that just doesn't swing, solved exactly for the time that passed. */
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

/** How far content gives way when the finger pulls it `by` beyond its end, and the way back. */
function slack(by: number, limit: number): number {
  return limit === 0 ? 0 : (Math.sign(by) * limit * Math.abs(by) * GIVE) / (Math.abs(by) * GIVE + limit);
}

function taut(off: number, limit: number): number {
  const share = Math.min(0.99, Math.abs(off) / limit || 0);
  return (Math.sign(off) * (limit / GIVE) * share) / (1 - share);
}

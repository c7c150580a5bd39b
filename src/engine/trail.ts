import { Color, type ColorLike } from './color';
import { Component } from './component';
import { animationTime } from './player';

/** The capacity of the ring buffer; a trail fades within half a second. */
const POINTS = 32;

/** A motion trail behind a node. Its points are sampled into a ring buffer when it is drawn. */
export class Trail extends Component {
  static override readonly authored: readonly string[] = ['width', 'fade', 'color', 'core'];

  /** The width at the node. The trail tapers towards its end. */
  width = 16;
  /** Seconds until a point is gone. */
  fade = 0.3;
  /** The width of a white core, as a fraction of the trail's. */
  core = 0;

  private readonly tint = new Color(0xffffff, () => this.touched(), this);
  private readonly xs = new Float32Array(POINTS);
  private readonly ys = new Float32Array(POINTS);
  private readonly times = new Float64Array(POINTS);
  private first = 0;
  private count = 0;

  get color(): Color {
    return this.tint;
  }

  set color(value: ColorLike) {
    this.tint.set(value);
  }

  /** Clears the trail. Call it after teleporting the node. */
  reset(): void {
    this.count = 0;
  }

  override onEnable(): void {
    this.reset();
  }

  override halt(): void {
    this.reset();
  }

  /** Samples the node's position, and drops the points that have faded. */
  follow(): void {
    const now = animationTime();
    while (this.count > 0 && now - this.times[this.first] >= this.fade) {
      this.first = (this.first + 1) % POINTS;
      this.count--;
    }
    const { x, y } = this.node.world;
    const last = (this.first + this.count - 1) % POINTS;
    // Long trails space their points further apart, and a full buffer drops its oldest point.
    const recent = this.count > 1 && now - this.times[last] < this.fade / (POINTS - 2);
    const at = recent ? last : (this.first + this.count) % POINTS;
    if (!recent) {
      if (this.count === POINTS) this.first = (this.first + 1) % POINTS;
      else this.count++;
      this.times[at] = now;
    }
    this.xs[at] = x;
    this.ys[at] = y;
  }

  /** Visits the points from oldest to newest, with each one's remaining life from 0 to 1. */
  each(draw: (x: number, y: number, share: number) => void): void {
    const now = animationTime();
    for (let i = 0; i < this.count; i++) {
      const at = (this.first + i) % POINTS;
      draw(this.xs[at], this.ys[at], 1 - (now - this.times[at]) / this.fade);
    }
  }
}

import { Opacity, point, random, type Node } from '@/engine';
import { ResKeeper } from '@/core/ResKeeper';

const SECONDS = 0.6;
/** The arc: its width, the height of its control point, and how far below its start it ends. */
const SIDE = 60;
const RISE = 100;
const DROP = 20;
const MAX_LEAN_DEGREES = 7;

const ORIGIN = point();
const start = point();

/** A number that pops out of a node, flies along a short arc and fades. Its node needs an `Opacity`. */
export abstract class FlyingNumber extends ResKeeper {
  /** The largest random sideways offset of the start. */
  protected readonly spread: number = 50;

  private fromX = 0;
  private fromY = 0;
  private direction = 1;
  private _time = SECONDS;
  private isPaused = false;

  /** True during the first half of the flight, before the number starts to fade. */
  protected get isRising(): boolean {
    return this._time < SECONDS / 2;
  }

  protected abstract onLanded(): void;

  protected launch(anchor: Node, above = 0): void {
    this.node.parent!.toLocal(anchor.toWorld(ORIGIN, start), start);
    this.fromX = start.x + (random.next() * 2 - 1) * this.spread;
    this.fromY = start.y + above;
    this.direction = random.next() > 0.5 ? 1 : -1;
    this._time = 0;
    this.isPaused = false;
    this.node.angle = -this.direction * random.next() * MAX_LEAN_DEGREES;
    this.node.scale = 0;
    this.node.setPosition(this.fromX, this.fromY);
    this.node.getComponent(Opacity)!.opacity = 255;
  }

  override onPause(isPaused: boolean): void {
    this.isPaused = isPaused;
  }

  override update(dt: number): void {
    if (this.isPaused || this._time >= SECONDS) return;
    const { node, direction } = this;
    this._time += dt;
    const share = Math.min(1, this._time / SECONDS);
    const rest = 1 - share;
    node.setPosition(
      this.fromX + direction * SIDE * share,
      this.fromY + 2 * rest * share * RISE - share * share * DROP,
    );
    if (this.isRising) node.scale = Math.min(1, node.scale + 0.1);
    else {
      node.scale = Math.max(0.3, node.scale - 0.01);
      node.getComponent(Opacity)!.opacity -= 10;
    }
    if (share === 1) this.onLanded();
  }
}

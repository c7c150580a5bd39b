import { clock, type Alarm } from '@/engine';
import { remove } from './Array.ext';

export type ProgressCallback = (percentage: number) => void;

/** By time alone a monitor gets this far, with a report every so many milliseconds. */
const TIME_SHARE = 0.8;
const TICK = 100;

/**
 * How far a load has come, from 0 to 1 and never backwards. A leaf is fed by its loader; a parent is the weighted
 * mean of its children.
 */
export class ProgressMonitor {
  /** In its parent's mean. */
  weight = 1;
  name = '';
  /** How long the progress by time takes. */
  maxTimeSeconds = 5;

  private _loaded = 0;
  private _total = 1;
  private _parent: ProgressMonitor | null = null;
  private readonly _children: ProgressMonitor[] = [];
  private readonly _callbacks: ProgressCallback[] = [];
  private _lastPercentage = 0;
  private _firstUpdateTime: number | null = null;
  private _enableTimeTick = false;
  private ticker: Alarm | null = null;

  constructor(callback?: ProgressCallback) {
    if (callback) this.addCallback(callback);
  }

  get percentage(): number {
    let value = this.raw();
    if (this._enableTimeTick) {
      const timeShare = Math.min(TIME_SHARE, this.elapsed() / this.maxTimeSeconds);
      value = this.elapsed() < this.maxTimeSeconds ? timeShare : Math.max(value, timeShare);
    }
    // Not by Math.max: children without weight have no mean.
    if (value > this._lastPercentage) this._lastPercentage = value;
    return this._lastPercentage;
  }

  get childrenCount(): number {
    return this._children.length;
  }

  /** Nothing of nothing is complete. */
  update(loaded: number, total: number): void {
    if (this._firstUpdateTime === null) {
      this._firstUpdateTime = clock.monotonic();
      if (this._enableTimeTick) this.startTimeTick();
    }
    this._loaded = loaded <= 0 && total <= 0 ? 1 : loaded;
    this._total = Math.max(1, total);
    this.onUpdate();
  }

  increase(step = 1): void {
    this.update(this._loaded + step, this._total);
  }

  complete(): void {
    this.update(this._total, this._total);
  }

  /** Takes it from its last parent. */
  addChild(child = new ProgressMonitor(), options: { name?: string } = {}): ProgressMonitor {
    child._parent?.removeChild(child);
    if (options.name) child.name = options.name;
    child._parent = this;
    this._children.push(child);
    this.onUpdate();
    return child;
  }

  removeChild(child: ProgressMonitor): boolean {
    if (child._parent !== this) return false;
    this._children.splice(this._children.indexOf(child), 1);
    child._parent = null;
    return true;
  }

  addCallback(callback: ProgressCallback): void {
    this._callbacks.push(callback);
  }

  removeCallback(callback: ProgressCallback): void {
    remove(this._callbacks, callback);
  }

  /** For loads that tell little: for so many seconds from the first update, time alone makes the progress. */
  enableTimeTick(seconds = 0): void {
    this.maxTimeSeconds = seconds || this.maxTimeSeconds;
    this._enableTimeTick = true;
    if (this._firstUpdateTime !== null) this.startTimeTick();
  }

  startTimeTick(): void {
    this.ticker?.cancel();
    this.ticker = clock.every(TICK, () => {
      if (this.elapsed() >= this.maxTimeSeconds) this.ticker?.cancel();
      this.onUpdate();
    });
  }

  /** Tells the callbacks, also of no change, and then the parent. */
  onUpdate(): void {
    const { percentage } = this;
    for (const callback of [...this._callbacks]) callback(percentage);
    this._parent?.onUpdate();
  }

  private elapsed(): number {
    return this._firstUpdateTime === null ? 0 : (clock.monotonic() - this._firstUpdateTime) / 1000;
  }

  private raw(): number {
    if (this._children.length === 0) return Math.max(0, Math.min(1, this._loaded / this._total));
    let [sum, weights, isComplete] = [0, 0, true];
    for (const { percentage, weight } of this._children) {
      sum += percentage * weight;
      weights += weight;
      isComplete &&= percentage >= 1;
    }
    return isComplete ? 1 : sum / weights;
  }
}

import { clock, type Alarm } from '@/engine';
import { remove } from './Array.ext';

export type ProgressCallback = (percentage: number) => void;

/** The maximum progress that time alone can give, and the milliseconds between its reports. */
const TIME_SHARE = 0.8;
const TICK = 100;

/**
 * A load's progress from 0 to 1, which never decreases. A leaf is fed by its loader; a parent is the weighted
 * mean of its children.
 */
export class ProgressMonitor {
  /** The weight in the parent's mean. */
  weight = 1;
  name = '';
  /** The duration of the time-based progress. */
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
    // Not `Math.max`, because the mean of children without weight is NaN.
    if (value > this._lastPercentage) this._lastPercentage = value;
    return this._lastPercentage;
  }

  get childrenCount(): number {
    return this._children.length;
  }

  /** A total of 0 counts as complete. */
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

  /** Removes the child from its previous parent. */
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

  /**
   * For loads that report little: derives the progress from time for this many seconds after the first
   * update.
   */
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

  /** Calls the callbacks, even without a change, and then updates the parent. */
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

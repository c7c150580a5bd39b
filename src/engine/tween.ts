import { Color } from './color';
import { easings, type Easing, type EasingName } from './easing';
import { fault } from './faults';

/** The numeric properties of T, which can be tweened. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions<T> {
  easing?: EasingName;
  onUpdate?: (target: T, share: number) => void;
}

/** One execution of a tween. Each start creates a new one, so that a stopped run can never resume. */
class Run<T extends object> {
  live = true;
  resting = false;

  constructor(
    readonly target: T,
    readonly owner: object | null,
    private readonly whole: Step<T>,
  ) {
    whole.begin(target);
  }

  advance(dt: number): void {
    if (this.whole.advance(this, dt) >= 0) this.stop();
  }

  stop(): void {
    if (!this.live) return;
    this.live = false;
    forget(byTarget, this.target, this);
    if (this.owner) forget(byOwner, this.owner, this);
  }
}

/** Erases the target type, so that all runs fit into the same lists. */
type AnyRun = Pick<Run<object>, 'live' | 'resting' | 'target' | 'owner' | 'advance' | 'stop'>;

/** One step of a tween. `advance` returns the unused seconds, or -1 while the step is still running. */
interface Step<T extends object> {
  begin(target: T): void;
  advance(run: Run<T>, dt: number): number;
}

class Move<T extends object> implements Step<T> {
  private time = 0;
  private from: number[] = [];
  private by: number[] = [];
  private readonly keys: (keyof T)[];
  private readonly ends: number[];
  private readonly ease: Easing;

  constructor(
    private readonly seconds: number,
    values: Numbers<T>,
    private readonly relative: boolean,
    private readonly options: TweenOptions<T>,
  ) {
    this.keys = Object.keys(values) as (keyof T)[];
    this.ends = Object.values(values) as number[];
    this.ease = easings[options.easing ?? 'linear'];
  }

  begin(target: T): void {
    this.time = 0;
    this.from = this.keys.map((key) => target[key] as number);
    this.by = this.ends.map((end, i) => (this.relative ? end : end - this.from[i]));
  }

  advance({ target }: Run<T>, dt: number): number {
    this.time += dt;
    const done = this.time >= this.seconds - 1e-9;
    const share = done ? 1 : this.ease(this.time / this.seconds);
    for (let i = 0; i < this.keys.length; i++) {
      // End exactly on the target value, without rounding errors.
      const value = done && !this.relative ? this.ends[i] : this.from[i] + this.by[i] * share;
      (target as Record<keyof T, number>)[this.keys[i]] = value;
    }
    this.options.onUpdate?.(target, share);
    return done ? Math.max(0, this.time - this.seconds) : -1;
  }
}

class Delay<T extends object> implements Step<T> {
  private left = 0;
  constructor(private readonly seconds: number) {}
  begin(): void {
    this.left = this.seconds;
  }
  advance(_: Run<T>, dt: number): number {
    this.left -= dt;
    return this.left > 1e-9 ? -1 : Math.max(0, -this.left);
  }
}

class Call<T extends object> implements Step<T> {
  constructor(private readonly call: (target: T) => void) {}
  begin(): void {}
  advance(run: Run<T>, dt: number): number {
    this.call(run.target);
    return dt;
  }
}

class Sequence<T extends object> implements Step<T> {
  private at = 0;
  private begun = false;
  constructor(readonly steps: Step<T>[] = []) {}
  begin(): void {
    this.at = 0;
    this.begun = false;
  }
  advance(run: Run<T>, dt: number): number {
    let left = dt;
    while (this.at < this.steps.length) {
      const step = this.steps[this.at];
      if (!this.begun) step.begin(run.target);
      this.begun = true;
      left = step.advance(run, left);
      // Any step may have stopped the tween, or destroyed its target.
      if (left < 0 || !run.live) return -1;
      this.at++;
      this.begun = false;
    }
    return left;
  }
}

class Parallel<T extends object> implements Step<T> {
  private running: Step<T>[] = [];
  constructor(private readonly steps: Step<T>[]) {}
  begin(target: T): void {
    this.running = [...this.steps];
    for (const step of this.steps) step.begin(target);
  }
  advance(run: Run<T>, dt: number): number {
    let least = dt;
    this.running = this.running.filter((step) => {
      const left = run.live ? step.advance(run, dt) : -1;
      if (left >= 0) least = Math.min(least, left);
      return left < 0;
    });
    return this.running.length > 0 ? -1 : least;
  }
}

class Repeat<T extends object> implements Step<T> {
  private left = 0;
  private begun = false;
  constructor(
    private readonly step: Step<T>,
    private readonly times: number,
  ) {}
  begin(): void {
    this.left = this.times;
    this.begun = false;
  }
  advance(run: Run<T>, dt: number): number {
    let rest = dt;
    while (this.left > 0) {
      if (!this.begun) this.step.begin(run.target);
      this.begun = true;
      const before = rest;
      rest = this.step.advance(run, rest);
      if (rest < 0) return -1;
      this.left--;
      this.begun = false;
      // Endlessly repeating a zero-length step would hang the update.
      if (rest === before && this.left === Infinity) return -1;
    }
    return rest;
  }
}

/**
 * A chain of property animations: `tween(node).to(0.2, { scale: 1 }, { easing: 'backOut'
 * }).call(done).start()`. It runs whether or not its node is active, and ends when its target is destroyed.
 */
export class Tween<T extends object> {
  private steps: Step<T>[] = [];
  private run: Run<T> | null = null;

  constructor(
    readonly target: T,
    readonly owner: object | null,
  ) {}

  to(seconds: number, values: Numbers<T>, options: TweenOptions<T> = {}): this {
    return this.add(new Move(seconds, values, false, options));
  }

  by(seconds: number, values: Numbers<T>, options: TweenOptions<T> = {}): this {
    return this.add(new Move(seconds, values, true, options));
  }

  set(values: Partial<T>): this {
    return this.call((target) => Object.assign(target, values));
  }

  delay(seconds: number): this {
    return this.add(new Delay(seconds));
  }

  call(callback: (target: T) => void): this {
    return this.add(new Call(callback));
  }

  /** Runs other tweens of the same target one after another. Don't start them separately. */
  sequence(...parts: Tween<T>[]): this {
    return this.add(new Sequence(parts.map((part) => part.joined())));
  }

  parallel(...parts: Tween<T>[]): this {
    return this.add(new Parallel(parts.map((part) => part.joined())));
  }

  /** Plays all steps added so far `times` times. */
  repeat(times: number): this {
    this.steps = [new Repeat(new Sequence(this.steps), times)];
    return this;
  }

  forever(): this {
    return this.repeat(Infinity);
  }

  start(): this {
    if (this.run?.live || isGone(this.target) || isGone(this.owner)) return this;
    const run = (this.run = new Run(this.target, this.owner, this.joined()));
    running.push(run);
    list(byTarget, this.target).push(run);
    if (this.owner) list(byOwner, this.owner).push(run);
    return this;
  }

  stop(): void {
    this.run?.stop();
  }

  pause(): void {
    if (this.run) this.run.resting = true;
  }

  resume(): void {
    if (this.run) this.run.resting = false;
  }

  private joined(): Step<T> {
    return new Sequence(this.steps);
  }

  private add(step: Step<T>): this {
    this.steps.push(step);
    return this;
  }
}

const isGone = (one: { isValid?: boolean } | null) => one?.isValid === false;

/**
 * A plain object is never destroyed, so pass the node or component with which its tween should end as
 * `owner`.
 */
export function tween<T extends object>(target: T, owner: object | null = null): Tween<T> {
  return new Tween(target, owner ?? (target instanceof Color ? target.owner : null));
}

type Lists = Map<object, AnyRun[]>;
const byTarget: Lists = new Map();
const byOwner: Lists = new Map();
const running: AnyRun[] = [];

function list(lists: Lists, key: object): AnyRun[] {
  let found = lists.get(key);
  if (!found) lists.set(key, (found = []));
  return found;
}

function forget(lists: Lists, key: object, one: AnyRun): void {
  const rest = (lists.get(key) ?? []).filter((other) => other !== one);
  if (rest.length > 0) lists.set(key, rest);
  else lists.delete(key);
}

/** Compares targets by identity: a node and its opacity component are two targets. */
export function stopTweens(target: object): void {
  byTarget.get(target)?.forEach(stop);
}

export function stopTweensOwnedBy(owner: object): void {
  byOwner.get(owner)?.forEach(stop);
}

/** Pauses or resumes the tweens that have this object as their target or owner. */
export function pauseTweens(of: object, paused: boolean): void {
  for (const lists of [byTarget, byOwner]) for (const one of lists.get(of) ?? []) one.resting = paused;
}

function stop(one: AnyRun): void {
  one.stop();
}

export function updateTweens(dt: number): void {
  // Tweens started during this loop first advance in the next update.
  const count = running.length;
  let kept = 0;
  for (let i = 0; i < running.length; i++) {
    const one = running[i];
    if (i < count && one.live && !one.resting) advance(one, dt);
    if (one.live) running[kept++] = one;
  }
  running.length = kept;
}

function advance(one: AnyRun, dt: number): void {
  try {
    one.advance(dt);
  } catch (error) {
    one.stop();
    fault(error, 'A tween', pathOf(one));
  }
}

function pathOf(one: AnyRun): { path: string } | null {
  for (const at of [one.target, one.owner]) {
    // Check `node` first, because a sprite's own `path` is that of its image.
    if (at && 'node' in at) return at.node as { path: string };
    if (at && 'path' in at) return at as { path: string };
  }
  return null;
}

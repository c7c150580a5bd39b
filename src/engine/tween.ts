import { easings, type EasingName } from './easing';
import { fault } from './faults';

/** The properties of T that can be moved: its numbers. */
export type Numbers<T> = { [K in keyof T as T[K] extends number ? K : never]?: number };

export interface TweenOptions<T> {
  easing?: EasingName;
  onUpdate?: (target: T, share: number) => void;
}

/** What a step sees of its tween: a call may have stopped it. */
interface Run<T> {
  readonly target: T;
  readonly live: boolean;
}

/** One part of a tween. `advance` answers the seconds it did not need, or -1 while it still runs. */
interface Step<T> {
  begin(target: T): void;
  advance(run: Run<T>, dt: number): number;
}

class Move<T extends object> implements Step<T> {
  private time = 0;
  private from: number[] = [];
  private by: number[] = [];
  private readonly keys: (keyof T)[];
  private readonly ends: number[];

  constructor(
    private readonly seconds: number,
    values: Numbers<T>,
    private readonly relative: boolean,
    private readonly options: TweenOptions<T>,
  ) {
    this.keys = Object.keys(values) as (keyof T)[];
    this.ends = Object.values(values) as number[];
  }

  begin(target: T): void {
    this.time = 0;
    this.from = this.keys.map((key) => target[key] as number);
    this.by = this.ends.map((end, i) => (this.relative ? end : end - this.from[i]));
  }

  advance({ target }: Run<T>, dt: number): number {
    this.time += dt;
    const done = this.time >= this.seconds - 1e-9;
    const share = done ? 1 : easings[this.options.easing ?? 'linear'](this.time / this.seconds);
    this.keys.forEach((key, i) => {
      // At the end the value itself, not a sum that may miss it by a rounding.
      const value = done && !this.relative ? this.ends[i] : this.from[i] + this.by[i] * share;
      (target as Record<keyof T, number>)[key] = value;
    });
    this.options.onUpdate?.(target, share);
    return done ? Math.max(0, this.time - this.seconds) : -1;
  }
}

class Delay<T> implements Step<T> {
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

class Call<T> implements Step<T> {
  constructor(private readonly call: (target: T) => void) {}
  begin(): void {}
  advance(run: Run<T>, dt: number): number {
    this.call(run.target);
    return run.live ? dt : -1;
  }
}

class Sequence<T> implements Step<T> {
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
      if (left < 0) return -1;
      this.at++;
      this.begun = false;
    }
    return left;
  }
}

class Parallel<T> implements Step<T> {
  private running: Step<T>[] = [];
  constructor(private readonly steps: Step<T>[]) {}
  begin(target: T): void {
    this.running = [...this.steps];
    for (const step of this.steps) step.begin(target);
  }
  advance(run: Run<T>, dt: number): number {
    let least = dt;
    this.running = this.running.filter((step) => {
      const left = step.advance(run, dt);
      if (left >= 0) least = Math.min(least, left);
      return left < 0;
    });
    return this.running.length > 0 ? -1 : least;
  }
}

class Repeat<T> implements Step<T> {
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
      // A round that takes no time at all would never end within one update.
      if (rest === before && this.left === Infinity) return -1;
    }
    return rest;
  }
}

/**
 * A chain of movements: `tween(node).to(0.2, { scale: 1 }, { easing: 'backOut' }).call(done).start()`.
 * It runs whether its node is active or not and ends with its target.
 */
export class Tween<T extends object> {
  private steps: Step<T>[] = [];
  private whole: Step<T> | null = null;
  /** @internal */ live = false;
  /** @internal */ resting = false;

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

  /** Other tweens of the same target, one after the other. They are parts now: don't start them. */
  sequence(...parts: Tween<T>[]): this {
    return this.add(new Sequence(parts.map((part) => part.joined())));
  }

  parallel(...parts: Tween<T>[]): this {
    return this.add(new Parallel(parts.map((part) => part.joined())));
  }

  /** Plays all that was added so far `times` times. */
  repeat(times: number): this {
    this.steps = [new Repeat(new Sequence(this.steps), times)];
    return this;
  }

  forever(): this {
    return this.repeat(Infinity);
  }

  start(): this {
    if (this.live || (this.target as { isValid?: boolean }).isValid === false) return this;
    this.whole = this.joined();
    this.whole.begin(this.target);
    this.live = true;
    this.resting = false;
    running.push(this as unknown as Tween<object>);
    list(byTarget, this.target).push(this as unknown as Tween<object>);
    if (this.owner) list(byOwner, this.owner).push(this as unknown as Tween<object>);
    return this;
  }

  stop(): void {
    if (!this.live) return;
    this.live = false;
    forget(byTarget, this.target, this as unknown as Tween<object>);
    if (this.owner) forget(byOwner, this.owner, this as unknown as Tween<object>);
  }

  pause(): void {
    this.resting = true;
  }

  resume(): void {
    this.resting = false;
  }

  /** @internal */
  advance(dt: number): void {
    if (this.whole!.advance(this, dt) >= 0) this.stop();
  }

  private joined(): Step<T> {
    return new Sequence(this.steps);
  }

  private add(step: Step<T>): this {
    this.steps.push(step);
    return this;
  }
}

/** A plain record has no end of its own: `owner` names the node or component it ends with. */
export function tween<T extends object>(target: T, owner: object | null = null): Tween<T> {
  return new Tween(target, owner);
}

type Lists = Map<object, Tween<object>[]>;
const byTarget: Lists = new Map();
const byOwner: Lists = new Map();
let running: Tween<object>[] = [];

function list(lists: Lists, key: object): Tween<object>[] {
  let found = lists.get(key);
  if (!found) lists.set(key, (found = []));
  return found;
}

function forget(lists: Lists, key: object, one: Tween<object>): void {
  const rest = (lists.get(key) ?? []).filter((other) => other !== one);
  if (rest.length > 0) lists.set(key, rest);
  else lists.delete(key);
}

/** By identity: a node and its opacity are two targets. */
export function stopTweens(target: object): void {
  for (const one of byTarget.get(target) ?? []) one.stop();
}

export function stopTweensOwnedBy(owner: object): void {
  for (const one of byOwner.get(owner) ?? []) one.stop();
}

export function updateTweens(dt: number): void {
  const count = running.length;
  for (let i = 0; i < count; i++) {
    const one = running[i];
    if (!one.live || one.resting) continue;
    try {
      one.advance(dt);
    } catch (error) {
      one.stop();
      fault(error, 'A tween', pathOf(one));
    }
  }
  if (running.some((one) => !one.live)) running = running.filter((one) => one.live);
}

function pathOf(one: Tween<object>): { path: string } | null {
  for (const at of [one.target, one.owner]) {
    if (at && 'path' in at) return at as { path: string };
    if (at && 'node' in at) return at.node as { path: string };
  }
  return null;
}

import type { Component } from './component';
import { fault } from './faults';

export interface Timer {
  readonly owner: Component;
  readonly callback: () => void;
  interval: number;
  /** Calls still to come after the next one. */
  repeat: number;
  left: number;
  /** The first call uses a delay that differs from the interval. */
  delayed: boolean;
  /** Suspended, because the node was deactivated after the timer was started. */
  asleep: boolean;
  live: boolean;
}

/** Tolerance in seconds for the rounding errors of summed update lengths. */
const SLACK = 1e-6;

const running: Timer[] = [];
/** The number of timers that existed when the current update began. */
let counted = 0;

export function arm(
  owner: Component,
  callback: () => void,
  interval: number,
  repeat: number,
  delay: number,
): void {
  if (!owner.isValid) return;
  const known = owner.timers?.find((one) => one.callback === callback);
  if (known) {
    // A one-shot request has no interval to apply.
    if (repeat > 0) changeInterval(known, interval);
    return;
  }
  const delayed = delay !== interval;
  const timer: Timer = { owner, callback, interval, repeat, left: delay, delayed, asleep: false, live: true };
  (owner.timers ??= []).push(timer);
  running.push(timer);
}

/** Keeps the time that has elapsed since the last call. */
function changeInterval(timer: Timer, interval: number): void {
  if (!timer.delayed) timer.left = Math.max(0, timer.left + interval - timer.interval);
  timer.interval = interval;
}

export function disarm(owner: Component, callback: () => void): void {
  const timer = owner.timers?.find((one) => one.callback === callback);
  if (timer) end(timer);
}

export function disarmAll(owner: Component): void {
  if (!owner.timers) return;
  for (const timer of owner.timers) timer.live = false;
  owner.timers = null;
}

/** Suspends or resumes a component's current timers. Timers started later aren't affected. */
export function sleepTimers(owner: Component, asleep: boolean): void {
  if (!owner.timers) return;
  for (const timer of owner.timers) timer.asleep = asleep;
}

/** Timers started during this update first advance in the next one. */
export function beginTimers(): void {
  counted = running.length;
}

export function updateTimers(dt: number): void {
  let kept = 0;
  for (let i = 0; i < running.length; i++) {
    const timer = running[i];
    if (i < counted && timer.live && !timer.asleep) advance(timer, dt);
    if (timer.live) running[kept++] = timer;
  }
  running.length = kept;
}

function advance(timer: Timer, dt: number): void {
  timer.left -= dt;
  while (timer.live && !timer.asleep && timer.left <= SLACK) {
    // End it before the call, so that a one-shot callback can schedule itself again.
    if (timer.repeat <= 0) end(timer);
    else timer.repeat--;
    timer.delayed = false;
    timer.left = timer.interval > 0 ? timer.left + timer.interval : 0;
    try {
      timer.callback.call(timer.owner);
    } catch (error) {
      fault(error, 'A timer', timer.owner.node);
    }
    if (timer.interval <= 0) break;
  }
}

function end(timer: Timer): void {
  timer.live = false;
  const rest = timer.owner.timers?.filter((one) => one !== timer) ?? [];
  timer.owner.timers = rest.length > 0 ? rest : null;
}

import type { Component } from './component';
import { fault } from './faults';

export interface Timer {
  readonly owner: Component;
  readonly callback: () => void;
  interval: number;
  /** Calls still to come after the next one. */
  repeat: number;
  left: number;
  /** The first call waits for a delay of its own. */
  delayed: boolean;
  /** Its node was deactivated after the timer was armed. */
  asleep: boolean;
  live: boolean;
}

/** An update's length is no exact fraction: what is due within this many seconds is due. */
const SLACK = 1e-6;

const running: Timer[] = [];
/** How many of them the present update moves on. */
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
    // A one-shot has no interval that it could give to the timer.
    if (repeat > 0) changeInterval(known, interval);
    return;
  }
  const delayed = delay !== interval;
  const timer: Timer = { owner, callback, interval, repeat, left: delay, delayed, asleep: false, live: true };
  (owner.timers ??= []).push(timer);
  running.push(timer);
}

/** The time since the last call stays. */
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

/** A pending timer stands still while its node is inactive; one armed meanwhile runs all the same. */
export function sleepTimers(owner: Component, asleep: boolean): void {
  if (!owner.timers) return;
  for (const timer of owner.timers) timer.asleep = asleep;
}

/** What is armed from now on, until the update ends, waits for the next one. */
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
    // Forgotten before the call, so that a one-shot may arm itself again.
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

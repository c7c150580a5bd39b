import type { Component } from './component';
import { fault } from './faults';

export interface Timer {
  readonly owner: Component;
  readonly callback: () => void;
  interval: number;
  /** Calls still to come after the next one. */
  repeat: number;
  left: number;
  /** Its node was deactivated after the timer was armed. */
  asleep: boolean;
  live: boolean;
}

/** An update's length is no exact fraction: what is due within this many seconds is due. */
const SLACK = 1e-6;

let running: Timer[] = [];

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
    known.interval = interval;
    return;
  }
  const timer: Timer = { owner, callback, interval, repeat, left: delay, asleep: false, live: true };
  (owner.timers ??= []).push(timer);
  running.push(timer);
}

export function disarm(owner: Component, callback: () => void): void {
  const timer = owner.timers?.find((one) => one.callback === callback);
  if (timer) end(timer);
}

export function disarmAll(owner: Component): void {
  for (const timer of owner.timers ?? []) timer.live = false;
  owner.timers = null;
}

/** A pending timer stands still while its node is inactive; one armed meanwhile runs all the same. */
export function sleepTimers(owner: Component, asleep: boolean): void {
  for (const timer of owner.timers ?? []) timer.asleep = asleep;
}

export function updateTimers(dt: number): void {
  const count = running.length;
  for (let i = 0; i < count; i++) {
    const timer = running[i];
    if (!timer.live || timer.asleep) continue;
    timer.left -= dt;
    while (timer.live && !timer.asleep && timer.left <= SLACK) {
      // Forgotten before the call, so that a one-shot may arm itself again.
      if (timer.repeat <= 0) end(timer);
      else timer.repeat--;
      timer.left = timer.interval > 0 ? timer.left + timer.interval : 0;
      try {
        timer.callback.call(timer.owner);
      } catch (error) {
        fault(error, 'A timer', timer.owner.node);
      }
      if (timer.interval <= 0) break;
    }
  }
  if (running.some((timer) => !timer.live)) running = running.filter((timer) => timer.live);
}

function end(timer: Timer): void {
  timer.live = false;
  const rest = timer.owner.timers?.filter((one) => one !== timer) ?? [];
  timer.owner.timers = rest.length > 0 ? rest : null;
}

import { fault } from './faults';

export interface Alarm {
  cancel(): void;
}

class PendingAlarm implements Alarm {
  live = true;

  constructor(
    public due: number,
    readonly period: number,
    readonly call: () => void,
  ) {}

  cancel(): void {
    this.live = false;
  }
}

/**
 * The engine's time in milliseconds. Only updates advance it, so a battle can be simulated as fast as the
 * machine allows. In a hidden tab the page advances it without updates.
 */
class Clock {
  private time = 0;
  private dateOffset = Date.now();
  /** Sorted by due time; alarms with the same due time stay in the order they were set. */
  private alarms: PendingAlarm[] = [];

  /** Milliseconds since the start, never decreasing. Use it for intervals and debouncing. */
  monotonic(): number {
    return this.time;
  }

  /** The device's date. The player may change it at any time. */
  now(): number {
    return Math.round(this.dateOffset + this.time);
  }

  /** Synchronises with the device's date, or sets a date in tests. */
  setDate(milliseconds: number): void {
    this.dateOffset = milliseconds - this.time;
  }

  delay(milliseconds: number): Promise<void> {
    return new Promise((resolve) => this.after(milliseconds, resolve));
  }

  after(milliseconds: number, call: () => void): Alarm {
    return this.arm(new PendingAlarm(this.time + Math.max(0, milliseconds), 0, call));
  }

  /** A period shorter than an update fires several times per update. */
  every(milliseconds: number, call: () => void): Alarm {
    const period = Math.max(1, milliseconds);
    return this.arm(new PendingAlarm(this.time + period, period, call));
  }

  advance(milliseconds: number): void {
    const target = this.time + milliseconds;
    // Allow half a microsecond for rounding errors, so that sixty updates add up to a second.
    while (this.alarms.length > 0 && this.alarms[0].due <= target + 5e-4) {
      const alarm = this.alarms.shift()!;
      if (!alarm.live) continue;
      this.time = Math.max(this.time, Math.min(alarm.due, target));
      if (alarm.period > 0) {
        alarm.due += alarm.period;
        this.arm(alarm);
      } else alarm.live = false;
      try {
        alarm.call();
      } catch (error) {
        fault(error, 'An alarm');
      }
    }
    this.time = target;
  }

  /** Removes all alarms and restarts at zero, for tests and headless runs. */
  reset(date = Date.now()): void {
    this.alarms = [];
    this.time = 0;
    this.dateOffset = date;
  }

  private arm(alarm: PendingAlarm): Alarm {
    let low = 0;
    let high = this.alarms.length;
    while (low < high) {
      const middle = (low + high) >> 1;
      if (this.alarms[middle].due <= alarm.due) low = middle + 1;
      else high = middle;
    }
    this.alarms.splice(low, 0, alarm);
    return alarm;
  }
}

export const clock = new Clock();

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
 * Rounds up to a binary fraction. Sums of such values are exact for hours, so that the time between two updates doesn't
 * depend on when they run, and six updates are never shorter than a tenth of a second.
 */
export const exact = (time: number): number => Math.ceil(time * 2 ** 30) / 2 ** 30;

/** Updates fall behind the device's date on a slow device, and stop while the game is hidden. */
const MAX_DATE_ERROR_MS = 1000;

/**
 * The engine's two times, in milliseconds.
 *
 * Time in use advances only with updates, so it stands still while the game is hidden, and a battle can be
 * simulated as fast as the machine allows. Every interval, alarm and timeout is measured in it. The date runs on.
 */
class Clock {
  /** In a page, the date is the device's. Headless, it advances with the updates. */
  followsDevice = false;

  /** @internal The seconds that animations have run. They advance later in each update than the time in use. */
  animated = 0;

  private time = 0;
  private dateOffset = Date.now();
  /** Sorted by due time; alarms with the same due time stay in the order they were set. */
  private alarms: PendingAlarm[] = [];

  /** The time in use since the start. */
  monotonic(): number {
    return this.time;
  }

  /** The device's date, for days and whatever goes on without the player. They may change it at any time. */
  now(): number {
    if (this.followsDevice && Math.abs(Date.now() - this.dateOffset - this.time) > MAX_DATE_ERROR_MS)
      this.setDate(Date.now());
    return Math.round(this.dateOffset + this.time);
  }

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
    const target = this.time + exact(milliseconds);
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

  /** Removes all alarms and restarts at zero, for tests and headless runs. Open a new scene afterwards. */
  reset(date = Date.now()): void {
    this.alarms = [];
    this.time = 0;
    this.animated = 0;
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

import { clock } from './clock';

/** The device's date until a server has reported its own. The game reads it by `CommonUtils.GetCurrTimeCount`. */
class ServerClock {
  /** How far the server is ahead of the device, in milliseconds. */
  private ahead = 0;
  /** The server's UTC offset, for times shown in its zone. */
  offsetSeconds = -60 * new Date(clock.now()).getTimezoneOffset();

  /** Milliseconds since 1970. */
  now(): number {
    return clock.now() + this.ahead;
  }

  /** The calendar date and time of an instant in the server's time zone. `month` counts from 1. */
  offset(time = this.now()) {
    const shifted = new Date(time + 1000 * this.offsetSeconds);
    return {
      year: shifted.getUTCFullYear(),
      month: shifted.getUTCMonth() + 1,
      day: shifted.getUTCDate(),
      hour: shifted.getUTCHours(),
      minute: shifted.getUTCMinutes(),
      second: shifted.getUTCSeconds(),
      offsetSeconds: this.offsetSeconds,
    };
  }

  _update(time: number, offsetSeconds = this.offsetSeconds): void {
    this.ahead = time - clock.now();
    this.offsetSeconds = offsetSeconds;
  }
}

export const serverClock = new ServerClock();

import { TimeUtils } from '@/core/TimeUtils';

/** A daily reset that is due later than this was planned under a wrong date. */
export const MAX_RESET_AHEAD_MS = 30 * 3_600_000;

/** The calendar day that a daily allowance belongs to. */
export interface AllowanceDay {
  /** When the day was first seen; 0 before the first day. */
  time: number;
  /** The `time` of the day that was left when the date was set far back; 0 once another day has begun. */
  rewoundFrom: number;
}

/** In the device's time zone. */
export const midnightAfter = (time: number): number => new Date(time).setHours(24, 0, 0, 0);

/**
 * Whether the date is back on the day that it was set back from. An earlier time of that day means that the date was
 * wrong then and has been corrected, because a right clock never shows a time twice.
 */
export const hasReturned = (rewoundFrom: number, now: number): boolean =>
  rewoundFrom !== 0 && now >= rewoundFrom && TimeUtils.isSameDay(rewoundFrom, now);

/**
 * Moves an allowance's day to `now`. The allowance renews only on a later calendar day. When the date is set
 * far back, days are counted from the new date, so correcting a wrong date doesn't lock the player out;
 * returning to the day that was left renews nothing.
 */
export function advanceDay(day: AllowanceDay, now: number): AllowanceDay & { renews: boolean } {
  const { time, rewoundFrom } = day;
  if (midnightAfter(time) - now > MAX_RESET_AHEAD_MS) {
    // After several steps back, the day to remember is the one that the first step left.
    return { time: now, rewoundFrom: Math.max(time, rewoundFrom), renews: false };
  }
  if (time !== 0 && (now <= time || TimeUtils.isSameDay(time, now))) return { ...day, renews: false };
  return { time: now, rewoundFrom: 0, renews: !hasReturned(rewoundFrom, now) };
}

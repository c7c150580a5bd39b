import { TimeUtils } from '@/core/TimeUtils';

/** A day that ends later than this was begun under a wrong date. */
const MAX_AHEAD_MS = 30 * 3_600_000;

/** The day that a daily allowance belongs to. */
export interface AllowanceDay {
  /** When the day was first seen; 0 before the first day. */
  time: number;
  /** The midnight after `time`. A traveller's day ends at the midnight of the place where it began. */
  end: number;
  /** The `time` of the day that was left when the date was set far back; 0 once another day has begun. */
  rewoundFrom: number;
}

/** A day that is first seen at `time`, in the device's time zone. */
export const dayFrom = (time: number): AllowanceDay => ({
  time,
  end: new Date(time).setHours(24, 0, 0, 0),
  rewoundFrom: 0,
});

/**
 * Moves an allowance's day to `now`. The allowance renews only once its day has ended. When the date is set
 * far back, days are counted from the new date, so correcting a wrong date doesn't lock the player out;
 * returning to the day that was left renews nothing.
 */
export function advanceDay(day: AllowanceDay, now: number): AllowanceDay & { renews: boolean } {
  // An older release has saved the day if `end` is behind. It never clears `rewoundFrom`.
  const { time, end, rewoundFrom } = day.end > day.time ? day : dayFrom(day.time);
  const isRewound = end - now > MAX_AHEAD_MS;
  if (now < end && !isRewound) return { time, end, rewoundFrom, renews: false };
  // After several steps back, the day to remember is the one that the first step left.
  if (isRewound) return { ...dayFrom(now), rewoundFrom: Math.max(time, rewoundFrom), renews: false };
  // An earlier time of the day that was left means that the date was wrong then and has been corrected: a right clock
  // never shows a time twice.
  const hasReturned = rewoundFrom !== 0 && now >= rewoundFrom && TimeUtils.isSameDay(rewoundFrom, now);
  return { ...dayFrom(now), renews: !hasReturned };
}

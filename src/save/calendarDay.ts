import { TimeUtils } from '@/core/TimeUtils';

/** A stored daily time that lies further ahead than this was written under a wrong date. */
export const MAX_DAY_AHEAD_MS = 30 * 3_600_000;

/** The calendar day that a daily allowance belongs to. */
export interface AllowanceDay {
  /** A time within that day; 0 before the first day. */
  time: number;
  /** A time within the day that was current when the date was last set far back; 0 if it never was. */
  rewoundFrom: number;
}

/**
 * Moves an allowance's day to `now`. The allowance renews only on a later calendar day. When the date is set
 * far back, days are counted from the new date, so correcting a wrong date doesn't lock the player out;
 * returning to the day that was left renews nothing.
 */
export function advanceDay(day: AllowanceDay, now: number): AllowanceDay & { renews: boolean } {
  const { time, rewoundFrom } = day;
  if (time - now > MAX_DAY_AHEAD_MS) {
    // After several steps back, the day to remember is the one that the first step left.
    return { time: now, rewoundFrom: Math.max(time, rewoundFrom), renews: false };
  }
  if (time !== 0 && (now <= time || TimeUtils.isSameDay(time, now))) return { ...day, renews: false };
  const hasReturned = rewoundFrom !== 0 && TimeUtils.isSameDay(rewoundFrom, now);
  return { time: now, rewoundFrom: hasReturned ? 0 : rewoundFrom, renews: !hasReturned };
}

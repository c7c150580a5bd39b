/**
 * The calendar days on which a daily allowance was used last, in that order. The keys are dates, and each value is the
 * moment at which the day ends in the place where it began.
 */
export type UsedDays = Record<string, number>;

/**
 * Setting the date back and forth between up to this many days renews nothing twice. In return, a day that was used early
 * under a wrong date renews nothing when it comes, unless this many other days have been used since.
 */
const REMEMBERED_DAYS = 3;

const dateOf = (time: number): string => new Date(time).toDateString();
const midnightAfter = (time: number): number => new Date(time).setHours(24, 0, 0, 0);

/** When the allowance renews next: `now` if it is due. */
export function nextRenewal(days: UsedDays, now: number): number {
  const end = days[dateOf(now)] ?? 0;
  return now >= end ? now : nextRenewal(days, Math.min(end, midnightAfter(now)));
}

/** Counts the day of `now` as used. Returns whether it is a new one, so that the allowance renews. */
export function useDay(days: UsedDays, now: number): boolean {
  const date = dateOf(now);
  const end = days[date] ?? 0;
  const isNew = now >= end;
  delete days[date];
  days[date] = isNew ? midnightAfter(now) : end;
  for (const oldest of Object.keys(days).slice(0, -REMEMBERED_DAYS)) delete days[oldest];
  return isNew;
}

/**
 * Call after loading. Older releases save no days, only a `time` within the last one. That day is unknown if `time` is
 * later than all known days.
 */
export function addOlderDay(days: UsedDays, time: number): void {
  if (time > Math.max(0, ...Object.values(days))) useDay(days, time);
}

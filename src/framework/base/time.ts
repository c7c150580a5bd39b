import { clock } from '@/engine';

export const delay = (milliseconds: number): Promise<void> =>
  new Promise((resolve) => clock.after(milliseconds, resolve));

/** Whole milliseconds since a `clock.monotonic()` reading. Unaffected by changes to the device's date. */
export const millisSince = (start: number): number => Math.round(clock.monotonic() - start);

import { clock } from '@/engine';

/** Whole milliseconds since a `clock.monotonic()` reading. Unaffected by changes to the device's date. */
export const millisSince = (start: number): number => Math.round(clock.monotonic() - start);

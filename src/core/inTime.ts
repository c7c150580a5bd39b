import { clock } from '@/engine';

/** Resolves to the work's result, or to `late` after the timeout. */
export async function inTime<T, L>(work: Promise<T>, milliseconds: number, late: L): Promise<T | L> {
  let end = () => {};
  const limit = new Promise<L>((resolve) => (end = () => resolve(late)));
  const alarm = clock.after(milliseconds, end);
  const first = await Promise.race([work, limit]);
  alarm.cancel();
  return first;
}

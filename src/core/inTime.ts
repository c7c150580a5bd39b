import { clock } from '@/engine';

/** What the work answers, or `late` if that takes longer. */
export async function inTime<T, L>(work: Promise<T>, milliseconds: number, late: L): Promise<T | L> {
  let end = () => {};
  const limit = new Promise<L>((resolve) => (end = () => resolve(late)));
  const alarm = clock.after(milliseconds, end);
  const first = await Promise.race([work, limit]);
  alarm.cancel();
  return first;
}

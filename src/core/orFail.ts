import type { Failed } from '@/engine';

/** Turns an engine load, which resolves to null on failure, into one that rejects. */
export async function orFail<T>(load: (failed: Failed) => Promise<T | null>): Promise<T> {
  let reason: unknown;
  const result = await load((error) => (reason = error));
  if (result === null) throw reason;
  return result;
}

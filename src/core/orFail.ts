import type { Failed } from '@/engine';

/** Makes a load of the engine, which answers null and tells why, into one that fails. */
export async function orFail<T>(load: (failed: Failed) => Promise<T | null>): Promise<T> {
  let reason: unknown;
  const result = await load((error) => (reason = error));
  if (result === null) throw reason;
  return result;
}

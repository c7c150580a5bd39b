import { clock } from '@/engine';
import type { Int64 } from '../base/Int64';
import type { Result } from '../base/Result';

/**
 * Caches the server's results per role uid, failures included, and fetches the missing ones in one batch. Roles change
 * while the game is hidden, so the cache ages by the date.
 */
export class RoleRecordCache<T> {
  cacheTimeoutMillis = 300_000;

  private readonly entries = new Map<string, { cacheTime: number; result: Result<T> }>();

  /** `fetch` returns the results in the order of the uids, and may return fewer. */
  constructor(private readonly fetch: (uids: Int64[]) => Promise<Result<T>[]>) {}

  /** One entry per uid; undefined where the server's reply left the uid out. */
  async get(uids: readonly Int64[]): Promise<(Result<T> | undefined)[]> {
    const results = new Map(uids.map((uid) => [String(uid), this.cached(uid)]));
    const missing = uids.filter((uid) => !results.get(String(uid)));
    const fetched = missing.length > 0 ? await this.fetch(missing) : [];
    fetched.slice(0, missing.length).forEach((result, index) => {
      const key = String(missing[index]);
      results.set(key, result);
      this.entries.set(key, { cacheTime: clock.now(), result });
    });
    return uids.map((uid) => results.get(String(uid)));
  }

  private cached(uid: Int64): Result<T> | undefined {
    const entry = this.entries.get(String(uid));
    const isFresh = entry && Math.abs(clock.now() - entry.cacheTime) < this.cacheTimeoutMillis;
    return isFresh ? entry.result : undefined;
  }
}

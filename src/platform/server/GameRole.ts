/*
 * Fills a role's ids and currencies from the `extra` part of the response that opens a session.
 */
import { LogMgr } from '@/core/LogMgr';
import type { OpenData } from '@/framework/api/DefaultAPIClient';
import { Int64 } from '@/framework/base/Int64';
import { APIBasedClientRole } from '@/framework/client/APIBasedClient';
import { Currency } from '@/framework/role/Currencies';

interface RoleJson {
  /**
   * A string can carry an id above 2^53 exactly, which a parsed JSON number can't.
   */
  userUid: number | string;
  roleUid: number | string;
  currencies?: Record<string, number | string>;
}

/** The player's role as the game server describes it when a session opens. */
export class GameRole extends APIBasedClientRole {
  initRole({ extra }: OpenData): void {
    const role = (extra as { role?: RoleJson } | undefined)?.role;
    // Leaves the ids and currencies as they were; the caller sees no error.
    if (!role) return LogMgr.warn('没有找到role信息');
    this.userUid = Int64.fromValue(role.userUid);
    this.roleUid = Int64.fromValue(role.roleUid);
    LogMgr.info('账号id', String(this.userUid), '角色id', String(this.roleUid));
    for (const [id, amount] of Object.entries(role.currencies ?? {}))
      this.currencies.set(id, new Currency(id, Int64.fromValue(amount)));
  }
}

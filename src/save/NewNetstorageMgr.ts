import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { serverClock } from '@/core/serverClock';
import { clock } from '@/engine';
import { versionOf, type SaveRecord } from './SaveRecord';

/** Keeps one text by name for the player's account, on a server of the app's host. */
export interface ArchiveHost {
  /** null when the account has none. Fails when it can't be had. */
  pull(name: string): Promise<string | null>;
  /** Whether the host has taken it. */
  push(name: string, text: string | null): Promise<boolean>;
}

type Archive = Record<string, SaveRecord>;

/**
 * The cloud's copy of all records, as one text. Saves change it in memory; it goes out at most once a record
 * in a few seconds. Where no host takes it, it is never made into a text.
 */
class Archives {
  readonly key = 'game.vessiron.main-1.0.0';
  host: ArchiveHost | null = null;

  private _moduleData: Archive = {};
  /** The counters of the records as they came at the start. */
  private firstDataServerVersion = new Map<string, number>();
  /** When each record last went out. */
  private readonly offTimeMap = new Map<string, number>();
  /** An archive that has not been fetched and parsed must not be overwritten. */
  private locked = true;
  /** Goes out when the running job ends. */
  private upload: Promise<boolean> | null = null;

  getStorage(key: string): SaveRecord | null {
    return Object.hasOwn(this._moduleData, key) ? this._moduleData[key] : null;
  }

  getFirstDataServerVersion(key: string): number {
    return this.firstDataServerVersion.get(key) || 1;
  }

  /** Answers whether the record is safe with the host, or will be with the next upload. */
  async setStorage(key: string, record: SaveRecord, version: number, force = false): Promise<boolean> {
    this._moduleData[key] = record;
    if (!this.host || this.locked) return false;
    const now = clock.monotonic();
    const last = this.offTimeMap.get(key) ?? -Infinity;
    if (!force) {
      if (now - last < 1000 * GameGlobalVariable.config.severdatatime) return true;
      this.offTimeMap.set(key, now);
    }
    LogMgr.info('存档参数 version:', version, key);
    return (this.upload ??= this.send(this.host));
  }

  /** Forgets the archive in memory. */
  clear(): void {
    this._moduleData = {};
  }

  /** Takes the archive away from the host. */
  async clearRemote(): Promise<void> {
    if (this.locked) return;
    await this.upload;
    await this.host?.push(this.key, null);
  }

  /** Fetches the archive at the start: 0 when it came, 1 when none did, 2 when it can't be read. */
  async getNetStorage(): Promise<0 | 1 | 2> {
    const text = await this.pull();
    const archive = text ? read(text) : {};
    this.locked = text === undefined || archive === null;
    this._moduleData = archive ?? {};
    this.firstDataServerVersion = new Map(
      Object.entries(this._moduleData).map(([key, record]) => [key, versionOf(record)]),
    );
    if (!text) return 1;
    return archive ? 0 : 2;
  }

  /** Sets the game's date by the server's, where one is connected. */
  async GetServerTime(): Promise<void> {
    const { client } = ports;
    if (!client?.isConnected) {
      LogMgr.debug('请先登录请求未初始化');
      return;
    }
    const answer = await client.apiRequest('/getServerTime', {});
    const time = Number((answer.data as { time?: unknown } | null)?.time);
    if (!answer.isSuccess() || !time) return;
    LogMgr.debug('偏差:', time - serverClock.now());
    serverClock._update(time);
  }

  /** Nothing when the host could not be asked. */
  private async pull(): Promise<string | null | undefined> {
    try {
      return (await this.host?.pull(this.key)) ?? null;
    } catch (error) {
      LogMgr.error('存档接口 获取存档失败', error);
      return undefined;
    }
  }

  /** Waits for the rest of the job: the archive must not hold a price without its goods. */
  private async send(host: ArchiveHost): Promise<boolean> {
    await Promise.resolve();
    this.upload = null;
    return host.push(this.key, JSON.stringify(this._moduleData));
  }
}

/** null for a text that is no archive. Entries that are no records are left out. */
function read(text: string): Archive | null {
  try {
    const archive: unknown = JSON.parse(text, (key, value) => (key === '__proto__' ? undefined : value));
    if (typeof archive !== 'object' || !archive || Array.isArray(archive)) return null;
    return Object.fromEntries(Object.entries(archive).filter(([, record]) => record instanceof Object));
  } catch {
    return null;
  }
}

export const NewNetstorageMgr = new Archives();

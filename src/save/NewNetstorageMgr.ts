import { clock, serverClock } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { isSameAccount, noteArchive, useLastSave, useSaveOf, type Archive } from './accounts';
import { LocalSave } from './LocalSave';
import { changesIn, type SaveRecord } from './SaveRecord';

/** A cloud service of the host app that stores named texts for the player's account. */
export interface ArchiveHost {
  /** Resolves to null if the account has no archive. Rejects if the request fails. */
  pull(name: string): Promise<string | null>;
  /** Resolves to whether the upload succeeded. A null text deletes the archive. */
  push(name: string, text: string | null): Promise<boolean>;
}

/** After this long without contact, another device may have played on. */
const MAX_SILENCE_MS = 60_000;

/**
 * The cloud copy of all records, uploaded as one JSON text. Each record triggers at most one upload every few
 * seconds. Without a host, the archive is never serialised.
 */
class Archives {
  readonly key = 'game.vessiron.main-1.0.0';
  host: ArchiveHost | null = null;
  /** By record key: saves what the running game lacks of an archived copy, and returns whether there was anything. */
  readonly catchUp = new Map<string, (cloud: SaveRecord) => boolean>();
  /** Runs once, after the next successful upload. */
  onUploaded: (() => void) | null = null;

  private _moduleData: Archive = {};
  /** The version of each record when the archive was fetched. */
  private firstDataServerVersion = new Map<string, number>();
  /** The delivered orders that the archive held when it was last read. */
  private archivedDeliveries: string[] = [];
  /** The text of an archive that can't be parsed. A copy of it was kept, so it may be replaced. */
  private damagedText: string | null = null;
  /** The time at which each record last triggered an upload. */
  private readonly offTimeMap = new Map<string, number>();
  /** An archive that has not been fetched and parsed must not be overwritten. */
  private locked = true;
  /** The upload that is queued for the end of the current task. */
  private pending: Promise<boolean> | null = null;
  /** The number of changes in this run, and how many of them the host has taken. */
  private changes = 0;
  private uploaded = 0;
  /** When this run last knew that nobody else had changed the archive. */
  private agreedAt = -Infinity;
  /** How often `markStale` was called: a response to an earlier request is out of date. */
  private staleCount = 0;
  private checking: Promise<boolean> | null = null;

  /**
   * True for the whole run if the account has an archive host whose archive could not be read at start-up. A save that is
   * begun meanwhile is replaced by the archive at a later start.
   */
  get isUnread(): boolean {
    return this.host !== null && this.locked;
  }

  /** Whether the account had no archive when it was last read. */
  get isEmpty(): boolean {
    return this.firstDataServerVersion.size === 0;
  }

  getStorage(key: string): SaveRecord | null {
    return Object.hasOwn(this._moduleData, key) ? this._moduleData[key] : null;
  }

  getFirstDataServerVersion(key: string): number {
    return this.firstDataServerVersion.get(key) || 1;
  }

  /** Adds a record to the next upload without causing one. `upload` only has something to do after a change. */
  include(key: string, record: SaveRecord, isChange = false): void {
    this._moduleData[key] = record;
    if (isChange) this.changes++;
  }

  /** Resolves to true if the record was uploaded, or was throttled and will be part of the next upload. */
  async setStorage(key: string, record: SaveRecord, version: number, force = false): Promise<boolean> {
    this.include(key, record, true);
    if (!this.host || this.locked) return false;
    const now = clock.monotonic();
    const last = this.offTimeMap.get(key) ?? -Infinity;
    if (!force) {
      if (now - last < 1000 * GameGlobalVariable.config.severdatatime) return true;
      this.offTimeMap.set(key, now);
    }
    LogMgr.info('存档参数 version:', version, key);
    return this.upload();
  }

  /**
   * Uploads all records at the end of the current task, unless the host has them already. Resolves to whether it has
   * everything that was saved so far.
   */
  async upload(): Promise<boolean> {
    if (!this.host || this.locked) return false;
    if (this.uploaded === this.changes) return true;
    return (this.pending ??= this.send(this.host));
  }

  /** Call it when the game is hidden or shown again: another device may play on then, so check before the next upload. */
  markStale(): void {
    this.agreedAt = -Infinity;
    this.staleCount++;
    this.checking = null;
  }

  /**
   * Looks whether another device has played on. The game then starts again from the latest save. Resolves to whether this
   * run may go on uploading. A check that failed is repeated before the next upload.
   */
  async check(): Promise<boolean> {
    const checking = (this.checking ??= this.compare());
    const isAgreed = await checking;
    if (this.checking === checking) this.checking = null;
    return isAgreed;
  }

  /**
   * Starts again if the archive couldn't be read at start-up, but can be now. Call it when the player returns to the game.
   * Nothing that is being played, watched or bought is interrupted.
   */
  async recover(): Promise<void> {
    const { staleCount } = this;
    const isIdle = () => staleCount === this.staleCount && !ports.isPlaying() && !ports.isHostBusy();
    if (!this.isUnread || !isIdle()) return;
    const text = await this.pull();
    if (text === undefined || !parse(text) || !isIdle()) return;
    this.restart();
  }

  /**
   * Whether the account's archive holds all orders delivered so far, or the account has none. Reads it after the upload: an
   * app's answer doesn't say which upload it belongs to, so one that failed may seem to have succeeded.
   */
  async hasDeliveries(): Promise<boolean> {
    const deliveries = deliveriesIn(this._moduleData);
    await this.upload();
    const isRead = await this.check();
    const hasNone = this.isEmpty && this.damagedText === null;
    if (isRead && (hasNone || deliveries.every((one) => this.archivedDeliveries.includes(one)))) return true;
    // The next autosave uploads it again.
    this.uploaded = -1;
    return false;
  }

  /** Clears the archive in memory. */
  clear(): void {
    this._moduleData = {};
  }

  /**
   * Deletes the archive from the host, unless it could not be fetched or parsed, and uploads nothing more in this
   * run.
   */
  async wipe(): Promise<void> {
    if (this.locked) return;
    this.locked = true;
    this.clear();
    await this.host?.push(this.key, null);
  }

  /**
   * Fetches the archive at start-up. Resolves to 0 on success, 1 if none was received, 2 if it can't be parsed. A
   * damaged archive is kept under a side key, and the device's records replace it.
   */
  async getNetStorage(): Promise<0 | 1 | 2> {
    let text = await this.pull();
    let archive = parse(text);
    if (text && !archive) {
      // The transfer may have been cut off.
      text = await this.pull();
      archive = parse(text);
    }
    this.locked = text === undefined || (archive === null && !(await this.keepAside(text!)));
    this._moduleData = archive ?? {};
    this.noteVersions(this._moduleData);
    if (this.host && archive && !this.locked) useSaveOf(archive);
    else useLastSave();
    if (!text) return 1;
    return archive ? 0 : 2;
  }

  /** Synchronises the game clock with the server, if a server is connected. */
  async GetServerTime(): Promise<void> {
    const { client } = ports;
    if (!client?.isConnected) {
      LogMgr.debug('请先登录请求未初始化');
      return;
    }
    const response = await client.apiRequest('/getServerTime', {});
    const time = Number((response.data as { time?: unknown } | null)?.time);
    if (!response.isSuccess() || !time) return;
    LogMgr.debug('偏差:', time - serverClock.now());
    serverClock._update(time);
  }

  private async compare(): Promise<boolean> {
    if (!this.host || this.locked) return false;
    const { staleCount } = this;
    const text = await this.pull();
    // The game was hidden meanwhile, so this may be old news.
    if (staleCount !== this.staleCount) return this.check();
    if (text && text === this.damagedText) return true;
    const archive = text === undefined ? null : parse(text);
    if (!archive) return false;
    const isOwn = isSameAccount(this._moduleData, archive);
    // The player was logged out. Their save can wait until the game is over.
    if (!isOwn && this.isEmpty && ports.isPlaying()) return false;
    const news = isOwn
      ? Object.entries(archive).filter(([key, record]) => this.catchUp.get(key)?.(record))
      : [];
    if (!isOwn || news.length > 0) {
      this.restart();
      return false;
    }
    this.noteVersions(archive);
    if (!this.isEmpty) noteArchive();
    return true;
  }

  private restart(): void {
    // Whatever this run still saved would replace the latest save.
    LocalSave.close();
    ports.restart?.();
  }

  private noteVersions(archive: Archive): void {
    this.agreedAt = clock.now();
    const entries = Object.entries(archive);
    this.firstDataServerVersion = new Map(entries.map(([key, record]) => [key, changesIn(record)]));
    this.archivedDeliveries = deliveriesIn(archive);
  }

  /** Resolves to false if the host didn't take the copy. The archive must stay as it is then. */
  private async keepAside(text: string): Promise<boolean> {
    const sideKey = `${this.key}-damaged-${clock.now()}`;
    const isKept = (await this.host?.push(sideKey, text)) ?? false;
    if (isKept) this.damagedText = text;
    LogMgr.error(isKept ? `The archive is damaged; it was kept as "${sideKey}".` : 'The archive is damaged.');
    return isKept;
  }

  /** Resolves to undefined if the request failed. */
  private async pull(): Promise<string | null | undefined> {
    try {
      return (await this.host?.pull(this.key)) ?? null;
    } catch (error) {
      LogMgr.error('存档接口 获取存档失败', error);
      return undefined;
    }
  }

  /** Waits for the current task to end, so that the archive never holds a price without its goods. */
  private async send(host: ArchiveHost): Promise<boolean> {
    // An account without an archive may have logged out, and its login may come back at any time.
    const isCurrent = !this.isEmpty && clock.now() - this.agreedAt < MAX_SILENCE_MS;
    await Promise.resolve();
    const mayUpload = isCurrent || (await this.check());
    this.pending = null;
    // A wipe has deleted the archive meanwhile, or another window owns the save.
    if (!mayUpload || this.locked || !LocalSave.isOpen) return false;
    const { changes, staleCount } = this;
    if (!(await host.push(this.key, JSON.stringify(this._moduleData)))) return false;
    this.uploaded = Math.max(this.uploaded, changes);
    if (staleCount === this.staleCount) this.agreedAt = clock.now();
    if (this.isEmpty) {
      // Some hosts take uploads but keep no archive. Only reading it shows whether the account has one now.
      this.markStale();
      void this.check();
    }
    const { onUploaded } = this;
    this.onUploaded = null;
    onUploaded?.();
    return true;
  }
}

/** The delivered orders, each with the record that holds its goods: see `paidOrders.ts`. */
function deliveriesIn(archive: Archive): string[] {
  return Object.entries(archive).flatMap(([key, record]) => {
    const { deliveredOrders } = record as { deliveredOrders?: unknown };
    return Array.isArray(deliveredOrders) ? deliveredOrders.map((orderId) => `${key} ${orderId}`) : [];
  });
}

/** Without a text the archive is empty. Returns null if the text is damaged. Entries that are not records are dropped. */
function parse(text: string | null | undefined): Archive | null {
  if (!text) return {};
  try {
    const archive: unknown = JSON.parse(text, (key, value) => (key === '__proto__' ? undefined : value));
    if (typeof archive !== 'object' || !archive || Array.isArray(archive)) return null;
    return Object.fromEntries(Object.entries(archive).filter(([, record]) => record instanceof Object));
  } catch {
    return null;
  }
}

export const NewNetstorageMgr = new Archives();

import { log } from './log';

/** What a load has to tell beside its record. */
export enum LoadEvent {
  LocalNotExsit = 'LocalNotExsit',
  LocalParseError = 'LocalParseError',
  NetLoadSuccess = 'NetLoadSuccess',
  NetNotExsit = 'NetNotExsit',
  NetLoadTimeout = 'NetLoadTime',
  NetLoadError = 'NetLoadError',
  NetParseError = 'NetParseError',
}

/** The one record of a player, in the form in which both copies are stored. */
export class StorageRecord {
  /** Any JSON value. */
  data: unknown = null;

  constructor(
    readonly storageKey: string,
    /** Counts the saves from 101 on; below 1 nothing was read. */
    public version = -1,
  ) {}

  /** Reads a stored text. One that is no record becomes the data, as it is. */
  init(text: string | null): void {
    this.data = text || null;
    if (!text) return;
    try {
      const { storageKey, version, data } = JSON.parse(text) as Partial<StorageRecord>;
      if (storageKey !== this.storageKey) console.error('storageKey 不匹配', storageKey, this.storageKey);
      this.version = Number(version) || this.version;
      this.data = data || null;
    } catch {
      log.warn('存档数据状态异常', this.storageKey);
    }
  }

  toString(): string {
    const { storageKey, version, data } = this;
    return JSON.stringify({ storageKey, version, data });
  }
}

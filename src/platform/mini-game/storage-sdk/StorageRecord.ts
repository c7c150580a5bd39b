import { log } from './log';

/** The events that a load reports. */
export enum LoadEvent {
  LocalNotExsit = 'LocalNotExsit',
  LocalParseError = 'LocalParseError',
  NetLoadSuccess = 'NetLoadSuccess',
  NetNotExsit = 'NetNotExsit',
  NetLoadTimeout = 'NetLoadTime',
  NetLoadError = 'NetLoadError',
  NetParseError = 'NetParseError',
}

/** A player's record, in the format of both the local and the cloud copy. */
export class StorageRecord {
  /** Any JSON value. */
  data: unknown = null;

  constructor(
    readonly storageKey: string,
    /** Saves count up from 101. A value below 1 means that nothing was read. */
    public version = -1,
  ) {}

  /** Parses a stored text. A text that is not valid JSON becomes the data unchanged. */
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

import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { clock, hostEvents, storage } from '@/engine';

/** A saved record: plain fields, and a counter that every save raises. */
export interface SaveRecord {
  versionCount?: number;
}

/** Holds the last text of every record, and which window writes them. */
const COPY = 'save-release-copy';

/** For this many milliseconds the copy may lack changes to single records, such as a battle makes all the time. */
const COPY_AGE = 5000;

/** Maps have no form of their own in JSON. */
const mark = (_key: string, value: unknown) =>
  value instanceof Map ? { __isMap: true, data: [...value] } : value;

/** A text from outside may try to name a prototype. */
function unmark(key: string, value: unknown): unknown {
  if (key === '__proto__') return undefined;
  const marked = value as { __isMap?: unknown; data?: unknown } | null;
  return marked?.__isMap === true && Array.isArray(marked.data) ? new Map(marked.data) : value;
}

const textOf = (record: SaveRecord) => JSON.stringify(record, mark);

/** null for no record, nothing for a text that can't be read as one. */
function recordIn(text: string | null | undefined): SaveRecord | null | undefined {
  try {
    const value: unknown = JSON.parse(text ?? 'null', unmark);
    return typeof value === 'object' && !Array.isArray(value) ? value : undefined;
  } catch {
    return undefined;
  }
}

export const versionOf = (record: SaveRecord | null | undefined): number =>
  record ? Number(record.versionCount) || 1 : 0;

/**
 * The records on this device. All that changes within one job is written together when the job ends: no crash
 * keeps the price and loses the goods, and a reward of twenty items is one write. First goes a copy of all
 * records in one text, then each under its own key; at the next start the newer of the two counts.
 */
class LocalRecords {
  /** Tells this window's writing from another's. */
  private readonly window = crypto.getRandomValues(new Uint32Array(1))[0];
  /** What this window wrote last under `COPY`. */
  private copy: string | null = null;
  private copiedAt = 0;
  private texts = new Map<string, string>();
  private changed = new Map<string, SaveRecord | null>();
  private closed = false;
  private warned = false;

  constructor() {
    hostEvents.on('stored', () => {
      if (this.copy !== null && storage.get(COPY) !== this.copy) this.giveUp();
    });
  }

  /** null where there is none. What can't be read is kept aside, and its copy takes its place. */
  read(key: string): SaveRecord | null {
    this.flush();
    this.open();
    const record = recordIn(storage.get(key));
    if (record === undefined) this.keepAside(key);
    const copied = recordIn(this.texts.get(key));
    const newest = (versionOf(copied) > versionOf(record) ? copied : record) ?? null;
    if (newest) this.texts.set(key, textOf(newest));
    return newest;
  }

  /** null removes it. */
  write(key: string, record: SaveRecord | null): void {
    if (this.changed.size === 0) queueMicrotask(() => this.flush());
    this.changed.set(key, record);
  }

  /** Writes at once what waits for the end of the job. */
  flush(): void {
    if (this.changed.size === 0) return;
    const { changed } = this;
    this.changed = new Map();
    if (!this.open()) return;
    // A single record is whole or not written at all. One that was removed must not come back.
    let canWait = changed.size === 1 && clock.monotonic() - this.copiedAt < COPY_AGE;
    for (const [key, record] of changed) {
      if (record) this.texts.set(key, textOf(record));
      else canWait = !this.texts.delete(key);
    }
    if (!canWait) this.writeCopy();
    const kept = [...changed.keys()].map((key) => {
      const text = this.texts.get(key);
      return text === undefined ? storage.remove(key) : storage.set(key, text);
    });
    if (kept.includes(false)) this.warn();
  }

  /** From now on this run writes nothing more. */
  close(): void {
    this.flush();
    this.closed = true;
  }

  /** Saves a text that could not be read from being written over; once, however often it is met. */
  keepAside(key: string): void {
    const aside = `${key}-damaged-`;
    const text = storage.get(key);
    const isKept = storage.keys().some((name) => name.startsWith(aside) && storage.get(name) === text);
    if (!text || isKept) return;
    LogMgr.error(`The record "${key}" is damaged; it was kept as "${aside}${clock.now()}".`);
    storage.set(aside + clock.now(), text);
  }

  /** Takes over from other windows at the first call; false once another one has taken over from this. */
  private open(): boolean {
    if (this.closed) return false;
    const found = storage.get(COPY);
    if (found === this.copy && found !== null) return true;
    if (found !== null && this.copy !== null) {
      this.giveUp();
      return false;
    }
    const records = (recordIn(found) as { records?: object } | null | undefined)?.records ?? {};
    this.texts = new Map(Object.entries(records).map(([key, record]) => [key, textOf(record)]));
    this.writeCopy();
    return true;
  }

  /** Two windows would write over each other's progress: the one opened last has the save. */
  private giveUp(): void {
    if (this.closed) return;
    this.closed = true;
    ports.savesTaken();
  }

  private writeCopy(): void {
    this.copiedAt = clock.monotonic();
    const records = Array.from(this.texts, ([key, text]) => `${JSON.stringify(key)}:${text}`);
    this.copy = `{"window":${this.window},"records":{${records.join()}}}`;
    if (storage.set(COPY, this.copy)) return;
    // On a full disk the records themselves come first.
    this.copy = `{"window":${this.window}}`;
    storage.remove(COPY);
    storage.set(COPY, this.copy);
  }

  private warn(): void {
    if (!this.warned) ports.toast('存储空间不足，新的进度可能无法保存');
    this.warned = true;
  }
}

export const LocalSave = new LocalRecords();

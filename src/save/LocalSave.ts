import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { clock, hostEvents, storage as deviceStorage, type TextStorage } from '@/engine';
import { parseRecord, serializeRecord, versionOf, type SaveRecord } from './SaveRecord';

/** Holds a backup of every record and the id of the window that owns the save. */
const BACKUP_KEY = 'save-release-copy';

/** The key of a manager's record: see `DataManager._getKey`. */
export const RECORD_KEY = /^(?!save-|archive-)[a-z]+-release-\w+$/i;

/** A battle changes one record many times a second. Such changes skip the backup until it is this old. */
const BACKUP_MAX_AGE_MS = 5000;

/**
 * The save records on this device. All changes made before the next `await` form one transaction: neither a
 * crash nor a full disk can keep the price and lose the goods.
 *
 * The backup doubles as a write-ahead log. A transaction is committed by writing the backup, which is a single
 * atomic write; each record is then written under its own key. On load the newer of the two versions wins.
 */
export class LocalRecords {
  /** Always ten digits, so that on a full disk the next window's backup fits in the place of this one's. */
  private readonly windowId = 1e9 + (crypto.getRandomValues(new Uint32Array(1))[0] % 3e9);
  /** The backup as this window last read or wrote it; undefined before the first access. */
  private backup?: string | null;
  private backupTime = -Infinity;
  /** The latest text of every known record. */
  private texts = new Map<string, string>();
  /** The running transaction; null removes a record. */
  private readonly changed = new Map<string, SaveRecord | null>();
  /** Keys whose stored text is out of date. Every flush retries them. */
  private readonly stale = new Set<string>();
  /** Keys whose stored text is damaged and must not be overwritten until it has been copied aside. */
  private readonly damaged = new Set<string>();
  private closed = false;
  private warned = false;

  constructor(private readonly storage: TextStorage) {}

  /** Returns null if there is no record. An unreadable record is kept aside and replaced by its backup. */
  read(key: string): SaveRecord | null {
    this.flush();
    const isOwner = this.open();
    if (!this.stale.has(key)) {
      this.reconcile(key);
      if (isOwner && this.stale.has(key)) this.writeKey(key);
    }
    return parseRecord(this.texts.get(key)) ?? null;
  }

  /** All records with this key prefix, by the rest of their key. */
  readAll(prefix: string): Map<string, SaveRecord> {
    this.open();
    const found = new Map<string, SaveRecord>();
    for (const key of new Set([...this.texts.keys(), ...this.storage.keys()])) {
      const name = key.startsWith(prefix) ? key.slice(prefix.length) : '';
      const record = RECORD_KEY.test(name) ? this.read(key) : null;
      if (record) found.set(name, record);
    }
    return found;
  }

  /** Adds a record to the running transaction; null removes the record. */
  write(key: string, record: SaveRecord | null): void {
    if (this.changed.size === 0) queueMicrotask(() => this.flush());
    this.changed.set(key, record);
  }

  /**
   * Commits the running transaction now. Returns whether every change so far will survive a restart. After a
   * failure the disk still holds the last complete transaction, and the next flush tries again.
   */
  flush(): boolean {
    const changes = [...this.changed];
    this.changed.clear();
    if (!this.open()) return false;
    for (const [key, record] of changes) {
      if (record) this.texts.set(key, serializeRecord(record));
      else this.texts.delete(key);
      this.stale.add(key);
    }
    if (this.stale.size === 0) return true;
    const committed = this.commit();
    if (!committed) this.warnOnce();
    return committed;
  }

  /** Removes everything from the storage, settings included. */
  clear(): void {
    this.storage.clear();
    this.texts.clear();
    this.changed.clear();
    this.stale.clear();
    this.damaged.clear();
    this.backup = undefined;
  }

  /** Flushes, then ignores all further writes of this run. */
  close(): void {
    this.flush();
    this.closed = true;
  }

  /** False once another window owns the save, or after `close`. */
  get isOpen(): boolean {
    return !this.closed;
  }

  /** Whether someone else, such as the player or the browser, has cleared the storage. */
  get isCleared(): boolean {
    return !this.closed && typeof this.backup === 'string' && this.storage.get(BACKUP_KEY) === null;
  }

  /** Copies a damaged record to a side key, once for each distinct text. Returns false if the disk is full. */
  keepAside(key: string): boolean {
    const { storage } = this;
    const prefix = `${key}-damaged-`;
    const text = storage.get(key);
    const copies = storage.keys().filter((name) => name.startsWith(prefix));
    if (text && !copies.some((name) => storage.get(name) === text)) {
      const sideKey = `${prefix}${clock.now()}-${copies.length}`;
      if (!storage.trySet(sideKey, text)) {
        this.damaged.add(key);
        return false;
      }
      LogMgr.error(`The record "${key}" is damaged; it was kept as "${sideKey}".`);
    }
    this.damaged.delete(key);
    return true;
  }

  /** Two windows would overwrite each other's progress, so the one opened last owns the save. */
  checkOwnership(): void {
    if (this.closed || this.backup === undefined) return;
    const found = this.storage.get(BACKUP_KEY);
    if (found === null || found === this.backup) return;
    this.closed = true;
    ports.savesTaken();
  }

  /** Takes ownership of the save on first access. Returns false once this window may no longer write. */
  private open(): boolean {
    this.checkOwnership();
    if (this.closed) return false;
    if (this.isCleared) {
      // Write all records again: gold without the chapters would be worse than a fresh start.
      this.backup = null;
      for (const key of this.texts.keys()) this.stale.add(key);
    }
    if (this.backup !== undefined) return true;
    const found = (this.backup = this.storage.get(BACKUP_KEY));
    const backup = parseRecord(found) as { records?: Record<string, SaveRecord> } | null | undefined;
    if (backup === undefined) this.keepAside(BACKUP_KEY);
    const records = Object.entries(backup?.records ?? {});
    this.texts = new Map(records.map(([key, record]) => [key, serializeRecord(record)]));
    for (const [key] of records) this.reconcile(key);
    this.writeBackup();
    return true;
  }

  /** Chooses the newer of a record's own key and its backup. */
  private reconcile(key: string): void {
    const text = this.storage.get(key);
    const stored = parseRecord(text);
    if (stored === undefined) this.keepAside(key);
    if (versionOf(parseRecord(this.texts.get(key))) > versionOf(stored)) this.stale.add(key);
    else if (stored && text) this.texts.set(key, text);
  }

  private commit(): boolean {
    const keys = [...this.stale];
    // Writing one key is atomic by itself. Removing one is not enough, because the backup would restore it.
    const isSingleWrite = keys.length === 1 && this.texts.has(keys[0]);
    const isBackupFresh = clock.monotonic() - this.backupTime < BACKUP_MAX_AGE_MS;
    if (isSingleWrite && isBackupFresh && this.writeKey(keys[0])) return true;
    if (!this.writeBackup()) return this.writeInPlace(keys);
    for (const key of keys) this.writeKey(key);
    // The backup covers a rejected write, but not a rejected removal.
    return [...this.stale].every((key) => this.texts.has(key));
  }

  /**
   * The last resort if the disk has no space for a backup: writes all records in their places, or none. A crash
   * between two of these writes would split the transaction.
   */
  private writeInPlace(keys: string[]): boolean {
    const { storage, texts, backup } = this;
    // An empty backup keeps the owner's id and leaves its space to the records.
    if (backup) this.tryBackup([]);
    const growth = (key: string) => (texts.get(key)?.length ?? 0) - (storage.get(key)?.length ?? 0);
    // Records that shrink make space for the others.
    const before = keys.sort((a, b) => growth(a) - growth(b)).map((key) => [key, storage.get(key)] as const);
    if (keys.every((key) => this.writeKey(key))) return true;
    // Undone in reverse order, every step fits again.
    for (const [key, text] of before.reverse()) {
      if (text === null) storage.remove(key);
      else storage.trySet(key, text);
      this.stale.add(key);
    }
    if (backup && storage.trySet(BACKUP_KEY, backup)) this.backup = backup;
    return false;
  }

  private writeKey(key: string): boolean {
    if (this.damaged.has(key) && !this.keepAside(key)) return false;
    const text = this.texts.get(key);
    const written = text === undefined ? this.storage.remove(key) : this.storage.trySet(key, text);
    if (written) this.stale.delete(key);
    return written;
  }

  /** On a nearly full disk, the backup shrinks to the records that are stored nowhere else. */
  private writeBackup(): boolean {
    const all = [...this.texts];
    return this.tryBackup(all) || this.tryBackup(all.filter(([key]) => this.stale.has(key)));
  }

  private tryBackup(texts: [key: string, text: string][]): boolean {
    const records = texts.map(([key, text]) => `${JSON.stringify(key)}:${text}`);
    const backup = `{"window":${this.windowId},"records":{${records.join()}}}`;
    if (backup !== this.backup && !this.storage.trySet(BACKUP_KEY, backup)) return false;
    this.backup = backup;
    this.backupTime = clock.monotonic();
    return true;
  }

  private warnOnce(): void {
    if (!this.warned) ports.toast('存储空间不足，新的进度可能无法保存');
    this.warned = true;
  }
}

export const LocalSave = new LocalRecords(deviceStorage);

hostEvents.on('stored', () => LocalSave.checkOwnership());

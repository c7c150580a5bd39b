/** The subset of the browser's `Storage` that the engine uses. */
type Disk = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'key' | 'length'>;

/** In-memory replacement for `localStorage` in Node. */
export class MemoryDisk implements Disk {
  private readonly texts = new Map<string, string>();
  get length(): number {
    return this.texts.size;
  }
  getItem = (key: string): string | null => this.texts.get(key) ?? null;
  setItem = (key: string, text: string): void => void this.texts.set(key, text);
  removeItem = (key: string): void => void this.texts.delete(key);
  clear = (): void => this.texts.clear();
  key = (index: number): string | null => [...this.texts.keys()][index] ?? null;
}

/**
 * Persistent key-value storage that never throws. Changes that a full or blocked disk rejects are kept in
 * memory for this run, and the method returns false.
 */
export class TextStorage {
  /** Changes that the disk rejected; null is a removal. */
  private readonly rejected = new Map<string, string | null>();

  constructor(private disk: Disk | null) {}

  /** Whether nothing that is saved now will be there at the next start. */
  get isBlocked(): boolean {
    return this.disk === null;
  }

  get(key: string): string | null {
    const text = this.rejected.get(key);
    return text === undefined ? this.read((disk) => disk.getItem(key)) : text;
  }

  /** Returns whether the text will still be there at the next start. */
  set(key: string, text: string): boolean {
    if (this.trySet(key, text)) return true;
    this.rejected.set(key, text);
    return false;
  }

  /** Like `set`, but a rejected text is discarded, so `get` still returns what is on disk. */
  trySet(key: string, text: string): boolean {
    if (!this.write((disk) => disk.setItem(key, text))) return false;
    this.rejected.delete(key);
    return true;
  }

  /** Returns whether the key will still be absent at the next start. */
  remove(key: string): boolean {
    const removed = this.write((disk) => disk.removeItem(key));
    if (removed) this.rejected.delete(key);
    else this.rejected.set(key, null);
    return removed;
  }

  clear(): void {
    this.rejected.clear();
    if (!this.write((disk) => disk.clear())) for (const key of this.keys()) this.remove(key);
  }

  keys(): string[] {
    const onDisk = this.read((disk) => Array.from({ length: disk.length }, (_, index) => disk.key(index)!));
    const keys = new Set([...(onDisk ?? []), ...this.rejected.keys()]);
    return [...keys].filter((key) => this.rejected.get(key) !== null);
  }

  /** A disk that fails to read is not used again: writing to it would overwrite data that was never seen. */
  private read<T>(operation: (disk: Disk) => T): T | null {
    try {
      return this.disk && operation(this.disk);
    } catch {
      this.disk = null;
      return null;
    }
  }

  /** Returns false if the disk is missing, full or blocked (as in some private windows). */
  private write(operation: (disk: Disk) => void): boolean {
    if (!this.disk) return false;
    try {
      operation(this.disk);
      return true;
    } catch {
      return false;
    }
  }
}

/** Returns null if the browser's settings block storage. */
function findDisk(): Disk | null {
  if (typeof window === 'undefined') return new MemoryDisk();
  try {
    return window.localStorage;
  } catch {
    return null;
  }
}

export const storage = new TextStorage(findDisk());

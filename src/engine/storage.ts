/** What is used of the browser's storage. */
type Disk = Pick<Storage, 'getItem' | 'setItem' | 'removeItem' | 'clear' | 'key' | 'length'>;

/** The twin for Node: it lasts as long as the run. */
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
 * Texts by key that outlast the run. A full or forbidden disk doesn't stop the game: what it refuses is kept
 * for this run, and `set` says so.
 */
export class TextStorage {
  private readonly refused = new Map<string, string>();

  constructor(private readonly disk: Disk | null) {}

  get(key: string): string | null {
    return this.refused.get(key) ?? this.disk?.getItem(key) ?? null;
  }

  /** Whether the text will still be there at the next start. */
  set(key: string, text: string): boolean {
    try {
      if (this.disk) {
        this.disk.setItem(key, text);
        this.refused.delete(key);
        return true;
      }
    } catch {
      // Full, or closed in a private window: the caller hears of it below.
    }
    this.refused.set(key, text);
    return false;
  }

  remove(key: string): void {
    this.refused.delete(key);
    this.disk?.removeItem(key);
  }

  clear(): void {
    this.refused.clear();
    this.disk?.clear();
  }

  keys(): string[] {
    const { disk } = this;
    const onDisk = Array.from({ length: disk?.length ?? 0 }, (_, index) => disk!.key(index)!);
    return [...new Set([...onDisk, ...this.refused.keys()])];
  }
}

/** null where the player forbids it. */
function findDisk(): Disk | null {
  if (typeof window === 'undefined') return new MemoryDisk();
  try {
    return window.localStorage;
  } catch {
    return null;
  }
}

export const storage = new TextStorage(findDisk());

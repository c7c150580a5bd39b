import { storage } from '@/engine';
import { wrap } from './wrap';

/** The device's storage, which can run out of space. */
export class Disk {
  /** The number of characters that the disk can hold. */
  private quota = Infinity;
  private readonly disk = storage['disk']!;

  constructor(entries: Readonly<Record<string, string>>) {
    const { disk } = this;
    for (const [key, text] of Object.entries(entries)) disk.setItem(key, text);
    wrap(disk, 'setItem', (setItem, key, text) => {
      if (this.isFull && this.usedSpace - (disk.getItem(key)?.length ?? 0) + text.length > this.quota)
        throw new Error('The quota is exceeded');
      setItem(key, text);
    });
  }

  get isFull(): boolean {
    return this.quota < Infinity;
  }

  get entries(): Record<string, string> {
    const keys = Array.from({ length: this.disk.length }, (_, i) => this.disk.key(i)!);
    return Object.fromEntries(keys.map((key) => [key, this.disk.getItem(key)!]));
  }

  /** Leaves room for this many more characters. With `-Infinity` every write fails. */
  fill(room: number): void {
    this.quota = this.usedSpace + room;
  }

  free(): void {
    this.quota = Infinity;
  }

  private get usedSpace(): number {
    return Object.values(this.entries).join('').length;
  }
}

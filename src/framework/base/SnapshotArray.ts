import { safely } from './safely';

/** A list that may be modified during iteration: loops run over a copy that is shared until the next change. */
export class SnapshotArray<T> {
  private readonly items: T[] = [];
  private copy: readonly T[] | null = null;

  get length(): number {
    return this.items.length;
  }

  get(index: number): T | undefined {
    return this.items[index];
  }

  add(item: T): void {
    this.items.push(item);
    this.copy = null;
  }

  remove(item: T): boolean {
    const index = this.items.indexOf(item);
    if (index < 0) return false;
    this.items.splice(index, 1);
    this.copy = null;
    return true;
  }

  clear(): void {
    this.items.length = 0;
    this.copy = null;
  }

  sort(compare: (a: T, b: T) => number): void {
    this.items.sort(compare);
    this.copy = null;
  }

  find(predicate: (item: T) => boolean): T | undefined {
    return this.items.find(predicate);
  }

  snapshot(): readonly T[] {
    return (this.copy ??= [...this.items]);
  }

  /** The live list. */
  ref(): readonly T[] {
    return this.items;
  }

  forEach(visit: (item: T) => void): void {
    for (const item of this.snapshot()) visit(item);
  }

  /** Like `forEach`, but an error is reported and the loop continues. */
  safeForEach(visit: (item: T) => void): void {
    this.forEach((item) => safely(() => visit(item)));
  }

  /** Stops at the first item that matches and returns whether there was one. */
  filterForEach(predicate: (item: T) => boolean): boolean {
    return this.snapshot().some((item) => predicate(item));
  }

  /** Like `filterForEach`, but an error is reported and counts as no match. */
  safeFilterForEach(predicate: (item: T) => boolean): boolean {
    return this.filterForEach((item) => safely(() => predicate(item)) ?? false);
  }
}

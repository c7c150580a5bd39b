/** A list that may change while it is being walked. */
export class SnapshotArray<T> {
  private readonly items: T[] = [];
  private copy: readonly T[] | null = null;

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

  /** The same copy for all, until the list changes. */
  snapshot(): readonly T[] {
    return (this.copy ??= [...this.items]);
  }
}

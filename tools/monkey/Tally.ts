export type Counts = Record<string, number>;

/** Counts by name, over all visits of a round. */
export class Tally {
  constructor(readonly counts: Counts) {}

  of(name: string): number {
    return this.counts[name] ?? 0;
  }

  add(name: string): void {
    this.counts[name] = this.of(name) + 1;
  }
}

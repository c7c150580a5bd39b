/** Remembers the values a layout depends on, so that it moves things only when one of them has changed. */
export class Memory {
  private readonly values: unknown[] = [];
  private count = 0;
  private fresh = false;

  note(value: unknown): this {
    if (this.values[this.count] !== value) {
      this.values[this.count] = value;
      this.fresh = true;
    }
    this.count++;
    return this;
  }

  /** Ends a round: whether it differed from the last one. */
  differs(): boolean {
    const differs = this.fresh || this.count !== this.values.length;
    this.values.length = this.count;
    this.count = 0;
    this.fresh = false;
    return differs;
  }
}

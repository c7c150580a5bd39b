import type { Size } from '../size';

/** Records a layout's inputs, so that it only runs when one of them has changed. */
export class Memory {
  private readonly values: number[] = [];
  private count = 0;
  private fresh = true;

  /** A missing value is recorded as -1. */
  note(value = -1): void {
    if (this.values[this.count] !== value) {
      this.values[this.count] = value;
      this.fresh = true;
    }
    this.count++;
  }

  /** Forces a relayout, for a change that isn't among the recorded values. */
  spoil(): void {
    this.fresh = true;
  }

  /** Ends a round of `note` calls, and returns whether it differed from the previous round. */
  differs(): boolean {
    const differs = this.fresh || this.count !== this.values.length;
    if (differs) this.values.length = this.count;
    this.count = 0;
    this.fresh = false;
    return differs;
  }
}

export function noteSize(memory: Memory, size: Size | null | undefined): void {
  memory.note(size?.width);
  memory.note(size?.height);
  memory.note(size?.anchorX);
  memory.note(size?.anchorY);
}

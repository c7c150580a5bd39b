import type { Size } from '../size';

/** Remembers the numbers a layout depends on, so that it moves things only when one of them has changed. */
export class Memory {
  private readonly values: number[] = [];
  private count = 0;
  private fresh = true;

  /** What is not there counts as -1. */
  note(value = -1): void {
    if (this.values[this.count] !== value) {
      this.values[this.count] = value;
      this.fresh = true;
    }
    this.count++;
  }

  /** Something that isn't noted has changed. */
  spoil(): void {
    this.fresh = true;
  }

  /** Ends a round: whether it differed from the last one. */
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

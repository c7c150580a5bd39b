/**
 * The position, limit and marks of a byte buffer; a subclass owns the storage. An access without an index is
 * relative and advances the position. An access with an index is absolute and leaves the position alone.
 */
export abstract class DataBuffer {
  private cursor = 0;
  private marks: number[] = [];

  protected constructor(private end: number) {}

  abstract get capacity(): number;

  /** Makes room for `needed` bytes in total, if the buffer can grow. */
  protected abstract grow(needed: number): void;

  /** Returns the position, after setting it if one is given. */
  position(position = this.cursor): number {
    return (this.cursor = position);
  }

  /** Returns the limit, after setting it if one is given. */
  limit(limit = this.end): number {
    return (this.end = limit);
  }

  remaining(): number {
    return Math.max(0, this.end - this.cursor);
  }

  hasRemaining(): boolean {
    return this.cursor < this.end;
  }

  /** Marks nest: each `reset` returns to the latest unused one. */
  mark(): this {
    this.marks.push(this.cursor);
    return this;
  }

  reset(): this {
    const mark = this.marks.pop();
    if (mark === undefined) throw new Error('invalid mark');
    this.cursor = mark;
    return this;
  }

  /** Switches from writing to reading what was written. */
  flip(): this {
    this.end = this.cursor;
    return this.rewind();
  }

  positionToLimit(): this {
    this.cursor = this.end;
    return this;
  }

  rewind(): this {
    this.cursor = 0;
    this.marks = [];
    return this;
  }

  clear(): this {
    this.end = this.capacity;
    return this.rewind();
  }

  /** Checks a read of `width` bytes and returns the offset to read at. */
  protected offsetForGet(width: number, index?: number): number {
    return index === undefined ? this.advance(width, 'buffer under flow') : this.checkIndex(index, width);
  }

  /** Checks a write of `width` bytes and returns the offset to write at. May replace the storage. */
  protected offsetForPut(width: number, index?: number): number {
    if (index !== undefined) return this.checkIndex(index, width);
    if (this.end - this.cursor < width) this.grow(this.cursor + width);
    return this.advance(width, 'buffer over flow');
  }

  private advance(width: number, errorIfShort: string): number {
    if (this.end - this.cursor < width) throw new Error(errorIfShort);
    this.cursor += width;
    return this.cursor - width;
  }

  private checkIndex(index: number, width: number): number {
    if (index < 0 || index + width > this.end) throw new Error('index out of bounds');
    return index;
  }
}

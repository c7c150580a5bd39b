import type { Digits } from '@/engine';
import { Segment, type SegmentRow } from './Segment';

/** Tracks which segments of a chain are still to come, emerging or alive. */
export class SegmentQueue {
  /** From head to tail. */
  readonly live: Segment[] = [];

  private readonly pending: SegmentRow[];
  private readonly total: number;
  /** The segment whose pieces are emerging. It may have died meanwhile. */
  private current: Segment | null = null;
  /** How many pieces of `current` have followed its first one. */
  private lastBodyCount = 0;

  constructor(
    rows: readonly SegmentRow[],
    private readonly makeLabel: () => Digits,
  ) {
    this.pending = [...rows];
    this.total = rows.length;
  }

  get remaining(): number {
    return this.live.length + this.pending.length;
  }

  get destroyed(): number {
    return this.total - this.remaining;
  }

  get progress(): number {
    return this.destroyed / this.total;
  }

  /** The segment that the next body piece joins, or null once all are out. The last one gets an extra piece. */
  next(): Segment | null {
    const { current, pending } = this;
    if (pending.length > 0 && (!current || this.lastBodyCount >= current.row.jieshu - 1)) {
      this.lastBodyCount = 0;
      return this.open(pending.shift()!);
    }
    if (!current || this.lastBodyCount >= current.row.jieshu) return null;
    this.lastBodyCount++;
    // The rest of a segment that died while emerging comes out with full HP.
    return this.live.includes(current) ? current : this.open(current.row);
  }

  remove(segment: Segment): void {
    this.live.splice(this.live.indexOf(segment), 1);
  }

  /** Queues the live segments again with the HP they have left, and returns them. */
  rewind(): Segment[] {
    const survivors = this.live.splice(0);
    this.pending.unshift(...survivors.map(({ hp, row }) => ({ hp, jieshu: row.jieshu })));
    this.current = null;
    return survivors;
  }

  private open(row: SegmentRow): Segment {
    this.current = new Segment(row, this.makeLabel(), this.current?.isDark === false);
    this.live.push(this.current);
    return this.current;
  }
}

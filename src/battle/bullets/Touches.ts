import { clock, type Collider } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';

/**
 * Which segments something touches. However many bodies of a segment take part and however long it lasts, it is
 * one touch, and one hit; the segment is new again once it was left alone for a while.
 *
 * Thousands of touches begin and end in a second. Its lists keep their room from flight to flight, which maps don't.
 */
export class Touches {
  /** The segments of this flight; for each, how many of its bodies are touched, and when it is forgotten without any. */
  private readonly segments: Segment[] = [];
  private readonly touched: number[] = [];
  private readonly until: number[] = [];
  private segmentCount = 0;
  /** The bodies that are touched, and for each the place of its segment. */
  private readonly bodies: Collider[] = [];
  private readonly owners: number[] = [];
  private bodyCount = 0;
  private pausedAt: number | null = null;

  /** `memory` is how long a segment is remembered after the touch, in milliseconds. */
  constructor(private readonly memory: number) {}

  /** Answers the segment if it is a new one. Whatever belongs to no living segment is let pass. */
  isBegin(body: Collider): Segment | null {
    const segment = Logic_Game.lookDragonCut(body.node)?.dragoncut;
    if (!segment) return null;
    const at = placeIn(this.segments, this.segmentCount, segment);
    if (at === this.segmentCount) {
      this.segments[this.segmentCount++] = segment;
      this.touched[at] = this.until[at] = 0;
    }
    const isNew = !this.knows(at);
    this.touched[at]++;
    this.bodies[this.bodyCount] = body;
    this.owners[this.bodyCount++] = at;
    return isNew ? segment : null;
  }

  cleanBegin(body: Collider): void {
    const { bodies, owners } = this;
    const at = placeIn(bodies, this.bodyCount, body);
    if (at === this.bodyCount) return;
    this.touched[owners[at]]--;
    this.until[owners[at]] = this.now + this.memory;
    bodies[at] = bodies[--this.bodyCount];
    owners[at] = owners[this.bodyCount];
  }

  /** For what hits again and again: all living ones, also those it has only just left. */
  each(call: (segment: Segment) => void): void {
    for (let at = 0; at < this.segmentCount; at++) {
      if (!this.segments[at].isDie && this.knows(at)) call(this.segments[at]);
    }
  }

  /** Nothing is forgotten in a pause. */
  pause(paused: boolean): void {
    const lost = clock.monotonic() - this.now;
    for (let at = 0; at < this.segmentCount; at++) this.until[at] += lost;
    this.pausedAt = paused ? clock.monotonic() : null;
  }

  clear(): void {
    this.pausedAt = null;
    this.segmentCount = this.bodyCount = 0;
  }

  private knows(at: number): boolean {
    return this.touched[at] > 0 || this.until[at] > this.now;
  }

  private get now(): number {
    return this.pausedAt ?? clock.monotonic();
  }
}

/** Among the first so many; their count where it is none of them. */
function placeIn<T>(list: readonly T[], count: number, one: T): number {
  let at = 0;
  while (at < count && list[at] !== one) at++;
  return at;
}

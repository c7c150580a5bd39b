import { clock, type Collider } from '@/engine';
import type { Segment } from '../contracts';
import { Logic_Game } from '../Logic_Game';

/**
 * Which segments something touches. However many bodies of a segment take part and however long it lasts, it is
 * one touch, and one hit; the segment is new again once it was left alone for a while.
 */
export class Touches {
  private readonly bodies = new Map<Collider, Segment>();
  /** When each of them is forgotten, by the clock. */
  private readonly known = new Map<Segment, number>();
  private pausedAt: number | null = null;

  /** `memory` is how long a segment is remembered after the touch, in milliseconds. */
  constructor(private readonly memory: number) {}

  /** Answers the segment if it is a new one. Whatever belongs to no living segment is let pass. */
  isBegin(body: Collider): Segment | null {
    const segment = Logic_Game.lookDragonCut(body.node)?.dragoncut;
    if (!segment) return null;
    const isNew = !this.knows(segment);
    this.bodies.set(body, segment);
    this.known.set(segment, Infinity);
    return isNew ? segment : null;
  }

  cleanBegin(body: Collider): void {
    const segment = this.bodies.get(body);
    if (!segment) return;
    this.bodies.delete(body);
    for (const other of this.bodies.values()) if (other === segment) return;
    this.known.set(segment, this.now + this.memory);
  }

  /** For what hits again and again: all living ones, also those it has only just left. */
  each(call: (segment: Segment) => void): void {
    for (const segment of this.known.keys()) if (!segment.isDie && this.knows(segment)) call(segment);
  }

  /** Nothing is forgotten in a pause. */
  pause(paused: boolean): void {
    const lost = clock.monotonic() - this.now;
    for (const [segment, until] of this.known) this.known.set(segment, until + lost);
    this.pausedAt = paused ? clock.monotonic() : null;
  }

  clear(): void {
    this.pausedAt = null;
    this.bodies.clear();
    this.known.clear();
  }

  private knows(segment: Segment): boolean {
    return (this.known.get(segment) ?? 0) > this.now;
  }

  private get now(): number {
    return this.pausedAt ?? clock.monotonic();
  }
}

import { clock, type Collider, type Node } from '@/engine';

/**
 * Tracks which segments a bullet is touching. A contact with any number of a segment's bodies counts as one
 * hit, however long it lasts; the segment can be hit again after some time without contact. Thousands of
 * contacts begin and end per second, so this uses arrays, which unlike maps keep their capacity between
 * flights.
 */
export class Touches<Segment extends { readonly isDie: boolean }> {
  /** This flight's segments, each with its number of touched bodies and the time at which it is forgotten. */
  private readonly segments: Segment[] = [];
  private readonly touched: number[] = [];
  private readonly until: number[] = [];
  private segmentCount = 0;
  /** The touched bodies, each with the index of its segment. */
  private readonly bodies: Collider[] = [];
  private readonly owners: number[] = [];
  private bodyCount = 0;
  private pausedAt: number | null = null;

  /** `memory` is how long a segment is remembered after its last contact, in milliseconds. */
  constructor(
    private readonly memory: number,
    private readonly segmentOf: (body: Node) => Segment | null | undefined,
  ) {}

  /**
   * Records a contact, and returns its segment if that is a new hit. Ignores colliders of no living segment.
   */
  isBegin(body: Collider): Segment | null {
    const segment = this.segmentOf(body.node);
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

  /** For periodic hits: visits the living segments that are touched or were only just left. */
  each(call: (segment: Segment) => void): void {
    for (let at = 0; at < this.segmentCount; at++) {
      if (!this.segments[at].isDie && this.knows(at)) call(this.segments[at]);
    }
  }

  /** The memory doesn't expire during a pause. */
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

/** The index among the first `count` elements, or `count` if it isn't there. */
function placeIn<T>(list: readonly T[], count: number, one: T): number {
  let at = 0;
  while (at < count && list[at] !== one) at++;
  return at;
}

import { field } from './field';
import { longer } from './longer';

/** A pair's state flags. Each side that was notified of the beginning is notified of the end exactly once. */
const NOTIFIED_FIRST = 1;
const NOTIFIED_SECOND = 2;
/** The last search found the pair. */
const FOUND = 4;
/** One of the two colliders has left the scene. */
const GONE = 8;

/**
 * The current contact pairs. A search finds all pairs before it notifies anyone, because listeners may change
 * the scene.
 */
class Pairs {
  private count = 0;
  /** Pairs below this index already existed before the last search. */
  private fresh = 0;
  private firsts = new Int32Array(1024);
  private seconds = new Int32Array(1024);
  private states = new Uint8Array(1024);

  /**
   * A linked list of pairs per row, from `heads[row]` through `links` until -1. An entry is twice the pair's
   * index, plus one if the row is the pair's second side.
   */
  private heads = new Int32Array(0);
  private links = new Int32Array(2048);
  /** The recalled row's pair with each other row, valid where `marked` names the recalled row. */
  private known = new Int32Array(0);
  private marked = new Int32Array(0);

  /** Registers a new row without contacts. */
  join(row: number): void {
    if (row >= this.heads.length) {
      this.heads = longer(this.heads, field.capacity);
      this.known = longer(this.known, field.capacity);
      this.marked = longer(this.marked, field.capacity);
    }
    this.heads[row] = -1;
  }

  beginSearch(): void {
    this.fresh = this.count;
    this.marked.fill(-1);
    for (let pair = 0; pair < this.count; pair++) this.states[pair] &= ~FOUND;
  }

  /** Indexes a row's existing pairs. Call it before `found` for that row. */
  recall(row: number): void {
    for (let entry = this.heads[row]; entry >= 0; entry = this.links[entry]) {
      if (this.states[entry >> 1] & GONE) continue;
      const other = entry & 1 ? this.firsts[entry >> 1] : this.seconds[entry >> 1];
      this.known[other] = entry >> 1;
      this.marked[other] = row;
    }
  }

  found(row: number, other: number): void {
    if (this.marked[other] === row) {
      this.states[this.known[other]] |= FOUND;
      return;
    }
    if (this.count === this.firsts.length) this.grow();
    const pair = this.count++;
    const older = field.ranks[row] < field.ranks[other];
    this.firsts[pair] = older ? row : other;
    this.seconds[pair] = older ? other : row;
    this.states[pair] = FOUND;
  }

  /**
   * Emits the end events, then the begin events. The collider that entered the scene first is notified first.
   */
  endSearch(): void {
    this.tidy();
    const { count, fresh, states } = this;
    for (let pair = 0; pair < fresh; pair++) {
      if (!(states[pair] & FOUND)) this.end(pair);
    }
    for (let pair = fresh; pair < count; pair++) this.begin(pair);
  }

  /** Ends all contacts of a row. A side that never got the begin event gets no end event. */
  leave(row: number): void {
    for (let entry = this.heads[row]; entry >= 0; entry = this.links[entry]) this.end(entry >> 1);
    this.heads[row] = -1;
  }

  private begin(pair: number): void {
    const { states } = this;
    const first = field.colliders[this.firsts[pair]];
    const second = field.colliders[this.seconds[pair]];
    if (states[pair] & GONE || !first || !second) return;
    states[pair] |= NOTIFIED_FIRST;
    first.notify('begin', second);
    if (states[pair] & GONE) return;
    states[pair] |= NOTIFIED_SECOND;
    second.notify('begin', first);
  }

  private end(pair: number): void {
    const { states } = this;
    const first = field.colliders[this.firsts[pair]];
    const second = field.colliders[this.seconds[pair]];
    states[pair] |= GONE;
    if (!first || !second) return;
    if (states[pair] & NOTIFIED_FIRST) {
      states[pair] &= ~NOTIFIED_FIRST;
      first.notify('end', second);
    }
    if (states[pair] & NOTIFIED_SECOND) {
      states[pair] &= ~NOTIFIED_SECOND;
      second.notify('end', first);
    }
  }

  /** Removes the pairs that have ended and rebuilds the linked lists. */
  private tidy(): void {
    const { firsts, seconds, states, heads, links } = this;
    heads.fill(-1);
    let kept = 0;
    let fresh = 0;
    for (let pair = 0; pair < this.count; pair++) {
      if (states[pair] & GONE) continue;
      if (pair < this.fresh) fresh++;
      const first = (firsts[kept] = firsts[pair]);
      const second = (seconds[kept] = seconds[pair]);
      states[kept] = states[pair];
      links[kept * 2] = heads[first];
      heads[first] = kept * 2;
      links[kept * 2 + 1] = heads[second];
      heads[second] = kept * 2 + 1;
      kept++;
    }
    this.count = kept;
    this.fresh = fresh;
  }

  private grow(): void {
    const length = this.firsts.length * 2;
    this.firsts = longer(this.firsts, length);
    this.seconds = longer(this.seconds, length);
    this.states = longer(this.states, length);
    this.links = longer(this.links, length * 2);
  }
}

export const pairs = new Pairs();

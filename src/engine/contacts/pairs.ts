import { field } from './field';
import { longer } from './longer';

/** What is known of a pair, as bits. Each side that heard of the beginning hears of the end, once. */
const TOLD_FIRST = 1;
const TOLD_SECOND = 2;
/** The last search found it. */
const FOUND = 4;
/** One of the two left the scene. */
const GONE = 8;

/**
 * Who touches whom. A search finds all pairs first; only then is anybody told, for listeners may change
 * everything.
 */
class Pairs {
  private count = 0;
  /** Pairs before this one were known before the last search. */
  private fresh = 0;
  private firsts = new Int32Array(1024);
  private seconds = new Int32Array(1024);
  private states = new Uint8Array(1024);

  /**
   * The pairs of each row as a chain: `heads[row]` and then `links` name the next entry, which is twice the
   * pair's number, plus one where the row is its second side; -1 ends it.
   */
  private heads = new Int32Array(0);
  private links = new Int32Array(2048);
  /** The recalled row's pair with each other row, valid where `marked` names the recalled row. */
  private known = new Int32Array(0);
  private marked = new Int32Array(0);

  /** A new row touches nothing yet. */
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

  /** Comes before all that is `found` for a row. */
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

  /** Tells of the ends, then of the beginnings. Whoever came into the scene first hears first. */
  endSearch(): void {
    this.tidy();
    const { count, fresh, states } = this;
    for (let pair = 0; pair < fresh; pair++) {
      if (!(states[pair] & FOUND)) this.end(pair);
    }
    for (let pair = fresh; pair < count; pair++) this.begin(pair);
  }

  /** Ends all contacts of a row that leaves. Nobody hears the end of what never began. */
  leave(row: number): void {
    for (let entry = this.heads[row]; entry >= 0; entry = this.links[entry]) this.end(entry >> 1);
    this.heads[row] = -1;
  }

  private begin(pair: number): void {
    const { states } = this;
    const first = field.colliders[this.firsts[pair]];
    const second = field.colliders[this.seconds[pair]];
    if (states[pair] & GONE || !first || !second) return;
    states[pair] |= TOLD_FIRST;
    first.tell('begin', second);
    if (states[pair] & GONE) return;
    states[pair] |= TOLD_SECOND;
    second.tell('begin', first);
  }

  private end(pair: number): void {
    const { states } = this;
    const first = field.colliders[this.firsts[pair]];
    const second = field.colliders[this.seconds[pair]];
    states[pair] |= GONE;
    if (!first || !second) return;
    if (states[pair] & TOLD_FIRST) {
      states[pair] &= ~TOLD_FIRST;
      first.tell('end', second);
    }
    if (states[pair] & TOLD_SECOND) {
      states[pair] &= ~TOLD_SECOND;
      second.tell('end', first);
    }
  }

  /** Drops the pairs that ended and links the others anew. */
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

/** The game's only random source. `seed` makes it reproducible. */
class RandomSource {
  private state: number | null = null;

  /** Null switches back to `Math.random`. */
  seed(value: number | null): void {
    this.state = value === null ? null : value | 0;
  }

  /** 0 (included) to 1 (excluded). */
  next(): number {
    if (this.state === null) return Math.random();
    this.state = (this.state + 0x6d2b79f5) | 0;
    let t = this.state;
    t = Math.imul(t ^ (t >>> 15), t | 1);
    t ^= t + Math.imul(t ^ (t >>> 7), t | 61);
    return ((t ^ (t >>> 14)) >>> 0) / 4294967296;
  }
}

export const random = new RandomSource();

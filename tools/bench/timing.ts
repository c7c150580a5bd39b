export interface Timing {
  readonly median: number;
  readonly p99: number;
}

interface Options {
  /** Comes before each call and is not measured. */
  before?: () => void;
  warmUp?: number;
  calls?: number;
}

const ROUNDS = 5;

/**
 * Milliseconds a call. Other programs slow a machine down for seconds on end, so it is measured in several
 * rounds, and the quietest one counts.
 */
export function timing(work: () => void, { before, warmUp = 300, calls = 300 }: Options = {}): Timing {
  const round = (count: number): Timing => {
    const times = new Float64Array(count);
    for (let i = 0; i < count; i++) {
      before?.();
      const start = performance.now();
      work();
      times[i] = performance.now() - start;
    }
    times.sort();
    return { median: times[count >> 1], p99: times[Math.floor(count * 0.99)] };
  };
  round(warmUp);
  return Array.from({ length: ROUNDS }, () => round(calls)).reduce((best, one) =>
    one.median < best.median ? one : best,
  );
}

/** Bytes in use after all that can go has gone. */
export function heap(): number {
  if (!globalThis.gc) throw new Error('Memory is measured with --expose-gc.');
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}

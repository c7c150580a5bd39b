export interface Timing {
  readonly median: number;
  readonly p99: number;
}

interface Options {
  /** Runs before each call and is not measured. */
  before?: () => void;
}

export const median = (values: readonly number[]): number =>
  values.toSorted((a, b) => a - b)[values.length >> 1];

const WARM_UP = 300;
const ROUNDS = 5;
const CALLS = 300;

/**
 * Milliseconds per call. Other programs can slow the machine down for seconds, so the fastest of several rounds
 * counts.
 */
export function timing(work: () => void, { before }: Options = {}): Timing {
  const times = new Float64Array(WARM_UP + ROUNDS * CALLS);
  for (let i = 0; i < times.length; i++) {
    before?.();
    const start = performance.now();
    work();
    times[i] = performance.now() - start;
  }
  return fastestRound(times);
}

/** `timing` for asynchronous work. */
export async function timingAsync(work: () => Promise<void>, { before }: Options = {}): Promise<Timing> {
  const times = new Float64Array(WARM_UP + ROUNDS * CALLS);
  for (let i = 0; i < times.length; i++) {
    before?.();
    const start = performance.now();
    await work();
    times[i] = performance.now() - start;
  }
  return fastestRound(times);
}

function fastestRound(times: Float64Array): Timing {
  const rounds = Array.from({ length: ROUNDS }, (_, i) => {
    const round = times.subarray(WARM_UP + i * CALLS, WARM_UP + (i + 1) * CALLS).sort();
    return { median: round[CALLS >> 1], p99: round[Math.floor(CALLS * 0.99)] };
  });
  return rounds.reduce((best, one) => (one.median < best.median ? one : best));
}

/** Heap bytes in use after a full garbage collection. */
export function heap(): number {
  if (!globalThis.gc) throw new Error('Memory is measured with --expose-gc.');
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}

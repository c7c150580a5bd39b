export interface Timing {
  readonly median: number;
  readonly p99: number;
}

interface Options {
  /** Comes before each call and is not measured. */
  before?: () => void;
}

export const median = (values: readonly number[]): number =>
  values.toSorted((a, b) => a - b)[values.length >> 1];

const WARM_UP = 300;
const ROUNDS = 5;
const CALLS = 300;

/**
 * Milliseconds a call. Other programs slow a machine down for seconds on end, so it is measured in several
 * rounds, and the quietest one counts.
 */
export function timing(work: () => void, { before }: Options = {}): Timing {
  const times = new Float64Array(WARM_UP + ROUNDS * CALLS);
  for (let i = 0; i < times.length; i++) {
    before?.();
    const start = performance.now();
    work();
    times[i] = performance.now() - start;
  }
  return quietest(times);
}

/** The same for work that must be waited for. */
export async function timingAwaited(work: () => Promise<void>, { before }: Options = {}): Promise<Timing> {
  const times = new Float64Array(WARM_UP + ROUNDS * CALLS);
  for (let i = 0; i < times.length; i++) {
    before?.();
    const start = performance.now();
    await work();
    times[i] = performance.now() - start;
  }
  return quietest(times);
}

function quietest(times: Float64Array): Timing {
  const rounds = Array.from({ length: ROUNDS }, (_, i) => {
    const round = times.subarray(WARM_UP + i * CALLS, WARM_UP + (i + 1) * CALLS).sort();
    return { median: round[CALLS >> 1], p99: round[Math.floor(CALLS * 0.99)] };
  });
  return rounds.reduce((best, one) => (one.median < best.median ? one : best));
}

/** Bytes in use after all that can go has gone. */
export function heap(): number {
  if (!globalThis.gc) throw new Error('Memory is measured with --expose-gc.');
  globalThis.gc();
  return process.memoryUsage().heapUsed;
}

/**
 * Errors raised inside hooks, timers, tweens, listeners and contacts end here, so that the rest of the
 * update runs. Headless runs and tests look at `faults.count`: there every entry is a failure.
 */
export interface FaultSink {
  (message: string, error: unknown): void;
}

export const faults = {
  count: 0,
  sink: ((message, error) => console.error(message, error)) as FaultSink,
};

/** Whoever can say where it stands: nodes, and components through their node. */
export interface Placed {
  readonly path: string;
}

export function fault(error: unknown, what: string, at?: Placed | null): void {
  faults.count++;
  faults.sink(at ? `${what} of "${at.path}" failed:` : `${what} failed:`, error);
}

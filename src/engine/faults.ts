/**
 * Receives errors thrown in hooks, timers, tweens, listeners and contacts, so that the rest of the update can
 * run. Headless runs and tests treat any increase of `faults.count` as a failure.
 */
export interface FaultSink {
  (message: string, error: unknown): void;
}

export const faults = {
  count: 0,
  sink: ((message, error) => console.error(message, error)) as FaultSink,
};

/** Anything with a scene path to put into an error message. */
export interface Placed {
  readonly path: string;
}

export function fault(error: unknown, what: string, at?: Placed | null): void {
  faults.count++;
  faults.sink(at ? `${what} of "${at.path}" failed:` : `${what} failed:`, error);
}

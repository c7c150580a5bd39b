import { fault } from '@/engine';

/** Calls a listener and reports its error instead of throwing, so that the remaining listeners still run. */
export function safely<T>(call: () => T): T | undefined {
  try {
    return call();
  } catch (error) {
    fault(error, 'A framework listener');
    return undefined;
  }
}

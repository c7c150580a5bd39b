/*
 * Holds the running coroutines and gives each one step per update with the elapsed time, dropping
 * those that end; nothing can be started before `start` or after `stop`.
 */
import { Coroutine, type Routine } from './Coroutine';
import { SnapshotArray } from './SnapshotArray';

/** Runs coroutines side by side, a step in each update. */
export class CoroutineExecutor {
  private readonly coroutines = new SnapshotArray<Coroutine>();
  private started = false;

  start(): void {
    this.started = true;
  }

  stop(): void {
    for (const coroutine of this.allCoroutines()) coroutine.cancel('CoroutineExecutor stopped');
    // Cleared before the last update, so that clean-up code which tries to start a coroutine gets
    // an error.
    this.started = false;
    // Cancelling only marks them; this step throws the cancellation into each routine, so its
    // `finally` blocks run now.
    this.update(0);
  }

  /** It first runs in the next update. */
  startCoroutine(routine: Routine | (() => Routine), variables: Record<string, unknown> = {}): Coroutine {
    if (!this.started) throw new Error("Coroutine Executor not started, can't start coroutine");
    const body = typeof routine === 'function' ? routine() : routine;
    const coroutine = new Coroutine(body, new Map(Object.entries(variables)));
    this.coroutines.add(coroutine);
    return coroutine;
  }

  allCoroutines(): readonly Coroutine[] {
    return this.coroutines.snapshot();
  }

  update(dt: number): void {
    for (const coroutine of this.allCoroutines()) {
      // It may have ended already, if a callback of an earlier one called `stop`.
      if (!coroutine.done) coroutine.step(dt);
      if (coroutine.done) this.coroutines.remove(coroutine);
    }
  }
}

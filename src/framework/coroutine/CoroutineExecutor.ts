import { SnapshotArray } from '../base/SnapshotArray';
import type { Props } from '../base/ValueContext';
import { Coroutine } from './Coroutine';
import type { Routine } from './GeneratorStack';

export type CoroutineBody = Routine | (() => Routine);

/** Runs coroutines in start order, one step per update. */
export class CoroutineExecutor {
  private readonly coroutines = new SnapshotArray<Coroutine>();
  private started = false;

  start(): void {
    this.started = true;
  }

  /** Cancels and ends every coroutine before returning. */
  stop(): void {
    for (const coroutine of this.allCoroutines()) coroutine.cancel('CoroutineExecutor stopped');
    this.started = false;
    this.update(0);
  }

  /** The body first runs in the next update. */
  startCoroutine(body: CoroutineBody, variables: Props = {}): Coroutine {
    if (!this.started) throw new Error("Coroutine Executor not started, can't start coroutine");
    const coroutine = new Coroutine(this, typeof body === 'function' ? body() : body);
    coroutine.ctx.assignVariables(variables);
    coroutine.onDone(() => this.coroutines.remove(coroutine));
    this.coroutines.add(coroutine);
    return coroutine;
  }

  allCoroutines(): readonly Coroutine[] {
    return this.coroutines.snapshot();
  }

  update(dt: number): void {
    for (const coroutine of this.allCoroutines()) coroutine.step(dt);
  }

  /** Resumes the coroutines that wait on an `EventWaitStub` for this event. */
  triggerEvent(eventId: string, data?: unknown): void {
    for (const coroutine of this.allCoroutines()) coroutine.offerEvent(eventId, data);
  }
}

import { safely } from '../base/safely';
import { Log } from '../log/Log';
import { CoroutineCancelledError, EventWaitStub, isControlStub, type ControlStub } from './ControlStub';
import { CoroutineContext } from './CoroutineContext';
import type { CoroutineExecutor } from './CoroutineExecutor';
import { GeneratorStack, type Routine } from './GeneratorStack';

const logger = Log.getLogger('CoroutineExecutor');

/** A generator that an executor runs from wait to wait. Another coroutine can yield it to wait for its end. */
export class Coroutine implements ControlStub {
  readonly ctx = new CoroutineContext(this);
  done = false;
  error: unknown;
  /** Once done: the last plain value yielded after the last wait. The generator's return value is not kept. */
  result: unknown;

  private readonly stack: GeneratorStack;
  private currentControlStub: ControlStub | null = null;
  private lastValue: unknown;
  /** Guards against re-entry when the body itself stops or updates the executor. */
  private running = false;
  private cancellation: CoroutineCancelledError | undefined;
  private readonly doneCallbacks: ((coroutine: Coroutine) => void)[] = [];

  constructor(
    readonly executor: CoroutineExecutor,
    body: Routine,
  ) {
    this.stack = new GeneratorStack(body);
  }

  get cancelled(): boolean {
    return this.cancellation !== undefined;
  }

  /** Takes effect at the next step, which throws into the body so that its `finally` blocks run. */
  cancel(reason?: string): void {
    if (!this.done) this.cancellation ??= new CoroutineCancelledError(reason);
  }

  /** Calls back immediately if the coroutine has already ended. */
  onDone(callback: (coroutine: Coroutine) => void): void {
    if (this.done) this.notify(callback);
    else this.doneCallbacks.push(callback);
  }

  updateControlStub(): boolean {
    return this.done;
  }

  /** Runs the body until it waits or ends. Called by the executor. */
  step(dt: number, eventData?: unknown): void {
    if (this.done || this.running) return;
    this.running = true;
    let failure: unknown;
    try {
      if (this.cancellation) this.stack.throw(this.cancellation);
      else if (this.advance(dt, eventData)) return;
    } catch (error) {
      failure = error;
    } finally {
      this.running = false;
    }
    this.finish(this.cancellation ?? failure);
  }

  /** Resumes the body if it is waiting for this event. Called by the executor. */
  offerEvent(eventId: string, data: unknown): void {
    const stub = this.currentControlStub;
    if (!(stub instanceof EventWaitStub) || !stub.offer(eventId, data)) return;
    this.currentControlStub = null;
    this.step(0, data);
  }

  /** Returns true if the coroutine is suspended, false if it has ended. */
  private advance(dt: number, eventData: unknown): boolean {
    const stub = this.currentControlStub;
    if (stub && !stub.updateControlStub(dt)) return true;
    this.currentControlStub = null;
    if (stub?.error !== undefined) {
      this.stack.throw(stub.error);
      return true;
    }
    for (let next = this.stack.resume(eventData ?? stub?.result); ; next = this.stack.resume(undefined)) {
      if (next.done || this.cancelled) return false;
      if (next.value === undefined || next.value === null) throw new Error('a coroutine yielded no value');
      if (isControlStub(next.value)) {
        this.currentControlStub = next.value;
        this.lastValue = undefined;
        return true;
      }
      this.lastValue = next.value;
    }
  }

  private finish(error: unknown): void {
    this.error = error;
    if (error === undefined) this.result = this.lastValue;
    else if (!(error instanceof CoroutineCancelledError)) logger.error('error caught in coroutine: ', error);
    this.done = true;
    for (const callback of this.doneCallbacks.splice(0)) this.notify(callback);
  }

  private notify(callback: (coroutine: Coroutine) => void): void {
    safely(() => {
      try {
        callback(this);
      } catch (error) {
        if (!(error instanceof CoroutineCancelledError)) throw error;
      }
    });
  }
}

/** A value that suspends the coroutine which yields it. */
export interface ControlStub {
  /** Returns true once the wait is over. */
  updateControlStub(dt: number): boolean;
  /** Becomes the value of the `yield`. */
  readonly result?: unknown;
  /** Is thrown at the `yield` if set. */
  readonly error?: unknown;
}

export const isControlStub = (value: unknown): value is ControlStub =>
  typeof (value as Partial<ControlStub> | null)?.updateControlStub === 'function';

/** Waits for `CoroutineExecutor.triggerEvent`. The event's data becomes the value of the `yield`. */
export class EventWaitStub implements ControlStub {
  triggered = false;

  constructor(
    readonly eventId: string,
    private readonly predicate?: (data: unknown) => boolean,
  ) {}

  updateControlStub(): boolean {
    return false;
  }

  /** Returns whether the event ends the wait. An event without data skips the predicate. */
  offer(eventId: string, data: unknown): boolean {
    this.triggered = eventId === this.eventId && (!data || !this.predicate || this.predicate(data));
    return this.triggered;
  }
}

/** Thrown into a cancelled coroutine, with the reason as its message. */
export class CoroutineCancelledError extends Error {}

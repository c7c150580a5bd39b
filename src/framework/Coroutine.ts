/** What a coroutine yields in order to wait. */
export interface ControlStub {
  /** True once the wait is over. */
  updateControlStub(dt: number): boolean;
  readonly result?: unknown;
}

export type Routine = Generator<unknown, unknown, unknown>;

export class CoroutineCancelledError extends Error {}

const isStub = (value: unknown): value is ControlStub =>
  typeof (value as ControlStub | null)?.updateControlStub === 'function';

/** A routine that runs from wait to wait. Others can wait for it in their turn. */
export class Coroutine implements ControlStub {
  done = false;
  error: unknown;
  /** The last plain value that it has yielded since its last wait. */
  result: unknown;

  private cancellation: CoroutineCancelledError | null = null;
  private waitsFor: ControlStub | null = null;
  private readonly callbacks: ((coroutine: Coroutine) => void)[] = [];

  constructor(
    private readonly routine: Routine,
    readonly variables: ReadonlyMap<string, unknown>,
  ) {}

  get cancelled(): boolean {
    return this.cancellation !== null;
  }

  /** It ends at its next step, through its own clean-up. */
  cancel(reason?: string): void {
    if (!this.done) this.cancellation ??= new CoroutineCancelledError(reason);
  }

  onDone(callback: (coroutine: Coroutine) => void): void {
    if (this.done) callback(this);
    else this.callbacks.push(callback);
  }

  updateControlStub(): boolean {
    return this.done;
  }

  /** Runs on until it waits or ends. */
  step(dt: number): void {
    try {
      if (this.cancellation) this.routine.throw(this.cancellation);
      else if (this.runToNextWait(dt)) return;
    } catch (error) {
      this.error = error;
      if (!this.cancelled) console.error('error caught in coroutine: ', error);
    }
    this.error ??= this.cancellation ?? undefined;
    this.done = true;
    for (const callback of this.callbacks.splice(0)) callback(this);
  }

  /** False when the routine has ended. */
  private runToNextWait(dt: number): boolean {
    if (this.waitsFor && !this.waitsFor.updateControlStub(dt)) return true;
    for (let next = this.routine.next(this.waitsFor?.result); !next.done; next = this.routine.next()) {
      if (isStub(next.value)) {
        this.waitsFor = next.value;
        this.result = undefined;
        return true;
      }
      this.result = next.value;
    }
    return false;
  }
}

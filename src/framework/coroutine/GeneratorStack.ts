import { Chain } from '../base/Chain';
import { Log } from '../log/Log';
import { CoroutineCancelledError } from './ControlStub';

/** The body of a coroutine. It yields a `ControlStub` to wait, another body to run it nested, or a result. */
export type Routine = Generator<unknown, unknown, unknown>;

const logger = Log.getLogger('Coroutine');

const isRoutine = (value: unknown): value is Routine =>
  typeof (value as Partial<Routine> | null)?.next === 'function';

/** A coroutine's body and the bodies nested in it. The innermost one runs. */
export class GeneratorStack {
  private readonly bodies = new Chain<Routine>();

  constructor(body: Routine) {
    this.bodies.addLast(body);
  }

  /** Runs until a body yields something other than a body, or until all bodies have ended. */
  resume(value: unknown): IteratorResult<unknown, undefined> {
    for (let body = this.bodies.last; body; body = this.bodies.last) {
      const step = body.next(value);
      if (step.done) this.bodies.remove(body);
      else if (isRoutine(step.value)) this.bodies.addLast(step.value);
      else return step;
    }
    return { done: true, value: undefined };
  }

  /** Throws into the innermost body only. An error that it doesn't handle is logged and rethrown. */
  throw(error: unknown): void {
    try {
      this.bodies.last?.throw(error);
    } catch (unhandled) {
      if (!(unhandled instanceof CoroutineCancelledError)) logger.error('coroutine error caught', unhandled);
      throw unhandled;
    }
  }
}

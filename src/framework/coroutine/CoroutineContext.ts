/*
 * Keeps a coroutine's variables in a private map, which `CoroutineExecutor.startCoroutine` fills
 * after creating the body's generator but before the first update steps it.
 */
import type { Props } from '../base/ValueContext';
import type { Coroutine } from './Coroutine';

/** The named variables of one coroutine. */
export class CoroutineContext {
  private readonly variables = new Map<string, unknown>();

  constructor(readonly coroutine: Coroutine) {}

  assignVariables(variables: Props): void {
    for (const [name, value] of Object.entries(variables)) this.set(name, value);
  }

  get(name: string): unknown {
    return this.variables.get(name);
  }

  set(name: string, value: unknown): void {
    this.variables.set(name, value);
  }
}

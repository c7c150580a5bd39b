import type { CallbackName } from './JSGameCallbackEnum';

interface Listener<Data> {
  readonly uuid: string;
  readonly callback: (data: Data) => void;
  readonly target?: object;
  readonly once: boolean;
}

/**
 * Listeners by event name, each with an id. Unlike the engine's emitter, it still calls a listener that was
 * removed during the running emission.
 */
export class SdkEventEmitter<Name extends string, Data = unknown> {
  /** The lists are replaced, never mutated, so an emission iterates over a snapshot. */
  private readonly _eventMap = new Map<Name, readonly Listener<Data>[]>();
  private _ecount = 1;

  on(name: Name, callback: (data: Data) => void, target?: object): string {
    return this.add(name, callback, target, false);
  }

  once(name: Name, callback: (data: Data) => void, target?: object): string {
    return this.add(name, callback, target, true);
  }

  /** Adds a one-shot listener in place of all other listeners of the name. */
  only(name: Name, callback: (data: Data) => void, target?: object): string {
    this._eventMap.delete(name);
    return this.once(name, callback, target);
  }

  /** A listener that throws doesn't stop the others; the first error is rethrown at the end. */
  emit(name: Name, data: Data): void {
    const listeners = this._eventMap.get(name) ?? [];
    // Removed first, so that a listener can register itself again for a retry.
    this.remove(name, ({ once }) => once);
    const errors: unknown[] = [];
    for (const { callback, target } of listeners) {
      try {
        callback.call(target, data);
      } catch (error) {
        errors.push(error);
      }
    }
    if (errors.length > 0) throw errors[0];
  }

  offUUID(id: string): void {
    for (const name of this._eventMap.keys()) this.remove(name, ({ uuid }) => uuid === id);
  }

  /** Removes only the first listener with that target or callback. */
  off(name: Name, match?: object): void {
    const first = this._eventMap
      .get(name)
      ?.find(({ target, callback }) => [target, callback].includes(match));
    this.remove(name, (listener) => listener === first);
  }

  offByTarget(owner: object): void {
    for (const name of this._eventMap.keys()) this.remove(name, ({ target }) => target === owner);
  }

  offAll(): void {
    this._eventMap.clear();
  }

  private add(name: Name, callback: (data: Data) => void, target: object | undefined, once: boolean): string {
    const uuid = `${name}_${this._ecount++}`;
    this._eventMap.set(name, [...(this._eventMap.get(name) ?? []), { uuid, callback, target, once }]);
    return uuid;
  }

  private remove(name: Name, matches: (listener: Listener<Data>) => boolean): void {
    const rest = this._eventMap.get(name)?.filter((listener) => !matches(listener));
    if (rest?.length) this._eventMap.set(name, rest);
    else this._eventMap.delete(name);
  }
}

/** Carries the native host's callbacks. */
export const GameEvent = new SdkEventEmitter<CallbackName>();

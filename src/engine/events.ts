import { fault, type Placed } from './faults';

type Callback<A extends unknown[]> = (...args: A) => void;

/** One map holds the listeners of all event types; `on` has already checked their signatures. */
type Plain = Callback<unknown[]>;
const plain = (call: unknown) => call as Plain;

interface Listener {
  call: Plain;
  target: object | null;
  once: boolean;
  gone: boolean;
}

/**
 * A typed event emitter: `Events` maps each event name to its arguments. A listener removed during a dispatch
 * is no longer called, and one added during a dispatch waits for the next event.
 */
export class Emitter<Events extends { [K in keyof Events]: unknown[] }> {
  private lists = new Map<keyof Events, Listener[]>();

  constructor(private readonly place: Placed | null = null) {}

  /** A duplicate of the same callback and target is ignored. */
  on<K extends keyof Events>(type: K, call: Callback<Events[K]>, target: object | null = null): void {
    this.add(type, plain(call), target, false);
  }

  once<K extends keyof Events>(type: K, call: Callback<Events[K]>, target: object | null = null): void {
    this.add(type, plain(call), target, true);
  }

  /** Without a callback, removes all listeners of that type. */
  off<K extends keyof Events>(type: K, call?: Callback<Events[K]>, target: object | null = null): void {
    this.remove(type, (one) => !call || (one.call === plain(call) && one.target === target));
  }

  has(type: keyof Events): boolean {
    return this.lists.has(type);
  }

  emit<K extends keyof Events>(type: K, ...args: Events[K]): void {
    const list = this.lists.get(type);
    if (!list) return;
    for (const one of list) {
      if (one.gone) continue;
      if (one.once) this.remove(type, (other) => other === one);
      try {
        one.call.apply(one.target, args);
      } catch (error) {
        fault(error, `A listener of "${String(type)}"`, this.place);
      }
    }
  }

  clear(): void {
    for (const list of this.lists.values()) for (const one of list) one.gone = true;
    this.lists.clear();
  }

  private remove(type: keyof Events, goes: (one: Listener) => boolean): void {
    const list = this.lists.get(type);
    if (!list) return;
    const rest: Listener[] = [];
    for (const one of list) {
      if (goes(one)) one.gone = true;
      else rest.push(one);
    }
    this.keep(type, rest);
  }

  private add(type: keyof Events, call: Plain, target: object | null, once: boolean): void {
    const list = this.lists.get(type) ?? [];
    if (list.some((one) => one.call === call && one.target === target)) return;
    // Copy on write, so that a dispatch in progress keeps iterating over the old array.
    this.keep(type, [...list, { call, target, once, gone: false }]);
  }

  private keep(type: keyof Events, list: Listener[]): void {
    if (list.length > 0) this.lists.set(type, list);
    else this.lists.delete(type);
  }
}

import { safely } from './safely';
import { SnapshotArray } from './SnapshotArray';

/** An event name that carries the types of the event's arguments. */
export class TypedKey<Args extends unknown[]> {
  /** Exists for the type checker only. */
  declare readonly args?: Args;

  constructor(readonly key: string) {}
}

type Key = TypedKey<unknown[]> | string;
type ArgsOf<K extends Key> = K extends TypedKey<infer Args> ? Args : unknown[];
type Listener<K extends Key> = (...args: ArgsOf<K>) => void;
export type EventObserver = (name: string, ...args: unknown[]) => void;

interface Entry {
  readonly listener: (...args: never) => void;
  readonly target: object | undefined;
  readonly once: boolean;
}

const nameOf = (key: Key) => (typeof key === 'string' ? key : key.key);

/**
 * Delivers named events to listeners, then to observers of all events. Unlike the engine's `Emitter`, it takes
 * names chosen by the server, and a listener removed during a dispatch is still called in that dispatch.
 */
export class DefaultEventEmitter {
  /** The lists are replaced, never modified, so a running dispatch keeps its own. */
  private readonly entries = new Map<string, readonly Entry[]>();
  private readonly observers = new SnapshotArray<EventObserver>();

  on<K extends Key>(key: K, listener: Listener<K>, target?: object): void {
    this.entries.set(nameOf(key), [...this.entriesOf(key), { listener, target, once: false }]);
  }

  once<K extends Key>(key: K, listener: Listener<K>, target?: object): void {
    this.entries.set(nameOf(key), [...this.entriesOf(key), { listener, target, once: true }]);
  }

  off<K extends Key>(key: K, listener: Listener<K>, target?: object): void {
    const entries = this.entriesOf(key);
    const index = entries.findIndex((entry) => entry.listener === listener && entry.target === target);
    if (index >= 0) this.entries.set(nameOf(key), entries.toSpliced(index, 1));
  }

  /** Returns whether the event had a listener; observers don't count. */
  emit<K extends Key>(key: K, ...args: ArgsOf<K>): boolean {
    const name = nameOf(key);
    const entries = this.entriesOf(key);
    const remaining = entries.filter(({ once }) => !once);
    if (remaining.length < entries.length) this.entries.set(name, remaining);
    for (const { listener, target } of entries) safely(() => Reflect.apply(listener, target, args));
    this.observers.safeForEach((observer) => observer(name, ...args));
    return entries.length > 0;
  }

  addObserver(observer: EventObserver): void {
    this.observers.add(observer);
  }

  removeObserver(observer: EventObserver): boolean {
    return this.observers.remove(observer);
  }

  private entriesOf(key: Key): readonly Entry[] {
    return this.entries.get(nameOf(key)) ?? [];
  }
}

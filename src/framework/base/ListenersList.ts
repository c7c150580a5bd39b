/*
 * Stores listeners and notifies them in the order they were added. Classes that extend
 * `AbstractListeners` inherit adding and removing, and notify through its `listeners` field.
 */
import { SnapshotArray } from './SnapshotArray';

/** Listener objects, each at most once. A listener that throws does not stop the others. */
export class ListenersList<L> {
  private readonly listeners = new SnapshotArray<L>();

  addListener(listener: L): void {
    if (!this.listeners.ref().includes(listener)) this.listeners.add(listener);
  }

  removeListener(listener: L): boolean {
    return this.listeners.remove(listener);
  }

  /**
   * Loops over a snapshot: a listener removed meanwhile is still called, one added is not.
   */
  forEachListener(notify: (listener: L) => void): void {
    this.listeners.safeForEach(notify);
  }

  clearAllListener(): void {
    this.listeners.clear();
  }
}

export abstract class AbstractListeners<L> {
  readonly listeners = new ListenersList<L>();

  addListener(listener: L): void {
    this.listeners.addListener(listener);
  }

  removeListener(listener: L): boolean {
    return this.listeners.removeListener(listener);
  }
}

import { Emitter } from '@/engine';
import type { EventArgs } from './EVENT_TYPE';
import { LogMgr } from './LogMgr';
import { SingletonMgr } from './SingletonMgr';

type Callback<K extends keyof EventArgs> = (...args: EventArgs[K]) => void;

/**
 * The global event bus. Events are delivered synchronously, in subscription order. A listener that throws is
 * logged, and the others are still called.
 */
class EventBus extends SingletonMgr {
  private readonly bus = new Emitter<EventArgs>();

  addEventListener<K extends keyof EventArgs>(name: K, callback: Callback<K>, target?: object): boolean {
    if (!this.accepts(name, callback)) return false;
    this.bus.on(name, callback, target);
    return true;
  }

  addEventListenerOnce<K extends keyof EventArgs>(name: K, callback: Callback<K>, target?: object): boolean {
    if (!this.accepts(name, callback)) return false;
    this.bus.once(name, callback, target);
    return true;
  }

  rmEventListener<K extends keyof EventArgs>(name: K, callback: Callback<K>, target?: object): void {
    this.bus.off(name, callback, target);
  }

  dispatchEvent<K extends keyof EventArgs>(name: K, ...args: EventArgs[K]): void {
    this.bus.emit(name, ...args);
  }

  /** Event names may come from data, which the compiler can't check. */
  private accepts(name: string, callback: unknown): boolean {
    if (!name) LogMgr.warn(`eventName is empty${name}`);
    else if (!callback) LogMgr.warn('addEventListener callBack is nil');
    else return true;
    return false;
  }
}

export const EventMgr = EventBus.getInstance();

import { changes, Change } from './changes';
import type { ComponentClass, ComponentType } from './classes';
import { disable, drop, enable } from './life';
import type { Node } from './node';
import { arm, disarm, disarmAll, type Timer } from './timers';

/**
 * A piece of behaviour or data on a node. `node` is set before any hook runs, but not yet in the
 * constructor and in field initialisers.
 */
export abstract class Component {
  /** The properties that cloning copies. Properties set by a prefab are copied too. */
  static readonly authored: readonly string[] = [];

  declare readonly node: Node;
  /** Stays true until `onDestroy` has returned. */
  isValid = true;

  /** @internal Its class and all base classes. */ declare readonly family: ReadonlySet<unknown>;
  /** @internal */ loaded = false;
  /** @internal */ started = false;
  /** @internal Between onEnable and onDisable. */ running = false;
  /** @internal */ listed = false;
  /** @internal Being destroyed; guards against re-entry. */ ending = false;
  /** @internal */ timers: Timer[] | null = null;
  /** @internal Properties set by the prefab, beyond `authored`. */ fromPrefab: readonly string[] | null =
    null;

  private isOn = true;

  /** Called once, when the node first becomes active in the scene, even if the component is disabled. */
  onLoad?(): void;
  onEnable?(): void;
  /** Called once, before the first update. */
  start?(): void;
  update?(dt: number): void;
  /** Called once the layout has followed a change of the visible area's size. Move what doesn't follow by itself. */
  onResize?(): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** Engine hook: called on a whole subtree that leaves the scene, before any `onDisable`. */
  onLeave?(): void;
  /** Engine hook: `stopAll` calls it to stop whatever the component is playing. */
  halt?(): void;
  /** Called by `pauseAll`, for components that keep their own time. */
  onPause?(paused: boolean): void;

  get enabled(): boolean {
    return this.isOn;
  }

  set enabled(value: boolean) {
    if (this.isOn === value || !this.isValid) return;
    this.isOn = value;
    changes.add(this.node, Change.parts);
    if (!this.node.activeInTree) return;
    if (value) enable(this);
    else disable(this);
  }

  getComponent<T extends Component>(type: ComponentType<T>): T | null {
    return this.node.getComponent(type);
  }

  addComponent<T extends Component>(type: ComponentClass<T>): T {
    return this.node.addComponent(type);
  }

  /**
   * Calls `callback` every `interval` seconds, first after `delay` and then `repeat` more times. Scheduling
   * the same callback again only changes its interval.
   */
  schedule(callback: () => void, interval = 0, repeat = Infinity, delay = interval): void {
    arm(this, callback, interval, repeat, delay);
  }

  /** A delay of 0 fires in the next update, never in the current one. */
  scheduleOnce(callback: () => void, delay = 0): void {
    arm(this, callback, 0, 0, delay);
  }

  unschedule(callback: () => void): void {
    disarm(this, callback);
  }

  unscheduleAll(): void {
    disarmAll(this);
  }

  destroy(): void {
    if (this.isValid) drop(this);
  }

  /** Marks this component's data as dirty for the renderer. */
  protected touched(): void {
    if (this.node) changes.add(this.node, Change.look);
  }
}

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
  /** Engine components list here what a clone copies; prefabs add what they set. */
  static readonly authored: readonly string[] = [];

  declare readonly node: Node;
  /** Lasts until `onDestroy` has returned. */
  isValid = true;

  /** @internal Its class and all that this extends. */ declare readonly family: ReadonlySet<unknown>;
  /** @internal */ loaded = false;
  /** @internal */ started = false;
  /** @internal Between onEnable and onDisable. */ running = false;
  /** @internal */ listed = false;
  /** @internal Its end has begun: whoever ends it again meanwhile does nothing. */ ending = false;
  /** @internal */ timers: Timer[] | null = null;
  /** @internal What the prefab set, beyond `authored`. */ fromPrefab: readonly string[] | null = null;

  private isOn = true;

  /** Once in a life, when the node first becomes active in the scene; also while disabled. */
  onLoad?(): void;
  onEnable?(): void;
  /** Once in a life, before the first update. */
  start?(): void;
  update?(dt: number): void;
  onDisable?(): void;
  onDestroy?(): void;
  /** For parts of the engine: raised for a whole subtree that leaves the scene, before any onDisable. */
  onLeave?(): void;
  /** For parts of the engine: `stopAll` ends what the component plays. */
  halt?(): void;
  /** `pauseAll` holds it, or lets it go on: for whoever keeps a time of his own. */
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
   * Calls `callback` every `interval` seconds: `repeat` times after the first, the first after `delay`
   * (one interval, if not given). Scheduling the same callback again only changes its interval.
   */
  schedule(callback: () => void, interval = 0, repeat = Infinity, delay = interval): void {
    arm(this, callback, interval, repeat, delay);
  }

  /** With delay 0 on the next update, never within this one. */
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

  /** Tells the drawing that this component's data changed. */
  protected touched(): void {
    if (this.node) changes.add(this.node, Change.look);
  }
}

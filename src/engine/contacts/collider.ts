import { Component } from '../component';
import { Emitter } from '../events';
import { field } from './field';
import { contactGroups, type ContactGroup } from './groups';
import { pairs } from './pairs';

/** Both colliders of a contact emit these events, each with itself as the first argument. */
export interface ContactEvents {
  begin: [self: Collider, other: Collider];
  end: [self: Collider, other: Collider];
}

/**
 * A shape that follows its node's transform and reports overlaps; it never pushes anything. Contacts are
 * detected once per update, but end immediately when a collider leaves the scene.
 */
export abstract class Collider extends Component {
  static override readonly authored: readonly string[] = ['tag', 'group', 'offsetX', 'offsetY'];

  /** A value that the game can use to tell colliders apart. */
  tag = 0;
  /** @internal The collider's row in `field`, or -1 while it is inactive. */
  slot = -1;

  private groupName: ContactGroup = 'default';
  private ox = 0;
  private oy = 0;
  private events: Emitter<ContactEvents> | null = null;

  /** Changing the group raises no events for contacts that the new group also allows. */
  get group(): ContactGroup {
    return this.groupName;
  }

  set group(value: ContactGroup) {
    if (value === this.groupName) return;
    this.groupName = value;
    if (this.slot >= 0) field.groups[this.slot] = contactGroups.indexOf(value);
  }

  /** The shape's centre relative to the node's position. */
  get offsetX(): number {
    return this.ox;
  }

  set offsetX(value: number) {
    this.ox = value;
    this.reshape();
  }

  get offsetY(): number {
    return this.oy;
  }

  set offsetY(value: number) {
    this.oy = value;
    this.reshape();
  }

  /** A duplicate of the same callback and target is ignored. */
  on<K extends keyof ContactEvents>(
    type: K,
    call: (...args: ContactEvents[K]) => void,
    target: object | null = null,
  ): void {
    if (this.isValid) (this.events ??= new Emitter<ContactEvents>(this.node)).on(type, call, target);
  }

  /** Without a callback, removes all listeners of that type. */
  off<K extends keyof ContactEvents>(
    type: K,
    call?: (...args: ContactEvents[K]) => void,
    target: object | null = null,
  ): void {
    this.events?.off(type, call, target);
  }

  /** @internal */
  notify(type: keyof ContactEvents, other: Collider): void {
    this.events?.emit(type, this, other);
  }

  override onEnable(): void {
    this.wake();
  }

  override onLeave(): void {
    this.silence();
  }

  override onDestroy(): void {
    this.events?.clear();
  }

  /** @internal */
  wake(): void {
    if (this.slot >= 0 || this.getComponent(Body)?.enabled === false) return;
    this.slot = field.add(this, contactGroups.indexOf(this.groupName));
    pairs.join(this.slot);
    this.describe();
  }

  /** @internal Ends all contacts synchronously. */
  silence(): void {
    if (this.slot < 0) return;
    const slot = this.slot;
    this.slot = -1;
    pairs.leave(slot);
    field.remove(slot);
  }

  protected reshape(): void {
    if (this.slot >= 0) this.describe();
  }

  /** Writes the shape into its row of the field. */
  protected abstract describe(): void;
}

/** Enables or disables all colliders of its node. Colliders also work without a body. */
export class Body extends Component {
  override onEnable(): void {
    this.wakeAll();
  }

  override onLeave(): void {
    for (const collider of this.node.getComponents(Collider)) collider.silence();
  }

  override onDestroy(): void {
    this.wakeAll();
  }

  private wakeAll(): void {
    for (const collider of this.node.getComponents(Collider)) if (collider.running) collider.wake();
  }
}

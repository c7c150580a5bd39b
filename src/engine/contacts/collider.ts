import { Component } from '../component';
import { Emitter } from '../events';
import { field } from './field';
import { contactGroups, type ContactGroup } from './groups';
import { pairs } from './pairs';

/** Each collider hears of its own contacts: itself first, then what it touches. */
export interface ContactEvents {
  begin: [self: Collider, other: Collider];
  end: [self: Collider, other: Collider];
}

/**
 * A shape that moves, turns, grows and mirrors with its node and reports what it touches. It never pushes
 * anything. Contacts are found once an update; whoever leaves the scene ends its contacts at once.
 */
export abstract class Collider extends Component {
  static override readonly authored: readonly string[] = ['tag', 'group', 'offsetX', 'offsetY'];

  /** The game's own mark, to tell colliders apart. */
  tag = 0;
  /** @internal Its row among the live colliders; -1 while it touches nothing. */
  slot = -1;

  private kin: ContactGroup = 'default';
  private ox = 0;
  private oy = 0;
  private events: Emitter<ContactEvents> | null = null;

  /** A change is silent for those it still meets. */
  get group(): ContactGroup {
    return this.kin;
  }

  set group(value: ContactGroup) {
    if (value === this.kin) return;
    this.kin = value;
    if (this.slot >= 0) field.groups[this.slot] = contactGroups.indexOf(value);
  }

  /** Where the shape's middle lies, from the node's position. */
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

  /** The same callback with the same target is taken once. */
  on<K extends keyof ContactEvents>(
    type: K,
    call: (...args: ContactEvents[K]) => void,
    target: object | null = null,
  ): void {
    if (this.isValid) (this.events ??= new Emitter<ContactEvents>(this.node)).on(type, call, target);
  }

  /** Without a callback everybody's listeners of that type go. */
  off<K extends keyof ContactEvents>(
    type: K,
    call?: (...args: ContactEvents[K]) => void,
    target: object | null = null,
  ): void {
    this.events?.off(type, call, target);
  }

  /** @internal */
  tell(type: keyof ContactEvents, other: Collider): void {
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
    this.slot = field.add(this, contactGroups.indexOf(this.kin));
    pairs.join(this.slot);
    this.describe();
  }

  /** @internal Raises the end of every contact before it returns. */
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

/** A switch for all colliders of its node. They work without one as well. */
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

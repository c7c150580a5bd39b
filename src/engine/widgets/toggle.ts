import { Component } from '../component';
import type { Node } from '../node';
import { Button } from './button';
import { callAll, type Handler } from './handler';

declare module '../node' {
  interface NodeEvents {
    /** The player switched the toggle on this node. Also emitted on the node of its group, if any. */
    toggle: [toggle: Toggle];
  }
}

/** A button that is on or off. Only taps emit the event; setting `checked` doesn't. */
export class Toggle extends Button {
  static override readonly authored: readonly string[] = [...Button.authored, 'mark', 'checked'];

  private lit = false;
  private sign: Node | null = null;

  /** Shown while the toggle is on. */
  get mark(): Node | null {
    return this.sign;
  }

  set mark(node: Node | null) {
    this.sign = node;
    if (node) node.active = this.lit;
  }

  get checked(): boolean {
    return this.lit;
  }

  /** In a group, checking one toggle unchecks the others. */
  set checked(value: boolean) {
    this.lit = value;
    if (this.sign) this.sign.active = value;
    if (value) this.group?.keepOnly(this);
  }

  protected override click(): void {
    const { group } = this;
    // Tapping a group's checked toggle leaves it checked.
    if (!group || !this.lit) {
      this.checked = !this.lit;
      this.node.emit('toggle', this);
      group?.choose(this);
    }
    super.click();
  }

  private get group(): ToggleGroup | null {
    return this.node?.parent?.getComponent(ToggleGroup) ?? null;
  }
}

/** Keeps exactly one of the toggles among its node's children checked. */
export class ToggleGroup extends Component {
  static override readonly authored: readonly string[] = ['choices'];

  /** Called with the toggle that the player chose. */
  choices: readonly Handler<Toggle>[] = [];

  override onLoad(): void {
    const all = this.toggles;
    const chosen = all.find((one) => one.checked) ?? all[0];
    if (chosen) chosen.checked = true;
  }

  /** @internal */
  keepOnly(chosen: Toggle): void {
    for (const one of this.toggles) if (one !== chosen && one.checked) one.checked = false;
  }

  /** @internal */
  choose(toggle: Toggle): void {
    callAll(this.choices, toggle);
    this.node.emit('toggle', toggle);
  }

  private get toggles(): Toggle[] {
    return this.node.children.flatMap((child) => child.getComponent(Toggle) ?? []);
  }
}

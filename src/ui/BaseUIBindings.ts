import { Button, Component, type Node, type PartTypes } from '@/engine';
import { AudioMgr } from '@/core/AudioMgr';
import { UITools } from './UITools';

type Clicked = (button: Button) => void;

/**
 * The named parts of a prefab. Once its owner has wired it, every click on one of the buttons among them goes to
 * one handler, at most twice a second for each button, with the sound of a click.
 */
export abstract class BaseUIBindings extends Component {
  /** The buttons among the parts, in their order. */
  _btnNames: readonly string[] = [];

  private _buttons: Button[] = [];
  private _callfunc: Clicked | null = null;
  private _target: object | null = null;
  private readonly _clickInterval = 500;
  private readonly _clickFastMap = new Set<Button>();

  /** Takes the place of everybody else who listens to these buttons. */
  addClickListener(callback: Clicked, target: object): void {
    this._callfunc = callback;
    this._target = target;
    const parts = this as unknown as Record<string, unknown>;
    this._buttons = this._btnNames.map((name) => parts[name]).filter((one) => one instanceof Button);
    for (const button of this._buttons) this._addClickListener(button);
  }

  /** Every click on this button counts. */
  setClickFast(button: Button): void {
    if (!this._buttons.includes(button)) return;
    this._clickFastMap.add(button);
    this._addClickListener(button);
  }

  private _addClickListener(button: Button): void {
    const interval = this._clickFastMap.has(button) ? 0 : this._clickInterval;
    UITools.addClickEvent(button, this._clickListener, this, interval);
  }

  private _clickListener(button: Button): void {
    this._callfunc?.call(this._target, button);
    AudioMgr.playEffect('Click');
  }
}

type Part<T> = T extends typeof Node ? Node : T extends abstract new () => infer C ? C : never;
type Parts<P extends PartTypes> = { readonly [K in keyof P]: Part<P[K]> };

/**
 * The base of a prefab's bindings, from the one list of its parts:
 * `class UI_Dialog_UIBindings extends bindings({ txt_title: Label, btn_confirm: Button }) {}`. Each part bears the
 * name of its node.
 */
export function bindings<const P extends PartTypes>(
  parts: P,
): (new () => BaseUIBindings & Parts<P>) & { readonly parts: P } {
  const buttons = Object.keys(parts).filter((name) => {
    const type: unknown = parts[name];
    return type === Button || (type as typeof Button).prototype instanceof Button;
  });
  class Bindings extends BaseUIBindings {
    static readonly parts = parts;
    override _btnNames = buttons;
  }
  return Bindings as unknown as (new () => BaseUIBindings & Parts<P>) & { readonly parts: P };
}

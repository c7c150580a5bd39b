import { Button, Component, type Node, type PartTypes } from '@/engine';
import { AudioMgr } from './AudioMgr';
import { UITools } from './UITools';

type Clicked = (button: Button) => void;

/**
 * A prefab's named parts. Clicks on any of its buttons go to one handler, with a click sound and at most
 * twice a second per button.
 */
export abstract class BaseUIBindings extends Component {
  /** The names of the parts that are buttons. */
  _btnNames: readonly string[] = [];

  private _buttons: Button[] = [];
  private _callfunc: Clicked | null = null;
  private _target: object | null = null;
  private readonly _clickInterval = 500;
  private readonly _clickFastMap = new Set<Button>();

  /** Replaces all other click listeners of these buttons. */
  addClickListener(callback: Clicked, target: object): void {
    this._callfunc = callback;
    this._target = target;
    const parts = this as unknown as Record<string, unknown>;
    this._buttons = this._btnNames.map((name) => parts[name]).filter((one) => one instanceof Button);
    for (const button of this._buttons) this._addClickListener(button);
  }

  /** Turns off click throttling for this button. */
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
export type Parts<P extends PartTypes> = { readonly [K in keyof P]: Part<P[K]> };

/**
 * Creates a bindings base class from a list of parts, each named after its node: `class UI_Dialog_UIBindings
 * extends bindings({ txt_title: Label, btn_confirm: Button }) {}`.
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

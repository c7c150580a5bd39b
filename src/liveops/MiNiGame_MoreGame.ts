/*
 * A popup whose click listener does nothing but close it: `_show` keeps the callback it is given,
 * if there is one, and the first click closes the view and then runs it.
 */
import { Button } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    MiNiGame_MoreGame: MiNiGame_MoreGame;
  }
}

export class MiNiGame_MoreGame_UIBindings extends bindings({ closeBtn: Button }) {}

/** The puzzle collection. It has no games yet. */
export class MiNiGame_MoreGame extends UIView<MiNiGame_MoreGame_UIBindings> {
  private onClosed?: () => void;

  override _show(onClosed?: () => void): void {
    this.onClosed = onClosed;
  }

  override _clickListener(): void {
    this._close();
    this.onClosed?.();
  }
}

/*
 * Hands the player's answer to the `back` callback that the opener passed to `_show`, and then
 * closes. The decision itself is carried out by the opener.
 */
import { Button } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_ZhanLi: UI_ZhanLi;
  }
}

export enum ZhanLiAnswer {
  fight = 1,
  goBack = 2,
}

export class UI_ZhanLi_UIBindings extends bindings({ queBtn: Button, backBtn: Button }) {}

/** Asks whether to fight although the combat power ("zhanli") is well below the recommended one. */
export class UI_ZhanLi extends UIView<UI_ZhanLi_UIBindings> {
  private back: ((answer: ZhanLiAnswer) => void) | null = null;

  override _show({ back }: { back: (answer: ZhanLiAnswer) => void }): void {
    this.back = back;
  }

  override _clickListener(button: Button): void {
    // `queBtn` alone means `fight`; any other button, `backBtn` included, counts as `goBack`.
    this.back?.(button === this.auto_ui.queBtn ? ZhanLiAnswer.fight : ZhanLiAnswer.goBack);
    this.CloseView();
  }
}

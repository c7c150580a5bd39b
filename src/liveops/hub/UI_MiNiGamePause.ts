import { Button } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

declare module '@/ui/Views' {
  interface Views {
    UI_MiNiGamePause: UI_MiNiGamePause;
  }
}

export interface PauseArgs {
  /** Runs when the player leaves the game. */
  readonly exitFunc?: () => void;
  /** Runs when the player continues. */
  readonly conformFunc?: () => void;
}

export class UI_MiNiGamePause_UIBindings extends bindings({
  redcloseBtn: Button,
  exitBtn: Button,
  closeBtn: Button,
}) {}

/** The pause menu of a side game. The caller stops and resumes the game itself. */
export class UI_MiNiGamePause extends UIView<UI_MiNiGamePause_UIBindings> {
  private data: PauseArgs = {};

  override _show(data: PauseArgs = {}): void {
    this.data = data;
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.exitBtn) this.exit();
    else this.data.conformFunc?.();
    this._close();
  }

  protected exit(): void {
    this.data.exitFunc?.();
  }
}

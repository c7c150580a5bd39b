import { Button, Label } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ADMgr } from '@/platform/ADMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { RESULT_PARTS, SideResultPopup } from './SideResultPopup';

declare module '@/ui/Views' {
  interface Views {
    UI_MiNiGameWin: UI_MiNiGameWin;
  }
}

/** The ad placement of a side game's replay. */
export const REPLAY_VIDEO = '直播玩法再玩一次';

export class UI_MiNiGameWin_UIBindings extends bindings({
  ...RESULT_PARTS,
  cause: Label,
  ResetBtn: Button,
}) {}

/** The result of a side game, with buttons to leave and to play again. */
export class UI_MiNiGameWin extends SideResultPopup<UI_MiNiGameWin_UIBindings> {
  private closeCallback?: () => void;

  /** `cause` says what ended the game. */
  override _show(isWin: boolean, closeCallback?: () => void, cause = ''): void {
    this.closeCallback = closeCallback;
    this.auto_ui.cause.string = cause;
    this.auto_ui.cause.node.active = cause !== '';
    this.showResult(isWin);
    ADMgr.addVideoNode(this.auto_ui.ResetBtn.node, REPLAY_VIDEO);
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.ResetBtn) return this.watch(REPLAY_VIDEO, () => this.replay());
    this.closeCallback?.();
    this._close();
  }

  private replay(): void {
    EventMgr.dispatchEvent(EVENT_TYPE.Game0_Reset);
    this._close();
  }
}

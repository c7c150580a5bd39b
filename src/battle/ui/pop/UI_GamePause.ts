/*
 * Shows the pause menu and routes its buttons: restart and quit leave the battle, while every
 * other button just closes the popup. Restarting has to be paid for first, and only quitting is
 * reported.
 */
import { Button, Label } from '@/engine';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { Logic_Game } from '../../Logic_Game';
import { payRestart, reportQuit, restartCost } from '../../results';
import type { PopupArgs } from '../BattlePopups';
import { UI_BasePop } from '../UI_BasePop';

declare module '@/ui/Views' {
  interface Views {
    UI_GamePause: UI_GamePause;
  }
}

export class UI_GamePause_UIBindings extends bindings({
  tiliNum: Label,
  warning: Label,
  closeBtn: Button,
  continueBtn: Button,
  restartBtn: Button,
  quitBtn: Button,
}) {}

/** The pause menu: sound settings, and buttons to continue, restart or quit. */
export class UI_GamePause extends UI_BasePop<UI_GamePause_UIBindings> {
  override _show(args?: PopupArgs): void {
    super._show(args);
    const ui = this.auto_ui;
    ui.tiliNum.string = `x${restartCost()}`;
    // Compares the player's power with the same cost as the label: at a cost of 5, a power of 4
    // greys the button and 5 doesn't.
    greyOut(ui.restartBtn, PlayerDataMgr.power < restartCost());
    ui.warning.string = Logic_Game._levelModel === 0 ? '中途离开不会获得奖励' : '中途离开会失去收集的金币';
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.restartBtn) this.resetGame();
    else if (button === ui.quitBtn) this.backGame();
    else this.CloseView();
  }

  private resetGame(): void {
    // The lock is tested first, so a blocked tap never pays. Calling `super` bypasses the override
    // below, which would report a quit.
    if (!this.isLocked && payRestart()) super.backGame(true);
  }

  override backGame(): void {
    if (this.isLocked) return;
    super.backGame();
    reportQuit();
  }
}

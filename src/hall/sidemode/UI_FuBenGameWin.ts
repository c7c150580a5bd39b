import { Button, Label } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { ADMgr } from '@/platform/ADMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { DungeonPayout } from './DungeonPayout';
import { DUNGEON_RESULT_PARTS, DungeonResultPopup } from './DungeonResultPopup';

declare module '@/ui/Views' {
  interface Views {
    UI_FuBenGameWin: UI_FuBenGameWin;
  }
}

const REVIVE_VIDEO = '副本玩法再玩一次';

export class UI_FuBenGameWin_UIBindings extends bindings({
  ...DUNGEON_RESULT_PARTS,
  ResetBtn: Button,
  lastResetCountLabel: Label,
}) {}

/**
 * The result of a turn-based dungeon. A win or a final loss is paid as the popup opens. A loss that can still be
 * revived is paid when the player leaves instead.
 */
export class UI_FuBenGameWin extends DungeonResultPopup<UI_FuBenGameWin_UIBindings> {
  protected readonly doubleVideo = '副本玩法奖励翻倍';
  private closeCallBack!: () => void;
  private backLifeCallBack!: () => void;
  private isRevived = false;

  /** `revivesLeft` is the mode's counter after this game over was counted: 0 still offers one revive. */
  override _show(
    isWin: boolean,
    closeCallBack: () => void,
    backLifeCallBack: () => void,
    revivesLeft: number,
    progress = 0,
  ): void {
    const ui = this.auto_ui;
    const revives = isWin ? 0 : ADMgr.usesLeft(REVIVE_VIDEO, revivesLeft + 1);
    const canRevive = revives > 0;
    this.closeCallBack = closeCallBack;
    this.backLifeCallBack = backLifeCallBack;
    this.showPayout(DungeonPayout.ofRunningDungeon({ isWin, progress }));
    if (!canRevive) this.payout.pay();
    ui.DoubleBtn.node.active = isWin;
    ui.ResetBtn.node.active = canRevive;
    ui.lastResetCountLabel.node.active = canRevive;
    ui.lastResetCountLabel.say(composed('剩余次数:{1}次', [revives]));
    ADMgr.addVideoNode(ui.ResetBtn.node, REVIVE_VIDEO);
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.DoubleBtn) this.offerDouble();
    else if (button === this.auto_ui.ResetBtn) this.watch(REVIVE_VIDEO, () => this.revive());
    else this._close();
  }

  override onClose(): void {
    if (this.isRevived) return;
    this.payout.pay();
    this.closeCallBack();
  }

  private revive(): void {
    this.isRevived = true;
    this.backLifeCallBack();
    this._close();
  }
}

/*
 * Shows a payout and offers to double it if it holds any reward. Each button but the double one
 * closes the popup, and closing sends the event that FuBenGuiGame otherwise sends itself.
 */
import { Label, type Button } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { DUNGEON_RESULT_PARTS, DungeonResultPopup } from '@/hall/sidemode/DungeonResultPopup';
import { bindings } from '@/ui/BaseUIBindings';

declare module '@/ui/Views' {
  interface Views {
    FuBenGuiResule: FuBenGuiResule;
  }
}

export class FuBenGuiResule_UIBindings extends bindings({ ...DUNGEON_RESULT_PARTS, closeLabel: Label }) {}

/** The final result of the marble dungeon. Its reward has been paid, and can be doubled after a loss too. */
export class FuBenGuiResule extends DungeonResultPopup<FuBenGuiResule_UIBindings> {
  protected readonly doubleVideo = '结算双倍领取';

  override _show(payout: DungeonPayout): void {
    this.showPayout(payout);
    const hasReward = payout.reward.length > 0;
    this.auto_ui.DoubleBtn.node.active = hasReward;
    // With nothing to claim, the label offers the way back to the home page instead.
    if (!hasReward) this.auto_ui.closeLabel.string = '返回主页';
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.DoubleBtn) this.offerDouble();
    else this._close();
  }

  override onClose(): void {
    // Tied to closing rather than to the click, so it doesn't depend on which button led here.
    EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back);
  }
}

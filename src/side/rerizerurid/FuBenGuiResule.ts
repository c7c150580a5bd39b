import type { Button } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import type { DungeonPayout } from '@/hall/sidemode/DungeonPayout';
import { DungeonResultPopup, type DungeonResult_UIBindings } from '@/hall/sidemode/DungeonResultPopup';

declare module '@/ui/Views' {
  interface Views {
    FuBenGuiResule: FuBenGuiResule;
  }
}

/** The final result of the marble dungeon. Its reward has been paid, and can be doubled after a loss too. */
export class FuBenGuiResule extends DungeonResultPopup<DungeonResult_UIBindings> {
  protected readonly doubleVideo = '结算双倍领取';

  override _show(payout: DungeonPayout): void {
    this.showPayout(payout);
    this.auto_ui.DoubleBtn.node.active = payout.reward.length > 0;
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.DoubleBtn) return this.offerDouble();
    EventMgr.dispatchEvent(EVENT_TYPE.FuBen_Back);
    this._close();
  }
}

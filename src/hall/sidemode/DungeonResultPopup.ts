import { Button, Node, type Prefab } from '@/engine';
import { RESULT_PARTS, SideResultPopup } from '@/liveops/hub/SideResultPopup';
import { ADMgr } from '@/platform/ADMgr';
import type { AdPlace } from '@/platform/adPlaces';
import { bindings } from '@/ui/BaseUIBindings';
import { popIn } from '@/ui/PopAni';
import { TipMgr } from '@/ui/TipMgr';
import { showRewardIcons } from '../rewardIcons';

import type { DungeonPayout } from './DungeonPayout';

/** The parts that `dungeonResultScreen` lays out. */
export const DUNGEON_RESULT_PARTS = {
  ...RESULT_PARTS,
  DoubleBtn: Button,
  itemFather: Node,
  nothing: Node,
} as const;

export class DungeonResult_UIBindings extends bindings(DUNGEON_RESULT_PARTS) {}

/** The base of the dungeons' result popups: it shows the reward and offers to double it. */
export abstract class DungeonResultPopup<U extends DungeonResult_UIBindings> extends SideResultPopup<U> {
  declare readonly iconPfb: Prefab;
  /** The ad placement of the double reward. */
  protected abstract readonly doubleVideo: AdPlace;
  protected payout!: DungeonPayout;

  /** Only displays: call `payout.pay()` once the outcome is final. */
  protected showPayout(payout: DungeonPayout): void {
    this.payout = payout;
    this.showResult(payout.outcome.isWin);
    this.showReward();
    ADMgr.addVideoNode(this.auto_ui.DoubleBtn.node, this.doubleVideo);
  }

  protected offerDouble(): void {
    if (this.payout.reward.length === 0) return TipMgr.showToast('暂无奖励');
    // A watched video is paid even if the player has left meanwhile.
    void ADMgr.showRewardedVideo(this.doubleVideo, () => {
      const isDoubled = this.payout.payDouble();
      if (isDoubled && this.isValid) this.showDoubled();
      return isDoubled;
    });
  }

  private showDoubled(): void {
    this.auto_ui.DoubleBtn.node.active = false;
    this.showReward();
    popIn(this.auto_ui.itemFather);
  }

  private showReward(): void {
    const { itemFather, nothing } = this.auto_ui;
    showRewardIcons(itemFather, this.iconPfb, this.payout.reward);
    nothing.active = this.payout.reward.length === 0;
  }
}

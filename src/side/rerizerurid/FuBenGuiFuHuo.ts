import { Button, Label } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { ADMgr } from '@/platform/ADMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { RESULT_PARTS, SideResultPopup } from '@/liveops/hub/SideResultPopup';

declare module '@/ui/Views' {
  interface Views {
    FuBenGuiFuHuo: FuBenGuiFuHuo;
  }
}

/** The ad placement of the revive. */
export const REVIVE_VIDEO = 'diz复活';

export interface ReviveOffer {
  /** Includes the revive on offer. */
  readonly revivesLeft: number;
  readonly onRevive: () => void;
  readonly onGiveUp: () => void;
}

export class FuBenGuiFuHuo_UIBindings extends bindings({
  ...RESULT_PARTS,
  reviveBtn: Button,
  countLabel: Label,
}) {}

/** Offers to push the chain back for a rewarded video, after its head has reached the player. */
export class FuBenGuiFuHuo extends SideResultPopup<FuBenGuiFuHuo_UIBindings> {
  private offer!: ReviveOffer;

  override _show(offer: ReviveOffer): void {
    this.offer = offer;
    this.showResult(false, 'idle2');
    this.auto_ui.countLabel.say(composed('剩余次数:{1}次', [offer.revivesLeft]));
    ADMgr.addVideoNode(this.auto_ui.reviveBtn.node, REVIVE_VIDEO);
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.reviveBtn) this.watch(REVIVE_VIDEO, () => this.answer(this.offer.onRevive));
    else this.answer(this.offer.onGiveUp);
  }

  private answer(choice: () => void): void {
    this._close();
    choice();
  }
}

/*
 * Leaves the wording and the action to subclasses: they call `offer` to fill the popup, and a
 * click on the action button comes back to them through `act`. A click on another button closes
 * the view.
 */
import { Button, Label, Node, type Prefab } from '@/engine';
import { showRewardIcons } from '@/hall/rewardIcons';
import type { Reward } from '@/save/rewards';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';

export class GiftPopup_UIBindings extends bindings({
  note: Label,
  giftIcons: Node,
  actionBtn: Button,
  actionLabel: Label,
  closeBtn: Button,
}) {}

/** The base of the popups that offer one gift for one action. */
export abstract class GiftPopup extends UIView<GiftPopup_UIBindings> {
  declare readonly icon: Prefab;

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.actionBtn) this.act();
    else this._close();
  }

  protected abstract act(): void;

  /** Without an `action` caption the button is hidden. */
  protected offer(note: string, gift: Reward, action: string | null): void {
    const ui = this.auto_ui;
    ui.note.string = note;
    ui.giftIcons.active = gift.length > 0;
    showRewardIcons(ui.giftIcons, this.icon, gift);
    // Only null hides the button; an empty string would leave it visible without a caption.
    ui.actionBtn.node.active = action !== null;
    ui.actionLabel.string = action ?? '';
  }
}

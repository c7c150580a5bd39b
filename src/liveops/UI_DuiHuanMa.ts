/*
 * Hands the typed text to `redeem`, which answers with either a refusal, shown as a toast, or a
 * reward with weapons, shown after the popup has closed.
 */
import { Button, EditBox } from '@/engine';
import { showUnlocks, weaponEntry } from '@/hall/UI_UnLockView';
import { bindings } from '@/ui/BaseUIBindings';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView } from '@/ui/UIView';
import { redeem } from './redeemCodes';

export class UI_DuiHuanMa_UIBindings extends bindings({
  codeBox: EditBox,
  redeemBtn: Button,
  closeBtn: Button,
}) {}

/** The redeem-code popup. It stays open after a refusal, so that a typo can be corrected. */
export class UI_DuiHuanMa extends UIView<UI_DuiHuanMa_UIBindings> {
  override _show(): void {}

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.closeBtn) return this._close();
    const result = redeem(ui.codeBox.string);
    if ('refusal' in result) return TipMgr.showToast(result.refusal);
    this._close();
    // The unlocks are passed as the reward popup's callback rather than started here, so the two
    // are not opened together.
    showReward(result.reward, () => showUnlocks(result.weapons.map(weaponEntry)));
  }
}

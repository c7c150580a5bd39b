/*
 * Shows the two stamina offers with their amounts, the diamond price and the purchases left today,
 * and takes a tap through to the reward popup. `BuyThis` first asks `staminaRefusal`; diamonds
 * then go straight to `deliver`, while a video reaches it through the callback of the ad. The
 * screen holds no counts of its own and reads them anew after a purchase.
 */
import { Button, Label } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { composed, getI18NText } from '@/core/LocalizationManager';
import { ADMgr } from '@/platform/ADMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { UIView } from '@/ui/UIView';
import {
  buyStamina,
  STAMINA_OFFERS,
  staminaPurchasesLeft,
  staminaRefusal,
  type StaminaPayment,
} from './staminaOffers';

declare module '@/ui/Views' {
  interface Views {
    UI_AddPower: UI_AddPower;
  }
}

const AD_PLACE = '视频购买体力';

export class UI_AddPower_UIBindings extends bindings({
  videoAddCountLabel: Label,
  videoLastCountLabel: Label,
  videoAddBtn: Button,
  addCountLabel: Label,
  lastCountLabel: Label,
  addBtn: Button,
  priceLabel: Label,
  closeBtn: Button,
}) {}

/** Sells stamina ("power") for diamonds or for a video. */
export class UI_AddPower extends UIView<UI_AddPower_UIBindings> {
  override _addEventListener(): void {
    // The purchases are counted per day, so a popup left open over the change of day has to redraw
    // its counts and its greyed buttons.
    this._addEvent(EVENT_TYPE.New_Day, this.showPurchasesLeft);
  }

  override _show(): void {
    const ui = this.auto_ui;
    const { diamonds, video } = STAMINA_OFFERS;
    ui.addCountLabel.string = `x${diamonds.stamina}`;
    ui.priceLabel.string = `x${diamonds.price}`;
    ui.videoAddCountLabel.string = `x${video.stamina}`;
    this.showPurchasesLeft();
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.closeBtn) this.CloseView();
    else this.BuyThis(button === this.auto_ui.videoAddBtn ? 'video' : 'diamonds');
  }

  private BuyThis(payment: StaminaPayment): void {
    const refusal = staminaRefusal(payment);
    if (refusal) TipMgr.showToast(refusal);
    else if (payment === 'diamonds') this.deliver(payment);
    else {
      ADMgr.addVideoNode(this.auto_ui.videoAddBtn.node, AD_PLACE);
      void ADMgr.showRewardedVideo(AD_PLACE, () => this.deliver(payment));
    }
  }

  /** Returns false if the purchase is refused. */
  private deliver(payment: StaminaPayment): boolean {
    // The purchase happens here and may still be refused, although `BuyThis` found no objection
    // before the video began.
    const reward = buyStamina(payment);
    if (!reward) return false;
    // The video's callback can arrive after the popup is gone. Only the labels are skipped then;
    // the reward is still shown.
    if (this.isValid) this.showPurchasesLeft();
    const { stamina } = STAMINA_OFFERS[payment];
    showReward(reward, () => TipMgr.showToast(() => `${getI18NText('体力')} +${stamina}`));
    return true;
  }

  private showPurchasesLeft(): void {
    const ui = this.auto_ui;
    ui.lastCountLabel.say(composed('今日剩余{1}次', [staminaPurchasesLeft('diamonds')]));
    ui.videoLastCountLabel.say(composed('今日剩余{1}次', [staminaPurchasesLeft('video')]));
    // Same check as in `BuyThis`, so the look of a button matches what a tap on it would do.
    greyOut(ui.addBtn, staminaRefusal('diamonds') !== null);
    greyOut(ui.videoAddBtn, staminaRefusal('video') !== null);
  }
}

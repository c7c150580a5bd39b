/*
 * Walks the player through two steps with one button: first subscribing, then claiming the reward.
 * The flags in `hallData` decide what is offered, and `_show` redraws the popup from them after
 * each step.
 */
import { platform } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { GiftPopup } from './GiftPopup';
import { claimSubscriptionReward, SUBSCRIPTION_REWARD } from './hostGifts';

/** Offers the host's feed subscription, and its one-time reward. */
export class UI_DingYue extends GiftPopup {
  override _addEventListener(): void {
    this._addEvent(EVENT_TYPE.DingYueOk, this._show);
  }

  override _show(): void {
    const { isDingYue, isGetDingYueReward } = HallMgr.hallData;
    const gift = isGetDingYueReward ? [] : SUBSCRIPTION_REWARD;
    // Not subscribed offers the subscription, subscribed but unclaimed offers the claim, and once
    // both are done there is neither gift nor button.
    if (!isDingYue) this.offer('订阅后，奖励就绪时会提醒你', gift, '订阅');
    else this.offer('已订阅，感谢支持！', gift, isGetDingYueReward ? null : '领取');
  }

  protected override act(): void {
    if (!HallMgr.hallData.isDingYue) return this.subscribe();
    showReward(claimSubscriptionReward());
    this._show();
  }

  private subscribe(): void {
    // Saved before the host is asked, so a declined or unsupported request counts as sent too.
    HallMgr.hallDayResetData.isSendDYDingYue = 1;
    HallMgr.SaveDayResetData();
    if (PlatformMgr.HaveFeedGame()) PlatformMgr.gameBoxFeedGame(false, () => this.onSubscribed());
    else if (platform.devTools) this.onSubscribed();
    else TipMgr.showToast('平台暂不支持');
  }

  /** The host may reply after the popup has closed. */
  private onSubscribed(): void {
    HallMgr.hallData.isDingYue = 1;
    HallMgr.SaveHallData();
    TdanalyticsMgr.track_subscribe();
    // The subscription is saved in either case; only the redraw needs a live popup.
    if (this.isValid) this._show();
  }
}

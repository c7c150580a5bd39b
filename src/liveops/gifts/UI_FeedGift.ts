/*
 * Draws a gift when it opens, shows it and grants it on a click, then closes.
 */
import { PlatformMgr } from '@/platform/PlatformMgr';
import type { Reward } from '@/save/rewards';
import { showReward } from '@/ui/showReward';
import { GiftPopup } from './GiftPopup';
import { claimFeedGift, drawFeedGift } from './hostGifts';

declare module '@/ui/Views' {
  interface Views {
    UI_FeedGift: UI_FeedGift;
  }
}

/** The gift for launching the game from the host's feed. */
export class UI_FeedGift extends GiftPopup {
  private gift: Reward = [];
  private onRewardClosed?: () => void;

  override _show(onRewardClosed?: () => void): void {
    this.onRewardClosed = onRewardClosed;
    // The amounts are random, so the drawn gift is kept: claiming must grant what was shown, not a
    // second draw.
    this.gift = drawFeedGift();
    this.offer('欢迎回来！这是给你的礼物', this.gift, '领取');
  }

  protected override act(): void {
    showReward(claimFeedGift(this.gift), this.onRewardClosed);
    PlatformMgr.gameBoxFeedGame();
    this._close();
  }
}

import { CommonUtils } from '@/core/CommonUtils';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { showReward } from '@/ui/showReward';
import { GiftPopup } from './GiftPopup';
import { claimShortcutReward, isShortcutRewardOpen, SHORTCUT_REWARD } from './hostGifts';

/** Offers a shortcut on the phone's home screen, and its one-time reward. */
export class UI_AddZuoMian extends GiftPopup {
  override _show(): void {
    CommonUtils.isAddZuoMianView = true;
    TdanalyticsMgr.track_adddesk_panel();
    // On this host only the player can add a shortcut, and the game is never told.
    if (PlatformMgr.isWxGame()) this.offer('点击右上角的菜单，选择添加到桌面', [], null);
    else
      this.offer(
        '把游戏添加到桌面，下次一点就能玩',
        isShortcutRewardOpen() ? SHORTCUT_REWARD : [],
        '添加桌面',
      );
  }

  override onClose(): void {
    CommonUtils.isAddZuoMianView = false;
  }

  protected override act(): void {
    const onAnswer = (isAdded: boolean) => {
      if (!isAdded) return;
      this._close();
      showReward(claimShortcutReward());
    };
    CommonUtils.addToZM(onAnswer, isShortcutRewardOpen() ? '获得100钻石' : '');
  }
}

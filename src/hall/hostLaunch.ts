/* The hall's features for a mini-game host. They have no effect in a browser or an app. */
import type { Component, Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { FeedGameExtra, FeedSceneId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { ports } from '@/core/ports';
import { ADMgr } from '@/platform/ADMgr';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { listedCards } from '@/shop/offers/cards';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';

/** The scene id under which the host is told that a feed launch has reached the hall. */
const HALL_FEED_SCENE = 7001;
/** Seconds after the hall opens; by then the battle's objects are garbage. */
const GC_DELAY = 0.5;

export function notifyHost(hall: Component): void {
  if (PlatformMgr.isDyGame()) PlatformMgr.reportFeedSubscribe(HALL_FEED_SCENE);
  ADMgr.preLoadVideo();
  hall.scheduleOnce(() => ports.miniGameHost?.triggerGC?.(), GC_DELAY);
}

/** Shows what the feed card or link that launched the game has promised. */
export function followLaunch(staminaNotice: Node): void {
  const { Home } = BundleNames;
  const { sceneId, typeName } = PlatformMgr.GetFeedSceneId();
  if (sceneId === FeedSceneId.离线收益场景) {
    const isAboutCards = typeName === FeedGameExtra.月卡;
    const screen = isAboutCards ? UIView_Home.UI_YueKaView : UIView_Home.UI_BoxInfo;
    if (!isAboutCards || listedCards().length > 0) void UIManager.open(Home, screen, false, { isFeed: true });
  } else if (sceneId === FeedSceneId.体力恢复场景) {
    staminaNotice.active = true;
    staminaNotice.once('touchend', () => (staminaNotice.active = false));
  } else if (sceneId === FeedSceneId.重要事件掉落 && !HallMgr.hallDayResetData.isGetFeedGift) {
    void UIManager.open(Home, UIView_Home.UI_FeedGift, true);
  }
  if (GameGlobalVariable.isNeedOpenFuWanFa) ports.showSideGames?.();
}

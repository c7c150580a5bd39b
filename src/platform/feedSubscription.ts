import { CommonUtils } from '@/core/CommonUtils';
import { DingYueTypeId, FeedGameExtra, FeedSceneId } from '@/core/Const_Common';
import { HallMgr } from '@/save/HallMgr';
import { PlatformMgr } from './PlatformMgr';

/** The host's feed message for each kind of reminder. */
const FEEDS = {
  [DingYueTypeId.体力]: { scene: FeedSceneId.体力恢复场景, extra: null },
  [DingYueTypeId.挂机宝箱]: { scene: FeedSceneId.离线收益场景, extra: FeedGameExtra.挂机宝箱 },
  [DingYueTypeId.月卡]: { scene: FeedSceneId.离线收益场景, extra: FeedGameExtra.月卡 },
} as const;

/** Offers a reminder through the host's feed: each kind at most once a day, and never to a subscriber. */
export function offerFeedSubscription(kind: keyof typeof FEEDS): void {
  if (!CommonUtils.GetFeedSendCdOk(HallMgr.hallDayResetData)) return;
  HallMgr.SaveDayResetData();
  const offered = HallMgr.hallDayResetData.isSendDingYueIds;
  if (HallMgr.hallData.dingYueIds.includes(kind) || offered.includes(kind)) return;
  offered.push(kind);
  HallMgr.SaveDayResetData();
  PlatformMgr.SendFeedGame(
    FEEDS[kind].scene,
    FEEDS[kind].extra,
    () => {
      HallMgr.hallData.dingYueIds.push(kind);
      HallMgr.SaveHallData();
    },
    // After a failure the host is not asked again today, for any kind.
    () => {
      HallMgr.hallDayResetData.isSendDYDingYue = 1;
      HallMgr.hallDayResetData.isSendDingYueIds = Object.keys(FEEDS).map(Number);
      HallMgr.SaveDayResetData();
    },
  );
}

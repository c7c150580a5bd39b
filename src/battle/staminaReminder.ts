import { CommonUtils } from '@/core/CommonUtils';
import { DingYueTypeId, FeedSceneId, PropId } from '@/core/Const_Common';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** With no more stamina than this the player will soon have to wait. */
const LOW = 10;

/** Offers to tell the player when his stamina is back, at most once a day. */
export function offerStaminaReminder(): void {
  const { 体力: stamina, 挂机宝箱: idleChest, 月卡: monthCard } = DingYueTypeId;
  if (PlayerDataMgr.GetPropById(PropId.体力) > LOW || !CommonUtils.GetFeedSendCdOk()) return;
  const offered = HallMgr.hallDayResetData.isSendDingYueIds;
  if (HallMgr.hallData.dingYueIds.includes(stamina) || offered.includes(stamina)) return;
  offered.push(stamina);
  HallMgr.SaveDayResetData();
  ports.feed?.SendFeedGame(FeedSceneId.体力恢复场景, null, {
    subscribed() {
      HallMgr.hallData.dingYueIds.push(stamina);
      HallMgr.SaveHallData();
    },
    // A host that can't answer is not asked again today.
    failed() {
      HallMgr.hallDayResetData.isSendDYDingYue = 1;
      HallMgr.hallDayResetData.isSendDingYueIds = [stamina, idleChest, monthCard];
      HallMgr.SaveDayResetData();
    },
  });
}

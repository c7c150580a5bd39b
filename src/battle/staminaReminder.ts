import { DingYueTypeId } from '@/core/Const_Common';
import { offerFeedSubscription } from '@/platform/feedSubscription';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';

/** With no more stamina than this the player will soon have to wait. */
const LOW = 10;

/** Offers to notify the player when their stamina is back. */
export function offerStaminaReminder(): void {
  if (PlayerDataMgr.power <= LOW) offerFeedSubscription(DingYueTypeId.体力);
}

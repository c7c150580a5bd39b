/* Single gifts for using a mini-game host's features. Each claim returns what was granted: nothing the second time. */
import { CommonUtils } from '@/core/CommonUtils';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, type Reward } from '@/save/rewards';
import { today } from '@/hall/today';

/**
 * The popup displays this same list, so a change here alters both the promise and the grant.
 */
export const SUBSCRIPTION_REWARD: Reward = [
  { id: PropId.金币, count: 500 },
  { id: PropId.钻石, count: 100 },
  { id: PropId.体力, count: 10 },
];

export function claimSubscriptionReward(): Reward {
  const { hallData } = HallMgr;
  if (!hallData.isDingYue || hallData.isGetDingYueReward) return [];
  // The flag is saved before the grant, so that a repeated call finds it set and returns an empty
  // reward.
  hallData.isGetDingYueReward = 1;
  HallMgr.SaveHallData();
  return GetPropRewardByID(SUBSCRIPTION_REWARD);
}

export const SHORTCUT_REWARD: Reward = [{ id: PropId.钻石, count: 100 }];

/**
 * Only the value 1 opens the reward; with any other value the popup shows no gift and a claim
 * returns nothing.
 */
export const isShortcutRewardOpen = (): boolean => PlayerDataMgr.zmLinQu === 1;

export function claimShortcutReward(): Reward {
  if (!isShortcutRewardOpen()) return [];
  PlayerDataMgr.saveZuoMianJiLu();
  TdanalyticsMgr.track_get_adddesk_reward();
  return GetPropRewardByID(SHORTCUT_REWARD);
}

/**
 * The three config lists are matched by index: the second id takes its count from the second
 * minimum and the second maximum. Both count lists must therefore be at least as long as the id
 * list. Each call draws anew and saves nothing.
 */
export function drawFeedGift(): Reward {
  const { feedGameIds, feedGameMinCounts, feedGameMaxCounts } = GameGlobalVariable.config;
  return feedGameIds.map((id, i) => ({
    id,
    count: CommonUtils.limitInteger(feedGameMinCounts[i], feedGameMaxCounts[i]),
  }));
}

/** The feed gift can be taken once a day. */
export function claimFeedGift(gift: Reward): Reward {
  if (today().isGetFeedGift) return [];
  // The day's mark is saved first, so a second claim on the same day stops at the check above.
  HallMgr.hallDayResetData.isGetFeedGift = 1;
  HallMgr.SaveDayResetData();
  return GetPropRewardByID(gift);
}

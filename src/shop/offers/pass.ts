import { CommonUtils } from '@/core/CommonUtils';
import { IapShopId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { RewardItem } from '@/save/rewards';
import { COLUMNS, columnsOf, isReached, type Milestone, type RewardTrack } from './RewardTrack';

/** The battle pass pays by the points of daily tasks. Its paid column is open while the premium runs. */
export const pass: RewardTrack = {
  offerId: IapShopId.战令,
  redPoint: RedPointType.zhanLing,
  milestones() {
    let goal = 0;
    return [...Excel.zhanLing_all.values()].map((row) => {
      const start = goal;
      goal += row.needpoint;
      return { id: row.id, level: row.id, start, goal, ...columnsOf(row) };
    });
  },
  progress: () => PlayerDataMgr.getZhanLingPoint(),
  isPaid: () => PlayerDataMgr.GetZhanLingEndTime() > CommonUtils.GetCurrTimeCount(),
  isClaimed: (id, column) => PlayerDataMgr.GetZhanLingIdIsGet(id, column === 'paid'),
  /** The last claim starts the pass over at once: if that waited for a popup, closing the game would block it for good. */
  markClaimed(id, column) {
    PlayerDataMgr.GetZhanLingReward(id, column === 'paid');
    const claimed = COLUMNS.map((one) => PlayerDataMgr.GetZhanLingGetIdLength(one === 'free'));
    if (claimed.every((count) => count === Excel.zhanLing_all.size)) PlayerDataMgr.ClearZhanLing();
  },
};

/** The level that the player is working towards; null once all are. */
export const currentLevel = (): Milestone | null =>
  pass.milestones().find((level) => !isReached(pass, level)) ?? null;

/** The share of the level's full price that matches its missing points. Only the current level is for sale. */
export function levelPrice({ id, start, goal }: Milestone): RewardItem | null {
  const price = Excel.zhanLing(id)?.price;
  const points = pass.progress();
  if (!price || points < start || points >= goal) return null;
  return { id: price.key, count: Math.floor(((goal - points) * price.value) / (goal - start)) };
}

/** Returns false if the level is not for sale or the player can't afford it. */
export function buyLevel(level: Milestone): boolean {
  const price = levelPrice(level);
  if (!price || !PlayerDataMgr.UsePropById(price.id, price.count)) return false;
  PlayerDataMgr.setZhanLingPoint(level.goal);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, pass.redPoint);
  return true;
}

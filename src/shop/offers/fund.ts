/*
 * Describes the growth fund as a RewardTrack: the milestones are built from the table on each
 * call, while progress and claims are read from the player's save, so no state is kept here.
 */
import { IapShopId, PropId } from '@/core/Const_Common';
import { RedPointType } from '@/core/RedPointType';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { columnsOf, type RewardTrack } from './RewardTrack';

/** The growth fund pays by role level. One purchase opens its paid column for good. */
export const fund: RewardTrack = {
  offerId: IapShopId.基金,
  redPoint: RedPointType.jiJin,
  // Each start is the level of the row before, so the rows must be in ascending order. Levels 5,
  // 10 and 20 give the spans 0 to 5, 5 to 10 and 10 to 20.
  milestones: () =>
    [...Excel.jiJin_all.values()].map((row, i, rows) => ({
      id: row.id,
      level: row.level,
      start: rows[i - 1]?.level ?? 0,
      goal: row.level,
      ...columnsOf(row),
    })),
  progress: () => PlayerDataMgr.playerLevel,
  isPaid: () => PlayerDataMgr.GetJiJinBuyTime() > 0,
  isClaimed: (id, column) => PlayerDataMgr.GetJiJinIdIsGet(id, column === 'paid'),
  markClaimed: (id, column) => PlayerDataMgr.GetJiJinReward(id, column === 'paid'),
};

/** The diamonds of both columns together. */
export const fundDiamonds = (): number =>
  fund
    .milestones()
    .flatMap(({ free, paid }) => [...free.reward, ...paid.reward])
    .reduce((sum, { id, count }) => (id === PropId.钻石 ? sum + count : sum), 0);

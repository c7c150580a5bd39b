/* The shop's normal and fine chests, and the chest level that makes them richer. */
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel, type Row } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, RANDOM_SHARDS, withUsableShards, type Reward } from '@/save/rewards';
import { shopToday } from './goods';

/** Also the index into the shop record's `boxShopArray`. */
export enum BoxType {
  Normal,
  Fine,
}

/** A number of chests for diamonds, or one for a video. */
export type BoxOrder = 1 | 10 | 'video';

export interface OpenedBoxes {
  readonly reward: Reward;
  readonly isLevelUp: boolean;
}

/** Per type: its price setting, its columns of "shopBoxLevel", its task, and its reasons for the analytics. */
const BOXES = {
  [BoxType.Normal]: {
    price: 'ptBoxPrice',
    gold: 'moneyCount',
    shards: 'rewards',
    task: TaskType.开启普通宝箱,
    reasons: { video: '商城购买普通宝箱', diamonds: '商城钻石购买普通宝箱' },
  },
  [BoxType.Fine]: {
    price: 'gjBoxPrice',
    gold: 'bigMoneyCount',
    shards: 'bigRewards',
    task: TaskType.开启高级宝箱,
    reasons: { video: '商城购买精致宝箱', diamonds: '商城钻石购买精致宝箱' },
  },
} as const;

export const lastBoxLevel = (): number => Excel.shopBoxLevel_all.size - 1;

/** `level` counts from 0. */
export const boxLevelRow = (level = HallMgr.hallData.boxLevel): Row<'shopBoxLevel'> =>
  Excel.shopBoxLevel(Math.min(level, lastBoxLevel()) + 1)!;

/** The shards in one chest, by weapon quality from 1 upwards. */
export const shardsInBox = (type: BoxType, level?: number): readonly number[] =>
  boxLevelRow(level)[BOXES[type].shards];

/** In diamonds. It is also the experience that the chests give, whichever way they are paid. */
export const boxPrice = (type: BoxType, count: number): number =>
  GameGlobalVariable.config[BOXES[type].price] * count;

const entryOf = (type: BoxType) => shopToday().boxShopArray![type];

export const hasVideoBox = (type: BoxType): boolean => entryOf(type).adBuyCount < 1;

/** Why the order is refused; null if it isn't. */
export function boxRefusal(type: BoxType, order: BoxOrder): string | null {
  if (order === 'video') return hasVideoBox(type) ? null : '今日剩余次数不足';
  return PlayerDataMgr.GetPropById(PropId.钻石) < boxPrice(type, order) ? '钻石不足' : null;
}

/**
 * Pays, draws and credits in one step, so that closing the game during the animation loses nothing. Returns null if
 * the order is refused. The caller of a video order has shown the video.
 */
export function openBoxes(type: BoxType, order: BoxOrder): OpenedBoxes | null {
  if (boxRefusal(type, order)) return null;
  const { gold, task, reasons } = BOXES[type];
  const count = order === 'video' ? 1 : order;
  const price = boxPrice(type, count);
  const reason = order === 'video' ? reasons.video : reasons.diamonds;
  if (order === 'video') entryOf(type).adBuyCount++;
  else {
    PlayerDataMgr.UsePropById(PropId.钻石, price, reason);
    entryOf(type).buyCount += count;
  }
  HallMgr.SaveShopData();
  HallMgr.AddTaskTypeCount(task, count);

  const contents = [
    { id: PropId.金币, count: boxLevelRow()[gold] * count },
    ...shardsInBox(type).map((perBox, i) => ({ id: RANDOM_SHARDS[i], count: perBox * count })),
  ];
  const reward = GetPropRewardByID(withUsableShards(contents.filter((item) => item.count > 0)), { reason });
  HallMgr.hallData.boxExp += price;
  HallMgr.SaveHallData();
  return { reward, isLevelUp: raiseBoxLevel() };
}

/** Takes at most one level. Experience for a further one waits for the next chest or the next visit to the shop. */
export function raiseBoxLevel(): boolean {
  const { hallData } = HallMgr;
  const { exp } = boxLevelRow();
  if (exp <= 0 || hallData.boxExp < exp) return false;
  hallData.boxLevel++;
  hallData.boxExp -= exp;
  HallMgr.SaveHallData();
  return true;
}

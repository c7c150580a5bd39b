/* Idle boxes accrue with time. Opening them earns points towards a goal, which pays one box of a better colour. */
import { ArrayUtils } from '@/core/ArrayUtils';
import { CommonUtils } from '@/core/CommonUtils';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { levelGold } from '@/save/levelGold';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GetPropRewardByID, rewardOf, withUsableShards, type Reward } from '@/save/rewards';
import { today } from '../today';

/** The items by colour index. Colour `i` is described by row `i + 1` of "guajibox". */
export const IDLE_BOXES = [
  PropId.绿色宝箱,
  PropId.蓝色宝箱,
  PropId.紫色宝箱,
  PropId.橙色宝箱,
  PropId.红色宝箱,
] as const;

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

const { config } = GameGlobalVariable;

const saved = () => HallMgr.hallData.boxSaveData;

export const idleBoxRow = (colour: number): Row<'guajibox'> =>
  Excel.guajibox(colour + 1) ?? Excel.guajibox(1)!;

export const heldIdleBoxes = (colour: number): number => PlayerDataMgr.GetPropById(IDLE_BOXES[colour]);

interface Accrual {
  /** Boxes earned but not yet collected. */
  readonly earned: number;
  /** Milliseconds until the next one. */
  readonly wait: number;
  /** The running interval's index in `addBoxTimes`, and when it began. */
  readonly step: number;
  readonly stepStart: number;
}

/** Walks the ladder of intervals up to now. Changes nothing, except that the first call starts the clock. */
export function idleAccrual(): Accrual {
  const now = CommonUtils.GetCurrTimeCount();
  const cap = config.maxBoxTime * HOUR;
  // A stamp from a date that was set far ahead would otherwise block all boxes until that date.
  if (saved().lastGetBoxTime === 0 || saved().lastGetBoxTime - now > cap) {
    saved().lastGetBoxTime = now;
    HallMgr.SaveHallData();
  }
  const lastStep = config.addBoxTimes.length - 1;
  let step = Math.min(today().boxGetTimeIndex, lastStep);
  const interval = () => config.addBoxTimes[step] * MINUTE;
  let elapsed = Math.min(now - saved().lastGetBoxTime, cap);
  let earned = 0;
  for (; elapsed >= interval(); earned++) {
    elapsed -= interval();
    step = Math.min(step + 1, lastStep);
  }
  return { earned, wait: interval() - elapsed, step, stepStart: now - elapsed };
}

/** Adds the earned boxes to the player's items. Returns the milliseconds until the next one. */
export function collectIdleBoxes(): number {
  const { earned, wait, step, stepStart } = idleAccrual();
  if (earned === 0) return wait;
  saved().lastGetBoxTime = stepStart;
  today().boxGetTimeIndex = step;
  HallMgr.SaveHallData();
  HallMgr.SaveDayResetData();
  const drawBox = () => ({ id: IDLE_BOXES[ArrayUtils.getWeightRandom(config.addBoxWeight)], count: 1 });
  GetPropRewardByID(Array.from({ length: earned }, drawBox));
  return wait;
}

/** The contents of one box for a player of the present level. */
function contentsOf({ boxjiangli, goldxiyoudu }: Row<'guajibox'>): Reward {
  return rewardOf(boxjiangli).map((item) =>
    item.id === PropId.金币 ? { ...item, count: levelGold(goldxiyoudu, item.count) } : item,
  );
}

/** Opens all held boxes of one colour. Returns what was credited, or null if none is held. */
export function openIdleBoxes(colour: number): { reward: Reward; points: number } | null {
  const held = heldIdleBoxes(colour);
  if (!PlayerDataMgr.UsePropById(IDLE_BOXES[colour], held)) return null;
  const row = idleBoxRow(colour);
  const points = row.addpoint * held;
  saved().boxExp += points;
  HallMgr.SaveHallData();
  const contents = contentsOf(row).map(({ id, count }) => ({ id, count: count * held }));
  return { reward: GetPropRewardByID(withUsableShards(contents)), points };
}

export function idleGoal(): { row: Row<'guajibox'>; points: number; isReached: boolean } {
  const row = idleBoxRow(saved().boxLevel - 1);
  const points = saved().boxExp;
  return { row, points, isReached: points >= row.voxjifen };
}

/** Pays the goal's box and moves on to the next goal. Returns null if the points are short. */
export function claimIdleGoal(): Reward | null {
  const { row, isReached } = idleGoal();
  if (!isReached) return null;
  const firstGoal = [...Excel.guajibox_all.values()].find(({ voxjifen }) => voxjifen > 0)!;
  saved().boxLevel = (Excel.guajibox(row.id + 1) ?? firstGoal).id;
  saved().boxExp -= row.voxjifen;
  HallMgr.SaveHallData();
  return GetPropRewardByID([{ id: IDLE_BOXES[row.id - 1], count: 1 }]);
}

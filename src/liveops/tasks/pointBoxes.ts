/* The chests that activity points open: one list for the day and one for the week. */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { GetPropRewardByID, rewardOf, type Reward } from '@/save/rewards';
import type { ClaimState } from '../RewardSlot';

export type PointBox = Row<'taskPointBox'>;

/** The column `dayType` of "taskPointBox". */
export enum Period {
  Day,
  Week,
}

export const PERIODS = [Period.Day, Period.Week];

export const pointsOf = (period: Period): number =>
  period === Period.Day ? HallMgr.taskDayExp : HallMgr.taskWeekExp;

const claimedIds = (period: Period): number[] =>
  period === Period.Day ? HallMgr.dayBoxIds : HallMgr.weekBoxIds;

export const boxesOf = (period: Period): PointBox[] =>
  [...Excel.taskPointBox_all.values()].filter(({ dayType }) => dayType === period);

/** Leaves out a day chest that needs more points than all of a day's tasks pay. The week has no time limit. */
export function reachableBoxes(period: Period): PointBox[] {
  const perDay = [...Excel.taskReward_all.values()].reduce((sum, { point }) => sum + point, 0);
  return boxesOf(period).filter(({ needPoint }) => period === Period.Week || needPoint <= perDay);
}

export const boxReward = ({ rewardType }: PointBox): Reward => rewardOf(rewardType ? [rewardType] : []);

export function boxState({ id, dayType, needPoint }: PointBox): ClaimState {
  if (claimedIds(dayType).includes(id)) return 'claimed';
  return pointsOf(dayType) >= needPoint ? 'ready' : 'locked';
}

/** The ready chests that light the red point and that "claim all" takes. A list's last chest needs its own tap. */
export const boxesForClaimAll = (period: Period): PointBox[] =>
  boxesOf(period)
    .slice(0, -1)
    .filter((box) => boxState(box) === 'ready');

/** Claims those of the chests that are ready, and returns what was granted. The week restarts once all are claimed. */
export function claimBoxes(boxes: readonly PointBox[]): Reward {
  HallMgr.CheckTaskTime();
  const ready = boxes.filter((box) => boxState(box) === 'ready');
  if (ready.length === 0) return [];
  for (const { id, dayType } of ready) claimedIds(dayType).push(id);
  if (boxesOf(Period.Week).every((box) => boxState(box) === 'claimed')) HallMgr.ResetWeekTask();
  else HallMgr.SaveTaskData();
  const reward = GetPropRewardByID(ready.flatMap(boxReward), { reason: '任务' });
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.taskViewFinish);
  return reward;
}

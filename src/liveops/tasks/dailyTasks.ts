/* Daily tasks. Claiming one pays activity points, which fill the day's and the week's chests and the battle pass. */
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { RedPointType } from '@/core/RedPointType';
import { Excel, type Row } from '@/excel';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import type { ClaimState } from '../RewardSlot';

export type Task = Row<'taskReward'>;

const LIST_ORDER: readonly ClaimState[] = ['ready', 'locked', 'claimed'];

export const taskProgress = ({ taskType, needValue }: Task): number =>
  Math.min(needValue, HallMgr.GetTaskDataByType(taskType, false));

export function taskState(task: Task): ClaimState {
  if (HallMgr.dayGetFinishIds.includes(task.id)) return 'claimed';
  return taskProgress(task) >= task.needValue ? 'ready' : 'locked';
}

/** Finished tasks first and claimed ones last. */
export function listedTasks(): Task[] {
  const rank = (task: Task) => LIST_ORDER.indexOf(taskState(task));
  return [...Excel.taskReward_all.values()].sort((a, b) => rank(a) - rank(b));
}

/** Returns false if the task is unfinished or already claimed today. */
export function claimTask(task: Task): boolean {
  HallMgr.CheckTaskTime();
  if (taskState(task) !== 'ready') return false;
  HallMgr.dayGetFinishIds.push(task.id);
  HallMgr.taskDayExp += task.point;
  HallMgr.taskWeekExp += task.point;
  HallMgr.SaveTaskData();
  PlayerDataMgr.addZhanLingPoint(task.point);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.taskViewFinish);
  EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.zhanLing);
  return true;
}

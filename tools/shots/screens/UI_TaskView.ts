/*
 * Leaves a new player's save alone and gives a veteran a partly finished day: counts first, then
 * claims, then box ids.
 */
import { Excel } from '@/excel';
import { claimTask } from '@/liveops/tasks/dailyTasks';
import { HallMgr } from '@/save/HallMgr';
import type { Sample } from '../../shot/screens';

/** Today's counts, by task type from 1 upwards. */
const COUNTS = [6, 5, 3, 1, 2, 0, 1, 1, 2, 3, 3, 25];
const CLAIMED_TASKS = [1, 2, 3, 7, 8, 10, 11];

export default (({ player }) => {
  if (player === 'new') return [];
  // Task types start at 1, so COUNTS[0] = 6 goes to type 1 and the final 25 to type 12.
  COUNTS.forEach((count, i) => HallMgr.AddTaskTypeCount(i + 1, count));
  HallMgr.taskWeekExp = 480;
  for (const id of CLAIMED_TASKS) claimTask(Excel.taskReward(id)!);
  HallMgr.dayBoxIds.push(1);
  HallMgr.weekBoxIds.push(7, 8);
  return [];
}) satisfies Sample<'UI_TaskView'>;

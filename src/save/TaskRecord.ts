import { CommonUtils } from '@/core/CommonUtils';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { LogMgr } from '@/core/LogMgr';
import { RedPointType } from '@/core/RedPointType';
import { isValidAmount } from './amounts';
import { useDay } from './calendarDay';
import { TaskSaveData, type TaskType } from './Const_Hall';
import { DataManager } from './DataManager';

/** The part of `HallMgr` that counts the player's actions for daily and weekly tasks. */
export abstract class TaskRecord extends DataManager {
  protected _taskSaveData = new TaskSaveData();

  SaveTaskData(): void {
    this._save('taskSaveData', this._taskSaveData);
  }

  /** Activity points. After changing these or the lists below, call `SaveTaskData`. */
  get taskDayExp(): number {
    return this._taskSaveData.dayExp;
  }

  set taskDayExp(points: number) {
    this._taskSaveData.dayExp = points;
  }

  get taskWeekExp(): number {
    return this._taskSaveData.weekExp;
  }

  set taskWeekExp(points: number) {
    this._taskSaveData.weekExp = points;
  }

  get dayBoxIds(): number[] {
    return this._taskSaveData.dayBoxIds;
  }

  get dayGetFinishIds(): number[] {
    return this._taskSaveData.dayGetFinishIds;
  }

  get weekBoxIds(): number[] {
    return this._taskSaveData.weekBoxIds;
  }

  get weekGetFinishIds(): number[] {
    return this._taskSaveData.weekGetFinishIds;
  }

  get todayOpenView(): string[] {
    return this._taskSaveData.todayOpenView;
  }

  GetTaskDataByType(type: TaskType, isWeek: boolean): number {
    return (isWeek ? this._taskSaveData.weekMap : this._taskSaveData.dayMap)[type] ?? 0;
  }

  AddTaskTypeCount(type: TaskType, n: number, weekOnly = false): void {
    if (!isValidAmount(n, `task counter ${type}`)) return;
    // The game may have been left open past midnight.
    this.CheckTaskTime();
    const { dayMap, weekMap } = this._taskSaveData;
    if (!weekOnly) dayMap[type] = (dayMap[type] ?? 0) + n;
    weekMap[type] = (weekMap[type] ?? 0) + n;
    this.SaveTaskData();
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange, RedPointType.taskViewFinish);
  }

  /** Resets the daily tasks on a new day. */
  CheckTaskTime(): void {
    const task = this._taskSaveData;
    const now = CommonUtils.GetCurrTimeCount();
    const isNewDay = useDay(task.usedDays, now);
    if (!isNewDay && task.todayIsAddLoginTime) return;
    if (isNewDay) {
      task.dayTime = now;
      const { dayMap, dayExp, dayBoxIds, dayGetFinishIds, todayOpenView } = new TaskSaveData();
      Object.assign(task, { dayMap, dayExp, dayBoxIds, dayGetFinishIds, todayOpenView });
      LogMgr.info('新的一天');
    }
    task.todayIsAddLoginTime = true;
    this.SaveTaskData();
  }

  /** The task week doesn't follow the calendar: it ends when its chests have been claimed. */
  ResetWeekTask(): void {
    const { weekMap, weekExp, weekBoxIds, weekGetFinishIds } = new TaskSaveData();
    Object.assign(this._taskSaveData, { weekMap, weekExp, weekBoxIds, weekGetFinishIds });
    this.SaveTaskData();
  }
}

import { LogMgr } from '@/core/LogMgr';
import { serverClock } from '@/core/serverClock';
import { isValidAmount } from './amounts';
import { advanceDay } from './calendarDay';
import { TaskSaveData, type TaskType } from './Const_Hall';
import { DataManager } from './DataManager';

/** The part of `HallMgr` that counts what the player does, for the day and for the week. */
export abstract class TaskRecord extends DataManager {
  protected _taskSaveData = new TaskSaveData();

  SaveTaskData(): void {
    this._save('taskSaveData', this._taskSaveData);
  }

  /** Activity points. Written with the next save, like the lists below. */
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
    const { dayMap, weekMap } = this._taskSaveData;
    if (!weekOnly) dayMap[type] = (dayMap[type] ?? 0) + n;
    weekMap[type] = (weekMap[type] ?? 0) + n;
    this.SaveTaskData();
  }

  /** On a later calendar day the day part begins anew; a date set back brings nothing a second time. */
  CheckTaskTime(): void {
    const task = this._taskSaveData;
    const day = { time: task.dayTime, rewoundFrom: task.dayRewoundFrom };
    const { time, rewoundFrom, renews } = advanceDay(day, serverClock.now());
    if (time === day.time && task.todayIsAddLoginTime) return;
    task.dayTime = time;
    task.dayRewoundFrom = rewoundFrom;
    if (renews) {
      const { dayMap, dayExp, dayBoxIds, dayGetFinishIds, todayOpenView } = new TaskSaveData();
      Object.assign(task, { dayMap, dayExp, dayBoxIds, dayGetFinishIds, todayOpenView });
      LogMgr.info('新的一天');
    }
    task.todayIsAddLoginTime = true;
    this.SaveTaskData();
  }

  /** The week lasts until its boxes are claimed. */
  ResetWeekTask(): void {
    const { weekMap, weekExp, weekBoxIds, weekGetFinishIds } = new TaskSaveData();
    Object.assign(this._taskSaveData, { weekMap, weekExp, weekBoxIds, weekGetFinishIds });
    this.SaveTaskData();
  }
}

import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';

/** The rewarded videos that the bot is willing to watch on one day. */
export class Videos {
  constructor(private left: number) {}

  /** Returns false once the day's videos are used up. */
  watch(): boolean {
    if (this.left <= 0) return false;
    this.left--;
    HallMgr.AddTaskTypeCount(TaskType.观看视频次数, 1);
    return true;
  }
}

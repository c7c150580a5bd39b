import { Button, Component, Label, Node, ProgressBar, type Words } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { ADMgr } from '@/platform/ADMgr';
import { TaskType } from '@/save/Const_Hall';
import { greyOut } from '@/ui/greyOut';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';
import { taskProgress, taskState, type Task } from './dailyTasks';
import { DESTINATIONS } from './destinations';

/** One task in the list. */
export class TaskRow extends withParts(Component, {
  taskTitle: Label,
  taskPoints: Label,
  taskBar: ProgressBar,
  taskCount: Label,
  readyMark: Node,
  claimedMark: Node,
  claimBtn: Button,
  goBtn: Button,
}) {
  show(task: Task, claim: () => void, go: () => void): void {
    const type: TaskType = task.taskType;
    const state = taskState(task);
    const progress = taskProgress(task);
    this.taskTitle.say(titleOf(task));
    this.taskPoints.string = `+${task.point}`;
    this.taskBar.progress = progress / task.needValue;
    this.taskCount.string = `${progress}/${task.needValue}`;
    this.claimBtn.node.active = this.readyMark.active = state === 'ready';
    this.goBtn.node.active = state === 'locked';
    greyOut(this.goBtn, !DESTINATIONS[type].isOpen());
    this.claimedMark.active = state === 'claimed';
    // The next finished task moves into this row, so players tap it in quick succession.
    UITools.addClickEvent(this.claimBtn, claim, this, 0);
    UITools.addClickEvent(this.goBtn, go, this);
  }
}

function titleOf({ taskType, needValue }: Task): Words {
  // Without an ad provider the video buttons are free bonuses, and no ad is ever shown.
  if (taskType === TaskType.观看视频次数 && !ADMgr.playsVideos)
    return composed('领取免费福利{1}次', [needValue]);
  const template = Excel.taskTypeEnum(taskType)!.info;
  return composed(template.includes('X') ? template.replace('X', '{1}') : `${template}{1}`, [needValue]);
}

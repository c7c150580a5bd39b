import { Button, clock, instantiate, Node, type Prefab } from '@/engine';
import type { TaskType } from '@/save/Const_Hall';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { UIView } from '@/ui/UIView';
import { Countdown } from '@/hall/Countdown';
import { fillRows, popInRows } from '@/hall/rows';
import { countDownToMidnight } from '../midnight';
import { claimTask, listedTasks, type Task } from './dailyTasks';
import { DESTINATIONS } from './destinations';
import { PointTrack } from './PointTrack';
import { TaskRow } from './TaskRow';

/** After the last claim a "go" button moves under the player's finger; a tap within this time is not meant for it. */
const GO_GUARD_MS = 500;

export class UI_TaskView_UIBindings extends bindings({
  tracks: Node,
  taskRows: Node,
  timeLabel: Countdown,
  closeBtn: Button,
}) {}

/** The daily tasks, below the day's and the week's chests. */
export class UI_TaskView extends UIView<UI_TaskView_UIBindings> {
  declare readonly row: Prefab;
  declare readonly weekTrack: Prefab;
  declare readonly dayTrack: Prefab;
  private lastClaimTime = -Infinity;

  override _show(): void {
    const { tracks, taskRows, timeLabel } = this.auto_ui;
    for (const track of [this.weekTrack, this.dayTrack]) tracks.addChild(instantiate(track));
    countDownToMidnight(timeLabel, () => this.refresh());
    // This also spreads the drawing of the many labels over several frames.
    popInRows([...tracks.children, ...taskRows.children]);
  }

  override _clickListener(): void {
    this._close();
  }

  private refresh(): void {
    const { tracks, taskRows } = this.auto_ui;
    for (const track of tracks.getComponentsInChildren(PointTrack)) track.refresh();
    fillRows(taskRows, this.row, listedTasks(), (node, task) =>
      node.getComponent(TaskRow)!.show(
        task,
        () => this.claim(task),
        () => this.goTo(task.taskType),
      ),
    );
  }

  private claim(task: Task): void {
    this.lastClaimTime = clock.monotonic();
    if (claimTask(task)) AudioMgr.playEffect('reward');
    this.refresh();
  }

  private goTo(type: TaskType): void {
    if (clock.monotonic() - this.lastClaimTime < GO_GUARD_MS) return;
    const destination = DESTINATIONS[type];
    if (!destination.isOpen()) return TipMgr.showToast('该模式尚未解锁');
    this._close();
    destination.go();
  }
}

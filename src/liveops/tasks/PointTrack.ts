import { Button, Component, Label, Node, ProgressBar, type Prefab } from '@/engine';
import { showValue } from '@/hall/effects';
import { showReward } from '@/ui/showReward';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';
import { showSlots } from '../RewardSlot';
import {
  boxesForClaimAll,
  boxReward,
  boxState,
  claimBoxes,
  Period,
  pointsOf,
  reachableBoxes,
  type PointBox,
} from './pointBoxes';

/** The activity points of the day or the week, as a bar with its chests at equal distances. */
export class PointTrack extends withParts(Component, {
  points: Label,
  pointBar: ProgressBar,
  boxes: Node,
  claimAllBtn: Button,
}) {
  declare readonly slot: Prefab;
  period = Period.Day;

  override onLoad(): void {
    UITools.addClickEvent(this.claimAllBtn, () => this.claim(boxesForClaimAll(this.period)), this);
  }

  refresh(): void {
    const boxes = reachableBoxes(this.period);
    const points = pointsOf(this.period);
    showValue(this.points, String(points));
    this.pointBar.progress = barShare(boxes, points);
    this.claimAllBtn.node.active = boxesForClaimAll(this.period).length > 0;
    const contents = boxes.map((box) => ({
      caption: String(box.needPoint),
      reward: boxReward(box),
      state: boxState(box),
      claim: () => this.claim([box]),
    }));
    showSlots(this.boxes, this.slot, contents);
    this.boxes.children.forEach((node, i) => (node.x = ((i + 1) * this.pointBar.length) / boxes.length));
  }

  private claim(boxes: readonly PointBox[]): void {
    showReward(claimBoxes(boxes));
    this.refresh();
  }
}

/** Each chest has an equal part of the bar, however many points lie between it and the one before. */
function barShare(boxes: readonly PointBox[], points: number): number {
  const next = boxes.findIndex(({ needPoint }) => points < needPoint);
  if (next < 0) return 1;
  const from = boxes[next - 1]?.needPoint ?? 0;
  return (next + (points - from) / (boxes[next].needPoint - from)) / boxes.length;
}

/*
 * Draws a chapter's progress bar with its reward boxes and answers taps on them. ShowBox redraws
 * everything for the chapter's picked difficulty and closes the bubble. GetReward tries to claim a
 * box: success leads to a redraw and the reward display, anything else to the preview bubble. No
 * chapter is stored here, so the caller must pass GetReward the one that was last shown.
 */
import { Animation, instantiate, Label, Size, type Button, type Node, type Prefab } from '@/engine';
import { HallMgr } from '@/save/HallMgr';
import type { Reward } from '@/save/rewards';
import { Item_IconItem } from '@/ui/Item_IconItem';
import { showReward } from '@/ui/showReward';
import { boxContents, boxStates, boxThresholds, claimChapterBox, type BoxState } from './chapterBoxes';
import { pickedDifficulty } from './chapters';
import type { Module_Fighting_UIBindings } from './Module_Fighting_UIBindings';

/** How far the bubble may reach from the middle of the screen. */
const BUBBLE_LIMIT = 365;

/** The shown chapter's progress bar with its three boxes, and the bubble that previews what a box holds. */
export class ChapterBoxBar {
  /**
   * The index is the box number, so the order must match that of the thresholds.
   */
  readonly buttons: readonly Button[];

  constructor(
    private readonly ui: Module_Fighting_UIBindings,
    private readonly iconPfb: Prefab,
  ) {
    this.buttons = [ui.boxBtn1, ui.boxBtn2, ui.boxBtn3];
  }

  ShowBox(chapter: number): void {
    const { chapterProgress, chapterProgressLabel } = this.ui;
    const difficulty = pickedDifficulty(chapter);
    const thresholds = boxThresholds(chapter, difficulty);
    const goal = thresholds.at(-1)!;
    // Capped at the last threshold, so the bar never shows more than 100%.
    const progress = Math.min(goal, HallMgr.GetLevelProForHall(chapter, difficulty));
    chapterProgress.progress = progress / goal;
    chapterProgressLabel.string = `${Math.floor((100 * progress) / goal)}%`;
    boxStates(chapter, difficulty).forEach((state, box) => {
      const { node } = this.buttons[box];
      // Measured from the middle of the bar: with a goal of 100 and a length of 400, threshold 25
      // gives x = -100 and threshold 100 gives x = 200.
      node.x = (thresholds[box] / goal - 0.5) * chapterProgress.length;
      node.getChildByName('threshold')!.getComponent(Label)!.string = `${thresholds[box]}%`;
      showState(node, state);
    });
    this.closeBubble();
  }

  /** Claims a box that is ready; previews any other. */
  GetReward(chapter: number, box: number): void {
    const difficulty = pickedDifficulty(chapter);
    const reward = claimChapterBox(chapter, difficulty, box);
    if (!reward) return this.openBubble(boxContents(chapter, difficulty, box), this.buttons[box].node.x);
    this.ShowBox(chapter);
    showReward(reward);
  }

  closeBubble(): void {
    this.ui.boxReward.active = this.ui.closeRewardBtn.node.active = false;
  }

  private openBubble(contents: Reward, x: number): void {
    const { boxReward, boxRewardFather, boxRewardTip, closeRewardBtn } = this.ui;
    const row = boxRewardFather.node;
    row.destroyAllChildren();
    for (const { id, count } of contents) {
      row.addChild(instantiate(this.iconPfb)).getComponent(Item_IconItem)!.init(id, count);
    }
    boxReward.active = closeRewardBtn.node.active = true;
    // The width read next must already include the new icons.
    boxRewardFather.updateLayout();
    const reach = BUBBLE_LIMIT - (row.getComponent(Size)!.width * row.scale) / 2;
    // Keeps the bubble on screen while its tip stays at the box. A scaled width of 300 leaves a
    // reach of 215, so a box at x = 300 puts the bubble at 215 and the tip at 85.
    boxReward.x = Math.max(-reach, Math.min(reach, x));
    boxRewardTip.x = x - boxReward.x;
    boxReward.getComponent(Animation)!.play();
  }
}

function showState(box: Node, state: BoxState): void {
  box.getChildByName('ready')!.active = state === 'ready';
  box.getChildByName('closed')!.active = state === 'locked';
  box.getChildByName('opened')!.active = state === 'claimed';
}

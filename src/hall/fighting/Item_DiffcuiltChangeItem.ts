import { Component, Label, Node, Skeleton } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import type { Difficulty } from '@/save/HallMgr';
import { idleAfter, lockTint } from '../looks';
import { isDifficultyOpen, unlockChapterOf } from './difficulties';

/** One card of the difficulty picker. */
export class Item_DiffcuiltChangeItem extends Component {
  declare readonly spine: Skeleton;
  declare readonly suoNode: Node;
  declare readonly unlockLabel: Label;
  declare readonly nanDuRedPoint: Node;

  StartSet(difficulty: Difficulty): void {
    const isOpen = isDifficultyOpen(difficulty);
    this.suoNode.active = !isOpen;
    this.unlockLabel.say(composed('通关{1}章解锁', [unlockChapterOf(difficulty)]));
    this.spine.color = lockTint(isOpen);
    idleAfter(this.spine, 'dakai');
  }

  OnPick(): void {
    this.spine.setAnimation('dakai', false);
  }
}

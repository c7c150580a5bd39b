/*
 * Turns three difficulty cards so that the selected one stands in front, and shows its rules,
 * recommended power and box marker. Each selection, whether by arrow, card or tutorial, goes
 * through `ShowNanDu`, which sets `nanDuIndex` and redraws everything that depends on it. Turning
 * the cards stores nothing; `PickNanDu` alone writes the choice, then notifies the opener and
 * closes.
 */
import { Button, Label, Node, Sprite, stopTweens, tween } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import type { Difficulty } from '@/save/HallMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { qualityInk } from '@/ui/tones';
import { UIView } from '@/ui/UIView';
import { pointAt } from '../pointAt';
import { hasReadyBox } from './chapterBoxes';
import { pickDifficulty, pickedDifficulty, recommendedPower } from './chapters';
import { DIFFICULTIES, isDifficultyOpen } from './difficulties';
import { Item_DiffcuiltChangeItem } from './Item_DiffcuiltChangeItem';

declare module '@/ui/Views' {
  interface Views {
    UI_DifficultyChange: UI_DifficultyChange;
  }
}

interface DifficultyChangeArgs {
  /** The chapter. */
  readonly level: number;
  /** Runs after the choice is stored. */
  readonly callBack?: () => void;
  /** The tutorial leads the player to this difficulty. */
  readonly guideNanDu?: Difficulty;
}

/** The front, right and left place of the cards. */
const SLOTS = [
  { x: 0, y: 223, scale: 1 },
  { x: 252, y: 160, scale: 0.7 },
  { x: -252, y: 160, scale: 0.7 },
];
const TURN_SECONDS = 0.25;
const GUIDE_DELAY = 0.3;
/** Keeps a double tap on the opening button from closing the popup again. */
const CLOSE_DELAY = 0.5;

export class UI_DifficultyChange_UIBindings extends bindings({
  puTongBtn: Button,
  kunNanBtn: Button,
  eMengBtn: Button,
  leftBtn: Button,
  rightBtn: Button,
  okBtn: Button,
  closeBtn: Button,
  diSprite: Sprite,
  needPowerLabel: Label,
  nanDuRedPoint: Node,
}) {}

/** Picks the difficulty ("nandu") of one chapter from three cards on a turntable. */
export class UI_DifficultyChange extends UIView<UI_DifficultyChange_UIBindings> {
  private args: DifficultyChangeArgs = { level: 1 };
  private itemArray: Item_DiffcuiltChangeItem[] = [];
  private nanDuIndex: Difficulty = 0;

  override _show(args: DifficultyChangeArgs): void {
    const { puTongBtn, kunNanBtn, eMengBtn, closeBtn } = this.auto_ui;
    const { level, guideNanDu } = args;
    this.args = args;
    // The array index is the difficulty, so this order has to match `DIFFICULTIES`: 0, 1, 2.
    this.itemArray = [puTongBtn, kunNanBtn, eMengBtn].map((card) =>
      card.getComponent(Item_DiffcuiltChangeItem)!,
    );
    this.itemArray.forEach((card, difficulty) => card.StartSet(difficulty));
    // Instant, so that the popup opens with the stored pick already in front instead of turning to
    // it.
    this.ShowNanDu(pickedDifficulty(level), true);
    closeBtn.node.active = false;
    this.scheduleOnce(() => (closeBtn.node.active = true), CLOSE_DELAY);
    // Difficulty 0 counts as no guide, so this runs for 1 and 2.
    if (guideNanDu) this.scheduleOnce(() => this.CheckGuide(guideNanDu), GUIDE_DELAY);
  }

  override _clickListener(button: Button): void {
    const ui = this.auto_ui;
    if (button === ui.okBtn) this.PickNanDu();
    else if (button === ui.closeBtn) this.CloseView();
    else if (button === ui.leftBtn) this.ShowNanDu(this.nanDuIndex - 1);
    else if (button === ui.rightBtn) this.ShowNanDu(this.nanDuIndex + 1);
    else this.ShowNanDu(this.itemArray.findIndex(({ node }) => node === button.node));
  }

  /**
   * Accepts an index one step outside the range, as the arrows pass it: left of 0 gives (-1 + 3) %
   * 3 = 2, right of 2 gives 0.
   */
  private ShowNanDu(index: number, instant = false): void {
    const { diSprite, needPowerLabel, okBtn } = this.auto_ui;
    const count = DIFFICULTIES.length;
    const difficulty = (this.nanDuIndex = (index + count) % count);
    SLOTS.forEach((slot, i) => {
      // With difficulty 1, card 1 takes the front, card 2 the right and card 0 the left place.
      const { node } = this.itemArray[(difficulty + i) % count];
      // A quick second tap may find the card still moving; two tweens would pull it to different
      // places.
      stopTweens(node);
      // The keys of a slot are properties of the node, so one object serves both as assignment and
      // as tween target.
      if (instant) Object.assign(node, slot);
      else tween(node).to(TURN_SECONDS, slot, { easing: 'quadOut' }).start();
    });
    const front = this.itemArray[difficulty];
    // Last of the three in child order, so that the front card is drawn over its neighbours.
    front.node.siblingIndex = count - 1;
    front.OnPick();
    diSprite.path = `${BundleNames.Home}/res/difficultyChange/di_${difficulty + 1}`;
    // The first line describes normal; each further one is a rule that applies from its difficulty upwards.
    const lines = diSprite.node.children.slice(0, count);
    lines.forEach((line, i) => (line.active = i === 0 ? difficulty === 0 : i <= difficulty));
    needPowerLabel.string = String(recommendedPower(this.args.level, difficulty));
    for (const label of diSprite.node.getComponentsInChildren(Label)) {
      label.outline = qualityInk(DIFFICULTIES[difficulty].quality);
    }
    // A closed difficulty can be looked at, but without this button it can't be confirmed.
    okBtn.node.active = isDifficultyOpen(difficulty);
    this.CheckNanDuHaveBox();
  }

  /** The red point of the shown difficulty moves from its card to the confirm button. */
  private CheckNanDuHaveBox(): void {
    this.itemArray.forEach((card, difficulty) => {
      const isReady = hasReadyBox(this.args.level, difficulty);
      card.nanDuRedPoint.active = isReady && difficulty !== this.nanDuIndex;
      if (difficulty === this.nanDuIndex) this.auto_ui.nanDuRedPoint.active = isReady;
    });
  }

  private PickNanDu(): void {
    // Stored first, so that the callback already reads the new pick.
    pickDifficulty(this.args.level, this.nanDuIndex);
    this.args.callBack?.();
    this.CloseView();
  }

  /**
   * Points at the card and, once that is tapped, at the confirm button. The difficulty must be
   * open, or `ShowNanDu` hides the button that the second step points at.
   */
  private CheckGuide(difficulty: Difficulty): void {
    pointAt(this.itemArray[difficulty].node, () => {
      this.ShowNanDu(difficulty, true);
      pointAt(this.auto_ui.okBtn.node, () => this.PickNanDu());
    });
  }
}

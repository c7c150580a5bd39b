/*
 * Offers perks or new weapons from one PerkChoice, which is created when the popup opens and holds
 * the offer and the remaining uses. setWords draws the whole offer, updateCount just the counts
 * and the refresh button. A refresh or a developer's pick goes through setWords again, while
 * afterTaking closes the popup. On opening, CheckGuide decides from the saved guide steps whether
 * the extras are visible and the refresh button gets explained.
 */
import { EditBox, Node, platform, Size } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { composed } from '@/core/LocalizationManager';
import { ports } from '@/core/ports';
import { HallMgr } from '@/save/HallMgr';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { UITools } from '@/ui/UITools';
import { withParts } from '@/ui/withParts';
import { BoxType, refreshFavoursRare } from '../../offers';
import { PerkChoice } from '../../PerkChoice';
import type { PopupArgs } from '../BattlePopups';
import { ChoicePopup } from './ChoicePopup';
import { weaponFace, wordFace } from './faces';
import { preparePerkIcons } from './prepare';

declare module '@/ui/Views' {
  interface Views {
    UI_GameWord: UI_GameWord;
  }
}

/** The guide waits for the buttons to reach their final position. */
const GUIDE_DELAY = 0.35;

interface Box {
  readonly boxtype: BoxType;
}

/** The choice that a chest opens: perks or a new weapon. */
export class UI_GameWord extends withParts(ChoicePopup<Box>, {
  /** Developer tool: input boxes for the perk ids to offer. */
  picker: Node,
}) {
  protected override readonly refreshRetries = 1;
  private choice!: PerkChoice;

  override _show(args?: PopupArgs<Box>): void {
    super._show(args);
    // Without popup data the choice is one of perks.
    this.choice = new PerkChoice(args?.data?.boxtype ?? BoxType.perk);
    this.picker.active = platform.devTools;
    if (this.choice.isEmpty) {
      ports.toast('词条全部获取完毕');
      // Close before the first draw, but after `open` has returned: until then the next popup couldn't open.
      queueMicrotask(() => this.CloseView());
      return;
    }
    this.setWords();
    this.CheckGuide();
  }

  onZiSelectWord(): void {
    if (this.isLocked) return;
    // An empty input box yields 0 and text that isn't a number yields NaN, so pick receives those
    // as well.
    this.choice.pick(this.picker.getComponentsInChildren(EditBox).map(({ string }) => Number(string)));
    this.setWords();
  }

  protected override get isRefreshFree(): boolean {
    return this.choice.nextRefresh?.isFree ?? false;
  }

  protected override refresh(): void {
    this.choice.refresh();
    this.setWords();
  }

  protected override takeCard(index: number): void {
    this.choice.takeCard(index);
  }

  protected override takeAll(): void {
    this.choice.takeAll();
    // Only the counts are redrawn; the dealt cards stay as they are.
    this.updateCount();
  }

  protected override afterTaking(): void {
    this.CloseView();
  }

  private setWords(): void {
    const { words, weapons } = this.choice.offer;
    this.auto_ui.heading.string = weapons.length > 0 ? '武器选择' : '强化属性';
    this.deal([...words.map(wordFace), ...weapons.map(weaponFace)]);
    // A weapon on offer may soon need its perk icons, so they are fetched now. Nothing waits for
    // them.
    for (const { id } of weapons) preparePerkIcons(id);
    this.auto_ui.allNode.active = this.choice.takesLeft > 0;
    this.updateCount();
  }

  private updateCount(): void {
    const ui = this.auto_ui;
    const { nextRefresh, offer, takesLeft } = this.choice;
    const taken = GameGlobalVariable.config.wordhuodecount - GameGlobalVariable.wordhuodecount;
    // The total is what was used plus what is left: with a limit of 2, 1 remaining in
    // GameGlobalVariable and takesLeft at 1, it is 1 + 1 = 2. The minimum of 1 keeps the total
    // from being 0 when nothing was used and nothing is left.
    ui.allCount.say(this.usesLeft(takesLeft, Math.max(1, taken + takesLeft)));
    ui.refreshNode.active = nextRefresh !== null;
    // Without a next refresh the button is already hidden, and there is nothing to fill its labels
    // with.
    if (!nextRefresh) return;
    const { isFree, left, of } = nextRefresh;
    ui.refreshBtn.node.find('video')!.active = !isFree;
    ui.refreshLabel.string = isFree ? '免费刷新' : '刷新';
    // With a total the count reads like "2/3"; without one, only the number left is shown.
    ui.refreshCount.say(of ? `${left}/${of}` : composed('{1}次', [left]));
    ui.refreshHint.node.active = refreshFavoursRare(offer);
  }

  /** The player's first choice shows only cards. The next perk choice adds the buttons, with a guide step. */
  private CheckGuide(): void {
    const { gameWordGuideIndex, gameWordFirstGuideIndex } = GameGlobalVariable;
    const seen = HallMgr.hallData.unlockIds;
    if (seen.includes(gameWordGuideIndex)) return;
    GuideCtrl.prepare();
    const isFirst = !seen.includes(gameWordFirstGuideIndex);
    // A weapon choice after the first popup is neither first nor due: it hides the extras and
    // records nothing, so the step waits for the next perk choice.
    const isDue = !isFirst && this.choice.offer.boxtype === BoxType.perk;
    this.auto_ui.extras.active = isDue;
    if (!isFirst && !isDue) return;
    // The step is saved before the guide appears, so closing the popup during the delay doesn't
    // bring it back next time.
    seen.push(isFirst ? gameWordFirstGuideIndex : gameWordGuideIndex);
    HallMgr.SaveHallData();
    if (isDue && this.choice.nextRefresh) this.scheduleOnce(() => this.showGuide(), GUIDE_DELAY);
  }

  private showGuide(): void {
    const button = this.auto_ui.refreshBtn.node;
    const { width, height } = button.getComponent(Size)!;
    // Passed as a function, so the button's world position is read when GuideCtrl calls it.
    void GuideCtrl.ShowGuide(() => ({
      control: button,
      wPos: button.worldPosition,
      size: { width: 1.2 * width, height: 1.2 * height },
      sayRichStr:
        '<outline color=#000000 width = 3 >刷新更 <color=#8df94d >高概率</color>获得<color=#8df94d >更牛技能</color></outline >',
      sayNodePos: { x: 0, y: 300 + UITools.getAdaptiveHeight() },
      callBack: () => this.onClickSwitch(),
    }));
  }
}

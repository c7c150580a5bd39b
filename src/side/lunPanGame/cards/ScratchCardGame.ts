/*
 * Runs a turn from its first opened card to the volley, with the fire button as the gate. The
 * button appears when a turn begins, stays grey while `ScratchCard_OpenList` is empty, and
 * disappears when the volley starts. Opened perks also fly into a row of slots, which the next
 * deal empties.
 */
import type { Node } from '@/engine';
import { bindings } from '@/ui/BaseUIBindings';
import { greyOut } from '@/ui/greyOut';
import { TipMgr } from '@/ui/TipMgr';
import { CARD_PARTS, CardMode } from './CardMode';
import { OpenedPerks } from './OpenedPerks';
import { isPerk, type CardData } from './perks';
import { scratchRules } from './rules';

export class ScratchCardGame_UIBindings extends bindings({ ...CARD_PARTS, SkillListNode: OpenedPerks }) {}

/** Scratch cards: every turn brings nine new cards, and the player rubs open as many as they dare before firing. */
export class ScratchCardGame extends CardMode<ScratchCardGame_UIBindings> {
  protected readonly rules = scratchRules();
  protected override readonly music = 'cp_bgm';
  protected override readonly secondLookId = 8;

  override deal(): void {
    // A slot counts as free only while its face is hidden, so the last turn's faces must go first.
    this.auto_ui.SkillListNode.clear();
    super.deal();
  }

  protected override initData(): void {
    super.initData();
    this.auto_ui.openGameBtn.node.on('click', this.onOpenGame, this);
  }

  protected override beginTurn(): void {
    super.beginTurn();
    if (this.boshuId > 0) this.deal();
    this.auto_ui.openGameBtn.node.active = true;
    this.greyOutButton();
  }

  protected onCardOpened(data: CardData, card: Node): void {
    if (isPerk(data)) this.auto_ui.SkillListNode.add(data, card);
    this.board.showCounts();
    this.greyOutButton();
  }

  protected override onOpenGame(): void {
    // With nothing opened, the turn goes on and the button stays.
    if (this.ScratchCard_OpenList.length === 0) return TipMgr.showToast('暂未获得');
    this.auto_ui.openGameBtn.node.active = false;
    super.onOpenGame();
  }

  private greyOutButton(): void {
    greyOut(this.auto_ui.openGameBtn, this.ScratchCard_OpenList.length === 0);
  }
}

/*
 * Runs the shared flow of a three-card choice and leaves the rules to subclasses. A tap on a card,
 * or a watched take-all video, leads to `take`, which lets the subclass apply the choice, plays
 * the animation and then calls `afterTaking`. Refreshing runs directly when it is free and through
 * a video otherwise. `isTouch` and the shield raised by `deal` keep card taps out while cards are
 * moving.
 */
import { Button, Label, Node, RichText, type Words } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { ADMgr } from '@/platform/ADMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { REFRESH, TAKE_ALL } from '../../PerkChoice';
import type { PopupArgs } from '../BattlePopups';
import { UI_BasePop } from '../UI_BasePop';
import { ChoiceCards, DEAL_SECONDS } from './ChoiceCards';
import type { Face } from './faces';

export class Choice_UIBindings extends bindings({
  heading: Label,
  cards: ChoiceCards,
  extras: Node,
  refreshNode: Node,
  refreshBtn: Button,
  refreshLabel: Label,
  refreshBadge: Node,
  refreshCount: Label,
  refreshHint: RichText,
  allNode: Node,
  allBtn: Button,
  allCount: RichText,
}) {}

/** A popup with three cards, a refresh button and a take-all button. Subclasses supply the rules. */
export abstract class ChoicePopup<T = unknown> extends UI_BasePop<Choice_UIBindings, T> {
  /** True during the take animation. */
  private isTouch = false;

  /** Overrides the default number of retries for the refresh video. */
  protected readonly refreshRetries?: number;

  protected abstract get isRefreshFree(): boolean;
  /**
   * Runs before the take animation starts, so it must not deal new cards: dealing hides the cards
   * that are about to be animated.
   */
  protected abstract takeCard(index: number): void;
  protected abstract takeAll(): void;
  protected abstract refresh(): void;
  /** Called when the take animation has ended. */
  protected abstract afterTaking(): void;

  override _show(args?: PopupArgs<T>): void {
    super._show(args);
    const ui = this.auto_ui;
    ui.cards.onPick = (index) => this.onSelectItem(index);
    ADMgr.addVideoNode(ui.refreshBtn.node, REFRESH);
    ADMgr.addVideoNode(ui.allBtn.node, TAKE_ALL);
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.refreshBtn) this.onClickSwitch();
    else this.onClickAll();
  }

  protected override get isLocked(): boolean {
    return this.isTouch || super.isLocked;
  }

  protected onClickSwitch(): void {
    if (this.isLocked) return;
    if (this.isRefreshFree) this.refresh();
    else this.watch(REFRESH, () => this.refresh(), this.refreshRetries);
  }

  private onClickAll(): void {
    this.watch(TAKE_ALL, () => this.take('all'), 1);
  }

  /** Input is blocked until all cards are visible. */
  protected deal(faces: readonly Face[]): void {
    // With three cards the last one appears after 0.2 s, well within the 0.45 s shield.
    this.auto_ui.cards.deal(faces);
    this.shield(DEAL_SECONDS);
  }

  protected usesLeft(left: number, of: number): Words {
    // With 2 of 3 uses left, the coloured part reads "2/3".
    return composed('剩余次数: <color=#FFD65C>{1}</color>', [`${left}/${of}`]);
  }

  private onSelectItem(index: number): void {
    if (!this.isLocked) this.take(index);
  }

  private take(index: number | 'all'): void {
    // Set before the choice is applied, so that a second tap can't take another card. Only the
    // animation's callback clears it, after 0.5 s for one card or 0.7 s for all three.
    this.isTouch = true;
    if (index === 'all') this.takeAll();
    else this.takeCard(index);
    this.auto_ui.cards.take(index, () => {
      this.isTouch = false;
      this.afterTaking();
    });
  }
}

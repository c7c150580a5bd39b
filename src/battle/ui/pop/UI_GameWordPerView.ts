/*
 * Builds one tile per perk id when the popup opens, then fits the list's height to the result. A
 * tile and its detail card use the same Face, which the tile's click handler keeps. The detail
 * lies under wordInfo, itself a button, so a click there hides the detail, while another button
 * closes the popup.
 */
import { Button, instantiate, Label, Layout, Size, type Prefab } from '@/engine';
import { Excel } from '@/excel';
import { bindings } from '@/ui/BaseUIBindings';
import { Logic_BuffControl } from '../../Logic_BuffControl';
import type { PopupArgs } from '../BattlePopups';
import { UI_BasePop } from '../UI_BasePop';
import { ChoiceCard } from './ChoiceCard';
import { wordFace, type Face } from './faces';
import { UI_GameWordPerViewItem } from './UI_GameWordPerViewItem';

declare module '@/ui/Views' {
  interface Views {
    UI_GameWordPerView: UI_GameWordPerView;
  }
}

/** Limits of the list's height. The maximum cuts a row in half to show that the list scrolls. */
const MIN_HEIGHT = 150;
const MAX_HEIGHT = 670;

export class UI_GameWordPerView_UIBindings extends bindings({
  scrollView: Size,
  tiles: Layout,
  nothing: Label,
  closeBtn: Button,
  wordInfo: Button,
  card: ChoiceCard,
}) {}

/** Lists this battle's perks in the order they were taken. Tapping one shows its card. */
export class UI_GameWordPerView extends UI_BasePop<UI_GameWordPerView_UIBindings> {
  /** Set by the prefab. */
  tile!: Prefab;

  override _show(args?: PopupArgs): void {
    super._show(args);
    const ui = this.auto_ui;
    ui.setClickFast(ui.wordInfo);
    ui.nothing.node.active = Logic_BuffControl.words.length === 0;
    for (const id of Logic_BuffControl.words) {
      // Each taken id needs a row in the table, because wordFace reads its fields without a check.
      const face = wordFace(Excel.dragonword(id)!);
      const tile = ui.tiles.node.addChild(instantiate(this.tile));
      tile.getComponent(UI_GameWordPerViewItem)!.init(face);
      tile.on('click', () => this.openWordInfo(face));
    }
    // Has to come before the height is read, so that the height accounts for the tiles just added.
    ui.tiles.updateLayout();
    // Clamps the height: tiles of 90 give 150, 400 stays 400, and 900 gives 670.
    ui.scrollView.height = Math.min(MAX_HEIGHT, Math.max(MIN_HEIGHT, ui.tiles.getComponent(Size)!.height));
  }

  override _clickListener(button: Button): void {
    if (button === this.auto_ui.wordInfo) button.node.active = false;
    else this.CloseView();
  }

  private openWordInfo(face: Face): void {
    const { wordInfo, card } = this.auto_ui;
    wordInfo.node.active = true;
    card.fill(face);
    card.body.play('skill_in');
  }
}

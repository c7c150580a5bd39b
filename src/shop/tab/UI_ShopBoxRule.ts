/*
 * Shows the contents of both kinds of chest for one level at a time, or a banner for a level-up.
 * `_show` picks one of the two panels and starts at the player's own level; from there the arrows
 * go through `ShowLevel`, which keeps `currLevel`, the labels and the arrows in step.
 */
import { Animation, Button, Label, Node } from '@/engine';
import { ConstName } from '@/core/Const_Common';
import { composed } from '@/core/LocalizationManager';
import { HallMgr } from '@/save/HallMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';
import { BoxType, lastBoxLevel, shardsInBox } from '../boxes';

declare module '@/ui/Views' {
  interface Views {
    UI_ShopBoxRule: UI_ShopBoxRule;
  }
}

const BANNER_DELAY = 0.5;

export class UI_ShopBoxRule_UIBindings extends bindings({
  levelDiNode: Node,
  lvLabel: Label,
  leftBtn: Button,
  rightBtn: Button,
  levelUpNode: Animation,
  lvUpLabel: Label,
  ptBoxNode: Node,
  gjBoxNode: Node,
  closeBtn: Button,
}) {}

/** Shows the shards that the chests hold at each chest level, or announces the level just reached. */
export class UI_ShopBoxRule extends UIView<UI_ShopBoxRule_UIBindings> {
  /** Counted from 0. */
  private currLevel = 0;

  override _show(isLevelUp = false): void {
    const ui = this.auto_ui;
    const { boxLevel } = HallMgr.hallData;
    ui.setClickFast(ui.leftBtn);
    ui.setClickFast(ui.rightBtn);
    ui.levelDiNode.active = !isLevelUp;
    ui.levelUpNode.node.active = isLevelUp;
    this.ShowLevel(boxLevel);
    if (!isLevelUp) return;
    // `boxLevel` counts from 0 and already holds the new level. With a stored 2, the player has
    // gone from the displayed level 2 to 3, so the text reads "Lv.2 > Lv.3".
    ui.lvUpLabel.say(composed('Lv.{1} > Lv.{2}', [boxLevel, boxLevel + 1]));
    // Keeps the active banner invisible until its animation starts after the delay.
    ui.levelUpNode.node.scale = 0;
    this.scheduleOnce(() => {
      ui.levelUpNode.play(ConstName.common_in);
      AudioMgr.playEffect('level_up');
    }, BANNER_DELAY);
  }

  override _clickListener(button: Button): void {
    const { leftBtn, rightBtn } = this.auto_ui;
    // No range check is needed here, because `ShowLevel` hides the arrow that would lead below 0
    // or past `lastBoxLevel()`.
    if (button === leftBtn) this.ShowLevel(this.currLevel - 1);
    else if (button === rightBtn) this.ShowLevel(this.currLevel + 1);
    else this._close();
  }

  private ShowLevel(level: number): void {
    const ui = this.auto_ui;
    this.currLevel = level;
    ui.lvLabel.say(composed('Lv.{1}', [level + 1]));
    ui.leftBtn.node.active = level > 0;
    ui.rightBtn.node.active = level < lastBoxLevel();
    showShards(ui.ptBoxNode, shardsInBox(BoxType.Normal, level));
    showShards(ui.gjBoxNode, shardsInBox(BoxType.Fine, level));
  }
}

/**
 * Cards and counts are matched by position. Counts of [5, 0] show "x5" on the first card and hide
 * the others, including those beyond the end of the list.
 */
function showShards(column: Node, counts: readonly number[]): void {
  column.getChildByName('cardFather')!.children.forEach((card, i) => {
    const count = counts[i] ?? 0;
    card.active = count > 0;
    card.getChildByName('countLabel')!.getComponent(Label)!.string = `x${count}`;
  });
}

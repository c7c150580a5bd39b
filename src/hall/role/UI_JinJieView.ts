/*
 * Fills the popup that `RewardChain` opens after the rank has been raised, so the saved rank read
 * here is already the new one. It names that rank, sets it beside the one before, and draws a row
 * for each attribute listed for the new rank.
 */
import { Button, Label, Node, Sprite, type Prefab } from '@/engine';
import { composed } from '@/core/LocalizationManager';
import { Excel } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';
import { fillRows } from '../rows';
import { attributeName } from './attributeLevels';
import { rankName } from './rewardDisplay';

export class UI_JinJieView_UIBindings extends bindings({
  closeBtn: Button,
  rankNameLabel: Label,
  currLevelLabel: Label,
  lastLevelLabel: Label,
  itemFather: Node,
}) {}

export class RankAttribute_UIBindings extends bindings({
  iconSprite: Sprite,
  nameLabel: Label,
  lastValueLabel: Label,
  currValueLabel: Label,
  addLabel: Label,
}) {}

/**
 * A rank without a table row gives an empty list, so callers can search or count it without a null
 * check.
 */
const attributesOf = (rank: number) => Excel.attributeUplevel(rank)?.value ?? [];

/** Congratulates the player on the rank just reached. */
export class UI_JinJieView extends UIView<UI_JinJieView_UIBindings> {
  declare readonly itemNode: Prefab;

  override _show(): void {
    const ui = this.auto_ui;
    const rank = PlayerDataMgr.playerJieJi;
    ui.rankNameLabel.say(rankName(rank));
    ui.currLevelLabel.say(composed('精英 - {1}阶', [rank]));
    ui.lastLevelLabel.say(composed('精英 - {1}阶', [rank - 1]));
    this.ShowShuXing(rank);
    AudioMgr.playEffect('Advanced');
  }

  override _clickListener(): void {
    this._close();
  }

  private ShowShuXing(rank: number): void {
    const attributes = attributesOf(rank);
    // With no attributes to compare, the whole holder is hidden.
    this.auto_ui.itemFather.active = attributes.length > 0;
    fillRows(this.auto_ui.itemFather, this.itemNode, attributes, (row, { key, value }) => {
      const line = row.getComponent(RankAttribute_UIBindings)!;
      // Matched by key, not by position. An attribute the previous rank did not list counts as 0,
      // so a new value of 30 reads 0, 30 and "+30".
      const before = attributesOf(rank - 1).find((one) => one.key === key)?.value ?? 0;
      line.iconSprite.path = `common/res/attributeType/shuxing_${key}_xiao`;
      line.nameLabel.string = attributeName(key);
      line.lastValueLabel.string = String(before);
      line.currValueLabel.string = String(value);
      // Only a gain needs a sign added: 10 to 15 gives "+5", while 10 to 8 already carries its
      // minus and no change gives "0".
      line.addLabel.string = `${value > before ? '+' : ''}${value - before}`;
    });
  }
}

/*
 * Shows one attribute's level, next bonus and price, and buys the next level on a tap. The owner
 * binds it to an attribute through `StartSet`; every redraw then reads the stage afresh through
 * `attributeStage`, so no level is cached here. A successful purchase redraws the button and then
 * informs the owner. While enabled, it also refreshes the price on `ResetRich`.
 */
import { Button, Label, Node, Skeleton, Sprite } from '@/engine';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { composed, getI18NText } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import type { Row } from '@/excel';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { bindings } from '@/ui/BaseUIBindings';
import { TipMgr } from '@/ui/TipMgr';
import { TONES } from '@/ui/tones';
import { playOnce } from '../effects';
import { RedPointItem } from '../RedPointItem';
import {
  ATTRIBUTE_RED_POINTS,
  attributeName,
  attributeStage,
  upgradeAttribute,
  type AttributeIndex,
} from './attributeLevels';

export class item_upLevelItem_UIBindings extends bindings({
  clickBtn: Button,
  normalBg: Node,
  fullBg: Node,
  iconSprite: Sprite,
  priceNode: Sprite,
  moneyLabel: Label,
  gou: Node,
  levelLabel: Label,
  addLabel: Label,
  nameLabel: Label,
  spine_saoguang: Skeleton,
  redPoint: RedPointItem,
}) {}

const ATTACK = 1;
const SHINE_SECONDS = 5;

const NAME_COLORS = { open: '#905737', full: '#503384' };

/**
 * Attack grows by a flat amount, the others by a fraction shown as a percentage. Rounding to four
 * decimals and back to a number drops floating-point noise and trailing zeros: 0.07 * 100 gives
 * 7.000000000000001, shown as +7%.
 */
const bonusText = ({ attributeId, addValue }: Row<'player_Uplevel'>) =>
  attributeId === ATTACK ? `+${addValue}` : `+${Number((100 * addValue).toFixed(4))}%`;

/** The upgrade button of one attribute. */
export class Item_UpLevelItem extends ResKeeper {
  declare readonly auto_ui: item_upLevelItem_UIBindings;
  /**
   * Index 0 lets `onEnable` draw something valid even before `StartSet` has run.
   */
  private attributeIndex: AttributeIndex = 0;
  private upLevelCallBack: (() => void) | null = null;

  override onLoad(): void {
    const { clickBtn, spine_saoguang } = this.auto_ui;
    // No repeat guard: players buy levels in quick succession.
    clickBtn.node.on('click', this.onClick, this);
    const shine = () => playOnce(spine_saoguang, 'saoguang');
    // The start delay grows by a second per sibling, 6 for index 0 and 8 for index 2, so
    // neighbouring buttons don't shine together.
    this.schedule(shine, SHINE_SECONDS, Infinity, SHINE_SECONDS + 1 + this.node.siblingIndex);
  }

  override onEnable(): void {
    EventMgr.addEventListener(EVENT_TYPE.ResetRich, this.showPrice, this);
    // The listener is off while the button is disabled, so a full redraw catches up on changes
    // missed meanwhile.
    this.ResetThis();
  }

  override onDisable(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ResetRich, this.showPrice, this);
  }

  StartSet(attributeIndex: AttributeIndex, upLevelCallBack: () => void): void {
    this.attributeIndex = attributeIndex;
    this.upLevelCallBack = upLevelCallBack;
    this.auto_ui.redPoint.SetRedPoint([ATTRIBUTE_RED_POINTS[attributeIndex]]);
    this.ResetThis();
  }

  ResetThis(): void {
    const ui = this.auto_ui;
    const { level, rows, next } = attributeStage(this.attributeIndex);
    // At the last level there is no next row, so the last one supplies the name and icon. Without
    // any rows, the name becomes '无' and the icon falls back to attack.
    const shown = next ?? rows.at(-1);
    ui.normalBg.active = ui.priceNode.node.active = next !== null;
    ui.fullBg.active = ui.gou.active = next === null;
    ui.levelLabel.say(next ? composed('等级{1}', [level]) : '已满级');
    ui.addLabel.string = next ? bonusText(next) : '';
    this.showPrice();
    ui.nameLabel.string = shown ? attributeName(shown.attributeId) : '无';
    ui.nameLabel.color = next ? NAME_COLORS.open : NAME_COLORS.full;
    ui.iconSprite.path = `common/res/attributeType/shuxing_${shown?.attributeId ?? ATTACK}_da`;
  }

  /** The price is grey while the player can't pay it. */
  private showPrice(): void {
    const { priceNode, moneyLabel } = this.auto_ui;
    const { next } = attributeStage(this.attributeIndex);
    // A fully upgraded attribute has no price, and `ResetThis` has already hidden the price node.
    if (!next) return;
    const tone = PlayerDataMgr.GetPropById(next.richType) >= next.richNum ? 'leaf' : 'off';
    priceNode.path = `common/ui/button_m_${tone}`;
    moneyLabel.string = String(next.richNum);
    moneyLabel.outline = TONES[tone][3];
  }

  onClick(): void {
    switch (upgradeAttribute(this.attributeIndex)) {
      case 'capped': {
        const hint = `<color=#8df94d >${getI18NText('请先升级其他属性')}</color>`;
        const words = `${getI18NText('已满级')} ${hint}`;
        return TipMgr.showToast(`<outline color=#000000 width = 3 >${words}</outline >`, true);
      }
      case 'unaffordable':
        return TipMgr.showToast('道具不足');
      case 'upgraded':
        // Redraws first, so the new level is on display by the time the owner's callback runs.
        this.ResetThis();
        this.upLevelCallBack?.();
    }
  }
}

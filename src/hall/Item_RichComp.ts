import { Component, type Button, type Label, type Point, type Sprite } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { UITools } from '@/ui/UITools';
import { flyIcons } from './flyIcons';
import { goToShop } from './goToShop';

/** Where a currency's plus button leads. */
const SOURCES: Readonly<Partial<Record<PropId, () => void>>> = {
  [PropId.金币]: () => goToShop({ isBottom: true }),
  [PropId.钻石]: () => goToShop({ isUp: true }),
  [PropId.体力]: () => void UIManager.open(BundleNames.Home, UIView_Home.UI_AddPower, true),
};

/** The counter of one currency. The voucher counter is hidden while the player has none. */
export class Item_RichComp extends Component {
  richId = PropId.金币;
  declare readonly richSprite: Sprite;
  declare readonly richLabel: Label;
  addBtn: Button | null = null;

  override onLoad(): void {
    const source = SOURCES[this.richId];
    if (this.addBtn) {
      this.addBtn.node.active = source !== undefined;
      if (source) UITools.addClickEvent(this.addBtn, source, this);
    }
    EventMgr.addEventListener(EVENT_TYPE.ResetRich, this.ResetLabel, this);
    this.ResetLabel();
  }

  override onDestroy(): void {
    EventMgr.rmEventListener(EVENT_TYPE.ResetRich, this.ResetLabel, this);
  }

  ResetLabel(): void {
    const { richId } = this;
    const amount = PlayerDataMgr.GetPropById(richId);
    this.richLabel.string = richId === PropId.体力 ? `${amount}/${PlayerDataMgr.maxPower}` : String(amount);
    if (richId === PropId.免广卡) this.node.active = amount > 0;
  }

  /** Sends icons from a point of the world to the topmost visible counter of the item, if it has one. */
  static collect(id: number, from: Point): void {
    const counter = UIManager.getUIRoot()
      .getComponentsInChildren(Item_RichComp)
      .findLast(({ richId, node }) => richId === id && node.activeInTree);
    if (counter) flyIcons(counter.richSprite, from);
  }
}

/*
 * Presents one daily deal with its description, contents and price, and reports a click on the buy
 * button through the callback that came with the goods. It makes no purchase itself, so the opener
 * must capture the goods in that callback.
 */
import { Button, Label, Node, type Prefab } from '@/engine';
import { Excel } from '@/excel';
import { showRewardIcons } from '@/hall/rewardIcons';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';
import { amountOf, priceOf, type Goods } from '../goods';
import { PriceTag } from '../PriceTag';

declare module '@/ui/Views' {
  interface Views {
    UI_ShopInfo: UI_ShopInfo;
  }
}

export interface ShopInfoOpenData {
  readonly goods: Goods;
  /** Buys the goods. Whether that succeeds is the caller's concern. */
  readonly clickCallBack?: () => void;
}

export class UI_ShopInfo_UIBindings extends bindings({
  nameLabel: Label,
  decLabel: Label,
  itemFather: Node,
  closeBtn: Button,
  buyBtn: Button,
}) {}

/** Describes a daily deal and asks for the confirmation to buy it. */
export class UI_ShopInfo extends UIView<UI_ShopInfo_UIBindings> {
  declare readonly item: Prefab;
  private clickCallBack?: () => void;

  override _show({ goods, clickCallBack }: ShopInfoOpenData): void {
    const ui = this.auto_ui;
    const { row } = goods;
    const price = priceOf(goods);
    this.clickCallBack = clickCallBack;
    ui.nameLabel.string = row.showName;
    // A prop without a table entry leaves the description empty.
    ui.decLabel.string = Excel.gameProp(row.propId)?.des ?? '';
    showRewardIcons(ui.itemFather, this.item, [{ id: row.propId, count: amountOf(row) }]);
    // A price paid by video is worded as free here; for the other kinds `PriceTag` gets no text of
    // its own to show.
    ui.buyBtn.getComponent(PriceTag)!.show(price, price.kind === 'video' ? '免费' : undefined);
  }

  override _clickListener(button: Button): void {
    // The callback runs before the popup closes. The popup closes whatever comes of the purchase,
    // and a click on another button closes it without buying.
    if (button === this.auto_ui.buyBtn) this.clickCallBack?.();
    this._close();
  }
}

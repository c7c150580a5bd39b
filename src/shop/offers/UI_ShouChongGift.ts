/*
 * Shows the goods and the price of the gift, and decides from the saved purchase count whether the
 * buy button or the bought mark is visible. That choice is made on opening and again after a
 * purchase. The callback given to _show is kept until onClose runs it.
 */
import { Button, Node, type Prefab } from '@/engine';
import { IapShopId } from '@/core/Const_Common';
import { bindings } from '@/ui/BaseUIBindings';
import { UIView } from '@/ui/UIView';
import { PlayerShopMgr } from '../PlayerShopMgr';
import { PriceTag } from '../PriceTag';
import { showDeliveryIcons } from './deliveryIcons';
import { firstGiftGoods, isFirstGiftBought, isFirstGiftOnSale } from './firstGift';

declare module '@/ui/Views' {
  interface Views {
    UI_ShouChongGift: UI_ShouChongGift;
  }
}

export class UI_ShouChongGift_UIBindings extends bindings({
  closeBtn: Button,
  buyBtn: Button,
  boughtNode: Node,
  rewardFather: Node,
}) {}

/** Offers the first-purchase gift. */
export class UI_ShouChongGift extends UIView<UI_ShouChongGift_UIBindings> {
  declare readonly item: Prefab;
  private closeCallBack?: () => void;

  override _show({ closeCallBack }: { closeCallBack?: () => void } = {}): void {
    const { rewardFather, buyBtn } = this.auto_ui;
    this.closeCallBack = closeCallBack;
    showDeliveryIcons(rewardFather, this.item, firstGiftGoods());
    buyBtn.getComponent(PriceTag)!.show({ kind: 'store', offerId: IapShopId.首充大礼包 });
    this.showBuyButton();
  }

  override _clickListener(button: Button): void {
    // Whatever is not closeBtn counts as the buy button. The purchase can end after the view has
    // closed, so isValid is checked before its nodes are touched.
    if (button === this.auto_ui.closeBtn) this._close();
    else PlayerShopMgr.buy(IapShopId.首充大礼包, () => this.isValid && this.showBuyButton());
  }

  override onClose(): void {
    this.closeCallBack?.();
  }

  private showBuyButton(): void {
    const { buyBtn, boughtNode } = this.auto_ui;
    // These are not plain opposites: without a gift row both nodes are hidden.
    buyBtn.node.active = isFirstGiftOnSale();
    boughtNode.active = isFirstGiftBought();
  }
}

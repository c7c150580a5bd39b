/*
 * Draws one slot of goods and carries out its purchase. `StartSet` stores the goods with their
 * position and derives the slot's look from them and the current price. A click takes the goods it
 * finds, by way of a confirmation popup for daily deals other than the gift, to `BuyThis`, which
 * splits by kind of price into a store order, a rewarded video or an immediate purchase. A
 * purchase that goes through ends in `refresh`, which repeats `StartSet`, so no sold-out flag has
 * to be kept here.
 */
import { Button, Label, Node, Sprite, type Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { getI18NText2, getLocal } from '@/core/LocalizationManager';
import { ResKeeper } from '@/core/ResKeeper';
import { RedPointItem } from '@/hall/RedPointItem';
import { showRewardIcons } from '@/hall/rewardIcons';
import { ADMgr } from '@/platform/ADMgr';
import { ShopType } from '@/save/Const_Hall';
import { bindings } from '@/ui/BaseUIBindings';
import { opacityOf } from '@/ui/opacityOf';
import { showReward } from '@/ui/showReward';
import { TipMgr } from '@/ui/TipMgr';
import { TONES } from '@/ui/tones';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import { amountOf, buyGoods, dailyGiftOf, goodsRefusal, priceOf, type Goods } from '../goods';
import { PlayerShopMgr } from '../PlayerShopMgr';
import { PriceTag } from '../PriceTag';

const AD_PLACE = '商店视频购买';
const SOLD_OUT_OPACITY = 110;

/** Diamonds and gold are shown as a large image on a coloured card. */
const PACK_LOOKS = {
  [ShopType.钻石]: { picture: `${BundleNames.Home}/res/shop/zuan_`, ink: TONES.ice[3] },
  [ShopType.金币]: { picture: `${BundleNames.Home}/res/shop/jinbi_`, ink: TONES.gold[3] },
} as const;

/** Chinese names the tenths that remain of the price; the other languages name the percentage taken off. */
const discountText = (discount: number) => () =>
  ['zh', 'hk'].includes(getLocal())
    ? getI18NText2('{1}折', [Math.round(100 * discount) / 10])
    : `-${Math.round(100 * (1 - discount))}%`;

export class item_shopItem_UIBindings extends bindings({
  buyBtn: Button,
  /** The backgrounds: sold out, then one for each `ShopType`. */
  diNode: Node,
  goodsNode: Node,
  nameLabel: Label,
  itemFather: Node,
  packNode: Node,
  packSprite: Sprite,
  packCountLabel: Label,
  discountNode: Node,
  discountLabel: Label,
  /** The sold-out stamp. */
  yiSouQian: Node,
  redPoint: RedPointItem,
}) {}

/** One goods slot of the shop tab. */
export class Item_ShopItem extends ResKeeper {
  declare readonly auto_ui: item_shopItem_UIBindings;
  declare readonly item: Prefab;
  private goods!: Goods;
  /**
   * Position within the section, counted from 0. It is kept so that `refresh` can repeat the last
   * `StartSet`.
   */
  private childIndex = 0;

  override onLoad(): void {
    this.auto_ui.addClickListener(this._clickListener, this);
  }

  StartSet(goods: Goods, index: number): void {
    this.goods = goods;
    this.childIndex = index;
    const ui = this.auto_ui;
    const { row, entry } = goods;
    const price = priceOf(goods);
    const isSoldOut = price.kind === 'soldOut';
    // This prop gets the diamond card whatever the row's own type is, so `look` and `row.type` can
    // differ. `showGoods` depends on that difference when it picks the picture.
    const look: ShopType = row.propId === PropId.钻石礼包 ? ShopType.钻石 : row.type;
    // The `ShopType` value doubles as the child index, so the enum and the order of the children
    // must change together.
    ui.diNode.children.forEach((background, i) => (background.active = i === (isSoldOut ? 0 : look)));
    ui.nameLabel.string = row.showName;
    this.showGoods(look);
    opacityOf(ui.goodsNode).opacity = isSoldOut ? SOLD_OUT_OPACITY : 255;
    ui.yiSouQian.active = isSoldOut;
    ui.buyBtn.getComponent(PriceTag)!.show(price);
    // `discount` is the fraction of the price that remains, and 1 means no reduction. At 0.8 the
    // label gives 8 tenths in Chinese and -20% in other languages.
    ui.discountNode.active = price.kind === 'currency' && entry.discount < 1;
    ui.discountLabel.say(discountText(entry.discount));
    const gift = dailyGiftOf(row);
    ui.redPoint.node.active = gift !== null;
    if (gift) ui.redPoint.SetRedPoint([gift.redPoint]);
  }

  private showGoods(look: ShopType): void {
    const ui = this.auto_ui;
    const { row } = this.goods;
    const amount = amountOf(row);
    ui.itemFather.active = look === ShopType.特惠;
    ui.packNode.active = look !== ShopType.特惠;
    if (look === ShopType.特惠) {
      showRewardIcons(ui.itemFather, this.item, [{ id: row.propId, count: amount > 1 ? amount : 0 }]);
      return;
    }
    const { picture, ink } = PACK_LOOKS[look];
    // Pictures count from 1, so the third pack of the diamond section gets `zuan_3`. A diamond
    // card among the daily deals gets picture 0, because its position counts deals and not diamond
    // packs.
    ui.packSprite.path = picture + (row.type === look ? this.childIndex + 1 : 0);
    const isScaledGold = look === ShopType.金币 && GameGlobalVariable.config.isOpenGoldChange === 1;
    ui.packCountLabel.string = isScaledGold ? String(amount) : `x${amount}`;
    ui.packCountLabel.outline = ink;
  }

  private _clickListener(): void {
    // The slot may show other goods by the time that the player confirms or a video ends.
    const { goods } = this;
    const price = priceOf(goods);
    // Sold-out goods skip the popup below as well, so that `BuyThis` makes its refusal check at
    // once.
    const needsConfirmation = goods.row.type === ShopType.特惠 && !dailyGiftOf(goods.row);
    if (price.kind === 'soldOut' || !needsConfirmation) return this.BuyThis(goods);
    const clickCallBack = () => this.BuyThis(goods);
    void UIManager.open(BundleNames.Home, UIView_Home.UI_ShopInfo, true, { goods, clickCallBack });
  }

  /**
   * Works out refusal and price again, since the popup may have stood open for a while after the
   * click. A store order calls back only to redraw the slot; the other kinds of price go through
   * `buyCallBack`, in the case of a video not before its callback runs.
   */
  private BuyThis(goods: Goods): void {
    const refusal = goodsRefusal(goods);
    const price = priceOf(goods);
    if (refusal) TipMgr.showToast(refusal);
    else if (price.kind === 'store') PlayerShopMgr.buy(price.offerId, () => this.refresh());
    else if (price.kind !== 'video') this.buyCallBack(goods);
    else {
      ADMgr.addVideoNode(this.auto_ui.buyBtn.node, AD_PLACE);
      void ADMgr.showRewardedVideo(AD_PLACE, () => this.buyCallBack(goods));
    }
  }

  /** Returns false if the purchase is refused. */
  private buyCallBack(goods: Goods): boolean {
    // `buyGoods` can still refuse here, even though `BuyThis` has checked before the video. In
    // that case neither the slot nor the reward popup changes.
    const reward = buyGoods(goods);
    if (!reward) return false;
    this.refresh();
    showReward(reward, () => TipMgr.showToast('购买成功'));
    return true;
  }

  private refresh(): void {
    // A store order or a video can end after the slot is destroyed, hence the check. The slot
    // redraws the goods it holds now, which need not be the ones just bought.
    if (this.isValid) this.StartSet(this.goods, this.childIndex);
  }
}

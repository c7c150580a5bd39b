import { CommonUtils } from '@/core/CommonUtils';
import { IapShopId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { GameStatistics, type ItemReason } from '@/core/GameStatistics';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import type { Owed } from '@/save/paidOrders';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { takeOwedProducts } from './deliverOnce';
import { deliveryOf, grantDelivery, type DeliveryList } from './delivery';
import type { Card } from './offers/cards';
import { firstGiftGoods } from './offers/firstGift';
import { storeProductId } from './products';
import type { ServerOrders } from './server/ServerOrders';
import { showDelivery } from './showDelivery';

/** A paid product, and what of it the player doesn't have yet. */
export interface PaidProduct {
  readonly merchandiseId: string;
  readonly owed: Owed;
}

const EVERYTHING: Owed = { purchase: true, items: true };
const NOTHING: DeliveryList = { reward: [], weaponIds: [] };
/** Stored as the end time of the lifetime card. */
const LIFETIME = 999;

/** The milliseconds that a timed offer lasts. */
export const durationMs = (offerId: IapShopId): number => 1000 * (Excel.ipaShopConfig(offerId)?.addtime ?? 0);

/** The three cards have the same ids as their offers. */
const cardOf = (offerId: IapShopId): Card | null => Excel.yuekaconfig(offerId);

/** Turns paid products into player state. */
class PlayerShopManager {
  private serverOrders: ServerOrders | null = null;
  /** By offer. The order check may deliver in place of the purchase, and the screen must not offer it again. */
  private readonly refreshers = new Map<IapShopId, (() => void) | undefined>();

  /**
   * Buys an offer in the store. Once it is paid, its goods are recorded, granted and shown, even if the calling screen
   * has closed. `onDelivered` only has to refresh that screen.
   */
  buy(offerId: IapShopId, onDelivered?: () => void): void {
    const product = Excel.purchaseConfig(offerId);
    if (!product) return;
    this.refreshers.set(offerId, onDelivered);
    GameStatistics.buyProduct(storeProductId(product), (owed) => this.deliverOffer(offerId, owed));
  }

  /** Buys through the game server instead of a store. Needs a session: see `src/platform/server/README.md`. */
  async BuyOne(...purchase: Parameters<ServerOrders['BuyOne']>): Promise<void> {
    return (await this.loadServerOrders()).BuyOne(...purchase);
  }

  /** Delivers the paid orders that the game server still holds. */
  async StartCheck(): Promise<void> {
    return (await this.loadServerOrders()).StartCheck();
  }

  /** Delivers one paid store order, whether it was just bought or found unfinished. */
  deliverOffer(offerId: IapShopId, owed = EVERYTHING): void {
    const offer = Excel.ipaShopConfig(offerId);
    if (!offer) return;
    const products = [{ merchandiseId: offer.merchandiseId, owed }];
    if (owed.items && offerId >= IapShopId.钻石礼包1 && offerId <= IapShopId.钻石礼包6) {
      this.countDiamondPack(offerId);
      this.deliverAll(products, () => ports.toast('购买成功'), '商城购买');
    } else this.deliverAll(products);
    this.refreshers.get(offerId)?.();
  }

  /** Delivers what this save lacks of the paid orders since another device's copy has replaced a part of it. */
  deliverOwed(): void {
    const products = takeOwedProducts(PlayerDataMgr.iapGlobalData.paidOrders);
    if (products.length > 0) this.deliverAll(products);
  }

  /** Records the products, grants their goods together, and shows the items and then the weapons. */
  deliverAll(products: readonly PaidProduct[], onShown?: () => void, reason?: ItemReason): void {
    const lists = products.map(({ merchandiseId, owed }) => this.OnPaySuccess(merchandiseId, owed));
    const weaponIds = [...new Set(lists.flatMap((list) => list.weaponIds))];
    const reward = lists.flatMap((list) => list.reward);
    showDelivery(grantDelivery({ reward, weaponIds }, reason), onShown);
    EventMgr.dispatchEvent(EVENT_TYPE.MainRedPointChange);
  }

  /** Delivers the paid products that a redeem code awards. Unknown ids are skipped. */
  GivePropByDuiHuanMa(offerIds: readonly number[]): void {
    const merchandiseIds = offerIds.flatMap((id) => Excel.ipaShopConfig(id)?.merchandiseId ?? []);
    this.deliverAll(merchandiseIds.map((merchandiseId) => ({ merchandiseId, owed: EVERYTHING })));
  }

  /** Writes a purchase to the purchase record and returns its goods, which the caller must grant. */
  OnPaySuccess(merchandiseId: string, owed = EVERYTHING): DeliveryList {
    const offer = [...Excel.ipaShopConfig_all.values()].findLast(
      (row) => row.merchandiseId === merchandiseId,
    );
    if (!offer) {
      LogMgr.warn('没有该商品', merchandiseId);
      return NOTHING;
    }
    if (owed.purchase) this.recordPurchase(offer.id);
    return owed.items ? this.goodsOf(offer.id) : NOTHING;
  }

  /** Starts or extends a card and rebuilds the card bonuses. */
  BuyYueKaSetData(offerId: IapShopId, card: Card): void {
    const start = Math.max(PlayerDataMgr.GetYueKaEndTime(card.id), CommonUtils.GetCurrTimeCount());
    PlayerDataMgr.SetYueKaEndTime(
      card.id,
      card.id === IapShopId.终生卡 ? LIFETIME : start + durationMs(offerId),
    );
    HallMgr.StartSetVipAttribute();
  }

  /** The goods that come with each purchase of a card. Despite its name it shows nothing. */
  ShowBuyYueKaView(card: Card): DeliveryList {
    return deliveryOf(card.rewards);
  }

  /** The goods of the first-charge gift. */
  BuyFirstGift(): DeliveryList {
    return firstGiftGoods();
  }

  /** The goods of a pack. */
  BuyReward(offerId: IapShopId): DeliveryList {
    const offer = Excel.ipaShopConfig(offerId);
    return offer ? deliveryOf(offer.getdata, offer.weaponid) : NOTHING;
  }

  private recordPurchase(offerId: IapShopId): void {
    const card = cardOf(offerId);
    if (card) this.BuyYueKaSetData(offerId, card);
    else if (offerId === IapShopId.基金) PlayerDataMgr.AddJiJinBuyTime();
    else if (offerId === IapShopId.战令) PlayerDataMgr.AddZhanLingEndTime(durationMs(offerId));
    else if (offerId === IapShopId.首充大礼包) {
      PlayerDataMgr.addFirstGiftBuyTime();
      EventMgr.dispatchEvent(EVENT_TYPE.ResetAllCBLBtn);
    }
  }

  private goodsOf(offerId: IapShopId): DeliveryList {
    const card = cardOf(offerId);
    if (card) return this.ShowBuyYueKaView(card);
    if (offerId === IapShopId.基金 || offerId === IapShopId.战令) return NOTHING;
    return offerId === IapShopId.首充大礼包 ? this.BuyFirstGift() : this.BuyReward(offerId);
  }

  /** Imported on demand, because it brings the whole server client with it. */
  private async loadServerOrders(): Promise<ServerOrders> {
    const { ServerOrders } = await import('./server/ServerOrders');
    return (this.serverOrders ??= new ServerOrders((products) => this.deliverAll(products)));
  }

  private countDiamondPack(offerId: IapShopId): void {
    HallMgr.AddTaskTypeCount(TaskType.购买钻石, 1);
    const slot = HallMgr.shopData.diameondShopArray?.at(offerId - IapShopId.钻石礼包1);
    if (slot) slot.buyCount++;
    HallMgr.SaveShopData();
  }
}

export const PlayerShopMgr = new PlayerShopManager();

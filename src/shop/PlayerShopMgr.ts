import { CommonUtils } from '@/core/CommonUtils';
import { IapShopId } from '@/core/Const_Common';
import { LogMgr } from '@/core/LogMgr';
import { Excel, type Row } from '@/excel';
import { showUnlocks, weaponEntry } from '@/hall/UI_UnLockView';
import { GameStatistics } from '@/platform/GameStatistics';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { rewardOf, type Reward } from '@/save/rewards';
import { ShowGetitemsView } from '@/ui/showReward';
import { storeProductId } from './products';
import type { ServerOrders } from './server/ServerOrders';

/** The goods of a product. */
export interface DeliveryList {
  readonly reward: Reward;
  readonly weaponIds: readonly number[];
}

type Card = Row<'yuekaconfig'>;

const NOTHING: DeliveryList = { reward: [], weaponIds: [] };
/** Stored as the end time of the lifetime card. */
const LIFETIME = 999;
const FIRST_GIFT_ROW = 1;

const durationMs = (offerId: IapShopId) => 1000 * (Excel.ipaShopConfig(offerId)?.addtime ?? 0);

/** Turns paid products into player state. */
class PlayerShopManager {
  private serverOrders: ServerOrders | null = null;

  /**
   * Buys an offer in the store. Once it is paid, its goods are recorded, granted and shown, even if the calling screen
   * has closed. `onDelivered` only has to refresh that screen.
   */
  buy(offerId: IapShopId, onDelivered?: () => void): void {
    const product = Excel.purchaseConfig(offerId);
    if (!product) return;
    GameStatistics.buyProduct(storeProductId(product), () => {
      this.deliverOffer(offerId);
      onDelivered?.();
    });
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
  deliverOffer(offerId: IapShopId): void {
    const offer = Excel.ipaShopConfig(offerId);
    if (!offer) return;
    if (offerId >= IapShopId.钻石礼包1 && offerId <= IapShopId.钻石礼包6) this.countDiamondPack(offerId);
    this.deliverAll([offer.merchandiseId]);
  }

  /** Records the products, grants their goods together, and shows the items and then the weapons. */
  deliverAll(merchandiseIds: readonly string[]): void {
    const lists = merchandiseIds.map((id) => this.OnPaySuccess(id));
    const weaponIds = [...new Set(lists.flatMap((list) => list.weaponIds))];
    for (const id of weaponIds) PlayerDataMgr.AddWeapon(id);
    ShowGetitemsView(
      lists.flatMap((list) => list.reward),
      () => showUnlocks(weaponIds.map(weaponEntry)),
    );
  }

  /** Delivers the paid products that a redeem code awards. Unknown ids are skipped. */
  GivePropByDuiHuanMa(offerIds: readonly number[]): void {
    this.deliverAll(offerIds.flatMap((id) => Excel.ipaShopConfig(id)?.merchandiseId ?? []));
  }

  /** Writes a purchase to the purchase record and returns its goods, which the caller must grant. */
  OnPaySuccess(merchandiseId: string): DeliveryList {
    const offer = [...Excel.ipaShopConfig_all.values()].findLast(
      (row) => row.merchandiseId === merchandiseId,
    );
    if (!offer) {
      LogMgr.warn('没有该商品', merchandiseId);
      return NOTHING;
    }
    switch (offer.id) {
      case IapShopId.基金:
        PlayerDataMgr.AddJiJinBuyTime();
        return NOTHING;
      case IapShopId.战令:
        PlayerDataMgr.AddZhanLingEndTime(durationMs(offer.id));
        return NOTHING;
      case IapShopId.首充大礼包:
        PlayerDataMgr.addFirstGiftBuyTime();
        return this.BuyFirstGift();
    }
    // The three cards have the same ids as their offers.
    const card = Excel.yuekaconfig(offer.id);
    if (!card) return this.BuyReward(offer.id);
    this.BuyYueKaSetData(offer.id, card);
    return this.ShowBuyYueKaView(card);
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
    return { reward: rewardOf(card.rewards), weaponIds: [] };
  }

  /** The goods of the first-charge gift. */
  BuyFirstGift(): DeliveryList {
    const gift = Excel.shouchonggift(FIRST_GIFT_ROW);
    if (!gift) return NOTHING;
    return { reward: rewardOf(gift.rewards), weaponIds: gift.weapon.filter((id) => Excel.dragonskill(id)) };
  }

  /** The goods of a pack. */
  BuyReward(offerId: IapShopId): DeliveryList {
    const offer = Excel.ipaShopConfig(offerId);
    return offer ? { reward: rewardOf(offer.getdata), weaponIds: offer.weaponid } : NOTHING;
  }

  /** Imported on demand, because it brings the whole server client with it. */
  private async loadServerOrders(): Promise<ServerOrders> {
    const { ServerOrders } = await import('./server/ServerOrders');
    return (this.serverOrders ??= new ServerOrders((merchandiseIds) => this.deliverAll(merchandiseIds)));
  }

  private countDiamondPack(offerId: IapShopId): void {
    GameStatistics.item_system = '商城购买';
    HallMgr.AddTaskTypeCount(TaskType.购买钻石, 1);
    const slot = HallMgr.shopData.diameondShopArray?.at(offerId - IapShopId.钻石礼包1);
    if (slot) slot.buyCount++;
    HallMgr.SaveShopData();
  }
}

export const PlayerShopMgr = new PlayerShopManager();

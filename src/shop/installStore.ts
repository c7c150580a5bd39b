/*
 * Connects a pay module to the game's `Store` interface and copies the result onto
 * `GameStatistics`, through which the game then reaches it. New purchases and unfinished orders
 * both pass through `deliverOnce`, and its answer goes back to the host. Restored products take
 * another path: they carry no order here, so they only set the card's data again.
 */
import type { IapShopId } from '@/core/Const_Common';
import { GameStatistics, type Store } from '@/core/GameStatistics';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { Excel } from '@/excel';
import type { UnfinishedOrder } from '@/lib-sdk/modules/OrderCheck';
import type { PayModule } from '@/lib-sdk/modules/PayModule';
import type { PaidOrder } from '@/save/Const_Player';
import { deliverOnce } from './deliverOnce';
import { PlayerShopMgr } from './PlayerShopMgr';
import { GetProductsData, storeProductId, storeProducts } from './products';

/** The app SDK's pay module, or a stand-in for it. */
export type StoreHost = Pick<PayModule, keyof Store | 'checkSubscriptionStatus'>;

const NON_CONSUMABLE = '非消耗型';
const SUBSCRIPTION_ACTIVE = 1;

const orderOf = (orderId: string, offerId: IapShopId): PaidOrder => ({
  orderId,
  merchandiseId: Excel.ipaShopConfig(offerId)?.merchandiseId ?? '',
  quantity: 1,
});

/** An unknown product stays unfinished: a later version of the game may know it. */
function deliverUnfinished({ prodId, orderNo }: UnfinishedOrder): boolean | Promise<boolean> {
  const product = GetProductsData(prodId);
  LogMgr.info('支付模块 checkFailOrders product:', prodId, orderNo);
  if (!product) return false;
  // For an order that was delivered before, `deliverOnce` skips the callback but still answers
  // whether the order may be confirmed, so a repeat can be closed without granting twice.
  return deliverOnce(orderOf(orderNo, product.id), (owed) => PlayerShopMgr.deliverOffer(product.id, owed));
}

/**
 * Used both to ask for a restore and to read its result, so the two cover the same products.
 */
const restorableProducts = () => storeProducts().filter(({ Pricing }) => Pricing === NON_CONSUMABLE);

/** A restore can be repeated at will, so it brings back the card but not the diamonds that came with it. */
function restore(restored: readonly { productId: string }[]): boolean {
  // These are the store's own product ids, which is why they are compared with `storeProductId`
  // and not with `product.id`.
  const ids = restored.map(({ productId }) => productId);
  for (const product of restorableProducts()) {
    const card = Excel.yuekaconfig(product.id);
    if (card && ids.includes(storeProductId(product))) PlayerShopMgr.BuyYueKaSetData(product.id, card);
  }
  // An empty result shows no toast and returns false.
  if (ids.length > 0) ports.toast('恢复购买成功');
  return ids.length > 0;
}

/** Switches purchases on and routes them to this store. */
export function installStore(host: StoreHost): void {
  const store: Store = {
    loadProductInfo: () => host.loadProductInfo(storeProducts().map(storeProductId)),
    getProductInfo: (productId) => host.getProductInfo(productId),
    checkFailOrders: () => host.checkFailOrders(deliverUnfinished),
    restoreProducts: () =>
      host.restoreProducts({ productIds: restorableProducts().map(storeProductId), completion: restore }),

    buyProduct(productID, onPaid = () => {}) {
      host.buyProduct({
        productID,
        success(_, orderId, quantity) {
          LogMgr.info('支付模块 buyProduct success productId:', productID, orderId, quantity);
          // The goods are granted before the subscription check below is even started. `productID`
          // must belong to a known product, because its offer id is read without a check.
          const isSaved = deliverOnce(orderOf(orderId, GetProductsData(productID)!.id), onPaid);
          // The answer is only logged; neither the delivery nor the returned value waits for it.
          host.checkSubscriptionStatus(productID, orderId, (_, status, expiresDate) => {
            if (status !== SUBSCRIPTION_ACTIVE) return;
            LogMgr.info(
              '支付模块 checkSubscriptionStatus success productId:',
              productID,
              orderId,
              expiresDate,
            );
          });
          return isSaved;
        },
        fail: (_, orderId, message) =>
          LogMgr.info('支付模块 buyProduct fail productId:', productID, orderId, message),
      });
    },
  };
  // The methods reach the store through `host` and not through `this`, so they keep working after
  // being copied to another object.
  Object.assign(GameStatistics, store, { purchase_Config: 1 });
}

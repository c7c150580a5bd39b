import { onTestFinished } from 'vitest';
import { GameStatistics } from '@/core/GameStatistics';
import type { DeliverOrder } from '@/lib-sdk/modules/OrderCheck';
import type { RestoreRequest } from '@/lib-sdk/modules/PayModule';
import type { PurchaseRequest } from '@/lib-sdk/modules/PendingPurchases';
import type { ProductInfo } from '@/lib-sdk/modules/productInfo';
import { installStore, type StoreHost } from '@/shop/installStore';

/** A store that responds only when the test tells it to. */
export class ScriptedStore implements StoreHost {
  /** The purchases that the game has started, oldest first. */
  readonly requests: PurchaseRequest[] = [];
  /** The ids of the orders that the game has confirmed. */
  readonly acknowledged: string[] = [];
  /** Reported at the next order check. */
  unfinished: { orderNo: string; prodId: string }[] = [];
  /** The product ids that a restore reports. */
  owned: string[] = [];
  /** The price of every product, in euros; null while the store hasn't loaded its prices. */
  price: string | null = null;

  /** Switches purchases on for the running test. */
  static install(): ScriptedStore {
    const before = { ...GameStatistics };
    onTestFinished(() => void Object.assign(GameStatistics, before));
    const store = new ScriptedStore();
    installStore(store);
    return store;
  }

  /** Reports the latest purchase as paid. Calling it again repeats the same order. */
  pay(orderId = `order-${this.requests.length}`): void {
    const { productID, success } = this.requests.at(-1)!;
    if (success?.(productID, orderId, 1)) this.acknowledged.push(orderId);
  }

  cancel(): void {
    const { productID, fail } = this.requests.at(-1)!;
    fail?.(productID, '', 'cancelled');
  }

  buyProduct(request: PurchaseRequest): void {
    this.requests.push(request);
  }

  checkFailOrders(deliver: DeliverOrder): void {
    for (const order of this.unfinished)
      if (deliver({ ...order, order_type: 0 })) this.acknowledged.push(order.orderNo);
  }

  restoreProducts({ completion }: RestoreRequest): void {
    completion?.(this.owned.map((productId) => ({ productId })));
  }

  getProductInfo(sku: string): ProductInfo | null {
    return this.price === null ? null : { sku, price: this.price, symbol: '€', priceCountryCode: 'EUR' };
  }

  loadProductInfo(): void {}
  checkSubscriptionStatus(): void {}
}

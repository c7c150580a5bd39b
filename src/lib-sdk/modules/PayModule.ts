/*
 * Runs store purchases from the game's request to the granted goods, over a host API that answers
 * through global callbacks. A request is recorded in `purchases`, matched with the order that the
 * host reports and settled through its `success` or `fail`; a paid order is acknowledged once its
 * goods are granted. A payment that can't be tied to one request with certainty is left to
 * `orderCheck`, which polls the store's lists. Purchases, restores and subscription queries pause
 * that check until they are answered or the pause expires.
 */
import { inTime } from '@/core/inTime';
import type { PayApi } from '../api/PayApi';
import { log, warn } from '../core/Console';
import { JSGameCallbackEnum as Callback, type CallbackName } from '../core/JSGameCallbackEnum';
import { codeOf, fieldsOf, listOf, textOf, type Fields } from '../core/payload';
import { GameEvent } from '../core/SdkEventEmitter';
import { ModuleBase } from './ModuleBase';
import { OrderCheck, OrderType, type DeliverOrder, type UnfinishedOrder } from './OrderCheck';
import { PendingPurchases, type Purchase, type PurchaseRequest } from './PendingPurchases';
import { parseProductInfo, type ProductInfo } from './productInfo';

/**
 * These are the codes in the host's pay result. Numbering goes on from -1, so `OrderCreated` is 0
 * and `Paid` is 1, and reordering the members would change how a result is read.
 */
enum PayResult {
  Failed = -1,
  OrderCreated,
  Paid,
}

/** A store that doesn't list its unfinished orders holds back a payment no longer than this. */
const LIST_TIMEOUT_MS = 5000;

type OrdersCallback = (orders: UnfinishedOrder[]) => void;

export interface RestoreRequest {
  /** Informational: the host restores everything that can be restored. */
  productIds?: readonly string[];
  /** Returns whether the products were granted. */
  completion?(restored: { productId: string }[]): boolean;
}

/** Store purchases: prices, buying, restoring and the check for unfinished orders. */
export class PayModule extends ModuleBase<PayApi> {
  private readonly _productInfoMap = new Map<string, ProductInfo>();
  private readonly purchases = new PendingPurchases();
  /** Paid orders whose product is being looked up. A host may report each payment under two callback names. */
  private readonly lookups = new Set<string>();
  /** The products of the orders that the store has listed, by order id. */
  private readonly listedProducts = new Map<string, string>();
  /**
   * Each list has its own acknowledgement call, so an order is confirmed through the list that
   * reported it.
   */
  private readonly orderCheck = new OrderCheck([
    {
      query: (callback) => this.getFailedOrdersByPlatStatic(callback),
      acknowledge: (orderNo) => this.api.buySuccessCallBackFormUserStatic(orderNo),
    },
    {
      query: (callback) => this.getFixOrders(callback),
      acknowledge: (orderNo) => this.api.notifyFixProductResult(orderNo),
    },
    {
      query: (callback) => this.getQryGivenGift(callback),
      acknowledge: (orderNo) => this.api.upSendGivenGiftResultStatic(orderNo),
    },
  ]);

  constructor(api: PayApi) {
    super(api);
    this.listen(Callback.onPayResultCallback, (result) => this.onPayResult(result));
    this.listen(Callback.startNewOrderCallback, ({ orderId }) => this.onOrderCreated(textOf(orderId)));
    this.listen(Callback.platSucceedCallback, ({ orderId, quantity }) =>
      this.onPaid(textOf(orderId), quantity),
    );
    this.listen(Callback.payFailedCallback, ({ orderId, msg }) =>
      this.onFailed(textOf(orderId), textOf(msg)),
    );
  }

  /** Whether a running store request holds back the check for unfinished orders. */
  get is_pause_check(): boolean {
    return this.orderCheck.isPaused;
  }

  isSupportPayStatic(): boolean {
    return this.api.isSupportPayStatic();
  }

  /** The store doesn't report when it is done; read the results later with `getProductInfo`. */
  loadProductInfo(productIds: readonly string[]): void {
    // The cache holds what `getProductInfo` has read. If one id is missing from it, the whole list
    // is requested, for example as `a:b` for the ids `a` and `b`.
    if (productIds.length === 0) warn('loadProductInfo productIds no support empty');
    else if (productIds.every((id) => this._productInfoMap.has(id))) log('loadProductInfo 已加载');
    else this.api.loadProductInfoStatic(productIds.join(':'));
  }

  getProductInfo(productId: string): ProductInfo | null {
    const cached = this._productInfoMap.get(productId);
    if (cached) return cached;
    const text = this.api.getProductInfoStatic(productId);
    const info = parseProductInfo(text);
    // A failed read isn't cached, so a later call asks the store again.
    if (info) this._productInfoMap.set(info.sku, info);
    else warn(text ? 'getProductInfo error' : '还没有加载到 请提前loadProductInfo 加载', productId);
    return info;
  }

  buyProduct(request: PurchaseRequest): void {
    if (!this.checkSupport()) return request.fail?.(request.productID, '', '');
    // The purchase is its own pause key, so two purchases running at once each hold the check
    // back. Both steps come before the host call, so that a callback during that call finds the
    // request.
    this.orderCheck.pause(this.purchases.add(request));
    this.api.newOrderInfoByGameStatic(request.productID, request.ext);
  }

  /** Restored purchases are never acknowledged. */
  restoreProducts(request: RestoreRequest): void {
    if (!this.checkSupport('Pay 不支持')) return void request.completion?.([]);
    const name = Callback.startRestoreStaticCallback;
    this.orderCheck.pause(name);
    // Listens directly, because `expect` would pass the payload through `fieldsOf`, while a
    // restore answers with a list.
    GameEvent.only(name, (data) => {
      this.orderCheck.resume(name);
      const restored = listOf(data).map(({ prodId }) => ({ productId: textOf(prodId) }));
      log('Pay 恢复完成', restored.length);
      if (!request.completion?.(restored)) warn('Pay 恢复奖励没有发放成功');
    });
    this.api.startRestoreStatic();
  }

  checkSubscriptionStatus(
    productId: string,
    orderId: string,
    callback?: (productId: string, status: number, expiresDate: unknown) => void,
  ): void {
    if (!this.checkSupport()) return;
    const name = Callback.getSubscriptionResultCallBack;
    this.orderCheck.pause(name);
    this.expect(name, ({ pProductID, prodId, iStatue, result, expiresDate }) => {
      this.orderCheck.resume(name);
      callback?.(textOf(pProductID ?? prodId), codeOf(iStatue ?? result), expiresDate);
    });
    this.api.getSubscriptionResultStatic(productId, orderId);
  }

  /** Looks for unfinished orders now and every 30 seconds, until ten lists have been handled. */
  checkFailOrders(deliver: DeliverOrder): void {
    // If all three lists answer in each round, 12 have been handled after the rounds at 0, 30, 60
    // and 90 seconds, and the tick at 120 seconds cancels the timer.
    this.orderCheck.start(deliver);
  }

  getFailedOrdersByPlatStatic(callback: OrdersCallback): void {
    if (this.expectOrders(Callback.getFailedOrdersByPlatCallback, OrderType.Failed, callback))
      this.api.getFailedOrdersByPlatStatic();
  }

  getFixOrders(callback: OrdersCallback): void {
    if (this.expectOrders(Callback.getFixOrdersByPlatCallback, OrderType.Fix, callback))
      this.api.getFixOrders();
  }

  getQryGivenGift(callback: OrdersCallback): void {
    if (this.expectOrders(Callback.getQryGivenGiftCallback, OrderType.Gift, callback))
      this.api.getQryGivenGiftStatic();
  }

  private checkSupport(refusal = '不支持内购'): boolean {
    const isSupported = this.isSupportPayStatic();
    if (!isSupported) log(refusal);
    return isSupported;
  }

  /** Only the latest query listens, so a late reply is not handled twice. Returns false without a store. */
  private expectOrders(name: CallbackName, order_type: OrderType, callback: OrdersCallback): boolean {
    if (!this.checkSupport()) return false;
    GameEvent.only(name, (data) => {
      // The orders may be wrapped under either name or be the payload itself.
      const { FailedOrderList, FixOrderList } = fieldsOf(data);
      const orders = listOf(FailedOrderList ?? FixOrderList ?? data).map((order) => ({
        ...(order_type === OrderType.Gift ? { quantity: Number(order.quantity) } : order),
        orderNo: textOf(order.orderNo),
        prodId: textOf(order.prodId),
        order_type,
      }));
      if (order_type === OrderType.Failed) log('Pay ServerUnfinished', orders.length);
      else if (order_type === OrderType.Fix) log('Pay getFixOrders', orders.length);
      // `deliver` uses this to choose among the open requests by product.
      for (const { orderNo, prodId } of orders) this.listedProducts.set(orderNo, prodId);
      callback(orders);
    });
    return true;
  }

  private onPayResult(result: Fields): void {
    const orderId = textOf(result.orderId);
    const code = codeOf(result.code);
    if (code === PayResult.Failed) this.onFailed(orderId, textOf(result.errorMsg));
    else if (code === PayResult.OrderCreated) this.onOrderCreated(orderId);
    else if (code === PayResult.Paid) this.onPaid(orderId, fieldsOf(result.ext).quantity);
  }

  private onOrderCreated(orderId: string): void {
    log('创建订单', orderId);
    this.purchases.announce(orderId);
  }

  private onFailed(orderId: string, message: string): void {
    log('内购失败', orderId, message);
    // Null if the purchase already had an outcome or no request matches, so `fail` isn't called
    // twice. The purchase isn't marked as paid, so a later payment of the same order can still be
    // delivered.
    const purchase = this.purchases.fail(orderId);
    this.orderCheck.resume(purchase);
    purchase?.request.fail?.(purchase.request.productID, orderId, message);
  }

  private onPaid(orderId: string, quantity: unknown): void {
    log('Pay Succcess', orderId);
    // A second report during the lookup is dropped; the first one delivers when the lookup ends.
    if (this.lookups.has(orderId)) return;
    // If an open purchase was announced as `A1`, a payment for the unknown `B7` may belong to an
    // older order, so its product is looked up first.
    if (this.purchases.isUnexpected(orderId)) void this.lookUp(orderId, quantity);
    else this.deliver(orderId, quantity, this.purchases.open);
  }

  /** The store's list of unfinished orders names the product. */
  private async lookUp(orderId: string, quantity: unknown): Promise<void> {
    // Kept from before the wait. `open` is replaced at each change, so this array stays as it was,
    // and a purchase started during the wait isn't among the candidates.
    const { open } = this.purchases;
    this.lookups.add(orderId);
    // This displaces a query of the same list that the check may have running, so the reply serves
    // to name products and isn't delivered by the check.
    const list = new Promise((resolve) => this.getFailedOrdersByPlatStatic(resolve));
    await inTime(list, LIST_TIMEOUT_MS, null);
    this.lookups.delete(orderId);
    this.deliver(orderId, quantity, open);
  }

  private deliver(paidId: string, quantity: unknown, open: readonly Purchase[]): void {
    const listed = this.listedProducts.get(paidId);
    // If `B7` is listed as `gems` and the open request is for `gold`, no candidate is left and the
    // order goes to the check. Without a listed product, each open purchase stays a candidate.
    const candidates = open.filter(({ request }) => !listed || request.productID === listed);
    // A repeated report of a paid order gets null here, so `success` isn't called again for it.
    const purchase = this.purchases.pay(paidId, candidates);
    // A payment reported without an id takes the one announced earlier for its purchase.
    const orderId = paidId || (purchase?.orderId ?? '');
    this.orderCheck.resume(purchase);
    // An uncertain purchase is closed without calling its `success`, which could grant the wrong
    // product. The refusal below then restarts the check.
    const request = purchase?.isUncertain === false ? purchase.request : null;
    // A quantity that reads as 0 or NaN counts as one.
    const granted = request?.success?.(request.productID, orderId, codeOf(quantity) || 1) ?? false;
    // Stores may ignore a subscription query made from `success` for a product that is no subscription.
    this.orderCheck.resume(Callback.getSubscriptionResultCallBack);
    this.orderCheck.whenGranted(orderId, granted, (isGranted) => {
      if (isGranted) {
        this.api.buySuccessCallBackFormUserStatic(orderId);
        return log('Pay 奖励发送成功');
      }
      warn('Pay 奖励没有发放成功');
      // The store lists the order as unfinished, and that list names its product.
      this.orderCheck.restart();
    });
  }
}

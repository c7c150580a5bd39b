import { clock, platform } from '@/engine';
import { CommonUtils } from '@/core/CommonUtils';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { SDKClientEvents } from '@/framework/sdk/payTypes';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { gameFlow, type PayOutcome, type Purchase } from '@/platform/server/gameFlow';
import { gameGlobal } from '@/platform/server/gameGlobal';
import {
  _addOrder,
  consumeBuyRecord,
  consumeBuyRecordByOrderId,
  findAllRecords,
  hasRecord,
  listRecords,
  RETRIES,
  type BuyRecord,
} from '@/platform/server/orderRequests';
import type { PaidOrder } from '@/save/Const_Player';
import { areDeliveriesSafe } from '@/save/paidOrders';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { isKnownProduct, takeOwedProducts } from '../deliverOnce';
import type { PaidProduct } from '../PlayerShopMgr';
import { pendingOrders } from './pendingOrders';

export const PayFailure = { NotPaid: 1, NotConsumed: 2, NoRecord: 3 } as const;
export type PayFailure = (typeof PayFailure)[keyof typeof PayFailure];

const FAILURE_TOASTS = {
  [PayFailure.NotPaid]: '购买失败',
  [PayFailure.NotConsumed]: '消费失败',
  [PayFailure.NoRecord]: '暂无响应订单',
};

const TEST_ORDER_IDS = 10 ** 7;

const hasId = ({ orderId }: BuyRecord) => orderId !== '';

/** Purchases through the game server: pay, find the buy record, consume it, deliver. Reached through `PlayerShopMgr`. */
export class ServerOrders {
  /** When each merchandise was last ordered. */
  private readonly offTimeMap = new Map<string, number>();
  private isCheckEnd = false;

  /** `deliverAll` records, grants and shows products. */
  constructor(private readonly deliverAll: (products: PaidProduct[]) => void) {
    gameGlobal.client.events.on(SDKClientEvents.OnPayBegin, (_client, _role, { order, orderOptions }) => {
      const { merchandiseId, quantity } = orderOptions;
      pendingOrders.rememberQuantity({ orderId: order.orderId, merchandiseId, quantity });
    });
  }

  /** `unitPrice` is in yuan and serves the reports only; the server sets the price. */
  async BuyOne(
    merchandiseId: string,
    shopId: string | number,
    quantity: number,
    onDelivered: (() => void) | null,
    onFailed: ((reason: PayFailure) => void) | null,
    unitPrice: number,
  ): Promise<void> {
    if (!this.admit(merchandiseId)) return ports.toast('购买太频繁了');
    ports.loading.show();
    const purchase = { shopId: String(shopId), merId: merchandiseId, quantity };
    const outcome = await this.payAndConsume(purchase, unitPrice).finally(() => ports.loading.hide());
    if (typeof outcome === 'number') {
      ports.toast(FAILURE_TOASTS[outcome]);
      return onFailed?.(outcome);
    }
    void this.deliver(pendingOrders.confirmed().filter(({ orderId }) => orderId === outcome));
    onDelivered?.();
    ports.toast('购买成功');
  }

  /** Delivers everything that was paid but not delivered in earlier runs. Runs once per run, even if it fails. */
  async StartCheck(): Promise<void> {
    if (this.isCheckEnd) return;
    this.isCheckEnd = true;
    // Without the list, a lost response to the next request would lose the goods.
    const listed = (await listRecords(RETRIES))?.filter(hasId);
    if (!listed || !pendingOrders.confirm(listed)) return;
    const consumed = await consumeBuyRecord();
    if (!consumed) return;
    // The server now holds nothing, so every confirmed order has been consumed, by this request or an earlier one.
    pendingOrders.confirm(consumed.filter(hasId));
    const unlisted = withoutIds(consumed, listed).map((record) => ({ ...record, quantity: 1 }));
    void this.deliver([...pendingOrders.confirmed(), ...unlisted]);
  }

  GetOrderId(): string {
    return String(CommonUtils.limitInteger(0, TEST_ORDER_IDS - 1));
  }

  private admit(merchandiseId: string): boolean {
    const sinceLast = clock.monotonic() - (this.offTimeMap.get(merchandiseId) ?? -Infinity);
    if (sinceLast < 1000 * GameGlobalVariable.config.severdatatime) return false;
    this.offTimeMap.set(merchandiseId, clock.monotonic());
    return true;
  }

  /** Resolves to the id of the consumed order, which is then among the confirmed pending orders. */
  private async payAndConsume(purchase: Purchase, unitPrice: number): Promise<string | PayFailure> {
    const isFree = platform.isBrowser && platform.devTools;
    const orderId = await (isFree ? this.addTestOrder(purchase) : pay(purchase, unitPrice));
    if (orderId === null) return PayFailure.NotPaid;
    const isOwn = (record: BuyRecord) => record.orderId === orderId;
    const isSameProduct = ({ merchandiseId, shopId }: BuyRecord) =>
      merchandiseId === purchase.merId && shopId === purchase.shopId;
    // An unlisted order is left to `StartCheck`: if it were consumed and the response lost, nothing would prove it.
    const records = await findAllRecords(RETRIES, (one) => hasId(one) && (isOwn(one) || isSameProduct(one)));
    const record = records.find(isOwn) ?? records.at(0);
    if (!record) return PayFailure.NoRecord;
    const isConsumed =
      pendingOrders.confirm([record]) && (await consumeBuyRecordByOrderId(record.orderId, RETRIES));
    return isConsumed ? record.orderId : PayFailure.NotConsumed;
  }

  /** Resolves to the order id, or null if the server refused. */
  private async addTestOrder({ shopId, merId: merchandiseId, quantity }: Purchase): Promise<string | null> {
    const orderId = this.GetOrderId();
    pendingOrders.rememberQuantity({ orderId, merchandiseId, quantity });
    return (await _addOrder({ orderId, merchandiseId, shopId, createTime: clock.now() })) ? orderId : null;
  }

  /** Credits each order once. An unknown product stays pending, since a later version of the game may know it. */
  private async deliver(orders: readonly PaidOrder[]): Promise<void> {
    const products = takeOwedProducts(orders);
    if (products.length > 0) this.deliverAll(products);
    if (await areDeliveriesSafe()) pendingOrders.remove(orders.filter(isKnownProduct));
  }
}

/** The consumed records without an order id, except those that stand for a record listed just before. */
function withoutIds(consumed: readonly BuyRecord[], listed: readonly BuyRecord[]): BuyRecord[] {
  const unmatched = listed.filter(({ orderId }) => !consumed.some((record) => record.orderId === orderId));
  return consumed.filter(({ orderId, merchandiseId }) => {
    if (orderId) return false;
    const index = unmatched.findIndex((record) => record.merchandiseId === merchandiseId);
    if (index >= 0) unmatched.splice(index, 1);
    return index < 0;
  });
}

/** Pays and reports the outcome to analytics. Resolves to the order id, or null if nothing was paid. */
async function pay(purchase: Purchase, unitPrice: number): Promise<string | null> {
  const { merId, quantity } = purchase;
  const amount = unitPrice * quantity;
  TdanalyticsMgr.track_recharge(amount, merId);
  const outcome = await gameFlow.pay(purchase).catch((error: unknown): PayOutcome | null => {
    LogMgr.error('The payment failed:', error);
    return null;
  });
  const orderId = outcome?.payReset.order?.orderId ?? '';
  // The voucher service looks for the record itself.
  const isPaid =
    outcome?.payReset.errorCode.isSuccess() || (!outcome?.isInternalPay && (await hasRecord(orderId)));
  if (!isPaid) {
    TdanalyticsMgr.track_rechargeFail(orderId, amount, merId);
    return null;
  }
  TdanalyticsMgr.track_rechargeSuccess(orderId, amount, merId);
  PlayerDataMgr.addTotalRevenue(amount);
  const gravity = PlatformMgr.mg?.gravity;
  if (!outcome?.isInternalPay && gravity?.payEvent) {
    const report = [Math.round(100 * unitPrice), 'CNY', orderId, merId, '银联'] as const;
    gravity.payEvent(...report);
    const [pay_amount, pay_type, order_id, pay_reason, pay_method] = report;
    LogMgr.info('引力付费上报', { pay_amount, pay_type, order_id, pay_reason, pay_method });
  }
  return orderId;
}

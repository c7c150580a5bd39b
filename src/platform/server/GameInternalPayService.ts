import type { PayOrder } from '@/framework/api/services';
import { ErrorCode } from '@/framework/base/ErrorCode';
import { InternalPayService } from '@/framework/sdk/InternalPaySDK';
import type { OrderOptions, PayOptions, PayResult } from '@/framework/sdk/payTypes';
import { hasRecord } from './orderRequests';

const priceOf = ({ merchandise, quantity }: PayOptions) =>
  merchandise.price.assets.at(0)?.getFinalNumber(quantity);

/** Pays with vouchers and keeps the client's copy of the balance current, since the JSON API sends no updates. */
export class GameInternalPayService extends InternalPayService {
  /** The requests that have passed `testCanPay` and are not paid yet. Tracked singly, as payments may overlap. */
  private readonly _ItrPointChoose = new WeakSet<PayOptions>();

  override async testCanPay(request: PayOptions): Promise<ErrorCode> {
    const vouchers = this.vouchers();
    const price = priceOf(request);
    if (!vouchers || vouchers.value.eq(0) || price === undefined || !vouchers.isEnough(price))
      return ErrorCode.failure();
    this._ItrPointChoose.add(request);
    return ErrorCode.success();
  }

  /** Fails without creating an order unless this request has just passed `testCanPay`. */
  override async pay(request: PayOptions): Promise<PayResult> {
    return this._ItrPointChoose.delete(request) ? super.pay(request) : { errorCode: ErrorCode.failure() };
  }

  override async payPayOrder(
    request: PayOptions,
    orderOptions: OrderOptions,
    order: PayOrder,
  ): Promise<PayResult> {
    const result = await super.payPayOrder(request, orderOptions, order);
    // The response may have been lost after the payment.
    const isPaid = result.errorCode.isSuccess() || (await hasRecord(order.orderId));
    if (!isPaid) return result;
    const vouchers = this.vouchers();
    if (vouchers) vouchers.value = vouchers.value.sub(orderOptions.productTotalPrice);
    return { errorCode: ErrorCode.success() };
  }
}

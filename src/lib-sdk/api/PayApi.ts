import { hostMethod, NO_IOS } from './hostMethod';

/** The host's store methods. */
export class PayApi {
  static readonly apiName = 'PayApi';

  readonly isSupportPayStatic = hostMethod('isSupportZhichiQianStatic', '()Z', 'SupportZhiFu');
  readonly startRestoreStatic = hostMethod('startRestoreStatic', '()V', 'RestoreProduct');
  /** Acknowledges a paid or failed order, by its id. */
  readonly buySuccessCallBackFormUserStatic = hostMethod(
    'buySuccessCallBackFormUserStatic',
    '(S)V',
    'NotifyProductResult:',
  );
  readonly getFailedOrdersByPlatStatic = hostMethod('getFailedOrdersByPlatStatic', '()V', 'GetFailedOrders');
  readonly getFixOrders = hostMethod('getFixOrdersByPlatStatic', '()V', 'GetFixOrders');
  readonly manageAllSubscriptionStatic = hostMethod('manageAllSubscriptionStatic', '()V', NO_IOS);
  readonly manageSubscriptionStatic = hostMethod('manageSubscriptionStatic', '(S)V', NO_IOS);
  /** (productId, orderId) */
  readonly getSubscriptionResultStatic = hostMethod(
    'getSubscriptionResultStatic',
    '(SS)V',
    'GetProductSubscriptionResult:',
  );
  /** Takes the product ids joined by ":". */
  readonly loadProductInfoStatic = hostMethod('loadProductInfoStatic', '(S)V', 'LoadProductInfo:');
  /** The product record as JSON text; empty until the store has loaded it. */
  readonly getProductInfoStatic = hostMethod('getProductInfoStatic', '(S)S', 'GetProductInfo:');
  readonly hasUnFinishOrderStatic = hostMethod('hasUnFinishOrderStatic', '(S)Z', 'CheckUnfinishOrder:');
  readonly getQryGivenGiftStatic = hostMethod('getQryGivenGiftStatic', '()V', 'getQryGivenGiftStatic');
  /** Acknowledges a gift order, by its id. */
  readonly upSendGivenGiftResultStatic = hostMethod(
    'upSendGivenGiftResultStatic',
    '(S)V',
    'upSendGivenGiftResultStatic:',
  );

  newOrderInfoByGameStatic(productId: string, ext = ''): void {
    hostMethod('newOrderInfoByGameStatic', '(SS)V', 'BuyProduct:')(productId, ext);
  }

  /** Acknowledges a fix order. */
  notifyFixProductResult(orderId: string): void {
    hostMethod('fixOrderResultByPlatStatic', '(SSS)V', 'NotifyFixProductResult:')(orderId, '1', '');
  }
}

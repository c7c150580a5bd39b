/*
 * Pays orders from the voucher balance of the client's current role. `testCanPay` compares the
 * price with the local balance, and `payPayOrder` has the server settle the order through the role
 * module. `initSDK` has to run first, since both take the client from `mainClient`; the inherited
 * `pay` needs `env.client` as well.
 */
import type { PayOrder } from '../api/services';
import { ErrorCode } from '../base/ErrorCode';
import { throwError } from '../base/errors';
import type { AbstractClient } from '../client/AbstractClient';
import { Log } from '../log/Log';
import { Currency } from '../role/Currencies';
import { MainRole } from '../role/Role';
import { RoleModule } from '../role/RoleModule';
import { AbstractPayService } from './AbstractPayService';
import { AbstractSDK, type SDKOptions } from './AbstractSDK';
import type { OrderOptions, PayOptions, PayResult } from './payTypes';

const logger = Log.getLogger('InternalPayService');

/** Pays real-money prices one to one with the role's vouchers. */
export class InternalPayService extends AbstractPayService {
  mainClient?: AbstractClient;

  initPay(client: AbstractClient): void {
    this.mainClient = client;
  }

  override async testCanPay({ merchandise, quantity }: PayOptions): Promise<ErrorCode> {
    // Without a `MainRole` or a voucher entry this is undefined and counts as not enough. A total
    // of 600 passes with a balance of 600 and fails with 599.
    const enough = this.vouchers()?.isEnough(this.getTotalPrice(merchandise, quantity));
    return enough ? ErrorCode.success() : ErrorCode.failure();
  }

  async payPayOrder(
    _: PayOptions,
    { productTotalPrice }: OrderOptions,
    { orderId }: PayOrder,
  ): Promise<PayResult> {
    const roleModule =
      this.requireClient().getModule<RoleModule>(RoleModule.TAG) ??
      throwError('the client has no role module');
    // Only the name: the module leads to the client, which holds the login token.
    logger.debug('roleModule', roleModule.name);
    // The balance is not compared again here; the server's error code is the outcome.
    return { errorCode: await roleModule.internalCompletePayOrder(orderId, productTotalPrice) };
  }

  protected vouchers(): Currency | undefined {
    const role = this.requireClient().currentRole;
    return role instanceof MainRole ? role.currencies.get(Currency.InternalLegalTender) : undefined;
  }

  /**
   * In the async methods this throw becomes a rejection, which also ends the search in
   * `SDKList.findCanPayPayService`.
   */
  private requireClient(): AbstractClient {
    return this.mainClient ?? throwError('please call InternalPaySDK.initSDK(...) first');
  }
}

export class InternalPaySDK extends AbstractSDK {
  static readonly TYPE = 'internal-pay-sdk';

  constructor(options: SDKOptions) {
    super(InternalPaySDK.TYPE, options);
    this.registerService('pay', new InternalPayService(options.platform));
  }

  initSDK(client: AbstractClient): void {
    const service = this.getService('pay');
    // Does nothing if another kind of pay service has replaced the one from the constructor.
    if (service instanceof InternalPayService) service.initPay(client);
  }
}

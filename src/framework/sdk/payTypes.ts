import type { AppServer } from '../api/AppServerList';
import type { PayOrder } from '../api/services';
import { TypedKey } from '../base/DefaultEventEmitter';
import { ErrorCode } from '../base/ErrorCode';
import type { Int64 } from '../base/Int64';
import type { Props } from '../base/ValueContext';
import type { AbstractClient } from '../client/AbstractClient';
import type { Role } from '../role/Role';
import type { AbstractMerchandise } from '../shop/Merchandise';
import type { AbstractPayService } from './AbstractPayService';

/** The product to buy, and its recipient. Further fields are passed through to the pay service. */
export interface PayOptions extends Props {
  readonly appId: number;
  readonly server: AppServer;
  readonly role: Pick<Role, 'userUid' | 'roleUid'>;
  readonly shop: { readonly id: string };
  readonly merchandise: AbstractMerchandise;
  readonly quantity: number;
  readonly clientType: number;
  /** Added to the order options, overriding them. */
  readonly orderOptions?: Props;
}

/** The parameters of the platform's "pay/CreateOrder". */
export interface OrderOptions extends Props {
  readonly appId: number;
  readonly serverId: Int64;
  readonly userUid: Int64;
  readonly roleUid: Int64;
  readonly clientType: number;
  readonly productId: string;
  readonly merchandiseId: string;
  readonly shopId: string;
  readonly quantity: number;
  readonly realProductIdPattern: string;
  /** In hundredths of the money unit. */
  readonly productTotalPrice: number;
}

export interface PayResult {
  readonly errorCode: ErrorCode;
  /** These two are set once an order has been created. */
  readonly orderOptions?: OrderOptions;
  readonly order?: PayOrder;
}

/** The result when no service can take the payment. */
export const PAY_FAILED: PayResult = { errorCode: ErrorCode.failure('支付失败') };

export interface Payment {
  readonly payService: AbstractPayService;
  readonly payOptions: PayOptions;
  readonly orderOptions: OrderOptions;
  readonly order: PayOrder;
}

/** Emitted on the client's events, around the payment of a created order. */
export const SDKClientEvents = {
  OnPayBegin: new TypedKey<[AbstractClient, Role | undefined, Payment]>('OnPayBegin'),
  OnPayEnd: new TypedKey<[AbstractClient, Role | undefined, Payment & { result: PayResult }]>('OnPayEnd'),
} as const;

/** Emitted on the SDK's events after a successful payment. */
export class SDKPayEvent {
  static readonly EventName = new TypedKey<[SDKPayEvent]>('SDKPay');

  constructor(
    readonly payService: AbstractPayService,
    readonly payResult: PayResult,
  ) {}
}

import type { Platform } from '../api/Platform';
import type { PayOrder } from '../api/services';
import { WellKnownAssetTypes, WellKnownCurrencyIds } from '../asset/assetTypes';
import { ErrorCode } from '../base/ErrorCode';
import { throwError } from '../base/errors';
import type { AbstractMerchandise, ProductDetails } from '../shop/Merchandise';
import type { MerchandiseTemplate } from '../shop/MerchandiseTemplate';
import { SDKClientEvents, SDKPayEvent, type OrderOptions, type PayOptions, type PayResult } from './payTypes';
import { AbstractService, ServiceTypes } from './services';

const ID_TAG = '{0}';
const LOADING_DETAILS: ProductDetails = { formattedPrice: '...' };

const legalTenderOf = ({ price }: AbstractMerchandise) =>
  price.assets.find(
    ({ type, id }) => type === WellKnownAssetTypes.Currency && id === WellKnownCurrencyIds.LegalTender,
  );

/** The payment flow that all channels share: create an order on the platform, then let the channel pay it. */
export abstract class AbstractPayService extends AbstractService {
  readonly type = ServiceTypes.pay;
  productDetailsCacheEnabled = true;

  /** Whether a template that refers to another one is paid as that other template. */
  protected followsReferTo = true;
  /** By store product id. */
  private readonly productDetailsCache = new Map<string, ProductDetails>();
  private replacer: string | null = null;

  constructor(protected readonly platform: Platform) {
    super();
  }

  abstract payPayOrder(
    payOptions: PayOptions,
    orderOptions: OrderOptions,
    order: PayOrder,
  ): Promise<PayResult>;

  /** Turns a merchandise id into the store's product id, with "{0}" standing for the id. */
  get realProductIdReplacer(): string | null {
    return this.replacer;
  }

  set realProductIdReplacer(replacer: string | null) {
    if (replacer !== null && !replacer.includes(ID_TAG))
      throw new Error('invalid realProductIdReplacer,missing {0} tag');
    this.replacer = replacer;
  }

  async testCanPay(_payOptions: PayOptions): Promise<ErrorCode> {
    return ErrorCode.success();
  }

  async pay(payOptions: PayOptions): Promise<PayResult> {
    const { sdk } = this;
    // Checked first, so that a misconfigured service leaves no unpaid order behind.
    if (!sdk?.env.client) throw new Error('SDKEnv.client not set');
    const { client } = sdk.env;
    const orderOptions = this.toCreatePayOrderOptions(payOptions);
    const created = await this.platform.pay.createOrder(orderOptions);
    if (!created.isSuccess()) return created;
    const order = created.data;
    const payment = { payService: this, payOptions, orderOptions, order };
    client.events.emit(SDKClientEvents.OnPayBegin, client, client.currentRole, payment);
    const result = { ...(await this.payPayOrder(payOptions, orderOptions, order)), orderOptions, order };
    if (result.errorCode.isSuccess()) sdk.events.emit(SDKPayEvent.EventName, new SDKPayEvent(this, result));
    client.events.emit(SDKClientEvents.OnPayEnd, client, client.currentRole, { ...payment, result });
    return result;
  }

  /** For stores that keep purchases which were paid but not delivered. */
  async processUnfinishPurchases(): Promise<object> {
    return {};
  }

  toCreatePayOrderOptions(payOptions: PayOptions): OrderOptions {
    const { appId, server, role, shop, merchandise, quantity, clientType } = payOptions;
    const template = merchandise.template ?? throwError(`merchandise has no template: ${merchandise.id}`);
    return {
      appId,
      serverId: server.mainServer.id,
      userUid: role.userUid,
      roleUid: role.roleUid,
      clientType,
      productId: this.getOrderProductId(this.getActualMerchandiseTemplate(template).id),
      merchandiseId: merchandise.id,
      shopId: shop.id,
      quantity,
      // The server recovers the merchandise id from a store receipt with this regular expression.
      realProductIdPattern: this.replacer ? `^${this.replacer.replace(ID_TAG, '(\\S+)')}$` : '',
      productTotalPrice: this.getTotalPrice(merchandise, quantity),
      ...payOptions.orderOptions,
    };
  }

  getOrderProductId(id: string): string {
    return this.replacer?.replace(ID_TAG, () => id) ?? id;
  }

  getActualMerchandiseTemplate(template: MerchandiseTemplate): MerchandiseTemplate {
    return (this.followsReferTo && template.referToTemplate) || template;
  }

  isLegalTenderMerchandise(merchandise: AbstractMerchandise): boolean {
    return legalTenderOf(merchandise) !== undefined;
  }

  /** The real-money price; 0 if the merchandise has none. */
  getTotalPrice(merchandise: AbstractMerchandise, quantity?: number): number {
    return legalTenderOf(merchandise)?.getFinalNumber(quantity) ?? 0;
  }

  /** A service that returns true also implements `queryProductDetails0`. */
  haveProductDetails(): boolean {
    return false;
  }

  isMerchandiseHaveProductDetails(merchandise: AbstractMerchandise): boolean {
    return this.isLegalTenderMerchandise(merchandise);
  }

  /** Fills `productDetails` from the cache or the store. Merchandise that the store omits keeps a placeholder. */
  async queryProductDetails(merchandises: readonly AbstractMerchandise[]): Promise<void> {
    if (!this.haveProductDetails()) {
      for (const merchandise of merchandises) merchandise.productDetails = undefined;
      return;
    }
    const uncached: AbstractMerchandise[] = [];
    for (const merchandise of merchandises.filter((one) => this.isMerchandiseHaveProductDetails(one))) {
      const cached = this.productDetailsCache.get(this.getOrderProductId(merchandise.id));
      merchandise.productDetails = cached ?? LOADING_DETAILS;
      if (!cached) uncached.push(merchandise);
    }
    if (uncached.length === 0) return;
    const found = await this.queryProductDetails0(uncached);
    for (const merchandise of uncached) {
      const details = found.get(merchandise.id);
      if (!details) continue;
      merchandise.productDetails = details;
      if (this.productDetailsCacheEnabled)
        this.productDetailsCache.set(this.getOrderProductId(merchandise.id), details);
    }
  }

  clearProductDetailsCache(): void {
    this.productDetailsCache.clear();
  }

  /** Resolves to the details by merchandise id. */
  protected async queryProductDetails0(
    _merchandises: readonly AbstractMerchandise[],
  ): Promise<ReadonlyMap<string, ProductDetails>> {
    throw new Error('queryProductDetails0 not implemented');
  }
}

import { platform } from '@/engine';
import type { IapShopId } from '@/core/Const_Common';
import { GameStatistics } from '@/core/GameStatistics';
import { hostApp } from '@/core/hostApp';
import { Excel, type Row } from '@/excel';

type Product = Row<'purchaseConfig'>;

/** A mini-game host on iOS sells in its own currency, at this many units to the yuan. */
const HOST_CURRENCY_RATE = 10;

export const storeProductId = (product: Product): string =>
  platform.isNative && platform.os === 'iOS' ? product.IosPurchaseID : product.GpPurchaseID;

export const storeProducts = (): Product[] => [...Excel.purchaseConfig_all.values()];

/** The offer that the store sells under this id. */
export const GetProductsData = (productId: string): Product | null =>
  storeProducts().findLast((product) => storeProductId(product) === productId) ?? null;

export interface PriceLabel {
  /** Assign it to a label as it is. */
  readonly text: string;
  /** The price is in the host's currency: show its diamond icon beside the text. */
  readonly inHostCurrency: boolean;
}

/** The store's own price once it is known, until then the table's price in dollars. */
export function priceLabel(offerId: IapShopId): PriceLabel {
  const offer = Excel.ipaShopConfig(offerId);
  if (!offer) return { text: '无', inHostCurrency: false };
  if (hostApp.getIsIos()) return { text: String(HOST_CURRENCY_RATE * offer.price), inHostCurrency: true };
  const product = Excel.purchaseConfig(offerId);
  const info = product && GameStatistics.getProductInfo(storeProductId(product));
  return {
    text: info ? info.symbol + info.price : `$${product?.Content ?? offer.price}`,
    inHostCurrency: false,
  };
}

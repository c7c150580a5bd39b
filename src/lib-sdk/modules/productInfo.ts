import { fieldsOf, parseJson, textOf } from '../core/payload';

/** The store's record of a product. Fields beyond these are passed through. */
export interface ProductInfo {
  readonly sku: string;
  /** Without the currency. */
  readonly price: string;
  readonly symbol: string;
  readonly priceCountryCode: string;
}

const DEFAULT_SYMBOL = '¥';
const CurrencySymbols = new Map(
  Object.entries({ CNY: '¥', USD: '$', EUR: '€', KRW: '₩', GBP: '￡', CAD: 'C$', JPY: '¥' }),
);

/** Returns null unless the text is a JSON record with a price. */
export function parseProductInfo(text: string): ProductInfo | null {
  const record = fieldsOf(parseJson(text));
  if (record.price === undefined) return null;
  const [storeCode, code] = [record.priceCountryApiCode, record.priceCountryCode].map(textOf);
  const symbol =
    textOf(record.priceCountryApiType) || CurrencySymbols.get(storeCode) || CurrencySymbols.get(code);
  return {
    ...record,
    sku: textOf(record.sku),
    price: textOf(record.price),
    symbol: symbol ?? DEFAULT_SYMBOL,
    priceCountryCode: storeCode || code,
  };
}

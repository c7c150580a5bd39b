import { clock } from '@/engine';
import type { DataReader } from '../bytes/DataReader';
import { MerchandisePrice } from './MerchandisePrice';
import type { MerchandiseTemplate } from './MerchandiseTemplate';

/** Negative values mean no limit. */
export interface BuyLimit {
  /** How many may still be bought. */
  readonly available: number;
  /** The most that one purchase may take. */
  readonly max: number;
}

export interface BuyCondition extends BuyLimit {
  readonly type: string;
  readonly data: unknown;
}

/** A store's information about a product. */
export interface ProductDetails {
  readonly name?: string;
  readonly description?: string;
  readonly formattedPrice?: string;
}

const NO_LIMIT = -1;

/** The lowest of the limits that are set, or the first one if none is. */
function tightest(limits: readonly number[]): number {
  const set = limits.filter((limit) => limit >= 0);
  return set.length > 0 ? Math.min(...set) : limits[0];
}

/** A product as a shop currently offers it. */
export abstract class AbstractMerchandise {
  template?: MerchandiseTemplate;
  /** The end of the sale; time 0 means never. */
  expiration = new Date(0);
  /** The stock; negative for no limit. */
  availableQuantity = NO_LIMIT;
  buyConditions: readonly BuyCondition[] = [];
  /** The list price. */
  templatePrice = new MerchandisePrice();
  /** The price to pay now. */
  price = new MerchandisePrice();
  /** Filled in by a pay service. */
  productDetails?: ProductDetails;

  constructor(readonly id: string) {}

  get neverExpire(): boolean {
    return this.expiration.getTime() === 0;
  }

  /** Without buy conditions, one purchase takes one unit. */
  get canBuyNumber(): BuyLimit {
    const conditions = this.buyConditions;
    const expired = !this.neverExpire && this.expiration.getTime() < clock.now();
    return {
      available: expired
        ? 0
        : tightest([this.availableQuantity, ...conditions.map(({ available }) => available)]),
      max: conditions.length > 0 ? tightest([NO_LIMIT, ...conditions.map(({ max }) => max)]) : 1,
    };
  }

  get canBuy(): boolean {
    return this.canBuyNumber.available !== 0;
  }

  getDisplayName(): string {
    return this.productDetails?.name || (this.template?.name ?? '');
  }

  getDisplayDescription(): string {
    return this.productDetails?.description || (this.template?.name ?? '');
  }

  initTemplate(template: MerchandiseTemplate | undefined): void {
    this.template = template;
  }

  readFrom(reader: DataReader): void {
    this.expiration = new Date(reader.readInt64AsNumber());
    this.availableQuantity = reader.readInt();
    this.buyConditions = reader.readArray(() => ({
      type: reader.readUTF8(),
      data: reader.readJson(),
      available: reader.readInt(),
      max: reader.readInt(),
    }));
    this.templatePrice = MerchandisePrice.readFrom(reader);
    this.price = MerchandisePrice.readFrom(reader);
  }
}

export class MerchandiseImpl extends AbstractMerchandise {}

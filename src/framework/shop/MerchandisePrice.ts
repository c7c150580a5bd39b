import type { DataReader } from '../bytes/DataReader';

/** One of the things that a price charges, such as an amount of a currency. */
export class MerchandisePriceAsset {
  constructor(
    readonly type: string,
    readonly id: string,
    /** The list amount. */
    readonly number: number,
    /** The factor applied to the list amount; 1 for no discount. */
    readonly discount: number,
  ) {}

  /** Rounds the double product up exactly as the server does: 100 at 0.07 costs 8, not 7. */
  getFinalNumber(quantity = 1): number {
    return Math.ceil(this.number * this.discount) * quantity;
  }
}

export class MerchandisePrice {
  constructor(readonly assets: readonly MerchandisePriceAsset[] = []) {}

  static readFrom(reader: DataReader): MerchandisePrice {
    return new MerchandisePrice(
      reader.readArray(
        () =>
          new MerchandisePriceAsset(
            reader.readUTF8(),
            reader.readUTF8(),
            reader.readInt64AsNumber(),
            reader.readDouble(),
          ),
      ),
    );
  }

  get isFree(): boolean {
    return !this.assets.some((asset) => asset.getFinalNumber() > 0);
  }
}

/** A thing and its amount: an item, a currency, a kind of buff. Some tables give a third number its own meaning. */
export class itemData {
  extent?: number;

  constructor(
    public key: number,
    public value: number,
    extent?: number,
  ) {
    if (extent !== undefined) this.extent = extent;
  }
}

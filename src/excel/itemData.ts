/**
 * An id (of an item, a currency or a buff type) and an amount. The meaning of `extent` depends on the table.
 */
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

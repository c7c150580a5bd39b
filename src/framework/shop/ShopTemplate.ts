export const ShopCategory = { Global: 0, Role: 1 } as const;

/** A row of the shop table. Its other columns are the server's concern. */
export interface ShopTemplate {
  readonly id: string;
  readonly type: string;
}

/** Shop rows are used as loaded. */
export const loadShopTemplateTransform = (row: ShopTemplate): ShopTemplate => row;

export const WellKnownAssetTypes = { Item: 'Item', Currency: 'Currency', Rule: 'Rule' } as const;
export const CollectionAssetType = { List: 'List' } as const;

export const WellKnownCurrencyIds = {
  /** Real money, in hundredths of its unit. */
  LegalTender: 'LegalTender',
  /** Vouchers, which pay real-money prices one to one. */
  InternalLegalTender: '_ItrPoint',
} as const;

/** The client has no creator for `FirstReach`. */
export const RuleType = { All: 'All', FirstReach: 'FirstReach', MOfN: 'MOfN' } as const;

export const AssetSeparatorType = {
  /** Between the fields of one entry. */
  Second: ',',
  /** Between entries. */
  Data: ';',
} as const;

/** Splits a text and drops the empty pieces. Pieces are not trimmed. */
export const cut = (text: string, separator: string): string[] => text.split(separator).filter(Boolean);

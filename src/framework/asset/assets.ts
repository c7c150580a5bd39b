import type { AssetDefinition } from './AssetDefinition';
import { CollectionAssetType, WellKnownAssetTypes } from './assetTypes';

/** Something that the server grants: an amount of an item or a currency, or a list of such amounts. */
export abstract class AbstractAsset {
  protected constructor(
    readonly type: string,
    readonly id: string,
    public num: number,
    readonly definition?: AssetDefinition,
  ) {}

  abstract clone(): AbstractAsset;

  /** The leaf assets, with all lists flattened. */
  tileAssets(): AbstractAsset[] {
    return [this];
  }

  isCanMergeTo(other: AbstractAsset): boolean {
    return this.type === other.type && this.id === other.id;
  }

  /** Copies of the leaf assets, with the amounts of equal ones added up. */
  mergeAll(): AbstractAsset[] {
    const merged: AbstractAsset[] = [];
    for (const leaf of this.tileAssets()) {
      const same = merged.find((asset) => leaf.isCanMergeTo(asset));
      if (same) same.num += leaf.num;
      else merged.push(leaf.clone());
    }
    return merged;
  }
}

export class AssetList extends AbstractAsset {
  readonly assets: readonly AbstractAsset[];

  /** Children that could not be made are left out. */
  constructor(id: string, children: readonly (AbstractAsset | undefined)[], definition?: AssetDefinition) {
    const assets = children.filter((child) => child !== undefined);
    super(CollectionAssetType.List, id, assets.length, definition);
    this.assets = assets;
  }

  clone(): AssetList {
    const children = this.assets.map((asset) => asset.clone());
    return new AssetList(this.id, children, this.definition);
  }

  override tileAssets(): AbstractAsset[] {
    return this.assets.flatMap((asset) => asset.tileAssets());
  }
}

export class CurrencyAsset extends AbstractAsset {
  constructor(id: string, num: number, definition?: AssetDefinition) {
    super(WellKnownAssetTypes.Currency, id, num, definition);
  }

  clone(): CurrencyAsset {
    return new CurrencyAsset(this.id, this.num, this.definition);
  }
}

import { Component, type Asset, type AssetType } from '@/engine';
import { LogMgr } from './LogMgr';
import { ResLoader, type BundleLike } from './ResLoader';

/**
 * Owns what its node has loaded: one reference for every asset handed to it, given back when the node is
 * destroyed. Base of all screens and battle objects.
 */
export class ResKeeper extends Component {
  private _autoRes: Asset[] = [];

  async _loadRes<T extends Asset>(bundle: BundleLike, path: string, type: AssetType<T>): Promise<T | null> {
    const asset = await ResLoader.loadRes(bundle, path, type);
    if (asset) this.autoReleaseRes(asset);
    return asset;
  }

  async _loadDir<T extends Asset>(bundle: BundleLike, dir: string, type: AssetType<T>): Promise<T[] | null> {
    const assets = await ResLoader.loadDir(bundle, dir, type);
    for (const asset of assets ?? []) this.autoReleaseRes(asset);
    return assets;
  }

  /** An asset that arrives after the node is gone takes no reference. */
  autoReleaseRes(asset: Asset): void {
    if (!this.isValid) return;
    asset.addRef();
    this._autoRes.push(asset);
  }

  _releaseAutoRes(): void {
    if (!this.isValid) return;
    for (const asset of this._autoRes) asset.decRef();
    this._autoRes = [];
  }

  /** The battle and the side games call it once an update on their objects; the engine never does. */
  onUpdate(_dt: number): void {}

  override onDestroy(): void {
    if (this._autoRes.length > 0) {
      LogMgr.debug('auto release all resources:', ...this._autoRes.map((asset) => asset.name));
    }
    this._releaseAutoRes();
  }
}

import { Component, type Asset, type AssetType } from '@/engine';
import { LogMgr } from './LogMgr';
import { ResLoader, type BundleLike } from './ResLoader';

/**
 * Holds a reference to every asset that its node has loaded, and releases them when the node is destroyed.
 * The base of all screens and battle objects.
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

  /** An asset that arrives after the node was destroyed isn't referenced. */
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

  /** Called in every update by the battle or a side game, never by the engine. */
  onUpdate(_dt: number): void {}

  override onDestroy(): void {
    if (this._autoRes.length > 0) {
      LogMgr.debug('auto release all resources:', ...this._autoRes.map((asset) => asset.name));
    }
    this._releaseAutoRes();
  }
}

import {
  loadBundle,
  loadedBundle,
  loadRemote,
  Picture,
  type Asset,
  type AssetType,
  type Bundle,
  type PreloadOptions,
  type RemoteOptions,
} from '@/engine';
import { BundleNames } from './BundleNames';
import { LogMgr } from './LogMgr';
import { SingletonMgr } from './SingletonMgr';

export type BundleLike = Bundle | string;

/**
 * Loads assets by bundle and path, without taking references. Every failure resolves to null and logs one
 * line.
 */
class Loader extends SingletonMgr {
  private readonly _loadingBundles = new Map<string, Promise<Bundle | null>>();

  /** Concurrent calls share one load, and one log line if it fails. */
  loadBundle(name: string): Promise<Bundle | null> {
    const pending = this._loadingBundles.get(name);
    if (pending) return pending;
    const loading = loadBundle(name === BundleNames.Resouce ? 'resources' : name, {
      failed: () => LogMgr.error(`Failed to load bundle: ${name}`),
    }).finally(() => this._loadingBundles.delete(name));
    this._loadingBundles.set(name, loading);
    return loading;
  }

  async loadRes<T extends Asset>(from: BundleLike, path: string, type: AssetType<T>): Promise<T | null> {
    const bundle = await this.bundleOf(from, path);
    if (!bundle) return null;
    return bundle.load(path, type, () =>
      LogMgr.error(`Failed to load res: bundle:${bundle.name} , url:${path}`),
    );
  }

  loadSprite(from: BundleLike, path: string): Promise<Picture | null> {
    return this.loadRes(from, path, Picture);
  }

  async loadDir<T extends Asset>(from: BundleLike, dir: string, type: AssetType<T>): Promise<T[] | null> {
    const bundle = await this.bundleOf(from, dir);
    if (!bundle) return null;
    return bundle.loadDir(dir, type, () => LogMgr.error(`Failed to load dir: ${bundle.name} , ${dir}`));
  }

  /** Resolves to null if the bundle or any of the assets failed to load. */
  async preload(
    from: BundleLike,
    paths: string | readonly string[],
    options: PreloadOptions = {},
  ): Promise<Asset[] | null> {
    const bundle = await this.bundleOf(from, String(paths));
    return bundle && bundle.preload(paths, options);
  }

  /** Doesn't log failures, because every caller has a fallback. */
  async loadRemote(url: string, options: RemoteOptions = {}): Promise<Asset | null> {
    return url ? loadRemote(url, options) : null;
  }

  private async bundleOf(from: BundleLike, wanted: string): Promise<Bundle | null> {
    const bundle = typeof from === 'string' ? (loadedBundle(from) ?? (await this.loadBundle(from))) : from;
    if (!bundle) console.error(`bundle is null, ${wanted}`);
    return bundle;
  }
}

export const ResLoader = Loader.getInstance();

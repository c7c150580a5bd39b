/*
 * Lets the framework work with engine bundles through its own interface. The manager looks bundles
 * up in the engine and hands them out as cached CCResBundle adapters, whose loaders return
 * promises.
 */
import {
  JsonAsset,
  loadedBundle,
  loadedBundles,
  TextAsset,
  type Asset,
  type AssetType,
  type Bundle,
} from '@/engine';
import type { ResBundle, ResBundleManager } from '@/framework/base/resBundleManager';
import { bundleManager } from './bundleManager';
import { orFail } from './orFail';

/**
 * Weak keys, so this cache doesn't keep a bundle in memory.
 */
const wrappers = new WeakMap<Bundle, CCResBundle>();

/** Adapts an engine bundle to the framework's interface. */
export class CCResBundle implements ResBundle {
  /**
   * Private, so that adapters come from `of` and stay unique per bundle.
   */
  private constructor(private readonly _bundle: Bundle) {}

  /** Returns the same adapter for the same bundle. */
  static of(bundle: Bundle): CCResBundle {
    if (!wrappers.has(bundle)) wrappers.set(bundle, new CCResBundle(bundle));
    return wrappers.get(bundle)!;
  }

  load<T extends Asset>(path: string, type: AssetType<T>): Promise<T> {
    return orFail((failed) => this._bundle.load(path, type, failed));
  }

  async loadJson(path: string): Promise<unknown> {
    return (await this.load(path, JsonAsset)).json;
  }

  async loadText(path: string): Promise<string> {
    return (await this.load(path, TextAsset)).text;
  }
}

/** Gives the framework access to the engine's bundles, however they were loaded. */
export class CCResBundleManager implements ResBundleManager {
  allBundles(): CCResBundle[] {
    // `of` is passed unbound, so it must not use `this`.
    return loadedBundles().map(CCResBundle.of);
  }

  getBundle(name: string): CCResBundle | null {
    const bundle = loadedBundle(name);
    return bundle && CCResBundle.of(bundle);
  }

  ensureLoadBundles(names: readonly string[]): Promise<Bundle[]> {
    // Yields engine bundles, not adapters, once all are loaded; a single failure rejects the whole
    // call.
    return Promise.all(bundleManager.ensureBundles(names).map(({ promiseProxy }) => promiseProxy.promise));
  }
}

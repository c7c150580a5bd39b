/*
 * Keeps one load record per bundle name, so that callers asking for the same bundle share a single
 * load and its progress. `ensureBundle` stores a record and starts `load`, which announces the
 * start, lets `fetch` make the attempts, settles the record's promise and announces the end. A
 * bundle can be read synchronously through `getBundle` only after its load has succeeded; before
 * that, callers wait on the record's promise.
 */
import { loadBundle, type AssetType, type Bundle } from '@/engine';
import { remove } from './Array.ext';
import { CCUtils } from './CCUtils';
import { LogMgr } from './LogMgr';
import { orFail } from './orFail';
import type { ProgressMonitor } from './ProgressMonitor';
import { ProgressPromise } from './ProgressPromise';

export interface BundleListener {
  loadStart?(name: string): void;
  loadUpdate?(name: string, loaded: number, total: number): void;
  /**
   * Called after success and failure alike; `bundle` is null when the load failed.
   */
  loadEnd?(name: string, error: unknown, bundle: Bundle | null): void;
}

export class BundleLoadRecord {
  readonly promiseProxy = new ProgressPromise<Bundle>();
  /**
   * Must stay below `promiseProxy`, because field initializers run in order and this one reads it.
   */
  readonly progress = this.promiseProxy.progress;
}

/**
 * Failed attempts that are followed by another one. With 3, a bundle is requested up to four
 * times.
 */
const RETRIES = 3;
/**
 * A bundle reports no progress while it loads, so its progress is derived from time for this many seconds.
 */
const TICK_SECONDS = 30;

/**
 * Loads bundles for the framework, with retries, progress and listeners. Game code uses `ResLoader`; both
 * return the same bundle.
 */
class BundleManager {
  private readonly _bundlePromises = new Map<string, BundleLoadRecord>();
  private readonly _loadedBundles = new Map<string, Bundle>();
  private readonly _listeners: BundleListener[] = [];

  addListener(listener: BundleListener): void {
    this._listeners.push(listener);
  }

  removeListener(listener: BundleListener): void {
    remove(this._listeners, listener);
  }

  /** Returns the running or successful load, or starts a new one. */
  ensureBundle(name: string): BundleLoadRecord {
    const known = this._bundlePromises.get(name);
    // A failed record is replaced, so asking again starts a new load. Whoever holds the old record
    // keeps its error.
    if (known && !known.promiseProxy.error) return known;
    const record = new BundleLoadRecord();
    // Stored before `load` runs, because `load` calls the `loadStart` listeners synchronously. A
    // listener that asks for the same bundle then gets this record instead of starting a second
    // load.
    this._bundlePromises.set(name, record);
    void this.load(name, record);
    return record;
  }

  ensureBundles(names: readonly string[]): BundleLoadRecord[] {
    return names.map((name) => this.ensureBundle(name));
  }

  getBundle(name: string): Bundle {
    const bundle = this.tryGetBundle(name);
    if (!bundle) throw new Error(`asset bundle not load yet: ${name}`);
    return bundle;
  }

  tryGetBundle(name: string): Bundle | null {
    return this._loadedBundles.get(name) ?? null;
  }

  /** Rejects as soon as one asset fails. */
  async preloadBundleResourceInDir(
    name: string,
    dir: string,
    { excludeAssetTypes = [] }: { excludeAssetTypes?: readonly AssetType[] } = {},
  ): Promise<void> {
    const bundle = await this.ensureBundle(name).promiseProxy.promise;
    const wanted = bundle.list(dir).filter(({ type }) => !excludeAssetTypes.includes(type));
    // With nothing to preload, this resolves at once. A failure doesn't stop the other preloads
    // that are already running.
    await Promise.all(
      wanted.map(({ path, type }) => orFail((failed) => bundle.preload(path, { type, failed }))),
    );
  }

  private async load(name: string, { progress, promiseProxy }: BundleLoadRecord): Promise<void> {
    LogMgr.debug(`fireLoadStart:${name}`);
    this.tell((listener) => listener.loadStart?.(name));
    progress.name = name;
    progress.enableTimeTick(TICK_SECONDS);
    progress.update(0, 1);
    try {
      const bundle = await this.fetch(name, progress);
      // Stored before the promise resolves, so that code waiting for it can call `getBundle` right
      // away.
      this._loadedBundles.set(name, bundle);
      promiseProxy.resolve(bundle);
    } catch (error) {
      LogMgr.error(`load bundle[${name}] fail`, error);
      promiseProxy.reject(error);
    }
    progress.complete();
    LogMgr.debug(`fireLoadEnd:${name}`);
    this.tell((listener) => listener.loadEnd?.(name, promiseProxy.error ?? null, this.tryGetBundle(name)));
  }

  private async fetch(name: string, monitor: ProgressMonitor): Promise<Bundle> {
    const progress = CCUtils.safeOnProgress((loaded, total) => {
      monitor.update(loaded, total);
      this.tell((listener) => listener.loadUpdate?.(name, loaded, total));
    });
    for (let retry = 1; retry <= RETRIES; retry++) {
      const bundle = await loadBundle(name, {
        progress,
        failed: () => LogMgr.info(`retrying load bundle[${name}], ${retry}/${RETRIES}...`),
      });
      if (bundle) return bundle;
    }
    // The last attempt rejects with the engine's error, which `load` passes on to the record.
    return orFail((failed) => loadBundle(name, { progress, failed }));
  }

  private tell(news: (listener: BundleListener) => void): void {
    // Iterates over a copy, so a listener may remove itself while being called without the next
    // one being skipped.
    for (const listener of [...this._listeners]) news(listener);
  }
}

export const bundleManager = new BundleManager();

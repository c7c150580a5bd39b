import type { Asset, AssetType } from '@/engine';

/** An asset bundle as the framework uses it. Loading a missing asset rejects. */
export interface ResBundle {
  load<T extends Asset>(path: string, type: AssetType<T>): Promise<T>;
  loadJson(path: string): Promise<unknown>;
  loadText(path: string): Promise<string>;
}

export interface ResBundleManager {
  allBundles(): ResBundle[];
  getBundle(name: string): ResBundle | null;
  ensureLoadBundles(names: readonly string[]): Promise<unknown[]>;
}

let adapter: ResBundleManager | null = null;

export function setResBundleManager(manager: ResBundleManager): void {
  adapter = manager;
}

function installed(): ResBundleManager {
  if (!adapter) throw new Error('please invoke setResBundleManager first');
  return adapter;
}

/** Forwards to the implementation that the game installed with `setResBundleManager`. */
export const resBundleManager: ResBundleManager = {
  allBundles: () => installed().allBundles(),
  getBundle: (name) => installed().getBundle(name),
  ensureLoadBundles: (names) => installed().ensureLoadBundles(names),
};

/** A bundle as the framework sees it. What can't be had fails. */
export interface ResBundle {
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

/** The framework's way to the bundles of whatever engine it runs with. */
export const resBundleManager: ResBundleManager = {
  allBundles: () => installed().allBundles(),
  getBundle: (name) => installed().getBundle(name),
  ensureLoadBundles: (names) => installed().ensureLoadBundles(names),
};

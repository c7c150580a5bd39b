import { Bundle, type BundleParts, type Failed, type Progress } from './bundle';
import { importing } from './download';
import { fault } from './faults';
import { Picture } from './picture';

type Source = () => Promise<BundleParts>;

const sources = new Map<string, Source>();
const loaded = new Map<string, Bundle>();
const loading = new Map<string, Promise<Bundle>>();

/** Registers bundles under the folder names of their index modules: "/bundles/home/index.ts" is "home". */
export function addBundles(indexFiles: Readonly<Record<string, Source>>): void {
  for (const [file, source] of Object.entries(indexFiles)) sources.set(file.split('/').at(-2)!, source);
}

export interface BundleOptions {
  /** Counts files; a bundle's code and manifests count as one. */
  progress?: Progress;
  failed?: Failed;
}

/**
 * Loads a bundle's code and manifests. Concurrent calls share one download. Resolves to null on failure, and
 * the next call tries again.
 */
export async function loadBundle(
  name: string,
  { progress, failed }: BundleOptions = {},
): Promise<Bundle | null> {
  let bundle = loaded.get(name);
  try {
    bundle ??= await (loading.get(name) ?? start(name));
    progress?.(1, 1);
    return bundle;
  } catch (error) {
    if (failed) failed(error);
    else report(name, error);
    return null;
  }
}

function start(name: string): Promise<Bundle> {
  const pending = fetchBundle(name).finally(() => loading.delete(name));
  loading.set(name, pending);
  return pending;
}

async function fetchBundle(name: string): Promise<Bundle> {
  const source = sources.get(name);
  if (!source) throw new Error('There is no such bundle');
  const bundle = new Bundle(name, await importing(source()));
  loaded.set(name, bundle);
  return bundle;
}

const reported = new WeakSet<object>();

/** Logs a failure once, however many callers were waiting for that load. */
function report(name: string, error: unknown): void {
  if (typeof error === 'object' && error !== null) {
    if (reported.has(error)) return;
    reported.add(error);
  }
  fault(error, `Loading the bundle "${name}"`);
}

export function loadedBundle(name: string): Bundle | null {
  return loaded.get(name) ?? null;
}

/** In the order they were loaded. */
export function loadedBundles(): Bundle[] {
  return [...loaded.values()];
}

/** Looks up an image such as "common/res/prop/gold". Returns null unless its bundle is loaded. */
export function findPicture(name: string): Picture | null {
  const slash = name.indexOf('/');
  return loadedBundle(name.slice(0, slash))?.peek(name.slice(slash + 1), Picture) ?? null;
}

/** Like `findPicture`, but loads the bundle first if necessary. */
export async function fetchPicture(name: string): Promise<Picture | null> {
  const slash = name.indexOf('/');
  const bundle = await loadBundle(name.slice(0, slash));
  return (await bundle?.load(name.slice(slash + 1), Picture)) ?? null;
}

import { Bundle, type BundleParts, type Failed, type Progress } from './bundle';
import { fault } from './faults';
import { Picture } from './picture';

type Source = () => Promise<BundleParts>;

const sources = new Map<string, Source>();
const loaded = new Map<string, Bundle>();
const loading = new Map<string, Promise<Bundle>>();

/** Makes bundles known by the folders of their index files: "/bundles/home/index.ts" is "home". */
export function addBundles(indexFiles: Readonly<Record<string, Source>>): void {
  for (const [file, source] of Object.entries(indexFiles)) sources.set(file.split('/').at(-2)!, source);
}

export interface BundleOptions {
  /** Counts files: a bundle's code and lists are one. */
  progress?: Progress;
  failed?: Failed;
}

/**
 * Brings a bundle's code and lists, once for all who ask meanwhile. One at hand answers at once; one that
 * can't be had gives null, and the next call tries again.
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
    else tell(name, error);
    return null;
  }
}

function start(name: string): Promise<Bundle> {
  const arriving = fetchBundle(name).finally(() => loading.delete(name));
  loading.set(name, arriving);
  return arriving;
}

async function fetchBundle(name: string): Promise<Bundle> {
  const source = sources.get(name);
  if (!source) throw new Error('There is no such bundle');
  const bundle = new Bundle(name, await source());
  loaded.set(name, bundle);
  return bundle;
}

const told = new WeakSet<object>();

/** One line, however many waited for the same load. */
function tell(name: string, error: unknown): void {
  if (typeof error === 'object' && error !== null) {
    if (told.has(error)) return;
    told.add(error);
  }
  fault(error, `Loading the bundle "${name}"`);
}

export function loadedBundle(name: string): Bundle | null {
  return loaded.get(name) ?? null;
}

/** In the order of their arrival. */
export function loadedBundles(): Bundle[] {
  return [...loaded.values()];
}

/** A picture by its bundle and its path there, if the bundle is at hand: "common/res/prop/gold". */
export function findPicture(name: string): Picture | null {
  const slash = name.indexOf('/');
  return loadedBundle(name.slice(0, slash))?.peek(name.slice(slash + 1), Picture) ?? null;
}

/** The same of a bundle that may have to be brought first. */
export async function fetchPicture(name: string): Promise<Picture | null> {
  const slash = name.indexOf('/');
  const bundle = await loadBundle(name.slice(0, slash));
  return (await bundle?.load(name.slice(slash + 1), Picture)) ?? null;
}

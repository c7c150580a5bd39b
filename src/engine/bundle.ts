import { Asset, type AssetType } from './asset';
import { fault } from './faults';
import { extensionOf, fileTypeOf, laterAtLeast, readFile } from './files';
import { Picture, type PictureManifest } from './picture';
import { SoundClip, type SoundEntry } from './sound';

/** The contents of a bundle's index module, keyed by file name. */
export interface BundleParts {
  /** Modules whose default export is an asset, or a record of assets by path. Others are helpers. */
  readonly modules: Readonly<Record<string, { default?: unknown }>>;
  /** The manifests `pictures.json` and `sounds.json` from the content build. */
  readonly lists: Readonly<Record<string, unknown>>;
  /** The URLs of all other files, which are fetched on demand. */
  readonly files: Readonly<Record<string, string>>;
}

/** A custom error handler for a load. Without one, the engine logs the failure. */
export type Failed = (error: unknown) => void;
export type Progress = (done: number, total: number) => void;

export interface PreloadOptions {
  /** Selects among several assets at one path. By default all of them are loaded. */
  type?: AssetType;
  /** See `Asset.fetch`. */
  onlyFiles?: boolean;
  progress?: Progress;
  failed?: Failed;
}

/** One loadable asset. */
interface Entry {
  readonly path: string;
  readonly type: AssetType;
  /** Null until the file has been fetched. */
  asset: Asset | null;
  readonly file?: { readonly address: string; readonly extension: string };
  pending?: Promise<Asset> | null;
}

/** Maps both "./prefab/a.ts" and "/bundles/home/prefab/a.ts" to "prefab/a.ts". */
const inside = (file: string) => file.replace(/^(\.|\/[^/]+\/[^/]+)\//, '');

/** An image's path may end in "/spriteFrame". */
const plain = (path: string) => path.replace(/\/spriteFrame$/, '');

const isA = (type: AssetType, wanted: AssetType) => type === wanted || type.prototype instanceof wanted;

/**
 * Loads assets by path and type. A load completes at least one update later, even from the cache, so that no
 * caller comes to rely on caching. A failed load resolves to null.
 */
export class Bundle {
  private readonly entries = new Map<string, Entry[]>();

  constructor(
    readonly name: string,
    { modules, lists, files }: BundleParts,
  ) {
    const addresses = new Map(Object.entries(files).map(([file, address]) => [inside(file), address]));
    for (const [file, module] of Object.entries(modules)) this.addModule(inside(file), module.default);
    for (const [file, list] of Object.entries(lists)) {
      if (inside(file) === 'pictures.json') this.addPictures(list as PictureManifest, addresses);
      if (inside(file) === 'sounds.json') this.addSounds(list as Record<string, SoundEntry>, addresses);
    }
    for (const [file, address] of addresses) this.addFile(file, address);
  }

  async load<T extends Asset>(path: string, type: AssetType<T>, failed?: Failed): Promise<T | null> {
    const entry = this.find(path, type);
    return this.settle(entry ? read(entry) : missing(), path, failed) as Promise<T | null>;
  }

  /** Loads every asset of that type under a folder, sorted by path. */
  loadDir<T extends Asset>(dir: string, type: AssetType<T>, failed?: Failed): Promise<T[] | null> {
    const all = Promise.all(this.below(dir, type).map(read));
    return this.settle(all, dir, failed) as Promise<T[] | null>;
  }

  /**
   * Loads assets together with their heavy data, such as textures, which is otherwise fetched on first use.
   */
  preload(
    paths: string | readonly string[],
    { type = Asset, onlyFiles, progress, failed }: PreloadOptions = {},
  ): Promise<Asset[] | null> {
    const wanted = [paths].flat().map((path) => this.at(path, type));
    const entries = wanted.flat();
    let done = 0;
    const fetch = async (entry: Entry): Promise<Asset> => {
      const asset = await read(entry);
      await asset.fetch?.(onlyFiles);
      progress?.(++done, entries.length);
      return asset;
    };
    const all = wanted.some((found) => found.length === 0) ? missing() : Promise.all(entries.map(fetch));
    return this.settle(all, [paths].flat().join(', '), failed);
  }

  /** Lists the assets under a folder, sorted by path. */
  list(dir = '', type: AssetType = Asset): { path: string; type: AssetType }[] {
    return this.below(dir, type).map((entry) => ({ path: entry.path, type: entry.type }));
  }

  /** Returns an asset synchronously, or null if it is a file that hasn't been fetched yet. */
  peek<T extends Asset>(path: string, type: AssetType<T>): T | null {
    return (this.find(path, type)?.asset as T | undefined) ?? null;
  }

  /**
   * Frees every unreferenced asset; the others are freed with their last reference. All can be loaded again.
   */
  release(): void {
    for (const entry of [...this.entries.values()].flat()) entry.asset?.release();
  }

  private at(path: string, type: AssetType): Entry[] {
    return (this.entries.get(plain(path)) ?? []).filter((entry) => isA(entry.type, type));
  }

  private find(path: string, type: AssetType): Entry | null {
    return this.at(path, type)[0] ?? null;
  }

  private below(dir: string, type: AssetType): Entry[] {
    const start = dir === '' ? '' : `${dir.replace(/\/$/, '')}/`;
    const paths = [...this.entries.keys()].filter((path) => path.startsWith(start)).sort();
    return paths.flatMap((path) => this.at(path, type));
  }

  private async settle<T>(load: Promise<T>, path: string, failed?: Failed): Promise<T | null> {
    try {
      return await laterAtLeast(load);
    } catch (error) {
      if (failed) failed(error);
      else fault(error, `Loading "${path}" from the bundle "${this.name}"`);
      return null;
    }
  }

  private enter(entry: Entry): void {
    const others = this.entries.get(entry.path);
    if (others) others.push(entry);
    else this.entries.set(entry.path, [entry]);
  }

  private add(path: string, asset: Asset): void {
    asset.name = path;
    this.enter({ path, type: asset.constructor as unknown as AssetType, asset });
  }

  private addModule(file: string, given: unknown): void {
    if (given === undefined) return;
    const path = file.replace(/\.ts$/, '');
    const assets = given instanceof Asset ? { [path]: given } : (given as Record<string, unknown>);
    for (const [at, asset] of Object.entries(assets)) {
      if (asset instanceof Asset) this.add(at, asset);
      else fault(new Error(`"${at}" is no asset`), `The module "${file}" of the bundle "${this.name}"`);
    }
  }

  private addPictures({ pages, pictures }: PictureManifest, addresses: Map<string, string>): void {
    const places = pages.map(({ file, ...page }) => ({ url: addresses.get(file) ?? '', ...page }));
    for (const [path, entry] of Object.entries(pictures)) {
      this.add(path, new Picture(places[entry.page], entry));
    }
  }

  private addSounds(sounds: Record<string, SoundEntry>, addresses: Map<string, string>): void {
    for (const [path, { file, seconds, loop }] of Object.entries(sounds)) {
      this.add(path, new SoundClip(addresses.get(file) ?? '', seconds, loop));
    }
  }

  private addFile(file: string, address: string): void {
    const extension = extensionOf(file);
    if (!extension) return;
    const path = file.slice(0, -extension.length);
    this.enter({ path, type: fileTypeOf(extension).type, asset: null, file: { address, extension } });
  }
}

const missing = (): Promise<never> => Promise.reject(new Error('There is no such asset'));

/** Concurrent reads of a file share one download. */
function read(entry: Entry): Promise<Asset> {
  if (entry.asset) return Promise.resolve(entry.asset);
  return (entry.pending ??= fetchFile(entry));
}

async function fetchFile(entry: Entry): Promise<Asset> {
  const { address, extension } = entry.file!;
  try {
    const asset = await readFile(address, extension);
    asset.name = entry.path;
    asset.forget = () => (entry.asset = null);
    return (entry.asset = asset);
  } finally {
    entry.pending = null;
  }
}

/**
 * An asset loaded from a bundle. Assets are reference-counted: an unreferenced one may free its heavy data,
 * which is fetched again on its next use.
 */
export abstract class Asset {
  /** The asset's path inside its bundle. */
  name = '';
  private references = 0;

  get refCount(): number {
    return this.references;
  }

  addRef(): void {
    this.references++;
  }

  decRef(): void {
    if (this.references === 0) return;
    this.references--;
    this.release();
  }

  /** Frees the heavy data and the cache entry, unless the asset is still referenced. */
  release(): void {
    if (this.references > 0) return;
    this.free?.();
    this.forget?.();
  }

  /**
   * Fetches the heavy data ahead of its first use. Rejects if the download fails. With `onlyFiles`, images are downloaded
   * into the browser's cache, but take no memory yet.
   */
  fetch?(onlyFiles?: boolean): Promise<void>;

  /** Frees the heavy data, such as a decoded sound or a texture. */
  protected free?(): void;

  /** @internal Removes the asset from its bundle's cache. */
  forget: (() => void) | null = null;
}

export type AssetType<T extends Asset = Asset> = abstract new (...args: never[]) => T;

/** The parsed value is shared by all readers, so don't modify it. */
export class JsonAsset extends Asset {
  constructor(readonly json: unknown) {
    super();
  }
}

export class TextAsset extends Asset {
  constructor(readonly text: string) {
    super();
  }
}

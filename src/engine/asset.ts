/**
 * Something loaded from a bundle. References count who needs it; keepers give theirs back with their node.
 * An asset nobody needs may drop what is heavy (`free`) and is fetched again at its next use.
 */
export abstract class Asset {
  /** Its path inside its bundle. */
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

  /** Lets go of what is heavy and of its place in the cache, unless somebody still needs it. */
  release(): void {
    if (this.references > 0) return;
    this.free?.();
    this.forget?.();
  }

  /** Fetches what is heavy ahead of its first use. Fails when it can't be had. */
  fetch?(): Promise<void>;

  /** A decoded sound, a texture. */
  protected free?(): void;

  /** @internal Set by the bundle that remembers it for the next load. */
  forget: (() => void) | null = null;
}

export type AssetType<T extends Asset = Asset> = abstract new (...args: never[]) => T;

/** A JSON file. Rows and points are shared by all readers. */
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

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
    if (--this.references === 0) this.free?.();
  }

  /** Lets go of what is heavy: a decoded sound, a texture. */
  protected free?(): void;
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

import { Asset } from './asset';
import { preloadPage } from './screen';

/** The nine-slice borders that aren't stretched, in design pixels. */
export type Insets = readonly [left: number, top: number, right: number, bottom: number];

/** An image's entry in its bundle's manifest, as written by the content build. */
export interface PictureEntry {
  /** Natural, untrimmed size in design pixels. */
  size: readonly [width: number, height: number];
  /** The index of the atlas page. `frame` is the position on it, in page pixels. */
  page: number;
  frame: readonly [x: number, y: number, width: number, height: number];
  /** The offset of the trimmed part within the untrimmed image, in design pixels. */
  trim: readonly [left: number, top: number];
  insets?: Insets;
}

export interface PictureManifest {
  /** The atlas pages' file names, and their page pixels per design pixel. For `mipmaps`, see `PicturePage`. */
  pages: { file: string; scale: number; mipmaps?: boolean }[];
  pictures: Record<string, PictureEntry>;
}

/** An atlas page. Its pixels are fetched when it is first drawn or preloaded. */
export interface PicturePage {
  readonly url: string;
  readonly scale: number;
  /** Whether its images are also drawn much smaller than at their own size. */
  readonly mipmaps?: boolean;
  /** Replaces the file at `url` with ASTC data in 8 × 8 blocks, which mobile GPUs read directly. */
  readonly astc?: { readonly width: number; readonly height: number; readonly blocks: Uint8Array };
  /**
   * @internal How many of its images are referenced. With none, the pixels are only kept while they are being
   * drawn.
   */
  holders?: number;
}

/** An image on an atlas page. Its size is also known in headless runs. */
export class Picture extends Asset {
  constructor(
    readonly page: PicturePage,
    readonly entry: PictureEntry,
  ) {
    super();
  }

  get width(): number {
    return this.entry.size[0];
  }

  get height(): number {
    return this.entry.size[1];
  }

  get insets(): Insets | null {
    return this.entry.insets ?? null;
  }

  override addRef(): void {
    if (this.refCount === 0) this.page.holders = (this.page.holders ?? 0) + 1;
    super.addRef();
  }

  override decRef(): void {
    if (this.refCount === 1) this.page.holders!--;
    super.decRef();
  }

  override async fetch(onlyFiles = false): Promise<void> {
    if (!(await preloadPage(this.page, onlyFiles)))
      throw new Error(`Failed to load the atlas page ${this.page.url}`);
  }
}

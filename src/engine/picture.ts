import { Asset } from './asset';
import { preloadPage } from './screen';

/** Left, top, right, bottom: what nine slices leave unstretched, in design pixels. */
export type Insets = readonly [left: number, top: number, right: number, bottom: number];

/** A picture as the manifest of its bundle describes it; written by the content build. */
export interface PictureEntry {
  /** Natural, untrimmed size in design pixels. */
  size: readonly [width: number, height: number];
  /** Which page of the bundle, and where on it, in page pixels. */
  page: number;
  frame: readonly [x: number, y: number, width: number, height: number];
  /** Left and top of the trimmed part inside the untrimmed picture, in design pixels. */
  trim: readonly [left: number, top: number];
  insets?: Insets;
}

export interface PictureManifest {
  /** File names of the pages, and how many page pixels make a design pixel. */
  pages: { file: string; scale: number }[];
  pictures: Record<string, PictureEntry>;
}

/** An atlas page: its address is known from the start, its pixels come when first drawn or preloaded. */
export interface PicturePage {
  readonly url: string;
  readonly scale: number;
  /** In place of a file at that address: ASTC blocks of 8 by 8 pixels, which a phone's graphics chip reads as they are. */
  readonly astc?: { readonly width: number; readonly height: number; readonly blocks: Uint8Array };
  /** @internal How many of its pictures somebody holds. The others need its pixels while they are drawn. */
  holders?: number;
}

/** A part of an atlas page. Its size is known without a screen. */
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

  override async fetch(): Promise<void> {
    if (!(await preloadPage(this.page))) throw new Error(`The pictures on ${this.page.url} can't be had`);
  }
}

import { Rectangle, Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
import { changes } from '../changes';
import { clock } from '../clock';
import type { Picture, PicturePage } from '../picture';
import { reportMissingPages, useScreen } from '../screen';
import { download } from './download';

/** Milliseconds until a page that could not be fetched is asked for again. */
const RETRY = 5000;

/**
 * Milliseconds of drawing without a page until its pixels go: a popup closed is often a popup opened again. A
 * page takes up to 16 MB, and a phone would not hold all that a player sees in a day.
 */
const LINGER = 30_000;
/** How often the pages are looked through. */
const ROUND = 200;

/** Pages may be fetched before there is anything to draw them with. */
let giveRenderer: (renderer: WebGLRenderer) => void;
const rendererOpen = new Promise<WebGLRenderer>((resolve) => (giveRenderer = resolve));

/**
 * The pixels of an atlas page. Until they are there the page is clear: whatever lies on it is not seen yet,
 * and nobody has to wait for it or to be told.
 */
class Page {
  readonly source: TextureSource<ImageBitmap>;
  private arriving: Promise<boolean> | null = null;
  /** Its failure stands in the log; it is asked for again in silence. */
  private told = false;
  /** When the last download failed; null after a success. */
  private failedAt: number | null = null;

  constructor(private readonly page: PicturePage) {
    this.source = new TextureSource({
      resolution: page.scale,
      alphaMode: 'premultiplied-alpha',
      // Much smaller than drawn, pictures would flicker; a little smaller, they must stay sharp.
      autoGenerateMipmaps: true,
      mipmapFilter: 'nearest',
    });
  }

  /** After a failure every call tries again. */
  load(): Promise<boolean> {
    return (this.arriving ??= this.fetch());
  }

  /** For the renderer, which asks every frame: waits a while after a failure. */
  request(): void {
    if (this.failedAt === null || clock.monotonic() - this.failedAt >= RETRY) void this.load();
  }

  /** Whether the frame at that time was drawn with this page although its download had failed. */
  isMissingAt(drawn: number): boolean {
    return this.failedAt !== null && this.source._gcLastUsed === drawn;
  }

  /** Answers when nothing of it is on its way. */
  get arrived(): Promise<unknown> {
    return this.arriving ?? Promise.resolve();
  }

  /** Drops the pixels if nobody holds or draws them any more, and fetches them again for who does. */
  tend(drawn: number): void {
    const unseen = drawn - this.source._gcLastUsed;
    if (!this.arriving) {
      if (unseen === 0) this.request();
    } else if (unseen > LINGER && !this.page.holders) this.drop();
  }

  private drop(): void {
    this.arriving = null;
    this.source.unload();
    this.source.resize(1 / this.page.scale, 1 / this.page.scale);
  }

  reload(): void {
    if (!this.arriving) return;
    this.arriving = null;
    void this.load();
  }

  private async fetch(): Promise<boolean> {
    if (this.page.astc) return this.uploadBlocks(this.page.astc, await rendererOpen);
    try {
      const bitmap = await createImageBitmap(await download(this.page.url), {
        premultiplyAlpha: 'premultiply',
      });
      this.upload(bitmap, await rendererOpen);
      this.failedAt = null;
      return true;
    } catch (error) {
      if (!this.told) console.warn(`The pictures on ${this.page.url} can't be had:`, error);
      this.told = true;
      this.failedAt = clock.monotonic();
      this.arriving = null;
      return false;
    }
  }

  /** Straight into graphics memory: to keep a copy would cost a phone another 16 MB a page. */
  private upload(bitmap: ImageBitmap, renderer: WebGLRenderer): void {
    const { source } = this;
    source.unload();
    source.resource = bitmap;
    source.uploadMethodId = 'image';
    source.update();
    renderer.texture.initSource(source);
    source.uploadMethodId = 'unknown';
    source.resource = null!;
    bitmap.close();
    changes.any = true;
  }

  /** False where the graphics chip can't read them, as on most desktop machines. */
  private uploadBlocks(
    { width, height, blocks }: NonNullable<PicturePage['astc']>,
    renderer: WebGLRenderer,
  ): boolean {
    if (!renderer.context.extensions.astc) {
      if (!this.told) console.warn('This device shows no ASTC textures.');
      this.told = true;
      return false;
    }
    const source = this.source as TextureSource;
    source.unload();
    source.format = 'astc-8x8-unorm';
    source.autoGenerateMipmaps = false;
    source.mipLevelCount = 1;
    source.resource = [blocks];
    source.uploadMethodId = 'compressed';
    source.resize(width, height);
    renderer.texture.initSource(source);
    changes.any = true;
    return true;
  }
}

const pages = new Map<PicturePage, Page>();
const textures = new WeakMap<Picture, Texture>();

function pageOf(page: PicturePage): Page {
  let found = pages.get(page);
  if (!found) pages.set(page, (found = new Page(page)));
  return found;
}

/**
 * The picture as PixiJS draws it, in design pixels and at its untrimmed size. Asking for it fetches its page;
 * until that is there the texture is clear, afterwards the same texture shows the picture.
 */
export function textureOf(picture: Picture): Texture {
  const page = pageOf(picture.page);
  page.request();
  let texture = textures.get(picture);
  if (!texture) {
    const { frame, trim, size } = picture.entry;
    const { scale } = picture.page;
    const [x, y, width, height] = frame.map((pixels) => pixels / scale);
    texture = new Texture({
      source: page.source,
      frame: new Rectangle(x, y, width, height),
      trim: new Rectangle(trim[0], trim[1], width, height),
      orig: new Rectangle(0, 0, size[0], size[1]),
    });
    textures.set(picture, texture);
  }
  return texture;
}

/** Answers when all pages that were asked for so far are there, or have failed. */
export const pagesArrived = (): Promise<unknown> =>
  Promise.all(Array.from(pages.values(), (page) => page.arrived));

/** Gives the pages their graphics memory. It is empty after the context was lost: they are fetched again. */
export function openTextures(opened: WebGLRenderer): void {
  giveRenderer(opened);
  opened.canvas.addEventListener('webglcontextrestored', () => {
    for (const page of pages.values()) page.reload();
  });
  // The time of the last drawing: while nothing changes nothing is drawn, and no page grows older.
  clock.every(ROUND, () => tendPages(opened.gc.now));
}

function tendPages(drawn: number): void {
  const missing: PicturePage[] = [];
  pages.forEach((page, key) => {
    page.tend(drawn);
    if (page.isMissingAt(drawn)) missing.push(key);
  });
  if (missing.length > 0) reportMissingPages(missing);
}

useScreen({ preloadPage: (page) => pageOf(page).load() });

import { Rectangle, Texture, TextureSource, type WebGLRenderer } from 'pixi.js';
import { changes } from '../changes';
import { clock } from '../clock';
import { fetchDecoded } from '../download';
import type { Picture, PicturePage } from '../picture';
import { reportMissingPages, useScreen } from '../screen';

/** Milliseconds before a failed page is requested again. */
const RETRY_MS = 5000;

/**
 * An undrawn page is unloaded after this many milliseconds. Closed popups are often reopened, but a page
 * takes up to 16 MB and a phone can't hold every page seen in a session.
 */
const UNLOAD_AFTER_MS = 30_000;
/**
 * The memory for all pages in bytes. Before a page is loaded, those that haven't been on screen for longest are unloaded
 * until it fits. What the present screen needs is kept in any case.
 */
const MAX_BYTES = 100e6;
/** Pages that were drawn or preloaded this shortly before count as needed. */
const NEEDED_MS = { drawn: 500, preloaded: 5000 };

/** After the hall or a game was closed, the next one needs this long to draw the pages that they share. */
const SETTLING_MS = 500;
/** Milliseconds between checks for unused or missing pages. */
const CHECK_INTERVAL_MS = 200;

/** Atlas pixels per design pixel of images without fine detail. */
const SOFT = 1;
/** Atlas pixels per screen pixel from which an image flickers even at its own size. Phones have about one. */
const DENSE = 1.5;

/** Pages may be fetched before the renderer exists. */
let giveRenderer: (renderer: WebGLRenderer) => void;
const rendererOpen = new Promise<WebGLRenderer>((resolve) => (giveRenderer = resolve));

/** The texture of an atlas page. It is transparent until loaded, so drawing never has to wait for it. */
class Page {
  readonly source: TextureSource<ImageBitmap>;
  private arriving: Promise<boolean> | null = null;
  /** A failure is logged once; retries are silent. */
  private hasWarned = false;
  /** When the last download failed; null after a success. */
  private failedAt: number | null = null;
  /**
   * When the page was last drawn or preloaded. Measured in time in use, or a player who returns to the game would wait
   * for its images.
   */
  seenAt = 0;
  /** The memory that it takes on the GPU; 0 while it isn't loaded. */
  bytes = 0;
  /** False for a page that was loaded ahead. */
  private wasDrawn = false;
  /** The time of the last frame before an upload or unload, which mark the page as used without drawing it. */
  private touchedAt = 0;

  constructor(private readonly page: PicturePage) {
    this.source = new TextureSource({
      resolution: page.scale,
      alphaMode: 'premultiplied-alpha',
      // The nearest mipmap level keeps slightly reduced images sharp.
      mipmapFilter: 'nearest',
    });
  }

  /** After a failure every call tries again. */
  load(): Promise<boolean> {
    return (this.arriving ??= this.fetch());
  }

  /** Also keeps a loaded page, because whoever asks is about to draw it. */
  preload(): Promise<boolean> {
    this.seenAt = clock.monotonic();
    this.wasDrawn = false;
    return this.load();
  }

  /** Leaves the file in the browser's cache, so that a later `load` needs no network. */
  download(): Promise<boolean> {
    if (this.arriving || this.page.astc) return Promise.resolve(true);
    return fetchDecoded(this.page.url, 'force-cache', () => {}).then(
      () => true,
      // `load` tries again, and reports a second failure.
      () => false,
    );
  }

  /** For the renderer, which asks every frame: waits a while after a failure. */
  request(): void {
    if (this.failedAt === null || clock.monotonic() - this.failedAt >= RETRY_MS) void this.load();
  }

  /** Whether the frame at that time was drawn with this page although its download had failed. */
  isMissingAt(drawn: number): boolean {
    return this.failedAt !== null && this.isDrawnAt(drawn);
  }

  private isDrawnAt(drawn: number): boolean {
    return this.source._gcLastUsed === drawn && this.touchedAt !== drawn;
  }

  /** Resolves when no download is in progress. */
  get arrived(): Promise<unknown> {
    return this.arriving ?? Promise.resolve();
  }

  /** Unloads the page once it is neither retained nor drawn, and reloads it when it is drawn again. */
  tend(drawn: number): void {
    if (this.isDrawnAt(drawn)) {
      this.seenAt = clock.monotonic();
      this.wasDrawn = true;
      if (!this.arriving) this.request();
    } else if (this.bytes > 0 && !this.page.holders && this.isForgotten) this.drop(drawn);
  }

  /**
   * Whether the page may be unloaded to make room for another. What the present hall or game has loaded ahead stays: a
   * weapon's first shots can't wait for their images.
   */
  isSpare(drawn: number): boolean {
    if (this.bytes === 0 || this.page.holders || this.isDrawnAt(drawn)) return false;
    const age = clock.monotonic() - this.seenAt;
    return this.wasDrawn ? age > NEEDED_MS.drawn : this.seenAt < settledAt && age > NEEDED_MS.preloaded;
  }

  private get isForgotten(): boolean {
    const now = clock.monotonic();
    const isLeft = settledAt < now && this.seenAt <= settledAt - (this.wasDrawn ? 0 : NEEDED_MS.preloaded);
    return isLeft || now - this.seenAt > UNLOAD_AFTER_MS;
  }

  dropHidden(drawn: number): void {
    if (this.bytes > 0 && !this.page.holders && !this.isDrawnAt(drawn)) this.drop(drawn);
  }

  drop(drawn: number): void {
    this.arriving = null;
    this.bytes = 0;
    this.touchedAt = drawn;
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
      const bitmap = await fetchDecoded(this.page.url, 'force-cache', (file) =>
        createImageBitmap(new Blob([file]), { premultiplyAlpha: 'premultiply' }),
      );
      const renderer = await rendererOpen;
      await turnToUpload(bitmap);
      this.upload(bitmap, renderer);
      this.failedAt = null;
      return true;
    } catch (error) {
      if (!this.hasWarned) console.warn(`Failed to load the atlas page ${this.page.url}:`, error);
      this.hasWarned = true;
      this.failedAt = clock.monotonic();
      this.arriving = null;
      return false;
    }
  }

  /** Uploads to the GPU and discards the bitmap, which would cost another 16 MB per page. */
  private upload(bitmap: ImageBitmap, renderer: WebGLRenderer): void {
    const { source } = this;
    source.autoGenerateMipmaps = this.hasMipmaps(renderer);
    // All mipmap levels together add a third to the image's size.
    const bytes = bitmap.width * bitmap.height * 4 * (source.autoGenerateMipmaps ? 4 / 3 : 1);
    makeRoom(bytes, renderer.gc.now);
    source.unload();
    source.resource = bitmap;
    source.uploadMethodId = 'image';
    source.update();
    renderer.texture.initSource(source);
    this.noteUpload(renderer, bytes);
    source.uploadMethodId = 'unknown';
    source.resource = null!;
    bitmap.close();
    changes.any = true;
  }

  /**
   * Mipmaps stop heavily reduced images from flickering. Those of soft pages have no details that could. WebGL 1 can't
   * make mipmaps of an image whose sides aren't powers of two, and would draw it black.
   */
  private hasMipmaps({ context, resolution }: WebGLRenderer): boolean {
    const { scale, mipmaps } = this.page;
    return context.webGLVersion > 1 && scale > SOFT && (mipmaps === true || scale / resolution > DENSE);
  }

  private noteUpload(renderer: WebGLRenderer, bytes: number): void {
    this.bytes = bytes;
    this.touchedAt = renderer.gc.now;
    this.seenAt = clock.monotonic();
  }

  /** Returns false if the GPU doesn't support ASTC, as on most desktops. */
  private uploadBlocks(
    { width, height, blocks }: NonNullable<PicturePage['astc']>,
    renderer: WebGLRenderer,
  ): boolean {
    if (!renderer.context.extensions.astc) {
      if (!this.hasWarned) console.warn('This device does not support ASTC textures.');
      this.hasWarned = true;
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
    this.noteUpload(renderer, blocks.byteLength);
    changes.any = true;
    return true;
  }
}

/** The bytes that are sent to the GPU within one frame, unless a single image is larger. */
const UPLOAD_BYTES = 6e6;
const FRAME_MS = 16;
let sentBytes = 0;
let lastTurn: Promise<void> = Promise.resolve();

/** Spreads images that arrive together over several frames. Timers also run while the page is hidden. */
function turnToUpload({ width, height }: ImageBitmap): Promise<void> {
  const bytes = width * height * 4;
  return (lastTurn = lastTurn.then(async () => {
    if (sentBytes + bytes > UPLOAD_BYTES) {
      await new Promise((resolve) => setTimeout(resolve, FRAME_MS));
      sentBytes = 0;
    }
    sentBytes += bytes;
  }));
}

const pages = new Map<PicturePage, Page>();
const textures = new WeakMap<Picture, Texture>();
/** Whatever hasn't been drawn since this time belongs to a hall or game that has been closed. */
let settledAt = -Infinity;

function pageOf(page: PicturePage): Page {
  let found = pages.get(page);
  if (!found) pages.set(page, (found = new Page(page)));
  return found;
}

/** Unloads the pages that were needed least recently, until this many more bytes fit. */
function makeRoom(needed: number, drawn: number): void {
  const all = [...pages.values()];
  let surplus = all.reduce((sum, { bytes }) => sum + bytes, needed - MAX_BYTES);
  if (surplus <= 0) return;
  for (const page of all.filter((one) => one.isSpare(drawn)).sort((a, b) => a.seenAt - b.seenAt)) {
    surplus -= page.bytes;
    page.drop(drawn);
    if (surplus <= 0) return;
  }
}

/**
 * Returns an image's PixiJS texture, in design pixels and at its untrimmed size, and requests its atlas page.
 * The texture is transparent until the page has loaded.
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

/** Resolves when every page requested so far has loaded or failed. */
export const pagesArrived = (): Promise<unknown> =>
  Promise.all(Array.from(pages.values(), (page) => page.arrived));

/** Connects the pages to the renderer. They are fetched again after a WebGL context loss. */
export function openTextures(opened: WebGLRenderer): void {
  giveRenderer(opened);
  opened.canvas.addEventListener('webglcontextrestored', () => {
    for (const page of pages.values()) page.reload();
  });
  useScreen({ releaseHidden: () => pages.forEach((page) => page.dropHidden(opened.gc.now)) });
  // Uses the time of the last drawn frame, so pages don't age while nothing is redrawn.
  clock.every(CHECK_INTERVAL_MS, () => tendPages(opened.gc.now));
}

function tendPages(drawn: number): void {
  makeRoom(0, drawn);
  const missing: PicturePage[] = [];
  pages.forEach((page, key) => {
    page.tend(drawn);
    if (page.isMissingAt(drawn)) missing.push(key);
  });
  if (missing.length > 0) reportMissingPages(missing);
}

useScreen({
  preloadPage: (page, onlyFile) => (onlyFile ? pageOf(page).download() : pageOf(page).preload()),
  releaseUnseen: () => void (settledAt = clock.monotonic() + SETTLING_MS),
});

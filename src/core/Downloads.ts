import {
  clock,
  onPagesMissing,
  preloadPage,
  type Picture,
  type PicturePage,
  type Prefab,
  type SkeletonData,
} from '@/engine';
import { ports } from './ports';

export const DOWNLOAD_FAILED = '游戏资源加载失败，请检查网络后重试';

/** Starts a download and resolves to whether it succeeded. Called again for every retry. */
export type Attempt = () => Promise<boolean>;

export interface PromptState {
  readonly canCancel: boolean;
  /** A retry that the player asked for is running. */
  readonly isRetrying: boolean;
}

/** The retry dialog. It reports its buttons through `Downloads.retry` and `Downloads.cancel`. */
export interface DownloadPrompt {
  show(state: PromptState): void;
  hide(): void;
}

interface Pending {
  readonly attempt: Attempt;
  readonly canCancel: boolean;
  readonly resolve: (isLoaded: boolean) => void;
}

/** Most failures are momentary, so the player is only asked after a second attempt. */
const SILENT_RETRY_DELAY_MS = 500;
const BACKGROUND_RETRY_INTERVAL_MS = 5000;
/** An immediate failure must still look like a reaction to the tap. */
const MIN_RETRY_DURATION_MS = 400;
/** If the server is reachable and the files still fail, a new release has probably replaced them. */
const RETRIES_BEFORE_RELOAD = 3;

/** The engine logs the reason of a failure. */
export const fetchImages = (asset: Picture | Prefab | SkeletonData): Promise<boolean> =>
  asset.fetch().then(
    () => true,
    () => false,
  );

/** Retries downloads that the game can't go on without. All failed downloads share one dialog. */
class RequiredDownloads {
  private prompt: DownloadPrompt | null = null;
  private readonly pending = new Set<Pending>();
  /** Pages that are being retried, or that the player chose to go without. */
  private readonly handledPages = new Set<PicturePage>();
  private backgroundRetry: { cancel(): void } | null = null;
  private isRetrying = false;
  private failedRetries = 0;

  /** True while the dialog covers the screen. Gameplay must not advance meanwhile. */
  get isBlocking(): boolean {
    return this.pending.size > 0;
  }

  /** From now on failures are put to the player, including those of any image that is being drawn. */
  usePrompt(prompt: DownloadPrompt): void {
    this.prompt = prompt;
    onPagesMissing((pages) => pages.forEach((page) => void this.recoverPage(page)));
  }

  /** Resolves to true once an attempt succeeds; to false if the player cancels or there is no prompt. */
  async require(attempt: Attempt, { canCancel = false } = {}): Promise<boolean> {
    if (await attempt()) return true;
    await clock.delay(SILENT_RETRY_DELAY_MS);
    if (await attempt()) return true;
    if (!this.prompt) return false;
    return new Promise((resolve) => {
      this.pending.add({ attempt, canCancel, resolve });
      this.refresh();
    });
  }

  /** Waits for the images of a prefab or skeleton that code instantiates outside `UIManager`. */
  requireImages(asset: Prefab | SkeletonData, options?: { canCancel: boolean }): Promise<boolean> {
    return this.require(() => fetchImages(asset), options);
  }

  async retry(): Promise<void> {
    if (this.isRetrying) return;
    this.isRetrying = true;
    this.refresh();
    await Promise.all([this.attemptAll(), clock.delay(MIN_RETRY_DURATION_MS)]);
    if (this.isBlocking && ++this.failedRetries >= RETRIES_BEFORE_RELOAD) await ports.refetch();
    this.isRetrying = false;
    this.refresh();
  }

  cancel(): void {
    for (const download of this.pending) if (download.canCancel) this.settle(download, false);
  }

  private async recoverPage(page: PicturePage): Promise<void> {
    if (this.handledPages.has(page)) return;
    this.handledPages.add(page);
    if (await this.require(() => preloadPage(page), { canCancel: true })) this.handledPages.delete(page);
  }

  private async attemptAll(): Promise<void> {
    await Promise.all(
      Array.from(this.pending, async (download) => {
        if (await download.attempt()) this.settle(download, true);
      }),
    );
  }

  private settle(download: Pending, isLoaded: boolean): void {
    if (!this.pending.delete(download)) return;
    download.resolve(isLoaded);
    this.refresh();
  }

  private refresh(): void {
    if (this.isBlocking) {
      this.backgroundRetry ??= clock.every(BACKGROUND_RETRY_INTERVAL_MS, () => void this.attemptAll());
      const canCancel = [...this.pending].every((download) => download.canCancel);
      this.prompt?.show({ canCancel, isRetrying: this.isRetrying });
    } else {
      this.backgroundRetry?.cancel();
      this.backgroundRetry = null;
      this.failedRetries = 0;
      this.prompt?.hide();
    }
  }
}

export const Downloads = new RequiredDownloads();

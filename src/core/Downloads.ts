import {
  clock,
  countLostImports,
  onFileLoss,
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
/** A battle requests the same missing sound many times a second. */
const RELEASE_CHECK_INTERVAL_MS = 5000;
/** An immediate failure must still look like a reaction to the tap. */
const MIN_RETRY_DURATION_MS = 400;
/** How often a page that must be reloaded checks whether that is safe. Whoever has paid is refunded meanwhile. */
const IDLE_CHECK_INTERVAL_MS = 500;

/** The engine logs the reason of a failure. */
export const fetchImages = (asset: Picture | Prefab | SkeletonData): Promise<boolean> =>
  asset.fetch().then(
    () => true,
    () => false,
  );

/**
 * Retries the scripts, images and tables that are fetched late. All failed downloads share one dialog. If only a reload
 * of the page can bring the files, because a new release has replaced them or the browser remembers a script as failed,
 * all waiting downloads end as failed, and the page is reloaded as soon as no battle or side game would be lost.
 */
class RequiredDownloads {
  private prompt: DownloadPrompt | null = null;
  private readonly pending = new Set<Pending>();
  /** Pages that are being retried, or that the player chose to go without. */
  private readonly handledPages = new Set<PicturePage>();
  private backgroundRetry: { cancel(): void } | null = null;
  private isRetrying = false;
  /** The page will be reloaded as soon as no game is running. Until then, downloads that fail aren't retried. */
  isReloading = false;
  private isReleaseChecked = false;

  /** True while the dialog covers the screen. Gameplay must not advance meanwhile. */
  get isBlocking(): boolean {
    return this.pending.size > 0;
  }

  /**
   * From now on failures are put to the player, including those of any image that is being drawn. Nobody is asked about
   * a sound or font, but if a new release has replaced it, the page is reloaded.
   */
  usePrompt(prompt: DownloadPrompt): void {
    this.prompt = prompt;
    onPagesMissing((pages) => pages.forEach((page) => void this.recoverPage(page)));
    onFileLoss(() => void this.checkRelease());
  }

  /**
   * Resolves to true once an attempt succeeds; to false if the player cancels, the page will be reloaded, or there is no
   * prompt.
   */
  async require(attempt: Attempt, { canCancel = false } = {}): Promise<boolean> {
    if (await attempt()) return true;
    if (this.isReloading) return false;
    await clock.delay(SILENT_RETRY_DELAY_MS);
    if (await this.retryAll([attempt])) return true;
    if (!this.prompt || this.isReloading) return false;
    return new Promise((resolve) => {
      this.pending.add({ attempt, canCancel, resolve });
      this.refresh();
    });
  }

  /** Like `require`, for a load that resolves to null if it fails. */
  async load<T>(load: () => Promise<T | null>, options?: { canCancel: boolean }): Promise<T | null> {
    let loaded: T | null = null;
    await this.require(async () => (loaded = await load()) !== null, options);
    return loaded;
  }

  /** Waits for the images of a prefab or skeleton that code instantiates outside `UIManager`. */
  requireImages(asset: Prefab | SkeletonData, options?: { canCancel: boolean }): Promise<boolean> {
    return this.require(() => fetchImages(asset), options);
  }

  /** Explains why a screen or game hasn't opened, unless the page is about to be reloaded for it. */
  tellFailure(): void {
    if (!this.isReloading) ports.toast(DOWNLOAD_FAILED);
  }

  async retry(): Promise<void> {
    if (this.isRetrying) return;
    this.isRetrying = true;
    this.refresh();
    await Promise.all([this.retryPending(true), clock.delay(MIN_RETRY_DURATION_MS)]);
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

  private async checkRelease(): Promise<void> {
    if (this.isReleaseChecked) return;
    this.isReleaseChecked = true;
    if (await ports.needsRefetch()) void this.reload();
    await clock.delay(RELEASE_CHECK_INTERVAL_MS);
    this.isReleaseChecked = false;
  }

  /** `isAsked`: the player has asked for the retry. */
  private async retryPending(isAsked = false): Promise<void> {
    const attempts = Array.from(this.pending, (download) => async () => {
      const isLoaded = await download.attempt();
      if (isLoaded) this.settle(download, true);
      return isLoaded;
    });
    await this.retryAll(attempts, isAsked);
  }

  /** Resolves to whether all attempts succeeded. */
  private async retryAll(attempts: readonly Attempt[], isAsked = false): Promise<boolean> {
    const lostImports = countLostImports();
    const outcomes = await Promise.all(attempts.map((attempt) => attempt()));
    if (outcomes.every(Boolean)) return true;
    const isScriptLost = countLostImports() > lostImports;
    if (await ports.needsRefetch({ isScriptLost, isAsked })) void this.reload();
    return false;
  }

  private async reload(): Promise<void> {
    if (this.isReloading) return;
    this.isReloading = true;
    for (const download of this.pending) this.settle(download, false);
    do await clock.delay(IDLE_CHECK_INTERVAL_MS);
    while (ports.isPlaying());
    // The player may begin a game while the page downloads its files.
    await ports.refetch(() => !ports.isPlaying());
    this.isReloading = false;
  }

  private settle(download: Pending, isLoaded: boolean): void {
    if (!this.pending.delete(download)) return;
    download.resolve(isLoaded);
    this.refresh();
  }

  private refresh(): void {
    if (this.isBlocking) {
      this.backgroundRetry ??= clock.every(BACKGROUND_RETRY_INTERVAL_MS, () => void this.retryPending());
      const canCancel = [...this.pending].every((download) => download.canCancel);
      this.prompt?.show({ canCancel, isRetrying: this.isRetrying });
    } else {
      this.backgroundRetry?.cancel();
      this.backgroundRetry = null;
      this.prompt?.hide();
    }
  }
}

export const Downloads = new RequiredDownloads();

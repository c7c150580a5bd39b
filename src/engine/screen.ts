import type { PicturePage } from './picture';

/** What the drawing does for the rest of the engine. */
export interface Screen {
  /** Fetches a page ahead of its first drawing; false when it can't be had. */
  preloadPage(page: PicturePage): Promise<boolean>;
}

/** Without a screen no pixels are needed, so every page is at hand. */
let screen: Screen = { preloadPage: () => Promise.resolve(true) };

/** The drawing puts itself in place when it loads. */
export function useScreen(opened: Screen): void {
  screen = opened;
}

export const preloadPage = (page: PicturePage): Promise<boolean> => screen.preloadPage(page);

type MissingPagesListener = (pages: readonly PicturePage[]) => void;

let missingPagesListener: MissingPagesListener | null = null;

/** The listener is called several times a second while atlas pages that failed to download are being drawn. */
export function onPagesMissing(listener: MissingPagesListener): void {
  missingPagesListener = listener;
}

export function reportMissingPages(pages: readonly PicturePage[]): void {
  missingPagesListener?.(pages);
}

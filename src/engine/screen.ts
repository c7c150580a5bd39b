import type { PicturePage } from './picture';

/** What the drawing does for the rest of the engine. */
export interface Screen {
  /** Fetches a page ahead of its first drawing; false when it can't be had. */
  preloadPage(page: PicturePage): Promise<boolean>;
  /** Drops the pixels of a page; they are fetched again when next drawn. */
  freePage(page: PicturePage): void;
}

/** Without a screen no pixels are needed, so every page is at hand. */
let screen: Screen = { preloadPage: () => Promise.resolve(true), freePage: () => {} };

/** The drawing puts itself in place when it opens. */
export function useScreen(opened: Screen): void {
  screen = opened;
}

export const preloadPage = (page: PicturePage): Promise<boolean> => screen.preloadPage(page);
export const freePage = (page: PicturePage): void => screen.freePage(page);

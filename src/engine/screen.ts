import type { PicturePage } from './picture';

/** The renderer's services for the rest of the engine. */
export interface Screen {
  /**
   * Fetches an atlas page before it is first drawn, or only its file. Resolves to false if it failed to load.
   */
  preloadPage(page: PicturePage, onlyFile: boolean): Promise<boolean>;
  /** Unloads the atlas pages that are no longer drawn, once the next frames have shown which those are. */
  releaseUnseen(): void;
  /** Unloads the atlas pages that the last frame didn't show. */
  releaseHidden(): void;
}

/** Headless runs need no pixels, so every page counts as loaded. */
const screen: Screen = { preloadPage: () => Promise.resolve(true), releaseUnseen() {}, releaseHidden() {} };

/** The renderer registers itself when it loads. */
export function useScreen(opened: Partial<Screen>): void {
  Object.assign(screen, opened);
}

export const preloadPage = (page: PicturePage, onlyFile = false): Promise<boolean> =>
  screen.preloadPage(page, onlyFile);

/** Call it on leaving one large part of the game for another. Images that only rest for a moment are kept anyway. */
export const releaseUnseenImages = (): void => screen.releaseUnseen();

/** Call it before a game loads while the hall is still shown, so that the memory holds both. */
export const releaseHiddenImages = (): void => screen.releaseHidden();

type MissingPagesListener = (pages: readonly PicturePage[]) => void;

let missingPagesListener: MissingPagesListener | null = null;

/** The listener is called several times a second while atlas pages that failed to download are being drawn. */
export function onPagesMissing(listener: MissingPagesListener): void {
  missingPagesListener = listener;
}

export function reportMissingPages(pages: readonly PicturePage[]): void {
  missingPagesListener?.(pages);
}

import { findBrowser } from '../../tools/browser';

/** A busy machine may take its time. */
export const LIMIT = 60_000;
export const soon = { timeout: LIMIT / 4 };

/** Without a browser these tests are skipped; where it must not be missing they fail. */
export const cantBrowse = !findBrowser() && !process.env.CI;

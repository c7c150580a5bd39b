import { findBrowser, PATIENCE } from '../../tools/browser';

export const soon = { timeout: PATIENCE };

/** Without a browser these tests are skipped; where it must not be missing they fail. */
export const cantBrowse = !findBrowser() && !process.env.CI;

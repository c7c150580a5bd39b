import { findBrowser, PAGE_TIMEOUT_MS } from '../../tools/browser';

export const soon = { timeout: PAGE_TIMEOUT_MS };

/** Browser tests are skipped if no browser is installed, except in CI, where they fail. */
export const cantBrowse = !findBrowser() && !process.env.CI;

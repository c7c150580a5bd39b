import type { Page } from 'playwright-core';

/** Milliseconds between two looks, and the share of a processor below which a browser counts as idle. */
const LOOK = 150;
const IDLE = 0.2;
const MOST_LOOKS = 60;

/**
 * Waits until the browser has finished opening a page's window. It loads pages of its own for that, for seconds of
 * processor time, which a player's browser has long behind it when he follows a link.
 */
export async function atRest(page: Page): Promise<void> {
  const devtools = await page.context().browser()!.newBrowserCDPSession();
  let before = -Infinity;
  for (let i = 0; i < MOST_LOOKS; i++) {
    const { processInfo } = await devtools.send('SystemInfo.getProcessInfo');
    const spent = 1000 * processInfo.reduce((sum, { cpuTime }) => sum + cpuTime, 0);
    if (Math.abs(spent - before) < IDLE * LOOK) break;
    before = spent;
    await page.waitForTimeout(LOOK);
  }
  await devtools.detach();
}

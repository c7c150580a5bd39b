import type { Page } from 'playwright-core';

const POLL_INTERVAL_MS = 150;
/** The browser counts as idle below this share of one CPU core. */
const IDLE_CPU_SHARE = 0.2;
const MAX_POLLS = 60;

/**
 * Waits until the browser has finished opening a window. That costs seconds of CPU time, which a player's browser
 * has long since spent when they follow a link.
 */
export async function browserIdle(page: Page): Promise<void> {
  const devtools = await page.context().browser()!.newBrowserCDPSession();
  let before = -Infinity;
  for (let i = 0; i < MAX_POLLS; i++) {
    const { processInfo } = await devtools.send('SystemInfo.getProcessInfo');
    const spent = 1000 * processInfo.reduce((sum, { cpuTime }) => sum + cpuTime, 0);
    if (Math.abs(spent - before) < IDLE_CPU_SHARE * POLL_INTERVAL_MS) break;
    before = spent;
    await page.waitForTimeout(POLL_INTERVAL_MS);
  }
  await devtools.detach();
}

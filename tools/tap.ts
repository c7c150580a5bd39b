import type { Page } from 'playwright-core';

/** Taps the topmost node with that name or text, once it is scrolled into view and no other screen covers it. */
export async function tap(page: Page, what: string): Promise<void> {
  const reached = await page
    .waitForFunction((name) => window.hook?.reach(name), what)
    .catch(async (cause: unknown) => {
      throw new Error(`"${what}" could not be tapped. ${await describeScreens(page)}`, { cause });
    });
  const { x, y } = (await reached.jsonValue())!;
  await page.mouse.click(x, y);
}

/** For error messages. */
export const describeScreens = (page: Page): Promise<string> =>
  page.evaluate(() => `Visible screens: ${window.hook?.screens().join(', ')}.`);

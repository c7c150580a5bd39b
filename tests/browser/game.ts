import type { Page, PageScreenshotOptions } from 'playwright-core';
import sharp from 'sharp';
import { expect } from 'vitest';
import type { Seen } from '../../src/hook';
import { BrowserHost, type PageOptions } from '../../tools/browser';
import { builtSite } from '../../tools/builtSite';
import { tap } from '../../tools/tap';
import { soon } from './limits';
import { SITES } from './sites';

/** Serves one of the built sites and starts a browser. */
export const hostSite = (name: keyof typeof SITES): Promise<BrowserHost> =>
  BrowserHost.start(() => builtSite(SITES[name]));

type Clip = NonNullable<PageScreenshotOptions['clip']>;

/** The colour of a pixel, such as "ffc31f". */
export async function colorAt(page: Page, x: number, y: number): Promise<string> {
  const png = await page.screenshot({ clip: { x, y, width: 1, height: 1 } });
  return (await sharp(png).removeAlpha().raw().toBuffer()).subarray(0, 3).toString('hex');
}

/** A screenshot of a part of the page that has come to rest: two in a row, with frames in between, are the same. */
export async function stillImage(page: Page, clip: Clip): Promise<Buffer> {
  let last = await page.screenshot({ clip });
  const isStill = async () => {
    await page.evaluate(
      () => new Promise((drawn) => requestAnimationFrame(() => requestAnimationFrame(drawn))),
    );
    const before = last;
    last = await page.screenshot({ clip });
    return last.equals(before);
  };
  await expect.poll(isStill, soon).toBe(true);
  return last;
}

/** Keeps the game on its loading screen, for tests that need the page but no battle. */
export const holdStart = (page: Page): Promise<unknown> =>
  page.context().route(/GameConfig[^/?]*\.json(\?no-inline)?$/, () => {});

/** Looks at and taps the game's page. */
export class Player {
  constructor(
    readonly page: Page,
    readonly errors: readonly string[],
  ) {}

  static async sitDown(host: BrowserHost, options: PageOptions = {}, path = ''): Promise<Player> {
    const { page, errors } = await host.open(path, options);
    await page.waitForFunction(() => window.hook?.engine.scene());
    return new Player(page, errors);
  }

  /** Waits for the topmost visible node with that name or text. */
  async see(what: string): Promise<Seen> {
    const seen = await this.page.waitForFunction((name) => window.hook?.see(name), what);
    return (await seen.jsonValue())!;
  }

  /** Waits until the screen is open and the loading screen has closed. */
  async arriveAt(screen: string): Promise<void> {
    await this.page.waitForFunction(
      (name) => window.hook?.find(name) && !window.hook.find('resouce_UI_Entry'),
      screen,
    );
  }

  tap(what: string): Promise<void> {
    return tap(this.page, what);
  }

  /** Fast-forwards the game without rendering. */
  async skip(seconds: number): Promise<void> {
    await this.page.evaluate((time) => window.hook!.skip(time), seconds);
  }
}

import type { Page } from 'playwright-core';
import sharp from 'sharp';
import type { Seen } from '../../src/hook';
import { BrowserHost, builtSite, type PageOptions } from '../../tools/browser';
import { SITES } from './sites';

/** One of the built sites in a real browser. */
export const hostSite = (name: keyof typeof SITES): Promise<BrowserHost> =>
  BrowserHost.start(() => builtSite(SITES[name]));

/** Of a page's pixel, as "ffc31f". */
export async function colorAt(page: Page, x: number, y: number): Promise<string> {
  const png = await page.screenshot({ clip: { x, y, width: 1, height: 1 } });
  return (await sharp(png).removeAlpha().raw().toBuffer()).subarray(0, 3).toString('hex');
}

/** Keeps the game at its loading screen, for tests that need its page and no battle on it. */
export const holdStart = (page: Page): Promise<unknown> =>
  page.context().route(/GameConfig[^/?]*\.json(\?no-inline)?$/, () => {});

/** Eyes and hands on the game's page. */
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

  /** The uppermost node in sight of that name, or with that text. */
  async see(what: string): Promise<Seen> {
    const seen = await this.page.waitForFunction((name) => window.hook?.see(name), what);
    return (await seen.jsonValue())!;
  }

  /** Waits until the start is over, and that screen stands in its place. */
  async arriveAt(screen: string): Promise<void> {
    await this.page.waitForFunction(
      (name) => window.hook?.find(name) && !window.hook.find('resouce_UI_Entry'),
      screen,
    );
  }

  async tap(what: string): Promise<void> {
    const { x, y } = await this.see(what);
    await this.page.mouse.click(x, y);
  }

  /** Plays so many seconds ahead, as fast as it goes. */
  async skip(seconds: number): Promise<void> {
    await this.page.evaluate((time) => window.hook!.skip(time), seconds);
  }
}

import type { Page } from 'playwright-core';
import type { Seen } from '../../src/hook';
import { BrowserHost, type PageOptions } from '../../tools/browser';
import { releaseSite } from '../../tools/releaseSite';
import { LIMIT } from './limits';

/** The game as players get it, in a real browser. Each test file names a site of its own. */
export const hostGame = (name: string): Promise<BrowserHost> =>
  BrowserHost.start(() => releaseSite(`.cache/${name}-site`));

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
    page.setDefaultTimeout(LIMIT);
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

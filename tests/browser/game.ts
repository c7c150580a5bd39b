import type { Page } from 'playwright-core';
import { build } from 'vite';
import type { Seen } from '../../src/hook';
import { BrowserHost, builtSite, type PageOptions } from '../../tools/browser';

const SITE = '.cache/game-site';

/** The game as players get it, with the hook for tests, in a real browser. */
export async function hostGame(): Promise<BrowserHost> {
  await build({
    logLevel: 'warn',
    define: { 'import.meta.env.VITE_HOOK': 'true' },
    build: { outDir: SITE, emptyOutDir: true },
  });
  return BrowserHost.start(() => builtSite(SITE));
}

/** Eyes and hands on the game's page. */
export class Player {
  private constructor(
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
    const seen = await this.page.waitForFunction((name) => window.hook!.see(name), what);
    return (await seen.jsonValue())!;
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

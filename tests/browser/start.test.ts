/*
 * Starts the built game under good and bad conditions and checks that it reaches a battle or tells
 * the player what is wrong. Each test opens its own page with `visit`, whose `prepare` step can
 * block, delay or replace requests before the game loads. Failures show up in two places: on the
 * HTML splash screen, found with Playwright's locators, and in the game's own dialog, found as
 * nodes through `Player`. Tests usually lift the fault and then press the retry button.
 */
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, onTestFinished, test } from 'vitest';
import type { BrowserHost } from '../../tools/browser';
import { hostSite, Player, stillImage } from './game';
import { cantBrowse, soon } from './limits';

const BATTLE = 'game_UI_Game';
const HALL = 'home_UI_Hall';

describe.skipIf(cantBrowse)('the start', () => {
  let host: BrowserHost;

  beforeAll(async () => (host = await hostSite('game')));
  afterAll(() => host?.close());

  async function visit(prepare?: (page: Page) => Promise<unknown>): Promise<Player> {
    const { page, errors } = await host.open('', {
      width: 300,
      height: 560,
      // Runs before the game is loaded, so routes and init scripts set here already apply to the
      // first request. The language is fixed because the tests look for English texts.
      async prepare(fresh) {
        await fresh.addInitScript(() => localStorage.setItem('local_key', 'en'));
        await prepare?.(fresh);
      },
    });
    // Nothing waits for that, because a page whose requests hang may stay open until the browser closes.
    onTestFinished(() => void page.close());
    return new Player(page, errors);
  }

  // Serves both as a `prepare` step and on an open page. `page.unroute` with the same pattern lets
  // the files through again.
  const without = (files: RegExp) => (page: Page) => page.route(files, (route) => route.abort());

  /** Holds these files back until the returned function is called. */
  async function hold(page: Page, files: RegExp): Promise<() => void> {
    let letThrough = () => {};
    const held = new Promise<void>((resolve) => (letThrough = resolve));
    // The route added last is asked first, and `continue` goes straight to the network. So `hold`
    // also overrides an earlier `without` for the same files. Once released, later requests pass
    // without delay.
    await page.route(files, (route) => held.then(() => route.continue()));
    return letThrough;
  }

  test('a new player sees the bar fill and starts in a battle, whose music loads last; a reload opens the hall', async () => {
    let letThrough = () => {};
    const requests: string[] = [];
    const player = await visit(async (page) => {
      // Listens before the page loads, since the order of all requests matters below.
      page.on('request', (request) => requests.push(request.url()));
      letThrough = await hold(page, /tables-.*\.json/);
    });
    // `parseInt` stops at the first character that is no digit: "37%" gives 37.
    const percent = async () => parseInt((await player.see('lab_progress')).text);
    await player.see('Sterilizing the needles...');
    await expect.poll(percent, soon).toBeGreaterThan(5);
    // The tables are still held back, so the bar may move but must not be full.
    expect(await percent()).toBeLessThan(100);
    // The splash screen must go before loading is complete, hence before `letThrough`.
    await player.page.locator('#splash').waitFor({ state: 'detached' });
    letThrough();

    await player.arriveAt(BATTLE);
    // Browsers keep audio locked until the player's first touch or click.
    await player.tap('gamePlayer');
    await expect.poll(() => requests.some((url) => url.includes('fight_bgm')), soon).toBe(true);
    const music = requests.findIndex((url) => url.includes('fight_bgm'));
    // Compares the last image request with the first one for music. If images were requested at 40
    // and 52, music at 53 passes and at 45 fails.
    expect(requests.findLastIndex((url) => /level1-|field-/.test(url))).toBeLessThan(music);
    await player.skip(2);

    await player.page.reload();
    await player.arriveAt(HALL);
    expect((await player.see('chapterLabel')).text).toContain('Chapter 1');
    await player.skip(1);
    await player.tap('startBtn');
    await player.arriveAt(BATTLE);
    expect(player.errors).toEqual([]);
  });

  // Each row has a name, the requests that fail and the message expected in the dialog.
  test.each([
    ['the tables', /tables-.*\.json/, /data \(\w+, /],
    ['the bundle "excel"', /excel-.*\.js/, /data \(\w+, /],
    ["the battle's bundle", /game-.*\.js/, /Some game files/],
    ["the battle's images", /battle-.*\.webp/, /Some game files/],
  ])('without %s the game shows an error, and a retry works', async (_, files, message) => {
    const player = await visit(without(files));
    expect((await player.see('txt_desc')).text).toMatch(message);
    await player.skip(0.5);
    // The files must be available again before the tap, or the retry would fail too.
    await player.page.unroute(files);
    await player.tap('Try again');
    await player.arriveAt(BATTLE);
  });

  test('an image that fails in mid-battle brings up the retry dialog, which closes once it has arrived', async () => {
    const player = await visit();
    await player.arriveAt(BATTLE);
    // A script that failed once must not count against the image.
    await player.page.route(/MiNiGame33-.*\.js/, (route) => route.abort(), { times: 1 });
    // If the bundle failed for good, this would reject and end the test. `void` keeps the bundle
    // itself from being sent back to the test.
    await player.page.evaluate(async () => void (await window.hook!.engine.loadBundle('MiNiGame33')));
    await without(/rewards-.*\.webp/)(player.page);
    // A new sprite asks for an image that is not loaded yet, which now fails while the battle
    // runs.
    await player.page.evaluate(() => {
      const { engine } = window.hook!;
      engine.scene()!.addChild(new engine.Node()).addComponent(engine.Sprite).path =
        'home/res/upLevel/icon/icon_1';
    });
    await player.see('Try again');
    await player.skip(0.5);
    // The game also retries by itself. If the image arrived then, there would be no dialog left to tap.
    const letThrough = await hold(player.page, /rewards-.*\.webp/);
    await player.tap('Try again');
    letThrough();
    await player.page.waitForFunction(() => !window.hook!.find('Try again'));
  });

  test('texts are painted anew in the fonts that arrive late', async () => {
    const fonts = /\.woff2/;
    const player = await visit(async (fresh) => {
      await without(fonts)(fresh);
      // The loading screen stays, with its message at rest.
      await without(/tables-.*\.json/)(fresh);
    });
    const { page } = player;
    await player.see('txt_desc');
    await page.locator('#splash').waitFor({ state: 'detached' });
    // The dialog pops in.
    await player.skip(1);
    const { x, y, width, height } = await player.see('txt_desc');
    // `see` gives the centre of a node, but a clip starts at its top left corner: with x = 150 and
    // width = 200 it starts at 50.
    const clip = { x: x - width / 2, y: y - height / 2, width, height };
    // The status is also "loaded" when nothing is being fetched any more, so at least one failed
    // font is required as well.
    const hasFailedFonts = () =>
      page.evaluate(
        () =>
          document.fonts.status === 'loaded' && [...document.fonts].some(({ status }) => status === 'error'),
      );
    await expect.poll(hasFailedFonts, soon).toBe(true);
    // Taken only after the fonts have failed, so the picture shows the fallback font.
    const before = await stillImage(page, clip);
    await page.unroute(fonts);
    // Nothing is tapped here: the game has to fetch the fonts again and repaint the text by
    // itself.
    await expect.poll(async () => (await page.screenshot({ clip })).equals(before), soon).toBe(false);
  });

  test.each([
    ['while offline', (page: Page) => page.context().setOffline(true)],
    [
      "behind a Wi-Fi network's login page",
      (page: Page) =>
        page.route('**', (route) =>
          route.fulfill({ body: '<title>Log in</title>', contentType: 'text/html' }),
        ),
    ],
  ])('%s, a retry does not reload the page but asks again', async (_, goThere) => {
    const player = await visit(without(/game-.*\.js/));
    await player.see('Try again');
    await goThere(player.page);
    await player.skip(0.5);
    // Waits for a request for the page's own address, not for an asset. It is set up before the
    // tap so that it can't miss the request.
    const asked = player.page.waitForRequest(host.address);
    await player.tap('Try again');
    await asked;
    // If the page had been reloaded, the browser's error page or the login page would be here
    // instead of the dialog.
    await player.see('Try again');
  });

  test.each([
    ['the entry script', /index-.*\.js/],
    ['the built-in bundle', /resources-.*\.js/],
    ['the images of the loading screen', /launch-.*\.webp/],
  ])('without %s the splash screen shows an error, and a retry works', async (_, files) => {
    const player = await visit(without(files));
    // The game can't draw its own dialog yet, so the message is plain HTML.
    await player.page.getByText("The game isn't loading").waitFor();
    await player.page.unroute(files);
    await player.page.getByRole('button', { name: 'Try again' }).click();
    await player.arriveAt(BATTLE);
  });

  const blockStorage = (page: Page) =>
    page.addInitScript(() =>
      ['localStorage', 'sessionStorage'].forEach((name) =>
        Object.defineProperty(window, name, {
          get() {
            // The error that browsers throw when the user has blocked site data.
            throw new DOMException('blocked', 'SecurityError');
          },
        }),
      ),
    );

  // The number is how many times the page may load: 2 means that it reloads itself once, 1 that it
  // must not.
  test.each([
    [
      'its entry script fails once while storage is blocked',
      2,
      async (page: Page) => {
        await blockStorage(page);
        await page.route(/index-.*\.js/, (route) => route.abort(), { times: 1 });
      },
    ],
    [
      'the request for a script fails, and the next one hangs',
      2,
      async (page: Page) => {
        const script = /game-.*\.js/;
        // Never answers the request, and moves the game's clock ahead so that the test needn't sit
        // out the wait. The evaluation may be cut off by a reload, so its failure is ignored.
        const hang = () => void page.evaluate(() => window.hook!.skip(15)).catch(() => {});
        // The route added last runs first: the first request is aborted, the second hangs, and
        // from the third on both are used up.
        await page.route(script, hang, { times: 1 });
        await page.route(script, (route) => route.abort(), { times: 1 });
      },
    ],
    [
      "a new release has replaced the loading screen's images",
      2,
      async (page: Page) => {
        const images = /launch-.*\.webp/;
        await without(images)(page);
        // The first navigation must not lift the block, so this waits for the page to load and
        // only then for the next navigation, which is the reload.
        page.once('load', () => page.once('framenavigated', () => void page.unroute(images)));
      },
    ],
    [
      "a browser extension's script fails",
      1,
      (page: Page) =>
        page.addInitScript(() =>
          addEventListener('DOMContentLoaded', () => {
            const script = document.createElement('script');
            script.src = 'data:text/javascript,throw new Error("extension")';
            document.head.append(script);
          }),
        ),
    ],
  ])('the game starts without a question although %s', async (_, loads, prepare) => {
    let loaded = 0;
    const player = await visit(async (page) => {
      page.on('domcontentloaded', () => loaded++);
      // The page was first left in a battle, whose history entries are found by their numbers.
      await page.addInitScript(() => history.state ?? history.replaceState(2, ''));
      await prepare(page);
    });
    await player.arriveAt(BATTLE);
    // A history entry's state survives a reload, so the 2 must still be there at the end.
    expect([loaded, await player.page.evaluate(() => history.state as unknown)]).toEqual([loads, 2]);
  });

  test('where storage is blocked, a battle goes on without the images that a new release has replaced', async () => {
    const player = await visit(blockStorage);
    const { page } = player;
    await player.arriveAt(BATTLE);
    // The page on the server now names another entry script, as it would after a release.
    await page.route(host.address, async (route) => {
      const response = await route.fetch();
      await route.fulfill({ response, body: (await response.text()).replaceAll('index-', 'newer-') });
    });
    // The bundle is loaded while everything still works, so that only the image fails afterwards.
    await page.evaluate(async () => void (await window.hook!.engine.loadBundle('home')));
    await without(/rewards-.*\.webp/)(page);
    await page.evaluate(() => {
      const { engine } = window.hook!;
      engine.scene()!.addChild(new engine.Node()).addComponent(engine.Sprite).path =
        'home/res/upLevel/icon/icon_1';
    });
    await player.see('Try again');
    await player.skip(0.5);
    await player.tap('Try again');
    // The images are still blocked, so the dialog has to close without them.
    await page.waitForFunction(() => window.hook!.find('game_UI_Game') && !window.hook!.find('Try again'));
  });

  test('a retry on the splash screen neither hangs on a silent server nor looks as if nothing had happened', async () => {
    const player = await visit(async (fresh) => {
      // Replaces the page's timers, so that `fastForward` can skip the waiting times.
      await fresh.clock.install();
      await without(/resources-.*\.js/)(fresh);
    });
    const { page } = player;
    const retry = page.getByRole('button', { name: 'Try again' });
    await retry.waitFor();
    const isSilent = (files: string | RegExp) => page.route(files, () => {});
    // The button has to disappear, so that the player sees a reaction, and come back once 10
    // seconds have passed without an answer.
    const retryInVain = async () => {
      await retry.click();
      await retry.waitFor({ state: 'hidden' });
      await page.clock.fastForward(10_000);
      await retry.waitFor();
    };
    await isSilent(host.address);
    await retryInVain();
    // The server can also fall silent after it has begun to respond.
    await page.evaluate(() => {
      const { fetch } = window;
      // Works for one call and then puts the real `fetch` back. The response has arrived, but its
      // body never delivers a byte or ends.
      window.fetch = () => {
        window.fetch = fetch;
        return Promise.resolve(new Response(new ReadableStream()));
      };
    });
    await retryInVain();

    // Now the page itself can be loaded again, but not yet the script that was lost.
    const lost = /resources-.*\.js/;
    await page.unroute(host.address);
    await isSilent(lost);
    // The request for the lost script shows that the retry got past the page itself.
    await Promise.all([page.waitForRequest(lost), retry.click()]);
    await page.unroute(lost);
    // Set up before the clock moves, because the reload may follow at once. The retry gives up
    // waiting for the script after these 10 seconds and reloads.
    const reloading = page.waitForEvent('framenavigated');
    await page.clock.fastForward(10_000);
    await reloading;
    await page.waitForLoadState();
  });

  test('if a script never arrives, the splash screen first says that it is slow, then offers a retry', async () => {
    const { page } = await visit(async (fresh) => {
      await fresh.clock.install();
      await fresh.route(/resources-.*\.js/, () => {});
    });
    await page.clock.fastForward(30_000);
    await page.getByText('The game is still loading').waitFor();
    // At this stage the message only informs; there is no button yet.
    expect(await page.getByRole('button').isVisible()).toBe(false);
    const retry = page.getByRole('button', { name: 'Try again' });
    // The page reloads itself first.
    await expect
      .poll(async () => {
        // Each attempt moves the clock on by another 10 seconds, because the waiting starts over
        // after a reload.
        await page.clock.fastForward(10_000);
        return retry.isVisible();
      }, soon)
      .toBe(true);
  });

  // The flag says whether a retry is offered. Deleting `toSorted` imitates an older browser, and
  // `a ?? = b`, with its space, is a syntax error in every browser, so a current one can play the
  // old one.
  test.each([
    ['function', false, (page: Page) => page.addInitScript('delete Array.prototype.toSorted')],
    [
      'syntax',
      // The server may also have a damaged script.
      true,
      (page: Page) =>
        page.route(/index-.*\.js/, (route) =>
          route.fulfill({ body: 'a ?? = b', contentType: 'text/javascript' }),
        ),
    ],
  ])('a browser that lacks a %s is told that it is too old', async (_, canRetry, prepare) => {
    const { page } = await visit(prepare);
    await page.getByText('This browser is too old').waitFor();
    expect(await page.getByRole('button').isVisible()).toBe(canRetry);
  });

  test('without WebGL the page says what is missing', async () => {
    // `getContext` returns null for a type that the browser doesn't support. Here it does so for
    // every type.
    const { page } = await visit((fresh) =>
      fresh.addInitScript(() => (HTMLCanvasElement.prototype.getContext = () => null)),
    );
    await page.getByText('it needs WebGL').waitFor();
  });
});

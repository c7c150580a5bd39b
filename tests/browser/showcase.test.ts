/*
 * Drives the showcase page on a touch screen the size of a phone and checks what it shows and
 * plays. Each test does its work inside `visit`, which opens a page on the shared host, collects
 * warnings and finally requires that nothing was logged. Most results are read from the node
 * `said`, where the page reports what happened last.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { BrowserHost, PageOptions } from '../../tools/browser';
import { hostSite, Player } from './game';
import { cantBrowse, soon } from './limits';

const PAGE = 'tools/showcase/';
const PHONE = { width: 375, height: 667, touch: true };

describe.skipIf(cantBrowse)("the developer's page", () => {
  let host: BrowserHost;

  beforeAll(async () => (host = await hostSite('pages')));
  // `host` is still undefined if the start failed.
  afterAll(() => host?.close());

  /** Every test also checks that the page logs no error and none of our warnings. */
  async function visit(query: string, work: (player: Player) => Promise<void>, options: PageOptions = {}) {
    // `query` is appended to the folder, as in `tools/showcase/?tab=figures`.
    const player = await Player.sitDown(host, { ...PHONE, ...options }, PAGE + query);
    const warnings: string[] = [];
    player.page.on('console', (line) => {
      // Messages that mention the GL driver come from the browser and depend on the machine, so
      // they don't count.
      if (line.type() === 'warning' && !line.text().includes('GL Driver')) warnings.push(line.text());
    });
    await work(player);
    expect([...player.errors, ...warnings]).toEqual([]);
    await player.page.close();
  }

  const said = async (player: Player) => (await player.see('said')).text;

  async function touch(player: Player, what: string): Promise<void> {
    const { x, y } = await player.see(what);
    await player.page.touchscreen.tap(x, y);
  }

  test('a tap presses, a drag scrolls and presses nothing', () =>
    visit('', async (player) => {
      await touch(player, 'Start');
      await expect.poll(() => said(player), soon).toBe('sun was tapped');
      const { x, y } = await player.see('Free');
      // Playwright's touchscreen can only tap. A drag needs raw touch events from the DevTools
      // protocol.
      const devtools = await player.page.context().newCDPSession(player.page);
      const finger = (
        type: 'touchStart' | 'touchMove' | 'touchEnd',
        ...touchPoints: { x: number; y: number }[]
      ) => devtools.send('Input.dispatchTouchEvent', { type, touchPoints });
      await finger('touchStart', { x, y });
      for (let moved = 10; moved <= 100; moved += 10) await finger('touchMove', { x, y: y - moved });
      // An empty list of points means that no finger is left on the screen.
      await finger('touchEnd');
      // The finger moved 100 pixels up. The list may lag behind it, but by less than 25.
      await expect.poll(async () => (await player.see('Free')).y, soon).toBeLessThan(y - 75);
      // "Free" was under the finger, so a press would have changed this text.
      expect(await said(player)).toBe('sun was tapped');
    }));

  test('a tap on an edit box opens an HTML input over it', () =>
    visit('', async (player) => {
      const { page } = player;
      await touch(player, 'chapter');
      await expect.poll(() => page.evaluate('document.activeElement.inputMode'), soon).toBe('numeric');
      // The input opens during the touch; the game handles the tap in its next update.
      await player.skip(0.1);
      await page.keyboard.type('1a23');
      await page.keyboard.press('Enter');
      // The letter is dropped, and Enter removes the input from the page.
      expect([(await player.see('typed')).text, await page.locator('input').count()]).toEqual(['123', 0]);
    }));

  test('every skeleton, effect, image and sound has a card', () =>
    visit('', async (player) => {
      for (const tab of ['figures', 'effects', 'pictures', 'sounds']) {
        await touch(player, tab);
        await player.see(`${tab}_on`);
        const cards = await player.page.evaluate(async () => {
          const hook = window.hook!;
          const list = hook.find('shelf')!.getComponent(hook.engine.ScrollView)!;
          const seen = new Set<string>();
          // Collects the cards by scrolling in steps of 900. The loop goes on while the list
          // reached the previous offset: if it ends at 2000, setting 2700 leaves it at 2000, these
          // cards are still read, and the next check, 2000 >= 2700, stops it.
          for (let y = 0; list.offset.y >= y - 900; y += 900) {
            list.offset = { x: 0, y };
            // No frame is drawn during this loop, so the list needs an update to fill in the cards
            // at the new offset.
            hook.engine.update();
            for (const { name } of list.content!.children) seen.add(name);
          }
          // A card seen at two offsets counts once, because the set holds names.
          return seen.size;
        });
        // The page's own count must agree. The minimum of 50 keeps an empty shelf from passing
        // with "0 in all".
        expect([cards > 50, await said(player)]).toEqual([true, `${cards} in all`]);
      }
    }));

  test('a skeleton is found by name and plays its animations in the close-up view', () =>
    visit('?tab=figures', async (player) => {
      await touch(player, 'search');
      await player.page.locator('input').fill('game/ani/hero');
      await player.page.keyboard.press('Enter');
      // A single digit before "of" means that the search left fewer than ten cards.
      await expect.poll(() => said(player), soon).toMatch(/^\d of \d+$/);
      await touch(player, 'hero');
      await player.see('closeUp');
      await player.skip(0.5);
      await touch(player, 'gongji');
      await expect.poll(async () => (await player.see('note')).text, soon).toMatch(/^gongji: /);
    }));

  test('it works in a browser without audio and storage', () =>
    visit(
      '?tab=sounds&find=Click',
      async (player) => {
        await touch(player, 'audio/Click');
        await expect.poll(() => said(player), soon).toBe('audio/Click');
        await expect
          .poll(() => player.page.evaluate(() => window.hook!.engine.sound.effects.size), soon)
          .toBe(0);
      },
      {
        before: () => {
          for (const name of ['AudioContext', 'webkitAudioContext', 'Audio'])
            Reflect.deleteProperty(window, name);
          // A browser that blocks storage throws as soon as the property is read, so even a check
          // whether it exists can fail.
          Object.defineProperty(window, 'localStorage', {
            get() {
              throw new Error('Forbidden');
            },
          });
        },
      },
    ));
});

import { describe, expect, test } from 'vitest';
import { chunkSources } from '../../tools/releaseSite';
import { injectHost, type HostScript } from '../lib-sdk/scriptedHost';
import type { Fighter } from './Fighter';
import { cantBrowse } from './limits';
import { SITES } from './sites';
import { useFighter } from './useFighter';

/**
 * Matches source paths of code that a plain browser has no use for. The lookahead spares the index
 * of the profiles: src/start/profiles/index.ts doesn't match, but its neighbours do.
 */
const HOST_CODE =
  /^src\/(lib-sdk\/|start\/profiles\/(?!index)|platform\/(app|mini-game|server)\/|shop\/installStore)|^bundles\/templates/;
const IPHONE = 'Mozilla/5.0 (iPhone; CPU iPhone OS 17_0 like Mac OS X) AppleWebKit/605.1.15 Mobile/15E148';
/** A level that a new player always loses. */
const HOPELESS = 60;

/** Runs in the page: a logged-in WeChat adapter whose other calls do nothing. */
function injectMiniGameHost(): void {
  // Everything the host needs is declared inside this function, because it is sent to the page as
  // text and can't reach the scope of the test.
  const ignore = () => {};
  const data = { mem_id: '7', token: 't', openid: 'o', is_iaa_ad_free: 0, is_register: 0 };
  const known = { sdk: { sdk: {}, data }, getChannel: () => '微信小游戏', getExptInfoSync: () => ({}) };
  // A member that is missing from known, or is null or undefined there, is answered with ignore,
  // so the game can call it without an error.
  const host = new Proxy(known, { get: (members, name) => Reflect.get(members, name) ?? ignore });
  Object.assign(globalThis, { mg: host, wx: host });
}

describe.skipIf(cantBrowse)('the release build', () => {
  const arrive = useFighter();
  let player: Fighter;

  // As an init script the host is injected again on every load, ahead of the game's own scripts.
  const arriveInApp = (script: HostScript) =>
    arrive({ prepare: (page) => page.addInitScript(injectHost, script) });
  const eventNames = () => player.page.evaluate(() => scriptedApp.events.map(([name]) => name));

  test("in a phone's browser fetches no host code and nothing from another origin, up to the hall", async () => {
    const requests: URL[] = [];
    // The listener is attached in prepare, before the game is opened, so that the first requests
    // are recorded too.
    player = await arrive({
      userAgent: IPHONE,
      prepare: async (page) => page.on('request', (request) => requests.push(new URL(request.url()))),
    });
    await player.comeBackAt(HOPELESS);
    await player.notice('startBtn');
    const chunks = chunkSources(SITES.game);
    // The keys of chunks have no leading slash, so slice(1) turns "/a/b.js" into "a/b.js".
    // Requests that aren't chunks, such as pictures, add nothing.
    const sources = requests.flatMap(({ pathname }) => chunks[pathname.slice(1)] ?? []);
    // Shows that the requests were really matched to sources. With an empty list the next check
    // would pass without testing anything.
    expect(sources).toContain('src/hall/UI_Hall.ts');
    expect(sources.filter((source) => HOST_CODE.test(source))).toEqual([]);
    expect([...new Set(requests.map(({ origin }) => origin))]).toEqual([new URL(player.page.url()).origin]);
    expect(await player.page.evaluate(() => ['GameHelper', 'mg'].filter((name) => name in window))).toEqual(
      [],
    );
  });

  test.each(['Android', 'iOS'] as const)(
    'in the %s app reports its start, and a video revives once, after one that was never answered',
    async (os) => {
      player = await arriveInApp({ os });
      expect(await eventNames()).toEqual(expect.arrayContaining(['start_first', 'start', 'game_start']));
      await player.beginLevel(HOPELESS);
      expect(await player.fight()).toBe('ReviveBtn');
      const musicPlays = () => player.page.evaluate(() => window.hook!.engine.sound.musicPlays);
      // Neither video is answered within the loop. The first is given up after the skipped
      // seconds, when the button can be pressed again; the second gets its replies below.
      for (let video = 0; video < 2; video++) {
        await player.press('ReviveBtn');
        // While a video is open the player isn't revived yet, and the music is silent.
        expect([await player.sees('ReviveBtn'), await musicPlays()]).toEqual([true, false]);
        await player.skip(3);
      }
      await player.page.evaluate(() => {
        scriptedApp.reply('afterVideo', { result: 0 });
        scriptedApp.reply('onVideoRewardedCallback', { code: 0 });
      });
      await player.skip(1);
      expect(await player.sees('ReviveBtn')).toBe(false);
      // Keeps names that start with "video_", except those that go on with "unable", and names
      // that contain "revive". The expected list has two clicks but one success and one revival.
      const videoEvents = (await eventNames()).filter((name) => /^video_(?!unable)|revive/.test(name));
      expect(videoEvents).toEqual([
        'video_click',
        'video_play',
        'video_play1',
        'video_click',
        'video_play',
        'video_play1',
        'video_success',
        'game_revive',
      ]);
      expect(await player.page.evaluate(() => scriptedApp.violations)).toEqual([]);
    },
  );

  test('restores a player from the cloud archive into an empty browser', async () => {
    player = await arriveInApp({ os: 'Android' });
    await player.comeBackAt(HOPELESS);
    // The archive has to be copied before the reload, which replaces scriptedApp and what it has
    // gathered.
    const script: HostScript = {
      os: 'Android',
      archive: await player.page.evaluate(() => scriptedApp.archive),
    };
    const { page } = player;
    // Local storage is emptied before the game's code runs, so the level checked below has to come
    // from the archive.
    await page.addInitScript(() => localStorage.clear());
    await page.addInitScript(injectHost, script);
    await page.reload();
    await player.arriveAt('home_UI_Hall');
    expect(await player.saved('hallSaveData-release-levelData')).toHaveProperty(['levelInfo', HOPELESS]);
  });

  test('sells the first-purchase gift in an app, and delivers it once across a reload', async () => {
    player = await arriveInApp({ os: 'Android' });
    await player.enterHallAt(HOPELESS);
    const diamonds = async () => Number((await player.notice('diamondLb')).text);
    const before = await diamonds();
    await player.press('UI_ShouChongGift_btn');
    await player.press('buyBtn');
    // A recorded call is an array of the method's name and its arguments, so the first argument of
    // the order is the product id.
    const [, prodId] = await player.page.evaluate(() =>
      scriptedApp.calls.find(([method]) => method === 'newOrderInfoByGameStatic')!,
    );
    await player.page.evaluate(() => scriptedApp.reply('onPayResultCallback', { code: 1, orderId: 'A' }));
    await player.notice('home_UI_GetItems');

    // The store never got the acknowledgement.
    const script: HostScript = {
      os: 'Android',
      orders: [{ orderNo: 'A', prodId: String(prodId) }],
      archive: await player.page.evaluate(() => scriptedApp.archive),
    };
    // The new host still lists order A as open although the gift was already handed out, so the
    // game is offered the same purchase a second time.
    await player.page.addInitScript(injectHost, script);
    await player.page.reload();
    await player.arriveAt('home_UI_Hall');
    await player.notice('startBtn');
    await player.skip(1);
    const open = await player.page.evaluate(() => [...scriptedApp.orders, ...scriptedApp.violations]);
    // The gift is worth 500 diamonds, so a second delivery would make the difference 1000. The
    // order must also be gone from the host's list.
    expect([(await diamonds()) - before, open]).toEqual([500, []]);
  });

  test("in a mini-game host logs in, reads the player's cloud record and reaches the battle", async () => {
    const records: string[] = [];
    // The same text serves as the local copy and as the cloud's reply. Its data field is itself a
    // string of JSON, not an object.
    const body = JSON.stringify({ storageKey: 'Vs_Default', version: 101, data: '{}' });
    player = await arrive({
      async prepare(page) {
        await page.addInitScript(injectMiniGameHost);
        await page.addInitScript((text) => localStorage.setItem('vs_storage_Vs_Default', text), body);
        // Passes the real configuration on with StorageUrl replaced, so the game asks for cloud
        // records under /bucket on its own origin, where the next route answers.
        await page.route('**/GameConfig-*.json', async (route) => {
          const config = await (await route.fetch()).json();
          await route.fulfill({ json: { ...config, StorageUrl: '/bucket' } });
        });
        await page.route('**/bucket/**', (route) => {
          records.push(new URL(route.request().url()).pathname);
          return route.fulfill({ body });
        });
      },
    });
    await player.notice('pauseBtn');
    // The whole list is compared, so a second request would fail too. The 7 before the storage key
    // is the mem_id that the injected host gives.
    expect(records).toEqual(['/bucket/220/7_Vs_Default.json']);
  });

  test.each([
    ['Android', 'missing'],
    ['iOS', 'throwing'],
  ] as const)('in an %s app with a %s host reaches the battle', async (os, defect) => {
    player = await arriveInApp({ os, defect });
    await player.notice('pauseBtn');
  });
});

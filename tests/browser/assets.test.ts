/*
 * Drives the engine through a built page in a real browser and checks which files it requests,
 * which colours reach the screen and how loud the sound is. One page is opened for the whole suite
 * and hands out the engine as window.probe, which the tests reach through page.evaluate. Several
 * tests reuse that page and inherit its loaded assets and scene, so their order matters. Tests
 * that need their own network rules, canvas or audio state open another page from the same host
 * and shadow the outer variable. Drawing and sound take effect with a delay, so they are mostly
 * polled instead of read once.
 */
import { gzipSync } from 'node:zlib';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { BrowserHost } from '../../tools/browser';
import { cantBrowse, soon } from './limits';
import { colorAt, hostSite } from './game';

describe.skipIf(cantBrowse)('in a built page', () => {
  let host: BrowserHost;
  let page: Page;
  let errors: readonly string[];

  beforeAll(async () => {
    host = await hostSite('pages');
    ({ page, errors } = await host.open('tests/browser/page.html'));
    // An opened page may not have set its probe yet, and the tests use window.probe without
    // checking it.
    await page.waitForFunction(() => window.probe);
  });

  // If hostSite failed, host is still undefined. The optional call keeps that first error from
  // being followed by a second one.
  afterAll(() => host?.close());

  test('a bundle loads on request, and its assets on first use', async () => {
    const fetched: string[] = [];
    // Drops the folder and the hash, so that the list survives a new build: a path like
    // /assets/toys-Ab12.js becomes toys.js.
    page.on('request', (request) => fetched.push(request.url().replace(/.*\/(\w+)-[^/]+\./, '$1.')));
    const seen = await page.evaluate(async () => {
      const { engine } = window.probe!;
      const toys = (await engine.loadBundle('toys'))!;
      // The load has already begun when this function is called, because its argument is evaluated
      // first. The result is the number of engine updates that pass until it settles.
      const updates = async (load: Promise<unknown>): Promise<number> => {
        const before = window.probe!.updates;
        await load;
        return window.probe!.updates - before;
      };
      // The properties are evaluated from top to bottom and each waits for the one before, so the
      // requests are made in a fixed order and the list below can be compared exactly.
      return {
        prefab: await updates(toys.load('Coin', engine.Prefab)),
        bundle: await updates(engine.loadBundle('toys')),
        points: (await toys.load('level', engine.JsonAsset))?.json,
        width: (await toys.load('coin', engine.Picture))?.width,
        both: (await toys.preload(['coin', 'click']))?.length,
      };
    });
    expect(seen).toEqual({ prefab: 1, bundle: 0, points: { points: [1, 2, 3] }, width: 40, both: 2 });
    // The prefab needs no file of its own beyond the bundle's script. The coin's picture brings
    // the atlas page, so the later preload of 'coin' and 'click' has only the sound left to fetch.
    expect(fetched).toEqual(['toys.js', 'level.json', 'page.webp', 'click.mp3']);
    expect(errors).toEqual([]);
  });

  test('an atlas page is unloaded when it is not drawn for a while, and reloaded on use', async () => {
    const middle = () => colorAt(page, 375, 667);
    await page.evaluate(async () => {
      const { engine } = window.probe!;
      const toys = (await engine.loadBundle('toys'))!;
      const scene = engine.openScene(engine.instantiate((await toys.load('Coin', engine.Prefab))!));
      // Keep another node moving, so that the page keeps rendering.
      const other = scene.addChild(new engine.Node());
      engine.tween(other).by(1, { x: 1 }).forever().start();
    });
    await expect.poll(middle, soon).toBe('ffc31f');
    const requests: string[] = [];
    // Attached only once the coin is visible, so that requests made for its first drawing don't
    // count.
    page.on('request', (request) => requests.push(request.url()));
    /**
     * Lets a minute pass with the coin shown or hidden, then shows it and resolves to what it had to request. The minute
     * passes within the page, because a slow test process would add to it.
     */
    async function requestsAfterMinute(coin: 'shown' | 'hidden', phone: 'in use' | 'put away') {
      // The function runs inside the page and can't see the variables of the test, so both choices
      // are handed over as arguments.
      await page.evaluate(
        async ([isShown, isInUse]) => {
          const { engine, skip, play } = window.probe!;
          const node = engine.scene()!.find('coin')!;
          node.active = isShown;
          await play(2);
          skip(60_000);
          // The minute is skipped in both cases, but the engine's clock moves on only if the phone
          // was in use. A page hidden while the phone was put away must therefore stay loaded, as
          // the second expectation checks.
          if (isInUse) engine.clock.advance(60_000);
          await play(30);
          node.active = true;
          await play(2);
        },
        [coin === 'shown', phone === 'in use'],
      );
      // The coin has to be visible again before the requests are read, or a reload still under way
      // could be missed.
      await expect.poll(middle, soon).toBe('ffc31f');
      // Empties the list while returning it, so that each call reports only its own requests.
      return requests.splice(0);
    }
    expect(await requestsAfterMinute('shown', 'in use')).toEqual([]);
    expect(await requestsAfterMinute('hidden', 'put away')).toEqual([]);
    expect(await requestsAfterMinute('hidden', 'in use')).toEqual([expect.stringContaining('page-')]);
  });

  test('a failed atlas page is logged once and retried until it loads', async () => {
    // A new page has an engine that hasn't loaded the atlas yet, and an error list of its own.
    const { page, errors } = await host.open('tests/browser/page.html');
    const warnings: string[] = [];
    page.on(
      'console',
      (line) => line.text().includes('Failed to load the atlas page') && warnings.push(line.text()),
    );
    let refusals = 3;
    // The first three requests are answered successfully with something that isn't a picture, so
    // it is the decoding that fails and not the download. The counter is compared before it drops:
    // 3, 2 and 1 are refused, and from 0 on the real file is sent. The route has to be in place
    // before the coin is loaded.
    await page.route('**/*.webp', (route) =>
      refusals-- > 0 ? route.fulfill({ body: 'no picture' }) : route.continue(),
    );
    await page.waitForFunction(() => window.probe);
    await page.evaluate(async () => {
      const { engine } = window.probe!;
      const toys = (await engine.loadBundle('toys'))!;
      engine.openScene(engine.instantiate((await toys.load('Coin', engine.Prefab))!));
    });
    // Each poll moves the engine's clock five seconds ahead, so that waiting between attempts
    // costs no real time.
    const later = async () => {
      await page.evaluate(() => window.probe!.engine.clock.advance(5000));
      return colorAt(page, 375, 667);
    };
    await expect.poll(later, soon).toBe('ffc31f');
    // Three refusals must add up to one warning, and none of them may surface as an error of the
    // page.
    expect([warnings.length, errors]).toEqual([1, []]);
    await page.close();
  });

  test('images are drawn with WebGL 1 too', async () => {
    const { page } = await host.open('tests/browser/page.html', {
      // Returns null for 'webgl2', as a browser does for a context it doesn't support, and passes
      // other requests on with the canvas as their receiver. It has to be installed before the
      // page creates its context.
      before: () => {
        const canvas = HTMLCanvasElement.prototype;
        canvas.getContext = new Proxy(canvas.getContext, {
          apply: (getContext, target, args) =>
            args[0] === 'webgl2' ? null : Reflect.apply(getContext, target, args),
        });
      },
    });
    await page.waitForFunction(() => window.probe);
    await page.evaluate(async () => {
      const { engine } = window.probe!;
      const toys = (await engine.loadBundle('toys'))!;
      engine.openScene(engine.instantiate((await toys.load('Coin', engine.Prefab))!));
    });
    await expect.poll(() => colorAt(page, 375, 667), soon).toBe('ffc31f');
    await page.close();
  });

  test('the parts of a skeleton are drawn at their bones, with the current tint', async () => {
    await page.evaluate(() => {
      const { engine } = window.probe!;
      // The arm sits 100 to the right of the figure and the hand 50 further along the arm, so the
      // coin starts at x = 375 + 100 + 50 = 525. When the arm has turned by 90 degrees, the hand
      // is straight above it, at x = 475 and y = 667 - 50 = 617.
      const figure: import('@/engine').Figure = {
        bones: { arm: [0, 100, 0], hand: ['arm', 50, 0, 'toys/coin', 40] },
        anims: { wave: { len: 0.1, keys: { arm: { r: '0 0, .1 90' }, hand: { c: '0 FFFFFF, .1 FF0000' } } } },
      };
      // Describes each part as a square pinned at its middle, so that the bone's position is also
      // the centre of the coin.
      const shelf: import('@/engine').PartShelf = (picture, width) => ({
        ...{ picture, width, height: width, pinX: width / 2, pinY: width / 2 },
        ...{ shown: width, tint: 0xffffff, edge: null },
      });
      const scene = engine.openScene(new engine.Node());
      const skeleton = scene.addChild(new engine.Node('figure')).addComponent(engine.Skeleton);
      skeleton.data = new engine.SkeletonData(() => figure, shelf);
    });
    await expect.poll(() => colorAt(page, 525, 667), soon).toBe('ffc31f');
    await page.evaluate(() => {
      const { Skeleton, scene } = window.probe!.engine;
      scene()!.find('figure')!.getComponent(Skeleton)!.setAnimation('wave');
    });
    // The tint is multiplied with the picture. White leaves the coin's ffc31f as it is, while
    // FF0000 keeps only the red channel, which gives ff0000.
    await expect.poll(() => colorAt(page, 475, 617), soon).toBe('ff0000');
    // The coin must have moved, not been drawn a second time at its new place.
    expect(await colorAt(page, 525, 667)).not.toBe('ffc31f');
  });

  test('a compressed texture is drawn', async () => {
    const head = [0, 0, 0, 0, 0, 0, 16, 0, 8, 0];
    const green = [0xfc, 0xfd, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0, 0, 0xff, 0xff, 0, 0, 0xff, 0xff];
    const body = gzipSync(Uint8Array.of(...head, ...green, ...green));
    // Playwright answers this request itself, so the site needs no such file. The route must exist
    // before loadRemote asks for it.
    await page.route('**/sky.astc.gz', (route) => route.fulfill({ body }));
    await page.evaluate(async () => {
      const { loadRemote, Node, openScene, Sprite } = window.probe!.engine;
      const sky = openScene(new Node()).addChild(new Node('sky'));
      sky.scale = 10;
      sky.addComponent(Sprite).picture = (await loadRemote('sky.astc.gz')) as import('@/engine').Picture;
    });
    await expect.poll(() => colorAt(page, 375, 667), soon).toBe('00ff00');
  });

  test('a socket carries text and bytes until either side closes it', async () => {
    // Plays the server within Playwright, so nothing connects to the address. It echoes text and
    // bytes alike, and 'bye' makes it close the line with code 4500. It must be set up before the
    // page opens the socket.
    await page.routeWebSocket('wss://game.example/line', (line) => {
      line.onMessage((message) => (message === 'bye' ? line.close({ code: 4500 }) : line.send(message)));
    });
    const heard = await page.evaluate(async () => {
      const socket = window.probe!.engine.sockets.open('wss://game.example/line');
      const log: unknown[] = [];
      socket.on('open', () => {
        socket.send('hello');
        socket.send(new Uint8Array([1, 2]));
        socket.send('bye');
      });
      // Bytes are copied into a plain array, so that they can be compared with [1, 2] after
      // leaving the page.
      socket.on('message', (data) => log.push(typeof data === 'string' ? data : [...data]));
      // The close code is logged before the promise resolves, which makes it the last entry. The
      // void discards the count that push returns.
      await new Promise<void>((done) => socket.on('close', (code) => done(void log.push(code))));
      return log;
    });
    expect(heard).toEqual(['hello', [1, 2], 4500]);
  });

  test('music waits for the first touch, loops at its loop mark, can be paused, and outlasts a phone call', async () => {
    const { page } = await host.open('tests/browser/page.html');
    // Playwright's calls count as user gestures; DevTools protocol calls don't.
    const tools = await page.context().newCDPSession(page);
    // Evaluates an expression in the page's global scope, which is why the scripts can say probe
    // without window. A promise is awaited first, and the result comes back as a plain value.
    const ask = async (expression: string): Promise<unknown> =>
      (await tools.send('Runtime.evaluate', { expression, awaitPromise: true, returnByValue: true })).result
        .value;
    const loudness = () => ask('probe.loudness()');
    await expect.poll(() => ask('!!window.probe'), soon).toBe(true);
    await ask(`probe.engine.loadBundle('toys')
      .then((toys) => toys.load('tune', probe.engine.SoundClip))
      .then((tune) => probe.engine.sound.playMusic(tune))`);
    // Silence right after the call would prove nothing, so the music gets 300 ms in which it could
    // wrongly start.
    await page.waitForTimeout(300);
    expect(await loudness()).toBe(0);
    // This click goes through Playwright and therefore counts as the first touch.
    await page.mouse.click(5, 5);
    await expect.poll(loudness, soon).toBeGreaterThan(0.001);
    // Wait longer than the track lasts, so that it must have looped.
    await page.waitForTimeout(1000);
    await expect.poll(loudness, soon).toBeGreaterThan(0.001);
    await ask('probe.engine.sound.pauseMusic()');
    await expect.poll(loudness, soon).toBe(0);
    await ask('probe.engine.sound.resumeMusic()');
    await expect.poll(loudness, soon).toBeGreaterThan(0.001);

    // Either a touch or the host's 'show' event must bring the music back. Each is tried after a
    // suspension of its own, so that one can't hide a failure of the other.
    const returns = [() => page.mouse.click(5, 5), () => ask("probe.engine.hostEvents.emit('show')")];
    for (const comeBack of returns) {
      await ask('probe.suspendAudio()');
      expect(await loudness()).toBe(0);
      await comeBack();
      await expect.poll(loudness, soon).toBeGreaterThan(0.001);
    }
  });

  test('music that failed to download starts once the network is back', async () => {
    const { page } = await host.open('tests/browser/page.html');
    await page.waitForFunction(() => window.probe);
    let failures = 0;
    await page.route(/\.mp3$/, (route) => (failures++, route.abort()));
    // The touch comes first, so that from here on only the missing download can keep the music
    // silent.
    await page.mouse.click(5, 5);
    await page.evaluate(async () => {
      const { engine } = window.probe!;
      engine.sound.playMusic((await (await engine.loadBundle('toys'))!.load('tune', engine.SoundClip))!);
    });
    // A second failed request shows that the engine tries again by itself while the network is
    // still down.
    await expect.poll(() => failures, soon).toBeGreaterThan(1);
    await page.unroute(/\.mp3$/);
    // Nothing calls playMusic again, so the sound can only come from the earlier request.
    await expect.poll(() => page.evaluate(() => window.probe!.loudness()), soon).toBeGreaterThan(0.001);
  });

  test('many sounds at once are loud, but never clip', async () => {
    const { page } = await host.open('tests/browser/page.html');
    await page.waitForFunction(() => window.probe);
    await page.mouse.click(5, 5);
    const play = (count: number) =>
      page.evaluate(async (voices) => {
        const { engine } = window.probe!;
        const tune = await (await engine.loadBundle('toys'))!.load('tune', engine.SoundClip);
        // Looped sounds don't run out, so the second call below adds its 30 voices to the one that
        // is already playing.
        for (let i = 0; i < voices; i++) engine.sound.playEffect(tune!, { loop: true });
      }, count);
    // Takes the highest of ten measurements, because a single one may fall into a quiet moment of
    // the tune.
    const peak = () =>
      page.evaluate(async () => {
        const levels = [];
        for (let i = 0; i < 10; i++) levels.push(await window.probe!.loudness());
        return Math.max(...levels);
      });
    await play(1);
    await expect.poll(peak, soon).toBeGreaterThan(0.001);
    const one = await peak();
    await play(30);
    await expect.poll(peak, soon).toBeGreaterThan(one);
    expect(await peak()).toBeLessThan(1);
  });
});

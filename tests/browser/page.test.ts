/*
 * Tests how the page around the game treats touches, rotation, hiding, a lost WebGL context and
 * presses beside the canvas. The tests share one host but open a page each, where holdStart keeps
 * the game on its loading screen. openField then puts a plain red scene in its place, which notes
 * events in window.received; tests read that list back and compare all of it, so order and surplus
 * events count too. Touches on the phone are sent through a DevTools session, and on the desktop
 * Playwright's mouse is used.
 */
import type { CDPSession } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import type { BrowserHost } from '../../tools/browser';
import { colorAt, holdStart, hostSite, Player, stillImage } from './game';
import { cantBrowse, soon } from './limits';

declare global {
  interface Window {
    /** The events that the test's scene has received. */
    received: string[];
  }
}

const PHONE = { width: 390, height: 844, ratio: 3, touch: true, prepare: holdStart };

/** Covers the scene with a red node that records every touch. */
async function openField(player: Player): Promise<void> {
  // Both waits come first: the loading scene has to be up before it is replaced, and the splash
  // element has to be gone from the page.
  await player.see('resouce_UI_Entry');
  await player.page.locator('#splash').waitFor({ state: 'detached' });
  await player.page.evaluate(() => {
    const { engine } = window.hook!;
    window.received = [];
    const field = engine.openScene(new engine.Node('field'));
    field.addComponent(engine.Size).setSize(engine.view.width, engine.view.height);
    field.addComponent(engine.Sprite).color.set('#ff0000');
    for (const kind of ['touchstart', 'touchend', 'touchcancel'] as const) {
      // Cuts off the common prefix, so "touchstart" is noted as "start" and "touchcancel" as
      // "cancel".
      field.on(kind, () => window.received.push(kind.slice('touch'.length)));
    }
    engine.hostEvents.on('pressedBeside', () => window.received.push('beside'));
  });
}

const received = (player: Player) => player.page.evaluate(() => window.received);

describe.skipIf(cantBrowse)('the page', () => {
  let host: BrowserHost;

  beforeAll(async () => (host = await hostSite('game')));
  afterAll(() => host?.close());

  describe('on a phone', () => {
    let player: Player;
    let fingers: CDPSession;
    // A finger's id is its place in the list, so a move has to name the fingers in the same order
    // as the start. A touchEnd is sent without points, which lifts all of them.
    const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...at: [number, number][]) =>
      fingers.send('Input.dispatchTouchEvent', { type, touchPoints: at.map(([x, y], id) => ({ x, y, id })) });

    beforeEach(async ({ onTestFinished }) => {
      player = await Player.sitDown(host, PHONE);
      const { page } = player;
      onTestFinished(() => page.close());
      fingers = await player.page.context().newCDPSession(player.page);
      // Allow pinch zoom, as a real phone does.
      const metrics = { width: 390, height: 844, deviceScaleFactor: 3, mobile: true };
      await fingers.send('Emulation.setDeviceMetricsOverride', metrics);
      await openField(player);
    });

    test('renders at the device resolution, also after a rotation', async () => {
      const sizes = () =>
        player.page.evaluate(() => {
          const { width, height } = document.querySelector('canvas')!;
          const { view } = window.hook!.engine;
          return { canvas: [width, height], view: [view.width, view.height].map(Math.round) };
        });
      // 390 × 3 = 1170 and 844 × 3 = 2532 device pixels. The view stays 750 wide, and its height
      // follows the shape: 750 × 844 / 390 ≈ 1623.
      await expect.poll(sizes, soon).toEqual({ canvas: [1170, 2532], view: [750, 1623] });
      await player.page.setViewportSize({ width: 844, height: 390 });
      // Lying on its side the phone is too wide for the game, so the height of 390 × 3 = 1170
      // decides and the canvas fills just 657 of the 2532 pixels across.
      await expect.poll(sizes, soon).toEqual({ canvas: [657, 1170], view: [750, 1336] });
    });

    test('neither scrolls nor zooms on touch', async () => {
      const rest = () => player.page.evaluate(() => [scrollX, scrollY, visualViewport!.scale]);
      await touch('touchStart', [200, 300]);
      for (let y = 300; y <= 700; y += 50) await touch('touchMove', [200, y]);
      await touch('touchEnd');
      expect(await rest()).toEqual([0, 0, 1]);
      // Two fingers start 90 apart and end 290 apart, a spread that would zoom an ordinary page.
      await touch('touchStart', [150, 400], [240, 400]);
      for (let apart = 0; apart <= 100; apart += 20) {
        await touch('touchMove', [150 - apart, 400], [240 + apart, 400]);
      }
      await touch('touchEnd');
      expect(await rest()).toEqual([0, 0, 1]);
      await player.skip(0.1);
      // The second gesture has two fingers but adds just one start and one end.
      expect(await received(player)).toEqual(['start', 'end', 'start', 'end']);
    });

    test('when it is hidden reports it at once, cancels touches and lets no time in use pass', async () => {
      await player.page.evaluate(() => {
        const { hostEvents } = window.hook!.engine;
        hostEvents.on('hide', () => window.received.push('hide'));
        hostEvents.on('show', () => window.received.push('show'));
      });
      const turn = (hidden: boolean) =>
        player.page.evaluate((now) => {
          // The alarm is set just before the page is hidden, so its 400 ms should still be
          // outstanding when the page is shown again.
          if (now) window.hook!.engine.clock.after(400, () => window.received.push('alarm'));
          // The property has to be configurable, because the second call defines it again.
          Object.defineProperty(document, 'hidden', { value: now, configurable: true });
          document.dispatchEvent(new Event('visibilitychange'));
          // Read in the same call as the dispatch, so "hide" has to be noted while the event is
          // being handled, not in a later frame.
          return window.received.at(-1);
        }, hidden);
      await touch('touchStart', [200, 300]);
      await expect.poll(() => received(player), soon).toEqual(['start']);
      expect(await turn(true)).toBe('hide');
      // Longer than the alarm was set for.
      await player.page.waitForTimeout(1500);
      expect(await turn(false)).toBe('show');
      // The alarm comes last although 1500 ms went by while hidden, so that time didn't count. The
      // touch that was down ends in a cancel, noted after the show.
      await expect.poll(() => received(player), soon).toEqual(['start', 'hide', 'show', 'cancel', 'alarm']);
    });

    test('keeps loading while it is hidden', async () => {
      const loaded = await player.page.evaluate(async () => {
        const { loadBundle, JsonAsset } = window.hook!.engine;
        // Shadows the document's own property, so the page counts as hidden before the loading
        // begins.
        Object.defineProperty(document, 'hidden', { value: true });
        document.dispatchEvent(new Event('visibilitychange'));
        return (await (await loadBundle('game'))!.load('pathConfig/level9', JsonAsset)) !== null;
      });
      expect(loaded).toBe(true);
    });

    test('redraws everything after the WebGL context was lost', async () => {
      await player.page.evaluate(async () => {
        const { engine } = window.hook!;
        const common = await engine.loadBundle('common');
        const icon = engine.scene()!.addChild(new engine.Node('icon'));
        icon.addComponent(engine.Sprite).picture = (await common!.load(
          'res/prop/prop_1003',
          engine.Picture,
        ))!;
        icon.scale = 4;
        icon.addChild(new engine.Node('text')).addComponent(engine.Label).string = 'OK';
      });
      // The middle of the field is red until the icon has loaded and been drawn over it.
      await expect.poll(() => colorAt(player.page, 195, 400), soon).not.toBe('ff0000');
      // A square of 200 around the point (195, 422), the centre of the 390 by 844 page, where the
      // icon lies.
      const clip = { x: 95, y: 322, width: 200, height: 200 };
      // The text appears only once its font has loaded.
      await player.page.evaluate(async () => {
        await Promise.all(Array.from(document.fonts, (font) => font.load()));
      });
      const before = await stillImage(player.page, clip);
      await player.page.evaluate(async () => {
        const canvas = document.querySelector('canvas')!;
        const loss = canvas.getContext('webgl2')!.getExtension('WEBGL_lose_context')!;
        // The listener is added before the context is lost, so that the event can't be missed.
        const lost = new Promise((seen) => canvas.addEventListener('webglcontextlost', seen, { once: true }));
        loss.loseContext();
        await lost;
        // The context can only be restored after the event.
        await new Promise((later) => setTimeout(later));
        loss.restoreContext();
      });
      // Compares whole screenshots byte for byte, so both the icon and its text have to return
      // exactly as they were.
      await expect.poll(async () => (await player.page.screenshot({ clip })).equals(before), soon).toBe(true);
      expect(player.errors).toEqual([]);
    });
  });

  test('a drag is tracked outside the canvas, but a press beside the canvas starts no touch', async () => {
    const player = await Player.sitDown(host, { width: 1920, height: 1080, prepare: holdStart });
    await openField(player);
    const { mouse } = player.page;
    await mouse.move(960, 500);
    await mouse.down();
    await mouse.move(200, 500, { steps: 4 });
    await mouse.up();
    // The button is released beside the canvas, so the touch that began on it ends in a cancel and
    // not in an end.
    await expect.poll(() => received(player), soon).toEqual(['start', 'cancel']);
    await mouse.click(200, 500);
    await mouse.click(960, 500);
    // The click at 200 adds just "beside"; the one at 960 adds an ordinary start and end, so the
    // earlier cancelled drag leaves nothing stuck.
    await expect.poll(() => received(player), soon).toEqual(['start', 'cancel', 'beside', 'start', 'end']);
    await expect.poll(() => colorAt(player.page, 960, 500), soon).toBe('ff0000');
    // Confirms that 200 really lies beside the canvas; if the field reached that far, the presses
    // above would prove nothing.
    expect(await colorAt(player.page, 200, 500)).not.toBe('ff0000');
  });
});

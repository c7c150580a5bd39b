/*
 * Drives a page of widgets in a phone-sized browser with touch input. The tests read the state of
 * the widgets by evaluating expressions against the page's own engine, and turn node positions
 * into screen points to touch. Both tests share one page that is opened once, so what the first
 * leaves behind is still there in the second.
 */
import type { CDPSession, Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { BrowserHost } from '../../tools/browser';
import { cantBrowse, LIMIT, soon } from './limits';

describe.skipIf(cantBrowse)('fingers on a phone', { timeout: LIMIT }, () => {
  let host: BrowserHost;
  let page: Page;
  let errors: readonly string[];
  let devtools: CDPSession;

  /** Asks the page's own engine. */
  const ask = <T>(expression: string): Promise<T> =>
    page.evaluate(`import('/src/engine/index.ts').then(({ Label, EditBox, ScrollView, view, world }) => {
      const find = (name) => world.find(name);
      return ${expression};
    })`);
  // Gives undefined as long as the node does not exist, which lets a poll wait for the page to
  // start.
  const said = () => ask<string>(`find('said')?.getComponent(Label).string`);
  // World positions count upwards from the bottom and touches downwards from the top, hence the 1
  // minus. A node at a quarter of the view's height lands at 0.75 * 667 = 500.25.
  const placeOf = async (name: string): Promise<{ x: number; y: number }> => {
    const [x, y] = await ask<number[]>(
      `[find('${name}').worldPosition.x / view.width, 1 - find('${name}').worldPosition.y / view.height]`,
    );
    const { width, height } = page.viewportSize()!;
    return { x: x * width, y: y * height };
  };
  const tap = async (name: string): Promise<void> => {
    const { x, y } = await placeOf(name);
    await page.touchscreen.tap(x, y);
  };
  const touch = (type: 'touchStart' | 'touchMove' | 'touchEnd', ...touchPoints: { x: number; y: number }[]) =>
    devtools.send('Input.dispatchTouchEvent', { type, touchPoints });

  beforeAll(async () => {
    host = await BrowserHost.start();
    ({ page, errors } = await host.open('tools/widgets/', { width: 375, height: 667, touch: true }));
    // The touchscreen of Playwright only taps, so a drag has to go through the DevTools protocol.
    devtools = await page.context().newCDPSession(page);
  }, LIMIT);

  afterAll(() => host?.close());

  test('a tap presses, a drag scrolls and buys nothing', async () => {
    await expect.poll(said, soon).toBeTruthy();
    await tap('start');
    await expect.poll(said, soon).toBe('开始');
    const { x, y } = await placeOf('buy');
    // The finger starts 100 pixels below the button and moves up in ten steps of 10, so it is
    // lifted where the button was at first.
    await touch('touchStart', { x, y: y + 100 });
    for (let moved = 10; moved <= 100; moved += 10) await touch('touchMove', { x, y: y + 100 - moved });
    await touch('touchEnd');
    await expect.poll(() => ask(`find('list').getComponent(ScrollView).offset.y`), soon).toBeGreaterThan(150);
    // The label still holds the text of the earlier tap, so the drag pressed nothing that changes
    // it.
    expect(await said()).toBe('开始');
  });

  test("a tap on an edit box opens the page's own field over it", async () => {
    await tap('level');
    await expect.poll(() => page.evaluate('document.activeElement.inputMode'), soon).toBe('numeric');
    // The letter must be dropped, which leaves 123.
    await page.keyboard.type('1a23');
    await page.keyboard.press('Enter');
    expect(await ask(`find('level').getComponent(EditBox).string`)).toBe('123');
    expect(await page.locator('input').count()).toBe(0);
    await tap('go');
    await expect.poll(said, soon).toBe('第123章');
    expect(errors).toEqual([]);
  });
});

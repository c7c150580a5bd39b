/*
 * Checks what the engine really draws, by opening small scenes in a test page and reading colours
 * from screenshots. The tests share one host and one page, and each replaces the scene of the one
 * before it through openScene. Code inside page.evaluate runs in the page, so it takes the engine
 * from window.probe and can't use the constants of this file. Drawing happens some time after a
 * scene is opened or changed, so the colours are polled until they fit.
 */
import sharp from 'sharp';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import type { BrowserHost } from '../../tools/browser';
import { cantBrowse, soon } from './limits';
import { hostSite } from './game';

type Color = [red: number, green: number, blue: number];

const GROUND: Color = [0, 0, 255];
const RED: Color = [255, 0, 0];
const WHITE: Color = [255, 255, 255];

describe.skipIf(cantBrowse)('rendering', () => {
  let host: BrowserHost;
  let page: Page;
  let errors: readonly string[];

  beforeAll(async () => {
    host = await hostSite('pages');
    ({ page, errors } = await host.open('tests/browser/page.html'));
    await page.waitForFunction(() => window.probe);
  });

  // The host is undefined if it failed to start, and closing must not hide that error behind
  // another.
  afterAll(() => host?.close());

  /** Reads a rectangle of the canvas, given in design pixels from the top left corner. */
  async function pixels(left: number, top: number, width: number, height: number): Promise<Color[]> {
    // The offsets are added to the canvas's corner without scaling, so this holds only while a
    // design pixel is as large as a CSS pixel and a screenshot pixel.
    const clip = (await page.locator('canvas').boundingBox())!;
    const picture = await page.screenshot({ clip: { x: clip.x + left, y: clip.y + top, width, height } });
    const raw = await sharp(picture).removeAlpha().raw().toBuffer();
    // Without alpha each pixel takes three bytes, row by row from the top, so pixel i starts at
    // byte 3i.
    return Array.from({ length: raw.length / 3 }, (_, i) => [raw[i * 3], raw[i * 3 + 1], raw[i * 3 + 2]]);
  }

  // Each channel may be off by up to 7: 76 and 83 count as near, 76 and 84 don't.
  const near = (a: Color, b: Color) => a.every((channel, i) => Math.abs(channel - b[i]) < 8);

  test('sprites are tinted, and masks clip them', async () => {
    await page.evaluate(() => {
      const { has, instantiate, Mask, node, openScene, prefab, ScratchMask, Sprite } = window.probe!.engine;
      const red = { color: '#FF0000' };
      const scene = instantiate(
        prefab(
          'scene',
          {},
          node('ground', { w: 750, h: 1334 }, has(Sprite, { color: '#0000FF' })),
          node('plain', { x: -300, w: 60, h: 60 }, has(Sprite, red)),
          node('grey', { x: -200, w: 60, h: 60 }, has(Sprite, { ...red, grey: true })),
          node('flash', { x: -100, w: 60, h: 60 }, has(Sprite, { ...red, flash: 1 })),
          node('half', { w: 60, h: 60 }, has(Sprite, { ...red, filled: 0.5, fillFrom: 'right' })),
          node(
            'hole',
            { x: 100, w: 20, h: 20 },
            has(Mask, { inverted: true }),
            node('cover', { w: 60, h: 60 }, has(Sprite, red)),
          ),
          node('card', { x: 200, w: 60, h: 60 }, has(ScratchMask), has(Sprite, red)),
        ),
      );
      openScene(scene);
      // The stroke crosses the card at height 20, so the sample at (200, 20) shows the ground,
      // while the one at (200, -10) is still covered.
      scene.find('card')!.getComponent(ScratchMask)!.stroke({ x: -30, y: 20 }, { x: 30, y: 20 }, 20);
    });
    // Scene coordinates start at the centre of the 750 by 1334 canvas with y pointing up, so (120,
    // 0) is read at (495, 667) from the top left corner.
    const at = async (x: number, y: number) => (await pixels(375 + x, 667 - y, 1, 1))[0];
    // The half sprite spans -30 to 30 and is filled from the right, so -15 is ground and 15 is
    // red. The hole spans 90 to 110 within a cover from 70 to 130, so 100 is ground and 120 is
    // red. Grey turns red into its brightness, 0.299 × 255 ≈ 76.
    const seen: [x: number, y: number, color: Color][] = [
      [-300, 0, RED],
      [-200, 0, [76, 76, 76]],
      [-100, 0, WHITE],
      [-15, 0, GROUND],
      [15, 0, RED],
      [100, 0, GROUND],
      [120, 0, RED],
      [200, 20, GROUND],
      [200, -10, RED],
    ];
    // Waits until the first sprite has been drawn; the points after it are then read once each.
    await expect.poll(async () => near(await at(-300, 0), RED), soon).toBe(true);
    // Gathers the mismatches rather than stopping at the first, so a failure lists every wrong
    // point with the colour found.
    const wrong: unknown[] = [];
    for (const [x, y, color] of seen) {
      const found = await at(x, y);
      if (!near(found, color)) wrong.push({ x, y, color, found });
    }
    expect(wrong).toEqual([]);
    expect(errors).toEqual([]);
  });

  test('a camera zooms its subtree, and draws nothing while it is off', async () => {
    await page.evaluate(() => {
      const { Camera, has, instantiate, node, openScene, part, prefab, ShownBy, Sprite } =
        window.probe!.engine;
      const shown = has(ShownBy, { camera: part('near', Camera) });
      openScene(
        instantiate(
          prefab(
            'scene',
            {},
            node('ground', { w: 750, h: 1334 }, has(Sprite, { color: '#0000FF' })),
            node('near', {}, has(Camera, { zoom: 2 })),
            node(
              'field',
              {},
              shown,
              node('box', { x: 100, w: 20, h: 20 }, has(Sprite, { color: '#FF0000' })),
            ),
          ),
        ),
      );
    });
    // The box covers 90 to 110 unzoomed and 180 to 220 at zoom 2. At 215 it is red only if both
    // its position and its width are doubled, and at 100 it must no longer be seen.
    const boxAt = () =>
      Promise.all([100, 215].map(async (x) => near((await pixels(375 + x, 667, 1, 1))[0], RED)));
    await expect.poll(boxAt, soon).toEqual([false, true]);
    await page.evaluate(() => {
      const { Camera, world } = window.probe!.engine;
      world.find('near')!.getComponent(Camera)!.enabled = false;
    });
    // Both points stay blue: with its camera off the box isn't drawn in its unzoomed place either.
    await expect.poll(boxAt, soon).toEqual([false, false]);
  });

  test('a node can be drawn after a later one', async () => {
    await page.evaluate(() => {
      const { DrawnAfter, has, instantiate, node, openScene, prefab, Sprite } = window.probe!.engine;
      const box = (name: string, color: string, side: number) =>
        node(name, { w: side, h: side }, has(Sprite, { color }));
      const scene = instantiate(
        prefab(
          'scene',
          {},
          box('under', '#FF0000', 40),
          box('over', '#0000FF', 200),
          box('top', '#FFFFFF', 10),
        ),
      );
      openScene(scene);
      // In tree order the large box hides the red one. Drawn after it, the red box shows again,
      // but still below the white one.
      scene.find('under')!.addComponent(DrawnAfter).other = scene.find('over');
    });
    // The first point is the centre, inside all three boxes. The second lies 15 to the right,
    // outside the white box, which reaches 5, but inside the red one, which reaches 20.
    const seen = async () => [await pixels(375, 667, 1, 1), await pixels(390, 667, 1, 1)].map(([one]) => one);
    const shows = async (...colors: Color[]) => (await seen()).every((one, i) => near(one, colors[i]));
    await expect.poll(() => shows(WHITE, RED), soon).toBe(true);
    await page.evaluate(() => {
      const { DrawnAfter, world } = window.probe!.engine;
      world.find('under')!.getComponent(DrawnAfter)!.other = null;
    });
    // Without the link the tree's order is back, and the blue seen at the second point is the
    // large box, which has the same colour as GROUND.
    await expect.poll(() => shows(WHITE, GROUND), soon).toBe(true);
  });

  test('texts are drawn in their colours, and redrawn after being hidden for minutes', async () => {
    await page.evaluate(() => {
      const { Digits, has, instantiate, Label, node, openScene, prefab, Sprite } = window.probe!.engine;
      const look = { string: '888', fontSize: 80, color: '#FF0000', outline: '#FFFFFF' };
      openScene(
        instantiate(
          prefab(
            'scene',
            {},
            node('ground', { w: 750, h: 1334 }, has(Sprite, { color: '#0000FF' })),
            node(
              'texts',
              {},
              node('a', { y: 100 }, has(Label, look)),
              node('b', { y: -100 }, has(Digits, look)),
            ),
          ),
        ),
      );
    });
    const counts = async () => {
      // The texts lie 100 above and below the centre, at 567 and 767 from the top, and each
      // rectangle is 134 high with its text in the middle.
      const both = [await pixels(275, 500, 200, 134), await pixels(275, 700, 200, 134)];
      // For each text tells whether more than 500 of its 26,800 pixels are red, the fill, and
      // white, the outline.
      return both.map((part) =>
        [RED, WHITE].map((color) => part.filter((one) => near(one, color)).length > 500),
      );
    };
    const all = [
      [true, true],
      [true, true],
    ];
    const none = [
      [false, false],
      [false, false],
    ];
    await expect.poll(counts, soon).toEqual(all);
    const show = (active: boolean) =>
      page.evaluate((active) => {
        const { engine, skip } = window.probe!;
        engine.world.find('texts')!.active = active;
        skip(100_000);
        engine.changes.any = true;
      }, active);
    await show(false);
    await expect.poll(counts, soon).toEqual(none);
    // Hides them again so that time is also skipped after the texts have been seen to be gone, not
    // just in the step that hides them.
    await show(false);
    await expect.poll(counts, soon).toEqual(none);
    await show(true);
    await expect.poll(counts, soon).toEqual(all);
    expect(errors).toEqual([]);
  });

  test('faint texts that are too many for one frame all appear, although nothing else changes', async () => {
    await page.evaluate(() => {
      const { has, instantiate, Label, node, Opacity, openScene, prefab, Sprite } = window.probe!.engine;
      const label = (string: string, y: number) => node('text', { y }, has(Label, { string, fontSize: 80 }));
      // Each of the 200 labels has a different string, so no two of them show the same text.
      const crowd = Array.from({ length: 200 }, (_, i) => label(String(i), 400));
      openScene(
        instantiate(
          prefab(
            'scene',
            {},
            node('ground', { w: 750, h: 1334 }, has(Sprite, { color: '#0000FF' })),
            node('texts', {}, has(Opacity, { opacity: 128 }), ...crowd, label('888', -400)),
          ),
        ),
      );
    });
    // White at opacity 128 over blue: red and green rise to 128, while blue stays at 255.
    const HALF_WHITE: Color = [128, 128, 255];
    // The last label lies 400 below the centre, at 1067 from the top, in the middle of this
    // rectangle. The polling only takes screenshots and changes nothing in the scene that could
    // prompt another drawing.
    const inLastText = async () =>
      (await pixels(275, 1000, 200, 134)).filter((one) => near(one, HALF_WHITE)).length;
    await expect.poll(inLastText, soon).toBeGreaterThan(500);
  });
});

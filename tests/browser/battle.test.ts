/*
 * Plays the same seeded battle in a page and directly in Node, and expects equal outcomes. During
 * the browser's run the page calls back into the test, which photographs the floor and measures
 * its violet share as proof that the battle was drawn.
 */
import sharp from 'sharp';
import { expect, onTestFinished, test } from 'vitest';
import { playBattle } from '../../tools/battle/play';
import { cantBrowse } from './limits';
import { hostSite } from './game';

const BATTLE = { level: 1, seed: 7 };
const PAGE = 'tests/browser/battle.html';

/** The share of a screenshot's pixels that are as violet as the first level's chain. */
async function violetShare(screenshot: Buffer): Promise<number> {
  const pixels = await sharp(screenshot).removeAlpha().raw().toBuffer();
  let violet = 0;
  // Each pixel takes three bytes, as alpha was removed. A pixel of 120, 80, 200 counts: blue
  // exceeds 150, and red exceeds green by 40.
  for (let i = 0; i < pixels.length; i += 3)
    if (pixels[i + 2] > 150 && pixels[i] > pixels[i + 1] + 25) violet++;
  return violet / (pixels.length / 3);
}

test.skipIf(cantBrowse)('a battle ends in the browser as it does in Node', async () => {
  const host = await hostSite('pages');
  onTestFinished(() => host.close());
  const { page, errors } = await host.open(PAGE, { width: 375, height: 667 });
  const violetShares: number[] = [];
  const floor = { x: 0, y: 75, width: 375, height: 400 };
  // Must be exposed before the battle starts, since the page calls it midway.
  await page.exposeFunction('lookAtBattle', async () => {
    violetShares.push(await violetShare(await page.screenshot({ clip: floor })));
  });
  await page.waitForFunction(() => window.playBattle);
  const inBrowser = await page.evaluate((options) => window.playBattle!(options), BATTLE);
  const inNode = await playBattle(BATTLE);
  expect({ ...inBrowser, cost: null }).toEqual({ ...inNode, cost: null });
  expect([inNode.problems, errors]).toEqual([[], []]);
  expect(inNode.killed.length).toBeGreaterThan(40);
  expect(Math.max(...violetShares)).toBeGreaterThan(0.02);
});

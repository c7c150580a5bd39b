import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { withPage } from '../../tools/browser';
import { holdStart } from './game';
import { cantBrowse } from './limits';

/** Asks the player's data of a page, loaded if need be. */
const ask = (page: Page, expression: string): Promise<number> =>
  page.evaluate(`import('/src/save/PlayerDataMgr.ts').then(async ({ PlayerDataMgr }) => {
    if (PlayerDataMgr.globalData.playerStartTime === -1) await PlayerDataMgr.init();
    return ${expression};
  })`);

const earn = (page: Page, diamonds: number) => ask(page, `PlayerDataMgr.AddPropById(1002, ${diamonds})`);
const held = (page: Page) => ask(page, 'PlayerDataMgr.GetPropById(1002)');

test.skipIf(cantBrowse)('whoever opens the game twice goes on in the window that he turns to', async () => {
  await withPage('', { width: 300, height: 560, prepare: holdStart }, async ({ page: first, errors }) => {
    await earn(first, 100);
    const opening = first.waitForEvent('popup');
    await first.evaluate('void open(location.href)');
    const second = await opening;
    await earn(second, 5);
    await earn(first, 1000);
    expect(await held(second)).toBe(105);

    const restarted = first.waitForEvent('load');
    await first.mouse.click(5, 5);
    await restarted;
    await earn(first, 1);
    expect(await held(first)).toBe(106);
    await second.reload();
    expect([await held(second), errors]).toEqual([106, []]);
  });
});

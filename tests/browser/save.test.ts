/*
 * Opens the game in two windows that share one save and checks whose diamonds survive. The helpers
 * change and read item 1002 on each page's own `PlayerDataMgr`. A click in the first window must
 * make it reload and take over what the second one saved.
 */
import type { Page } from 'playwright-core';
import { expect, test } from 'vitest';
import { withPage } from '../../tools/browser';
import { holdStart } from './game';
import { cantBrowse } from './limits';

/** Evaluates an expression on the page's `PlayerDataMgr`, initialising it if necessary. */
const evaluateOnSave = (page: Page, expression: string): Promise<number> =>
  page.evaluate(`import('/src/save/PlayerDataMgr.ts').then(async ({ PlayerDataMgr }) => {
    if (PlayerDataMgr.globalData.playerStartTime === -1) await PlayerDataMgr.init();
    return ${expression};
  })`);

const earn = (page: Page, diamonds: number) =>
  evaluateOnSave(page, `PlayerDataMgr.AddPropById(1002, ${diamonds})`);
const balance = (page: Page) => evaluateOnSave(page, 'PlayerDataMgr.GetPropById(1002)');

test.skipIf(cantBrowse)(
  'with the game open twice, the window that the player returns to continues from the latest save',
  async () => {
    await withPage('', { width: 300, height: 560, prepare: holdStart }, async ({ page: first, errors }) => {
      await earn(first, 100);
      const opening = first.waitForEvent('popup');
      await first.evaluate('void open(location.href)');
      const second = await opening;
      await earn(second, 5);
      await earn(first, 1000);
      expect(await balance(second)).toBe(105);

      // The wait begins before the click, or a quick reload could be missed.
      const restarted = first.waitForEvent('load');
      await first.mouse.click(5, 5);
      await restarted;
      await earn(first, 1);
      expect(await balance(first)).toBe(106);
      await second.reload();
      // 106 is 100 + 5 + 1. Had the first window kept its own state, it would have 1101.
      expect([await balance(second), errors]).toEqual([106, []]);
    });
  },
);

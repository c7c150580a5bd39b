/*
 * Plays the built game in Firefox, and is skipped if none is found. Both tests share one player
 * and run in order: the first fights a new player's battle, the second replaces the save and
 * breaks a side game's script.
 */
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { builtSite, type BuiltSite } from '../../tools/builtSite';
import { findFirefox } from '../../tools/firefox/launch';
import { openInFirefox } from '../../tools/firefox/open';
import { dismissUnlocks, HUB_GAMES, launch, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import { Fighter, FIGHTER_WINDOW } from './Fighter';
import { SITES } from './sites';

describe.skipIf(!findFirefox())('in Firefox', () => {
  let site: BuiltSite;
  let firefox: Awaited<ReturnType<typeof openInFirefox>>;
  let player: Fighter;

  beforeAll(async () => {
    site = await builtSite(SITES.game);
    firefox = await openInFirefox(site.address, FIGHTER_WINDOW);
    player = await Fighter.arriveIn(firefox.page, firefox.errors);
  });
  afterAll(async () => {
    await firefox?.close();
    await site?.close();
  });

  test('a new player fights the first battle, and keeps its reward across a reload', async () => {
    expect(await player.drag(-80)).toBeLessThan(-40);
    // A lost fight ends at the revive button. Paying for it continues the battle, until the fight
    // ends in another way.
    while ((await player.fight()) === 'ReviveBtn') await player.pay('ReviveBtn');
    await player.press('backBtn');
    const gold = (await player.notice('goldLb')).text;
    expect(Number(gold)).toBeGreaterThan(0);
    await player.page.reload();
    expect([(await player.notice('goldLb')).text, player.errors]).toEqual([gold, []]);
  });

  test('a side game whose script failed to load starts after the page has reloaded itself', async () => {
    const { page } = player;
    // Takes the game out of the first entry of HUB_GAMES.
    const [[, game]] = HUB_GAMES;
    await player.comeBackWith(UNLOCKED_SAVE);
    await dismissUnlocks(page);
    await openHub(page);
    site.blocked = new RegExp(`${game.bundle}-`);
    // Marks the current document. A reload restores the title, so its change below proves that the
    // page has reloaded.
    await page.evaluate(() => void (document.title = 'before'));
    // The reload interrupts the call.
    const launching = launch(page, game).catch(() => {});
    await player.see('Try again');
    // Unblocked before the launch is awaited, so that the reloaded page can fetch the script.
    site.blocked = null;
    await launching;
    await page.waitForFunction(() => document.title !== 'before');
    await player.arriveAt('home_UI_Hall');
    await openHub(page);
    await launch(page, game);
    await player.see('pauseBtn');
  });
});

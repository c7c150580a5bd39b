import { cpSync, readdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Page } from 'playwright-core';
import { afterAll, beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { BrowserHost } from '../../tools/browser';
import { builtSite, type BuiltSite } from '../../tools/builtSite';
import {
  dismissUnlocks,
  DUNGEONS,
  HUB_GAMES,
  launch,
  openDungeonEntrance,
  openHub,
  UNLOCKED_SAVE,
} from '../../tools/side/inBrowser';
import { Player } from './game';
import { cantBrowse } from './limits';
import { SITES } from './sites';

const HALL = 'home_UI_Hall';
/** Software rendering takes most of the time. */
const SMALL = { width: 300, height: 533 };
const NEWER = '.cache/test-newer';
/** The content hash in a file's name. */
const HASH = /-([\w-]{8})(\.\w+)$/;

/** Copies a site and renames its hashed files, as if all of them had changed. */
function buildNewer(outDir: string, newerDir: string): void {
  rmSync(newerDir, { recursive: true, force: true });
  cpSync(outDir, newerDir, { recursive: true });
  const assets = join(newerDir, 'assets');
  const names = readdirSync(assets);
  const newName = (name: string) =>
    name.replace(HASH, (_, hash: string, end: string) => `-${[...hash].reverse().join('')}${end}`);
  const known = new RegExp(names.map((name) => name.replaceAll('.', '\\.')).join('|'), 'g');
  for (const file of [join(newerDir, 'index.html'), ...names.map((name) => join(assets, name))])
    if (/\.(html|js|css)$/.test(file))
      writeFileSync(file, readFileSync(file, 'utf8').replace(known, newName));
  for (const name of names) renameSync(join(assets, name), join(assets, newName(name)));
}

const PLAYER = 'playerData-release-global';
/** A battle starts only with a weapon in every unlocked slot. */
const SAVE = {
  ...UNLOCKED_SAVE,
  [PLAYER]: { ...UNLOCKED_SAVE[PLAYER], dressUpArray: [1, 15, 7, 19, 9, 13, 14, 18] },
};

/** Seeds only the first page: a reload must keep what the game has saved. */
const seedSave = (page: Page) =>
  page.addInitScript((records) => {
    if (localStorage.length > 0) return;
    localStorage.setItem('local_key', 'en');
    for (const [key, record] of records)
      localStorage.setItem(key, JSON.stringify({ ...record, versionCount: 1e6 }));
  }, Object.entries(SAVE));

describe.skipIf(cantBrowse)('in a page that outlives its release', () => {
  let site: BuiltSite;
  let host: BrowserHost;
  let player: Player;
  let reloads = 0;

  beforeAll(async () => {
    buildNewer(SITES.game, NEWER);
    site = await builtSite(SITES.game);
    host = await BrowserHost.start(async () => site);
    player = await Player.sitDown(host, { ...SMALL, prepare: seedSave });
    await dismissUnlocks(player.page);
    player.page.on('load', () => reloads++);
  });
  afterAll(() => host?.close());
  // A page that has reloaded itself doesn't do so again soon.
  beforeEach(goHome);

  const see = (node: string) => player.see(node);
  const stamina = () =>
    player.page.evaluate((key) => JSON.parse(localStorage.getItem(key)!).propMap[1003], PLAYER);

  /** Replaces the site, and goes somewhere until the page has reloaded itself. Resolves once the hall is back. */
  async function outlive(go: () => Promise<unknown>): Promise<void> {
    site.release(site.folder === NEWER ? SITES.game : NEWER);
    const devtools = await player.page.context().newCDPSession(player.page);
    await devtools.send('Network.clearBrowserCache');
    reloads = 0;
    await Promise.all([player.page.waitForEvent('load'), go()]);
    await player.arriveAt(HALL);
    await see('startBtn');
  }

  async function goHome(): Promise<void> {
    await player.page.reload();
    await player.arriveAt(HALL);
  }

  /** Taps `button`, and waits until the popup that it opens no longer moves. `choice` is a button of that popup. */
  async function openPopup(button: string, choice: string): Promise<void> {
    await player.tap(button);
    await see(choice);
    await player.skip(1);
  }

  async function quit(choice: string): Promise<void> {
    await openPopup('pauseBtn', choice);
    await player.tap(choice);
  }

  test('every tab opens after one reload', async () => {
    await outlive(() => player.tap('tabShop'));
    for (const tab of ['Shop', 'UpLevel', 'WareHouse', 'Collectibles', 'Fighting']) {
      await player.tap(`tab${tab}`);
      await see(`Module_${tab}`);
    }
    expect(reloads).toBe(1);
  });

  test('every side game starts after one reload', async () => {
    await openHub(player.page);
    await outlive(() => launch(player.page, HUB_GAMES[0][1]).catch(() => {}));
    await openHub(player.page);
    for (const [, game] of HUB_GAMES) {
      await launch(player.page, game);
      await see('pauseBtn');
    }
    expect(reloads).toBe(1);
  });

  test('every dungeon starts after one reload, which gives back the stamina', async () => {
    const before = await stamina();
    await openDungeonEntrance(player.page, 1);
    await outlive(() => player.tap('openBtn'));
    expect([await stamina(), reloads]).toEqual([before, 1]);
    // The first row is the coin dungeon, which is a battle.
    for (let row = 0; row <= DUNGEONS.length; row++) {
      await openDungeonEntrance(player.page, row);
      await player.tap('openBtn');
      await see('pauseBtn');
      expect(await stamina()).toBeLessThan(before - 3 * row);
      await quit(row === 0 ? 'quitBtn' : 'exitBtn');
    }
    await player.tap('tabFighting');
  });

  test('a battle starts after one reload, which gives back the stamina', async () => {
    const before = await stamina();
    // The player is too weak, and has to confirm.
    await openPopup('startBtn', 'queBtn');
    await outlive(() => player.tap('queBtn'));
    expect([await stamina(), reloads]).toEqual([before, 1]);
    await openPopup('startBtn', 'queBtn');
    await player.tap('queBtn');
    await see('pauseBtn');
    expect(reloads).toBe(1);
  });
});

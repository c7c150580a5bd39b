/*
 * Runs the game on a simulated network and checks what the player sees when images, sounds, texts
 * or tables cannot be downloaded. installOnline() replaces the page loader with one that consults
 * network.blocked, and most tests swap that function midway to cut or restore the connection. Game
 * time then has to advance before the outcome shows: a dialog, a screen that opens or stays
 * closed, or a page reload put off until the battle is over.
 */
import { describe, expect, test, vi } from 'vitest';
import type { PicturePage } from '@/engine';
import { install } from './game';

/** The game on a network that refuses the atlas pages in `blocked`. */
async function installOnline() {
  const game = await install();
  const { reportFileLoss } = await import('@/engine/download');
  const { reportMissingPages, useScreen } = await import('@/engine/screen');
  const { Logic_Game } = await import('@/battle/Logic_Game');
  const requested = new Set<string>();
  const network = { blocked: (_url: string) => false };
  // network.blocked is looked up at each request, so a test can replace it while the game runs.
  // Refused pages are recorded in requested too.
  useScreen({
    async preloadPage({ url }) {
      requested.add(url);
      return !network.blocked(url);
    },
  });
  game.faults.sink = () => {};
  const isAsking = () => game.world.find('btn_confirm') !== null;
  const headIndex = () => Logic_Game.dragonView[0]?.head?.moveIndex ?? 0;
  return { ...game, network, requested, reportFileLoss, reportMissingPages, isAsking, headIndex };
}

/**
 * The network is open until this returns, so what a test blocks afterwards affects later
 * downloads, not the start of the battle.
 */
async function inFirstBattle() {
  const game = await installOnline();
  await game.start();
  await game.until('UI_Game');
  await game.play(4);
  return game;
}

test('with any one atlas page of the first battle blocked, the player is asked and a retry starts the battle', async () => {
  // An unblocked run collects the URLs that the first battle asks for; each is then blocked alone
  // in a fresh game. The minimum count below keeps the loop from passing with next to nothing to
  // test.
  const reference = await installOnline();
  await reference.start();
  await reference.until('UI_Game');
  // Without the pages of the built-in bundle the splash screen asks instead.
  const urls = [...reference.requested].filter((url) => !url.includes('/resources/'));
  expect(urls.length).toBeGreaterThan(4);

  for (const blocked of urls) {
    const game = await installOnline();
    game.network.blocked = (url) => url === blocked;
    await game.start();
    await game.play(3);
    expect([game.isAsking(), game.screens()[0]], blocked).toEqual([true, 'UI_Entry']);
    game.network.blocked = () => false;
    game.tap('btn_confirm');
    await game.until('UI_Game');
    expect(game.isAsking()).toBe(false);
  }
});

describe('a screen whose images fail', () => {
  test('opens without a question if the silent retry succeeds', async () => {
    const game = await inFirstBattle();
    game.network.blocked = () => true;
    game.tap('pauseBtn');
    await game.play(0.2);
    game.network.blocked = () => false;
    await game.play(0.5);
    expect([game.screens(), game.isAsking()]).toEqual([['UI_Game', 'UI_GamePause'], false]);
  });

  test('stays closed behind the dialog, and opens by itself when the network is back', async () => {
    const game = await inFirstBattle();
    game.network.blocked = () => true;
    game.tap('pauseBtn');
    await game.play(20);
    // The cancel button exists but is inactive: this screen can only be waited for or retried. No
    // button is tapped before it opens below.
    expect([game.screens(), game.isAsking(), game.world.find('btn_cancel')!.active]).toEqual([
      ['UI_Game'],
      true,
      false,
    ]);
    game.network.blocked = () => false;
    await game.until('UI_Game', 'UI_GamePause');
    expect(game.isAsking()).toBe(false);
  });

  test('can be cancelled if it is an optional popup', async () => {
    const game = await inFirstBattle();
    game.network.blocked = () => true;
    // Not awaited here, because the promise settles with null after the cancel tap further down;
    // waiting now would keep the test from getting there.
    const opening = game.UIManager.open('common', 'UI_UseAdvoucher', false, {} as never);
    await game.play(2);
    game.tap('btn_cancel');
    await game.play(0.1);
    expect([await opening, game.screens(), game.isAsking()]).toEqual([null, ['UI_Game'], false]);
    expect(game.world.find('common_UI_UseAdvoucher_block')).toBeNull();
  });

  test('opens without them in a battle that outlasts a new release, and the page is reloaded after the battle', async () => {
    const game = await inFirstBattle();
    const refetch = vi.spyOn(game.ports, 'refetch');
    game.ports.needsRefetch = async () => true;
    game.network.blocked = () => true;
    game.tap('pauseBtn');
    await game.until('UI_Game', 'UI_GamePause');
    await game.play(5);
    // The screen has opened although its pages are still blocked, and the reload is held back as
    // long as the battle lasts.
    expect([game.isAsking(), refetch.mock.calls.length]).toEqual([false, 0]);
    game.tap('quitBtn');
    await game.play(2);
    expect(refetch).toHaveBeenCalledOnce();
  });
});

test('a sound that a new release has replaced reloads the page after the battle, without a question', async () => {
  const game = await inFirstBattle();
  const refetch = vi.spyOn(game.ports, 'refetch');
  const needsRefetch = vi.spyOn(game.ports, 'needsRefetch').mockResolvedValue(true);
  for (let shot = 0; shot < 20; shot++) {
    game.reportFileLoss();
    await game.play(0.2);
  }
  // Twenty reports over 4 s lead to a single needsRefetch call, so repeated losses do not repeat
  // the check.
  expect([game.isAsking(), needsRefetch.mock.calls.length, refetch.mock.calls.length]).toEqual([false, 1, 0]);
  game.tap('pauseBtn');
  await game.until('UI_Game', 'UI_GamePause');
  game.tap('quitBtn');
  await game.play(2);
  expect(refetch).toHaveBeenCalledOnce();
  // On a slow connection, the next battle can begin before the reload.
  game.tap('startBtn');
  await game.until('UI_Game');
  // The function passed to refetch is called only now, with the next battle running, and must
  // answer false so that the reload does not interrupt it.
  expect(refetch.mock.lastCall![0]!()).toBe(false);
});

test('offline, a tab that was never opened leads back to the one before', async () => {
  const game = await installOnline();
  const isSelected = (tab: string) => game.world.find(tab)!.find('isCheckNode')!.active;
  // With this saved progress the game starts in the hall instead of the first battle. It must be
  // stored before start().
  game.disk.setItem('playerData-release-global', '{"versionCount":1,"guideMap":{"gamePlay":1}}');
  await game.start();
  await game.until('UI_Hall');
  await game.play(2);
  game.network.blocked = () => true;
  game.tap('tabShop');
  await game.play(2);
  expect([game.isAsking(), isSelected('tabShop')]).toEqual([true, true]);
  game.tap('btn_cancel');
  await game.play(0.1);
  expect([game.isAsking(), isSelected('tabFighting'), game.world.find('Module_Fighting')!.active]).toEqual([
    false,
    true,
    true,
  ]);
});

test('an image that goes missing in a battle stops it; after "cancel" it goes on and is not asked for again', async () => {
  const game = await inFirstBattle();
  const page: PicturePage = { url: 'bullets.webp', scale: 2 };
  game.network.blocked = (url) => url === page.url;
  // Reports the same page every 200 ms, also after "cancel". The 2 s that follow the tap thus
  // bring about ten more reports, none of which may reopen the dialog.
  game.clock.every(200, () => game.reportMissingPages([page]));
  await game.play(1);
  const stoppedAt = game.headIndex();
  await game.play(2);
  expect([game.isAsking(), game.headIndex()]).toEqual([true, stoppedAt]);
  game.tap('btn_cancel');
  await game.play(2);
  expect(game.isAsking()).toBe(false);
  expect(game.headIndex()).toBeGreaterThan(stoppedAt);
});

describe('texts and tables', () => {
  const HALL_TEXT = '商城';

  test("the hall's are missing in the first battle, and present when the hall opens", async () => {
    const game = await installOnline();
    const { getI18NText } = await import('@/core/LocalizationManager');
    const { Logic_Game } = await import('@/battle/Logic_Game');
    // An untranslated text comes back as its own key, so a difference means that the hall's texts
    // are loaded. The table sizes are added up: false requires both to be empty, true needs just
    // one with rows.
    const hallData = () => [
      getI18NText(HALL_TEXT, false) !== HALL_TEXT,
      game.Excel.bouncePlayer_all.size + game.Excel.zhibobagua_all.size > 0,
    ];
    game.setPlatform({ language: 'en-us' });
    await game.start();
    await game.until('UI_Game');
    expect(hallData()).toEqual([false, false]);
    Logic_Game.backHome();
    await game.until('UI_Hall');
    expect([hallData(), game.errors]).toEqual([[true, true], []]);
  });

  test('a language switch downloads its texts; if that fails, the old language stays', async () => {
    const game = await installOnline();
    const { getLocal, setLocal } = await import('@/core/LocalizationManager');
    const { ResLoader } = await import('@/core/ResLoader');
    // Compares the active language, the stored choice and a label on screen, which must change
    // together or not at all. The stored value is null at first because "en" came from the
    // platform, not from a choice.
    const state = () => [getLocal(), game.disk.getItem('local_key'), game.labelOf('levelLb')];
    game.setPlatform({ language: 'en-us' });
    await game.start();
    await game.until('UI_Game');

    const offline = vi.spyOn(ResLoader, 'loadRes').mockResolvedValue(null);
    setLocal('zh');
    await game.play(1);
    game.tap('btn_cancel');
    await game.play(0.1);
    expect(state()).toEqual(['en', null, expect.stringContaining('Ch. 1')]);
    offline.mockRestore();
    setLocal('zh');
    await game.play(0.2);
    expect(state()).toEqual(['zh', 'zh', expect.stringContaining('第1关')]);

    // A language also needs its images with lettering.
    vi.spyOn(ResLoader, 'loadBundle').mockResolvedValue(null);
    // Texts can load again here and just the bundle fails, yet the switch must be dropped as a
    // whole, leaving "zh" active and stored.
    setLocal('ja');
    await game.play(1);
    game.tap('btn_cancel');
    await game.play(0.1);
    expect(state()).toEqual(['zh', 'zh', expect.stringContaining('第1关')]);
  });
});

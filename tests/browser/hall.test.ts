/*
 * Plays through the hall of the built game: boxes, settings, difficulty, sweeping, the coin
 * dungeon, tasks and signing in. The tests act through the shared player, which arrive or
 * arriveAtChapter has to fill first. Amounts are read from the saved record and labels from the
 * screen, so a test can compare what was stored with what is shown. Reloads in the middle of a
 * test check that a change outlives the page.
 */
import { describe, expect, test } from 'vitest';
import type { Fighter } from './Fighter';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const PLAYER_RECORD = 'playerData-release-global';
const HALL_RECORD = 'hallSaveData-release-hallSaveData';
const GOLD = 1001;
const STAMINA = 1003;

describe.skipIf(cantBrowse)('the hall in the built game', () => {
  const arrive = useFighter();
  let player: Fighter;

  // An item that has no entry in the saved propMap counts as 0.
  const held = async (item: number) => (await player.saved(PLAYER_RECORD)).propMap[item] ?? 0;
  const read = async (name: string) => (await player.notice(name)).text;

  async function pressAll(...names: string[]): Promise<void> {
    for (const name of names) await player.press(name);
  }

  async function quitBattle(): Promise<void> {
    await player.openPause();
    await player.press('quitBtn');
    await player.notice('home_UI_Hall');
  }

  /** Starts a player who has won every earlier chapter, and dismisses the announcements of their weapons. */
  async function arriveAtChapter(chapter: number, unlockIds: number[]): Promise<void> {
    player = await arrive();
    // Chapter 5 gives [1, 2, 3, 4]; the chapter itself is left out, as it is still to be won.
    const cleared = Array.from({ length: chapter - 1 }, (_, i) => i + 1);
    // Builds an object keyed by level id, with one entry for each cleared chapter. For chapter 5
    // the keys are 1 to 4.
    const byChapter = (entry: (levelId: number) => object) =>
      Object.fromEntries(cleared.map((levelId) => [levelId, entry(levelId)]));
    const levelInfo = byChapter((levelId) => ({ levelId, levelpro: { 0: 1000 } }));
    // The three records have to agree: the cleared chapters appear in levelNanDu and in levelInfo,
    // while the current chapter is in levelInfo alone, with an empty levelpro.
    await player.comeBackWith({
      [PLAYER_RECORD]: {
        ...(await player.saved(PLAYER_RECORD)),
        guideMap: { gamePlay: 1, upEquipLevel: 3, upPlayerLevel: 3 },
      },
      [HALL_RECORD]: { unlockIds, levelNanDu: byChapter(() => ({ lastPick: 0, finish: 1 })) },
      'hallSaveData-release-levelData': {
        levelInfo: { ...levelInfo, [chapter]: { levelId: chapter, levelpro: {} } },
      },
    });
    // The body runs before the check, so at least one announcement is expected; further ones are
    // dismissed for as long as one is in sight.
    do await player.dismiss('UI_UnLockView');
    while (await player.sees('home_UI_UnLockView'));
  }

  test('a new player claims a box, plays on, keeps their settings and opens an idle box', async () => {
    player = await arrive();
    // A lost fight ends at the revive button. Paying there continues the same battle, so the loop
    // ends once fight() reports something else.
    while ((await player.fight()) === 'ReviveBtn') await player.pay('ReviveBtn');
    await player.press('backBtn');
    // The tutorial leads through a weapon upgrade and back into battle.
    await pressAll('btnNode', 'btnNode', 'btnNode', 'closeBtn', 'btnNode');
    await player.openPause();
    expect([await read('levelLb'), await held(STAMINA)]).toEqual([expect.stringContaining('2'), 25]);
    await quitBattle();

    const gold = await held(GOLD);
    await pressAll('leftBoxBtn', 'boxBtn1');
    await player.dismiss('UI_GetItems');
    expect(await held(GOLD)).toBe(gold + 200);

    await pressAll('UI_Setting_btn', 'swichMusicBtn', 'ja');
    await player.notice('設定');
    // After the reload the page starts afresh, so the Japanese texts and the silenced music can
    // only come from what was stored.
    await player.page.reload();
    await player.arriveAt('home_UI_Hall');
    expect(await read('chapterLabel')).toContain('第2章');
    await player.press('UI_Setting_btn');
    await player.notice('ja_on');
    expect(await player.sees('swichMusicBtn_on')).toBe(false);
    await player.press('closeBtn');

    // The game follows the device's date.
    await player.page.evaluate(() => {
      // Keeps the real function and adds 600,000 ms to its result, so time goes on running from
      // ten minutes ahead. The change lives in this page and would be lost in a reload.
      const { now } = Date;
      Date.now = () => now() + 10 * 60_000;
    });
    await player.notice('boxCountBadge');
    const beforeIdleBox = await held(GOLD);
    await pressAll('guaJiBoxBtn', 'openBoxBtn');
    await player.notice('home_UI_GetItems');
    expect(await held(GOLD)).toBeGreaterThanOrEqual(beforeIdleBox + 35);
  });

  test('at chapter 10 a player picks hard, sweeps, visits the coin dungeon and plays a chapter again', async () => {
    // Only hard mode is still to be announced.
    await arriveAtChapter(10, [10004]);
    await pressAll('btnNode', 'btnNode', 'btnNode');
    // The sweep button is absent while Hard is picked, so the next presses switch the mode before
    // they reach for it.
    expect([await read('nanDuLabel'), await player.sees('saoDangBtn')]).toEqual(['Hard', false]);

    const gold = await held(GOLD);
    await pressAll('nanDuBtn', 'puTongBtn', 'okBtn', 'saoDangBtn');
    await player.dismiss('UI_GetItems');
    expect([await held(STAMINA), (await held(GOLD)) > gold]).toEqual([25, true]);

    await pressAll('tabCollectibles', 'Piggy-bank Worm', 'openBtn');
    await player.notice('coinCount');
    // Entering the coin dungeon has taken 3 of the 25 stamina; the chapter started below takes 5
    // more, which leaves 17.
    expect(await held(STAMINA)).toBe(22);
    await quitBattle();
    await player.notice('Module_Collectibles');

    await pressAll('tabFighting', 'startBtn');
    await player.openPause();
    expect([await read('levelLb'), await held(STAMINA)]).toEqual([expect.stringContaining('10'), 17]);
    // The coin counter belongs to the dungeon and must not linger in an ordinary battle that
    // follows it.
    expect(await player.sees('coinCount')).toBe(false);
  });

  test('at chapter 5 a player is led to the tasks, and signs in once', async () => {
    await arriveAtChapter(5, []);
    await player.press('btnNode');
    await player.notice('home_UI_TaskView');
    await player.press('closeBtn');

    const gold = await held(GOLD);
    await pressAll('UI_Signin_btn', 'signBtn');
    await player.dismiss('UI_GetItems');
    // The reload makes the hall start from the saved record, so a reward that could be claimed
    // again would show up as a visible signBtn.
    await player.page.reload();
    await player.arriveAt('home_UI_Hall');
    await player.press('UI_Signin_btn');
    await player.notice('waitNode');
    expect([await held(GOLD), await player.sees('signBtn')]).toEqual([gold + 1000, false]);
  });
});

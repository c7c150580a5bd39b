/*
 * Plays battles in the built game through a `Fighter` and checks what they leave on the screen and
 * in the saved records. Each test gets its player from `arrive`, directly or through
 * `beginHopelessBattle`, then alternates between pressing named nodes and reading their text or
 * the save. Gold and stamina are compared with a balance read earlier in the same test, so the
 * checks hold whatever the player starts with.
 */
import { describe, expect, test } from 'vitest';
import type { Fighter } from './Fighter';
import { cantBrowse, soon } from './limits';
import { useFighter } from './useFighter';

const GOLD = 1001;
const STAMINA = 1003;
/** A level that a new player always loses, however levels are balanced. */
const HOPELESS = 60;

describe.skipIf(cantBrowse)('a battle in the built game', () => {
  const arrive = useFighter();
  let player: Fighter;

  // Reads the saved record and not the screen. An item without an entry in `propMap` counts as 0.
  const held = async (item: number) => (await player.saved('playerData-release-global')).propMap[item] ?? 0;

  // Sets the shared `player`, so a test must await this before it uses that variable.
  async function beginHopelessBattle(): Promise<void> {
    player = await arrive();
    await player.beginLevel(HOPELESS);
  }

  test('a new player wins the first battle, doubles the reward and keeps it in the hall', async () => {
    player = await arrive();
    const before = await held(GOLD);
    expect(await player.drag(-80)).toBeLessThan(-40);
    // A loss through unlucky cards is not a failure of the game.
    while ((await player.fight()) === 'ReviveBtn') await player.pay('ReviveBtn');
    await player.notice('winSpine');
    expect(player.choices).toBeGreaterThanOrEqual(3);

    // The reward is in the save before it is doubled. With 200 gold before and 350 now, `earned`
    // is 150: the label says x150, then x300, and the hall shows 500.
    const earned = (await held(GOLD)) - before;
    await player.notice(`x${earned}`);
    await player.pay('playerAwardBtn');
    await player.notice(`x${2 * earned}`);
    await player.press('backBtn');
    expect((await player.notice('goldLb')).text).toBe(String(before + 2 * earned));
    // After a reload the total can only come from what was saved.
    await player.page.reload();
    expect((await player.notice('goldLb')).text).toBe(String(before + 2 * earned));
    expect((await player.notice('chapterLabel')).text).toContain('2');
  });

  test('the pause menu stops the battle, saves the settings, restarts and quits', async () => {
    player = await arrive();
    await player.openPause();
    const paused = await player.danger();
    await player.press('swichMusicBtn');
    await player.press('soundSilder');
    // Two buttons were pressed since `paused` was read, so an equal value shows that the battle
    // stood still meanwhile.
    expect(await player.danger()).toEqual(paused);
    expect(await player.saved('audio-release-setting')).toMatchObject({
      musicOn: false,
      effectVolume: expect.closeTo(0.5, 1),
    });
    await player.press('continueBtn');
    await player.skip(0.5);
    expect(await player.danger()).not.toEqual(paused);

    const stamina = await held(STAMINA);
    await player.openPause();
    // Drops the sign in front of the number: "-5" gives 5.
    const cost = Number((await player.notice('tiliNum')).text.slice(1));
    await player.press('restartBtn');
    await player.openPause();
    expect(await held(STAMINA)).toBe(stamina - cost);
    expect(await player.sees('swichMusicBtn_on')).toBe(false);
    await player.press('quitBtn');
    await player.notice('startBtn');
    expect(await player.sees('pauseBtn')).toBe(false);
  });

  test('"back" pauses a battle instead of leaving the page, and leaves the hall, where the save is protected', async () => {
    // Each request for persistent storage leaves a mark in the title.
    player = await arrive({
      before: () =>
        void Object.assign(navigator.storage ?? {}, { persist: async () => (document.title += '!') }),
    });
    const { page } = player;
    // Each touch catches one "back".
    await player.drag(-80);
    await player.drag(80);
    await page.goBack();
    await player.press('continueBtn');
    await page.goBack();
    // A hasty second one changes nothing.
    await page.goBack();
    // No mark yet: the battle has not asked for persistent storage.
    expect(await page.title()).toBe('Vessiron');
    await player.press('quitBtn');
    await player.notice('startBtn');
    await expect.poll(() => page.title(), soon).toBe('Vessiron!');
    await page.goBack();
    expect(page.url()).toBe('about:blank');
  });

  test('a battle has one free revive, which throws the chains back', async () => {
    await beginHopelessBattle();
    expect(await player.fight()).toBe('ReviveBtn');
    expect((await player.notice('lastCountLabel')).text).toContain('1');
    const arrived = await player.danger();
    await player.pay('ReviveBtn');
    await player.skip(0.5);
    expect(await player.danger()).not.toBe(arrived);
    expect(await player.sees('ReviveBtn')).toBe(false);
    // The second defeat ends at the result's button, without another offer to revive.
    expect(await player.fight()).toBe('backBtn');
  });

  test('giving up counts as a loss and unlocks no level', async () => {
    await beginHopelessBattle();
    expect(await player.fight()).toBe('ReviveBtn');
    await player.press('giveUpBtn');
    await player.notice('failSpine');
    await player.press('backBtn');
    await player.notice('startBtn');
    // Still level 60. After the victory in the first test, the same label moves on to 2.
    expect((await player.notice('chapterLabel')).text).toContain(String(HOPELESS));
  });
});

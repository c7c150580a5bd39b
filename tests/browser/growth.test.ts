/*
 * Plays the built game in a browser as a player who grows stronger, once by following the guide
 * from a new save and once from an edited save record. Both tests fill the shared player through
 * arrive() first, because read and the presses go through it. Each press needs the screen that the
 * step before it left open, so the order of the steps matters.
 */
import { describe, expect, test } from 'vitest';
import type { Fighter } from './Fighter';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const PLAYER_RECORD = 'playerData-release-global';
const NINE_MINUTES_MS = 9 * 60_000;

describe.skipIf(cantBrowse)('growth in the built game', () => {
  const arrive = useFighter();
  let player: Fighter;

  const read = async (name: string) => (await player.notice(name)).text;

  test('a new player who follows the guide upgrades a weapon within nine minutes', async () => {
    player = await arrive();
    if ((await player.fight()) === 'ReviveBtn') await player.press('giveUpBtn');
    await player.press('backBtn');
    // The weapons tab, the pill's card, the upgrade button.
    for (let step = 0; step < 3; step++) await player.press('btnNode');
    expect(await read('currLevelLabel')).toBe('Lv.2');
    expect(await player.page.evaluate(() => window.hook!.engine.clock.monotonic())).toBeLessThan(
      NINE_MINUTES_MS,
    );
  });

  test('rewards, a rank-up, a new loadout and a weapon level all reach the next battle', async () => {
    player = await arrive();
    // The saved record is spread first, so the fields listed after it win and the others stay as
    // the game wrote them.
    const record = {
      ...(await player.saved(PLAYER_RECORD)),
      versionCount: 1e6,
      upLevels: [9, 10, 10],
      propMap: { 1: 5, 1001: 1000, 1003: 30 },
      guideMap: { gamePlay: 9, upEquipLevel: 3, upPlayerLevel: 3 },
    };
    // An init script runs before the page's own scripts, so the record is in place when the game
    // loads. It runs in the page and can't see this scope, which is why key and text are passed
    // in.
    await player.page.addInitScript(
      ([key, text]) => localStorage.setItem(key, text),
      [PLAYER_RECORD, JSON.stringify(record)],
    );
    await player.comeBackAt(3);
    // The hall announces the weapon of level 20; the role tab then pays what levels 10 and 20 still owe.
    await player.dismiss('UI_UnLockView');
    await player.press('tabUpLevel');
    await player.dismiss('UI_GetItems');
    await player.dismiss('UI_UnLockView');
    await player.press('Attack');
    await player.dismiss('UI_GetItems');
    await player.notice('home_UI_JinJieView');
    await player.press('closeBtn');
    expect([await read('dengjieLabel'), await read('atkValueLabel')]).toEqual(['I', '20']);

    await player.press('tabWareHouse');
    // Sneeze Dragon is picked twice: first to be cleared, then to be used again after Dagger Ring.
    for (const what of ['Sneeze Dragon', 'clearBtn', 'Dagger Ring', 'useBtn', 'Sneeze Dragon', 'useBtn'])
      await player.press(what);
    const [card, slot] = [await player.notice('dargFather'), await player.notice('Med Tower')];
    await player.page.mouse.move(card.x, card.y);
    await player.page.mouse.down();
    await player.page.mouse.move(slot.x, slot.y, { steps: 3 });
    await player.page.mouse.up();
    for (const what of ['Pill', 'upLevelBtn']) await player.press(what);
    // The first hit of the battle below is held against this value: 24, or 48 when doubled.
    expect(await read('shuXingValue1')).toBe('24');
    expect(await player.saved(PLAYER_RECORD)).toMatchObject({ dressUpArray: [1, 15, 7, 19, 9, 13, 14, 23] });

    for (const what of ['closeBtn', 'tabFighting', 'startBtn']) await player.press(what);
    // A critical hit doubles the damage.
    expect(['24', '48']).toContain(await read('txt_hurt'));
  });
});

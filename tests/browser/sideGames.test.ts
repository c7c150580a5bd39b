/*
 * Starts the side games of the hub and the dungeons one after another in the built game.
 * `SideGamer` wraps the player from `arrive`, reads the titles off the screen and plays each by
 * its title, so a newly listed game is covered without a change here.
 */
import { describe, expect, test } from 'vitest';
import { cantBrowse } from './limits';
import { SideGamer } from './SideGamer';
import { useFighter } from './useFighter';

describe.skipIf(cantBrowse)('the side games in the built game', () => {
  const arrive = useFighter();

  test('every game of the hub starts, pauses and returns to the hall, and a lost one replays with its music', async () => {
    const gamer = await SideGamer.from(await arrive());
    const titles = await gamer.hubTitles();
    // With an empty list the loop would do nothing and the test would pass.
    expect(titles).not.toEqual([]);
    for (const title of titles) await gamer.playHubGame(title);
  });

  test('every dungeon with a mode of its own starts, pauses and returns to the dungeon tab', async () => {
    const gamer = await SideGamer.from(await arrive());
    await gamer.player.press('tabCollectibles');
    // The first one is the coin dungeon, which the hall's test plays.
    const titles = (await gamer.titlesIn('dungeonRows', 'itemname')).slice(1);
    expect(titles).not.toEqual([]);
    for (const title of titles) {
      await gamer.playDungeon(title);
      expect(await gamer.player.sees('Module_Collectibles')).toBe(true);
    }
  });
});

/*
 * Plays the hub's games that follow the released ones, one after another with the same player of
 * the developer profile.
 */
import { describe, expect, test } from 'vitest';
import { cantBrowse } from './limits';
import { SideGamer } from './SideGamer';
import { useFighter } from './useFighter';

/** The hub lists the released games first. */
const RELEASED_GAMES = 13;

describe.skipIf(cantBrowse)('the developer profile', () => {
  const arrive = useFighter('developer');

  test('every unreleased game starts, pauses and returns to the hall, and a lost one replays with its music', async () => {
    const gamer = await SideGamer.from(await arrive());
    const titles = (await gamer.hubTitles()).slice(RELEASED_GAMES);
    // With an empty list the loop would pass without playing anything.
    expect(titles).not.toEqual([]);
    for (const title of titles) await gamer.playHubGame(title);
  });
});

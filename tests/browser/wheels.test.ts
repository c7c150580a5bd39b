/*
 * Plays three side games in a real browser, one after another with the same player. Each round
 * drags a bullet onto a slot with raw mouse events, starts the game and reads the number that
 * appears. It must then leave through the pause menu and reach the hall, because the next round
 * opens the hub again.
 */
import { describe, expect, test } from 'vitest';
import { sideGameById } from '@/liveops/hub/sideGames';
import { dismissUnlocks, launch, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const GAMES = [
  { id: 2, slot: 'slot2' },
  { id: 5, slot: 'slot2' },
  { id: 4, slot: 'bowl1', pick: 'pickBtn1' },
];

describe.skipIf(cantBrowse)('the wheels and the shell game in the built game', () => {
  const arrive = useFighter();

  test('a bullet that is dragged onto a slot hits the chain', async () => {
    const player = await arrive();
    const { page } = player;
    await player.comeBackWith(UNLOCKED_SAVE);
    await dismissUnlocks(page);
    for (const { id, slot, pick } of GAMES) {
      await openHub(page);
      await launch(page, sideGameById(id)!);
      await player.notice('openGameBtn');
      await player.skip(1);
      const [from, to] = [await player.notice('bulletItemNode'), await player.notice(slot)];
      await page.mouse.move(from.x, from.y);
      await page.mouse.down();
      // Three steps send intermediate move events, so the page sees a drag and not a single jump.
      await page.mouse.move(to.x, to.y, { steps: 3 });
      await page.mouse.up();
      await player.press('openGameBtn');
      // Only the entry with a pick needs this second press before its number shows.
      if (pick) await player.press(pick);
      // Several hits of 10 add up in one number.
      expect((await player.notice('numItemText')).text).toMatch(/^\d+0$/);
      await player.press('pauseBtn');
      await player.press('exitBtn');
      await player.notice('home_UI_Hall');
    }
  });
});

/*
 * Plays two card modes of the built game by hand, one with rubbed cards and one with poked ones.
 * Both are entered from the hub with an unlocked save and must reach the same mask node. The first
 * is left through its pause menu, because the second can only be launched once the player is back
 * in the hall.
 */
import { describe, expect, test } from 'vitest';
import { sideGameById } from '@/liveops/hub/sideGames';
import { dismissUnlocks, launch, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import type { Fighter } from './Fighter';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const MARCH_SECONDS = 5;

async function rubCard(player: Fighter): Promise<void> {
  const { mouse } = player.page;
  const { x, y } = await player.notice('foil');
  // Strokes 60 across the card's middle in three moves, from x - 30 to x + 30, instead of jumping
  // there at once.
  await mouse.move(x - 30, y);
  await mouse.down();
  await mouse.move(x + 30, y, { steps: 3 });
  await mouse.up();
  await player.skip(0.6);
}

describe.skipIf(cantBrowse)('the card modes in the built game', () => {
  const arrive = useFighter();

  test('rubbed cards fire a volley, and so do three pokes', async () => {
    const player = await arrive();
    await player.comeBackWith(UNLOCKED_SAVE);
    await dismissUnlocks(player.page);
    async function enter(id: number): Promise<void> {
      await openHub(player.page);
      await launch(player.page, sideGameById(id)!);
      await player.notice('CardNodeItem');
      await player.skip(MARCH_SECONDS);
    }

    await enter(7);
    // The first deck has four blanks.
    for (let i = 0; i < 5; i++) await rubCard(player);
    await player.press('openGameBtn');
    await player.notice('MaskNode');
    await player.press('pauseBtn');
    await player.press('exitBtn');
    await player.notice('home_UI_Hall');

    await enter(9);
    for (let i = 0; i < 3; i++) {
      await player.tap('blister');
      await player.skip(3);
    }
    await player.notice('MaskNode');
    expect(player.errors).toEqual([]);
  });
});

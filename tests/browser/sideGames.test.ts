import { describe, expect, test } from 'vitest';
import { HUB_GAMES, launch, openHub, UNLOCKED_SAVE } from '../../tools/side/inBrowser';
import type { Fighter } from './Fighter';
import { cantBrowse } from './limits';
import { useFighter } from './useFighter';

const TIMEOUT_PER_GAME_MS = 120_000;
const MAX_IDLE_SECONDS = 600;

/** Leaves the game alone until its result shows. Resolves to false for a game that doesn't end that way. */
const awaitResult = (player: Fighter): Promise<boolean> =>
  player.page.evaluate(async (maxSeconds) => {
    const hook = window.hook!;
    for (let seconds = 0; seconds < maxSeconds && !hook.find('ResetBtn'); seconds += 2) await hook.skip(2);
    return hook.find('ResetBtn') !== null;
  }, MAX_IDLE_SECONDS);

const music = (player: Fighter) =>
  player.page.evaluate(() => window.hook!.engine.sound.musicPlays && window.hook!.engine.sound.music?.name);

async function swipe({ page }: Fighter): Promise<void> {
  await page.mouse.move(160, 520);
  await page.mouse.down();
  await page.mouse.move(240, 480, { steps: 2 });
  await page.mouse.up();
}

describe.skipIf(cantBrowse)('the side games in the built game', () => {
  const arrive = useFighter();

  test(
    'each one starts, pauses, ends, replays with its music and returns to the hall',
    { timeout: TIMEOUT_PER_GAME_MS * (HUB_GAMES.length + 1) },
    async () => {
      const player = await arrive();
      await player.comeBackWith(UNLOCKED_SAVE);
      for (const [name, game] of HUB_GAMES) {
        await openHub(player.page);
        await launch(player.page, game);
        await swipe(player);
        await player.press('pauseBtn');
        await player.press('closeBtn');
        await expect
          .poll(() => player.skip(0.1).then(() => music(player)), { message: name })
          .toMatch(/^sound\//);

        if (await awaitResult(player)) {
          await player.press('ResetBtn');
          await player.skip(2);
          expect([name, await player.sees('ResetBtn'), await music(player)]).toEqual([
            name,
            false,
            expect.stringMatching(/^sound\//),
          ]);
        }
        await player.press('pauseBtn');
        await player.press('exitBtn');
        await player.notice('home_UI_Hall');
        expect([name, player.errors]).toEqual([name, []]);
        // Only ten replays a day are free.
        await player.page.evaluate(() =>
          window.hook!.engine.clock.setDate(window.hook!.engine.clock.now() + 86_400_000),
        );
      }
    },
  );
});

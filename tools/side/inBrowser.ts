/* Enters the hub's games in the built site, for the browser test and the download benchmark. */
import type { Page } from 'playwright-core';
import type { UI_MoreGame } from '@/liveops/hub/UI_MoreGame';
import { sideGameById, type SideGame } from '@/liveops/hub/sideGames';
import { BOTS } from './SideBot';

/** The games that the hub can start, by their names in `npm run side`. */
export const HUB_GAMES: readonly (readonly [name: string, game: SideGame])[] = [...BOTS].flatMap(
  ([name, { entrance }]) =>
    'hub' in entrance
      ? [[name, typeof entrance.hub === 'number' ? sideGameById(entrance.hub)! : entrance.hub] as const]
      : [],
);

/** Saved records, by storage key, with every hub game unlocked and the guides done. */
export const UNLOCKED_SAVE = {
  'playerData-release-global': { guideMap: { gamePlay: 9, upEquipLevel: 3, upPlayerLevel: 3 } },
  'hallSaveData-release-levelData': { levelInfo: { 11: { levelId: 11, levelpro: {} } } },
};

/** Opens the hub from the hall, first dismissing whatever the hall announces. */
export async function openHub(page: Page): Promise<void> {
  await page.evaluate(async () => {
    const hook = window.hook!;
    for (let attempt = 0; !hook.find('home_UI_MoreGame'); attempt++) {
      if (attempt === 500) throw new Error('The hub did not open.');
      const at = (hook.find('closeBtn') ?? hook.find('UI_MoreGame_btn'))?.worldPosition;
      if (at) for (const kind of ['start', 'end'] as const) hook.engine.touches.feed(kind, 1, at.x, at.y);
      await hook.skip(1);
      await new Promise((resolve) => requestAnimationFrame(resolve));
    }
  });
}

/** Starts a game from the open hub, listed or not, and resolves once it has run for a second. */
export async function launch(page: Page, game: SideGame): Promise<void> {
  await page.evaluate(async (mode) => {
    const hook = window.hook!;
    const hub = hook
      .find('home_UI_MoreGame')!
      .components.find((one) => 'ShowLittleGame' in one) as UI_MoreGame;
    const state = { isStarted: false };
    void hub.ShowLittleGame(mode).then(() => (state.isStarted = true));
    while (!state.isStarted) await hook.skip(0.1);
    await hook.skip(1);
  }, game);
}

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

/** A saved record with every hub game unlocked, by its storage key. */
export const UNLOCKED_SAVE = {
  'hallSaveData-release-levelData': { levelInfo: { 11: { levelId: 11, levelpro: {} } } },
};

/** The name of the hall's button that opens the hub. */
export const HUB_BUTTON = 'UI_MoreGame_btn';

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

/* Enters the hub's games and the dungeons in the built site, for browser tests and the download benchmark. */
import type { Page } from 'playwright-core';
import type { UI_MoreGame } from '@/liveops/hub/UI_MoreGame';
import { sideGameById, type SideGame } from '@/liveops/hub/sideGames';
import { range } from '../tables/rows';
import { tap } from '../tap';
import { BOTS } from './SideBot';

const HUB = 'home_UI_MoreGame';
const HUB_BUTTON = 'UI_MoreGame_btn';
/** Past the last dungeon's unlock. */
const CHAPTER = 51;

/** The games that the hub can start, by their names in `npm run side`. */
export const HUB_GAMES: readonly (readonly [name: string, game: SideGame])[] = [...BOTS].flatMap(
  ([name, { entrance }]) =>
    'hub' in entrance
      ? [[name, typeof entrance.hub === 'number' ? sideGameById(entrance.hub)! : entrance.hub] as const]
      : [],
);

/** The dungeons that have a mode of their own, by their names in `npm run side`. */
export const DUNGEONS: readonly (readonly [name: string, id: number])[] = [...BOTS].flatMap(
  ([name, { entrance }]) => ('dungeon' in entrance ? [[name, entrance.dungeon] as const] : []),
);

/** Saved records, by storage key, with every game and dungeon unlocked, the guides done and the features announced. */
export const UNLOCKED_SAVE = {
  'playerData-release-global': { guideMap: { gamePlay: 9, upEquipLevel: 3, upPlayerLevel: 3 } },
  'hallSaveData-release-hallSaveData': { unlockIds: range(10001, 10008) },
  'hallSaveData-release-levelData': {
    levelInfo: Object.fromEntries(range(1, CHAPTER).map((levelId) => [levelId, { levelId, levelpro: {} }])),
  },
};

/** Dismisses the new weapons that the hall announces on the first visit to a late chapter. */
export async function dismissUnlocks(page: Page): Promise<void> {
  await page.waitForFunction(() => window.hook?.find('home_UI_UnLockView'));
  await page.evaluate(async () => {
    const hook = window.hook!;
    for (let taps = 0; hook.find('home_UI_UnLockView'); taps++) {
      if (taps === 100) throw new Error('The announcements do not end.');
      for (const kind of ['start', 'end'] as const) hook.engine.touches.feed(kind, 1, 2, 667);
      await hook.skip(1);
    }
  });
}

/** Opens the hub from the hall, once the hall has finished opening. */
export async function openHub(page: Page): Promise<void> {
  await page.waitForFunction(() => window.hook!.find('startBtn'));
  await page.evaluate(() => window.hook!.skip(1));
  // Paid offers push the button under the column's fold.
  if (await page.evaluate((name) => !window.hook!.find(name), HUB_BUTTON)) await tap(page, 'rightArrowBtn');
  await page.evaluate(() => window.hook!.skip(0.1));
  await tap(page, HUB_BUTTON);
  await page.waitForFunction((name) => window.hook!.find(name), HUB);
}

/** Starts a game from the open hub, listed or not, and resolves once it has run for a second. */
export async function launch(page: Page, game: SideGame): Promise<void> {
  await page.evaluate(
    async ([name, mode]) => {
      const hook = window.hook!;
      const hub = hook.find(name)!.components.find((one) => 'ShowLittleGame' in one) as UI_MoreGame;
      await hub.ShowLittleGame(mode);
      await hook.skip(1);
    },
    [HUB, game] as const,
  );
}

/** Opens the entrance popup of the dungeon in that row of the dungeon tab, counted from 0, and waits until it has opened. */
export async function openDungeonEntrance(page: Page, row: number): Promise<void> {
  await tap(page, 'tabCollectibles');
  const title = await page.waitForFunction((index) => {
    const hook = window.hook!;
    return hook.find('dungeonRows')?.children[index]?.find('itemname')!.getComponent(hook.engine.Text)!
      .string;
  }, row);
  await page.evaluate(() => window.hook!.skip(1));
  await tap(page, (await title.jsonValue())!);
  await page.waitForFunction(() => window.hook!.find('home_UI_ModulePop'));
  await page.evaluate(() => window.hook!.skip(1));
}

/** Starts the dungeon whose entrance popup is open, and resolves once it has run for a second. */
export async function enterDungeon(page: Page): Promise<void> {
  await tap(page, 'openBtn');
  await page.waitForFunction(() => window.hook!.find('pauseBtn'));
  await page.evaluate(() => window.hook!.skip(1));
}

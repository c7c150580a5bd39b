/* Opens the real hall in Node with a prepared save. */
import { beforeAll, beforeEach } from 'vitest';
import { loadBundle } from '@/engine';
import { Logic_Game } from '@/battle/Logic_Game';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { hallModuleData, ModuleIndexs } from '@/hall/Const_Module';
import type { UI_Hall } from '@/hall/UI_Hall';
import { FREE_PER_DAY } from '@/platform/adPlaces';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIManager } from '@/ui/UIManager';
import { prepareSave, type HallSave } from '../../tools/prepareSave';
import { loadGame, newPlayer } from '../battle/popupStage';
import { seen } from '../eyes';
import { tap } from '../finger';
import { steps, until, wait } from '../time';

export { prepareSave, type HallSave };
export { press, slowVideos, toasts } from '../battle/popupStage';

/** Call once at the top of a test file: loads the game, and starts every test with a new player. */
export function useHall(): void {
  beforeAll(async () => {
    await Promise.all(['animation', 'audio'].map((name) => loadBundle(name)));
    await loadGame();
    // The launch scene does this in the game.
    EventMgr.addEventListener(
      EVENT_TYPE.Game_Load_View,
      (isUp) => (isUp ? LoadingMgr.show() : LoadingMgr.hide()),
      LoadingMgr,
    );
  });
  beforeEach(async () => {
    GuideCtrl.cleanGuide();
    Logic_Game.leaveCoinDungeon();
    await newPlayer();
  });
}

/** Resolves once the tab's page is shown and its opening animations have ended. */
export async function openHall({ tab, ...save }: HallSave & { tab?: ModuleIndexs } = {}): Promise<UI_Hall> {
  prepareSave(save);
  void UIManager.open('home', 'UI_Hall');
  await pageShown(ModuleIndexs.Fighting);
  const hall = UIManager.getViewByName('home', 'UI_Hall')!;
  if (tab !== undefined) {
    void hall.ShowViewByType(tab, true);
    await pageShown(tab);
  }
  await wait(1);
  return hall;
}

/** Closes the game and opens the hall again, with what the save holds. */
export async function reload(tab?: ModuleIndexs): Promise<UI_Hall> {
  UIManager.closeAll();
  GuideCtrl.cleanGuide();
  await Promise.all([PlayerDataMgr.init(), HallMgr.init(), steps(1)]);
  return openHall({ tab, announce: true });
}

const pageShown = (tab: ModuleIndexs) => until(() => seen(hallModuleData[tab].viewName), 10);

/** Takes the day's free rewards, except for `left` of them. */
export function useUpFreeVideos(left = 0): void {
  while (HallMgr.getFreeVideoCount() < FREE_PER_DAY - left) HallMgr.addFreeVideo();
}

/** The keys of the screens above the hall, bottom first. */
export const overHall = (): string[] =>
  UIManager.getAllViews()
    .map(({ uiName }) => uiName)
    .filter((name) => name !== 'UI_Hall');

/** Waits until the popup accepts taps, then taps beside its panel. */
export async function tapBackdrop(): Promise<void> {
  await wait(0.7);
  await tap({ x: 20, y: 20 });
  await steps(5);
}

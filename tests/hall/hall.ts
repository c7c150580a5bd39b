/* Opens the real hall in Node with a prepared save. */
import { beforeAll, beforeEach } from 'vitest';
import { loadBundle } from '@/engine';
import { GuideName } from '@/core/Const_Common';
import { Excel } from '@/excel';
import { hallModuleData, ModuleIndexs } from '@/hall/Const_Module';
import type { UI_Hall } from '@/hall/UI_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { GuideCtrl } from '@/ui/guide/GuideCtrl';
import { UIManager } from '@/ui/UIManager';
import { loadGame, newPlayer } from '../battle/popupStage';
import { seen } from '../eyes';
import { until, wait } from '../time';

export { press, slowVideos, toasts } from '../battle/popupStage';

export interface HallSave {
  /** The furthest unlocked chapter. Earlier ones count as won on normal difficulty. */
  chapter?: number;
  /** Item counts by id. They replace what a new player starts with. */
  items?: Readonly<Record<number, number>>;
  /** Leaves the chapters' unlocks unannounced, so that the hall opens its unlock popup. */
  announce?: boolean;
  /** Further changes to the save, made last. */
  prepare?: () => void;
}

/** Call once at the top of a test file: loads the game, and starts every test with a new player. */
export function useHall(): void {
  beforeAll(async () => {
    await Promise.all(['animation', 'audio'].map((name) => loadBundle(name)));
    await loadGame();
  });
  beforeEach(async () => {
    GuideCtrl.cleanGuide();
    await newPlayer();
  });
}

export function prepareSave({ chapter = 1, items = {}, announce = false, prepare }: HallSave = {}): void {
  HallMgr.CheckNextResetTime();
  for (let id = 1; id < chapter; id++) {
    const chains = Excel.dragonlevel(id)!.dragonId.map((chain) => Excel.dragoninfo(chain)!);
    const segments = chains.reduce((sum, { allbody, cutbody }) => sum + allbody / cutbody, 0);
    HallMgr.updateLevelPro(id, 0, segments);
    HallMgr.SaveLevelNanDuData(id, 0, 1);
    HallMgr.addLevel(id + 1);
  }
  Object.assign(PlayerDataMgr.globalData.propMap, items);
  if (!announce) markAnnounced(chapter - 1);
  prepare?.();
}

function markAnnounced(cleared: number): void {
  for (const { id, unlock } of Excel.module_unlock_all.values()) {
    if (cleared >= unlock) HallMgr.hallData.unlockIds.push(id);
  }
  for (const { id, unlockchatper } of Excel.dragonskill_all.values()) {
    if (unlockchatper > 0 && cleared >= unlockchatper) PlayerDataMgr.AddWeapon(id);
  }
  Object.assign(PlayerDataMgr.globalData.guideMap, { [GuideName.武器升级]: 3, [GuideName.人物升级]: 3 });
}

/** Resolves once the tab's page is shown and its opening animations have ended. */
export async function openHall({ tab, ...save }: HallSave & { tab?: ModuleIndexs } = {}): Promise<UI_Hall> {
  prepareSave(save);
  void UIManager.open('home', 'UI_Hall');
  await pageShown(ModuleIndexs.Fighting);
  const hall = UIManager.getViewByName('home', 'UI_Hall')!;
  if (tab !== undefined) {
    hall.ShowViewByType(tab, true);
    await pageShown(tab);
  }
  await wait(1);
  return hall;
}

const pageShown = (tab: ModuleIndexs) => until(() => seen(hallModuleData[tab].viewName), 10);

/** The keys of the screens above the hall, bottom first. */
export const overHall = (): string[] =>
  UIManager.getAllViews()
    .map(({ uiName }) => uiName)
    .filter((name) => name !== 'UI_Hall');

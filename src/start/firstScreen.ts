import { clock, nextUpdate, Prefab } from '@/engine';
import { skinPathsOf } from '@/battle/chains/skins';
import { loadPaths } from '@/battle/levelPaths';
import { Logic_Game } from '@/battle/Logic_Game';
import { reportStart } from '@/battle/results';
import { sceneryOf } from '@/battle/scenery';
import { BundleNames } from '@/core/BundleNames';
import { ConstName, GamePlayGuideIndex, GuideName } from '@/core/Const_Common';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import type { ProgressMonitor } from '@/core/ProgressMonitor';
import { ResLoader } from '@/core/ResLoader';
import { Excel } from '@/excel';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIConfig_Game, UIView_Game } from '@/ui/UIConfig_Game';
import { UIView_Home } from '@/ui/UIConfig_Home';
import { UIManager } from '@/ui/UIManager';
import type { UIView } from '@/ui/UIView';
import { HALL_PREFABS, loadHallData, prefetchHall } from './hallData';
import { IGNORE_FAILURE } from './headStart';
import { StartFailure } from './TaskChain';

const FIRST_LEVEL = 1;
const NORMAL = 0;
/** The battle's own prefetches come first: its music, weapons and popups. */
const HALL_PREFETCH_DELAY_MS = 20_000;

/** A new player begins in the first battle, all others in the hall. */
function isNewPlayer(): boolean {
  const isGuided = PlayerDataMgr.GetGuideIndexByTaskName(GuideName.初始引导) === GamePlayGuideIndex.引导完结;
  const hasBegun =
    HallMgr.getMaxLevel()?.levelId !== FIRST_LEVEL || HallMgr.getLevelPro(FIRST_LEVEL, NORMAL) > 0;
  return !isGuided && !hasBegun;
}

function firstBattlePrefabs(): string[] {
  const level = Excel.dragonlevel(FIRST_LEVEL);
  const { UI_Game, UI_BossComming } = UIConfig_Game;
  return [UI_Game.prefab, UI_BossComming.prefab, ...(level ? sceneryOf(level, NORMAL) : [])];
}

/**
 * The battle would request its paths and then its chains' images, one round trip after the other. Resolves to false without
 * the paths, because the battle can't begin. It asks for a retry itself if images are missing.
 */
async function fetchFirstChains(): Promise<boolean> {
  const level = Excel.dragonlevel(FIRST_LEVEL);
  if (!level) return true;
  void ResLoader.preload(BundleNames.Game, skinPathsOf(level), IGNORE_FAILURE);
  return (await loadPaths(level.dragonJsonId || level.id)) !== null;
}

/** Downloads the first screen's images while the progress bar is still shown. */
export async function prepareFirstScreen(progress: ProgressMonitor): Promise<void> {
  GameGlobalVariable.GetAnimationClip(ConstName.window_in);
  const [bundle, prefabs] = isNewPlayer()
    ? [BundleNames.Game, firstBattlePrefabs()]
    : [BundleNames.Home, HALL_PREFABS];
  const data = bundle === BundleNames.Game ? fetchFirstChains() : loadHallData();
  const loaded = await ResLoader.preload(bundle, prefabs, {
    type: Prefab,
    progress: (done, total) => progress.update(done, total),
  });
  if (!loaded || !(await data)) throw new StartFailure();
}

export async function openFirstScreen(): Promise<void> {
  if (PlatformMgr.isVideoGame()) GameGlobalVariable.isNeedOpenFuWanFa = true;
  PlatformMgr.setShareTemplate();
  const opened = await (isNewPlayer() ? openFirstBattle() : openHall());
  if (!opened) throw new StartFailure();
}

/** Moves the screen behind the loading screen. Returns false if the screen failed to open. */
function putBehind(view: UIView | null): boolean {
  if (view) view.node.siblingIndex = 0;
  return view !== null;
}

async function openFirstBattle(): Promise<boolean> {
  Logic_Game.choose({ levelId: FIRST_LEVEL, levelNanDu: NORMAL });
  if (!putBehind(await UIManager.open(BundleNames.Game, UIView_Game.UI_Game))) return false;
  reportStart();
  // If the level can't be built, the battle reports that itself and returns to the hall.
  const battle = UIManager.getViewByName(BundleNames.Game, UIView_Game.UI_Game)!;
  while (battle.isValid && !battle.isReady) await nextUpdate();
  clock.after(HALL_PREFETCH_DELAY_MS, prefetchHall);
  return true;
}

async function openHall(): Promise<boolean> {
  if (!putBehind(await UIManager.open(BundleNames.Home, UIView_Home.UI_Hall))) return false;
  void HallMgr.CheckFeedSubscribe();
  return true;
}

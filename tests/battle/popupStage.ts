import '@/bundles';
import { vi } from 'vitest';
import { clock, hostEvents, loadBundle, random, settle, spell, step } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { NodePoolMgr } from '@/core/NodePoolMgr';
import { Excel, ExcelLoader } from '@/excel';
import { ADMgr, type VideoEnd } from '@/platform/ADMgr';
import { VipAttribute } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { LocalSave } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { AudioMgr } from '@/ui/AudioMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { TipMgr } from '@/ui/TipMgr';
import { UIManager } from '@/ui/UIManager';
import { Logic_Game, type BattleChoice } from '@/battle/Logic_Game';
import { UI_GamePlayer } from '@/battle/ui/UI_GamePlayer';
import { openStage } from '../../tools/stage';
import { seen } from '../eyes';
import { tap } from '../finger';
import { steps, until, wait } from '../time';

export async function loadGame(): Promise<void> {
  await Promise.all(['resources', 'excel', 'game', 'common', 'home'].map((name) => loadBundle(name)));
  await Promise.all([ExcelLoader.loadAll(), steps(3)]);
  GameGlobalVariable.initPeiZhi(Excel.dragonconfig_all.values());
  openStage();
}

/** The toasts shown so far. */
export const toasts: string[] = [];

/** Sets up a new player who has no vouchers and has finished the guide for perk choices. */
export async function newPlayer(): Promise<void> {
  vi.restoreAllMocks();
  UIManager.closeAll();
  LoadingMgr.hide(false);
  // Lets the previous test's timers finish.
  clock.advance(5000);
  await wait(0.5);
  UIManager.closeAll();
  NodePoolMgr.clearAll();
  LocalSave.clear();
  random.seed(5);
  await Promise.all([PlayerDataMgr.init(), HallMgr.init(), AudioMgr.init(), step()]);
  PlayerDataMgr.globalData.propMap[1004] = 0;
  PlayerDataMgr.globalData.guideMap.gamePlay = 1;
  HallMgr.vipAttribute = new VipAttribute();
  HallMgr.hallData.unlockIds.push(GameGlobalVariable.gameWordGuideIndex);
  HallMgr.SaveHallData();
  ADMgr.provider = null;
  toasts.length = 0;
  vi.spyOn(TipMgr, 'showToast').mockImplementation((text) => void toasts.push(spell(text)));
}

/** Opens a real battle in which no weapon fires, and waits until it runs with no overlay. */
export async function openBattle(choice: Partial<BattleChoice> = {}) {
  vi.spyOn(UI_GamePlayer.prototype, 'onUpdate').mockImplementation(() => {});
  Logic_Game.choose({ levelId: 1, ...choice });
  void UIManager.open('game', 'UI_Game');
  await until(() => popups().length > 0);
  await until(() => !popups().includes('UI_BossComming'));
  return UIManager.getViewByName('game', 'UI_Game')!;
}

/** The screens that are open over the battle. */
export const popups = (): string[] =>
  UIManager.getAllViews()
    .map(({ uiName }) => uiName)
    .filter((name) => name !== 'UI_Game');

/** Waits for the opening animation, taps, and runs a few updates. */
export async function press(name: string): Promise<void> {
  await wait(0.7);
  const node = seen(name);
  if (!node) throw new Error(`There is no "${name}" to tap in ${popups().join()}.`);
  await tap(node);
  await steps(3);
}

/**
 * Makes videos play until the returned function is called. Like most hosts, they hide the game, and their end is
 * reported before it is shown again. `comeBack` shows it without a report.
 */
export function slowVideos() {
  let report: (end: VideoEnd) => void;
  ADMgr.provider = {
    showRewardedVideo(_place, _retries, onStart) {
      onStart();
      return new Promise((end) => (report = end));
    },
  };
  const hide = () => {
    hostEvents.emit('hide');
    clock.setDate(clock.now() + 30_000);
  };
  const comeBack = () => {
    hide();
    hostEvents.emit('show');
  };
  const endVideo = async (end: VideoEnd) => {
    hide();
    report(end);
    await settle();
    hostEvents.emit('show');
    await steps(3);
  };
  return Object.assign(endVideo, { comeBack });
}

/*
 * Prepares what later screens rely on, opens the loading screen, and passes each update's time to
 * the scheduler. `_show` registers its listener, prerequisites and port before it opens
 * `UI_Entry`, so they are in place when that screen starts working. `checkUpdate` stands apart
 * from this sequence and does nothing without a host that has an update manager.
 */
import { Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { GameStatistics } from '@/core/GameStatistics';
import { getI18NText } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ScheduleMgr } from '@/core/ScheduleMgr';
import type { ScreenEntry } from '@/ui/catalogue';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIConfig_Entry, UIView_Entry } from '@/ui/UIConfig_Entry';
import { UIManager } from '@/ui/UIManager';
import { UIScene } from '@/ui/UIScene';
import { DebugMgr } from './DebugMgr';
import { loadHallData } from './hallData';
import { MiNiGameBtn } from './MiNiGameBtn';
import { savedMaxLevel } from './savedMaxLevel';

/** The root of the game's only scene. Opens the loading screen. */
export class Entry extends UIScene {
  override onLoad(): void {
    // Clearing after `super.onLoad()` would lose entries logged during that call.
    DebugMgr.clean();
    super.onLoad();
  }

  override async _show(): Promise<void> {
    GameStatistics.MaxLevel = savedMaxLevel();
    this._addEvent(EVENT_TYPE.Game_Load_View, this.onViewLoad);
    UIManager.setPrerequisite(BundleNames.Home, loadHallData);
    UIManager.setPrerequisite(BundleNames.MiNiGameCommon, loadHallData);
    // Passed without its object, which works because the function never uses `this`.
    ports.showSideGames = MiNiGameBtn.ShowMiNiGame_MoreGame;
    // Not awaited, so the loading screen doesn't wait for these downloads.
    preloadScreens();
    if (await UIManager.open(BundleNames.Resouce, UIView_Entry.UI_Entry)) ports.launched();
  }

  onViewLoad(show: boolean): void {
    if (show) LoadingMgr.show();
    else LoadingMgr.hide();
  }

  /** Offers a restart once a mini-game host has downloaded a newer version. Called by builds that want this. */
  checkUpdate(): void {
    const host = ports.miniGameHost;
    const updates = host?.getUpdateManager?.();
    if (!host || !updates) return;
    updates.onCheckForUpdate(({ hasUpdate }) => LogMgr.debug('是否需要更新 : ', hasUpdate));
    updates.onUpdateReady(() =>
      host.showModal?.({
        title: getI18NText('更新提示'),
        content: getI18NText('新版本已经准备好，是否重启小游戏？'),
        // Declining leaves the running version in place.
        success: ({ confirm }) => confirm && updates.applyUpdate(),
      }),
    );
    updates.onUpdateFailed((reason) => {
      LogMgr.warn('版本更新失败原因', reason);
      // Purely informative: without a `success` handler, neither button triggers another attempt.
      host.showModal?.({ title: getI18NText('版本更新失败，请重试') });
    });
  }

  override update(dt: number): void {
    ScheduleMgr.update(dt);
  }
}

/** The toast, overlay and dialog must work when the network is down. */
function preloadScreens(): void {
  // An empty array adds nothing to a `flatMap`, so one ordinary entry and one marked `dev` give a
  // single path.
  const paths = Object.values<ScreenEntry>(UIConfig_Entry).flatMap(({ prefab, dev }) => (dev ? [] : prefab));
  const failed = (error: unknown) => LogMgr.error('preload common prefabs error: ', error);
  void ResLoader.preload(BundleNames.Resouce, paths, { type: Prefab, failed });
}

import { Prefab } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { getI18NText } from '@/core/LocalizationManager';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { ResLoader } from '@/core/ResLoader';
import { ScheduleMgr } from '@/core/ScheduleMgr';
import { GameStatistics } from '@/platform/GameStatistics';
import type { ScreenEntry } from '@/ui/catalogue';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { UIConfig_Entry, UIView_Entry } from '@/ui/UIConfig_Entry';
import { UIManager } from '@/ui/UIManager';
import { UIScene } from '@/ui/UIScene';
import { DebugMgr } from './DebugMgr';
import { loadHallData } from './hallData';
import { savedMaxLevel } from './savedMaxLevel';

/** The root of the only scene. It opens the loading screen, and lives as long as the game. */
export class Entry extends UIScene {
  override onLoad(): void {
    DebugMgr.clean();
    super.onLoad();
  }

  override async _show(): Promise<void> {
    GameStatistics.MaxLevel = savedMaxLevel();
    this._addEvent(EVENT_TYPE.Game_Load_View, this.onViewLoad);
    UIManager.setPrerequisite(BundleNames.Home, loadHallData);
    preloadScreens();
    if (await UIManager.open(BundleNames.Resouce, UIView_Entry.UI_Entry)) ports.launched();
  }

  onViewLoad(show: boolean): void {
    if (show) LoadingMgr.show();
    else LoadingMgr.hide();
  }

  /** For the builds of mini-game hosts that want it: offers a restart once a newer version has come. */
  checkUpdate(): void {
    const host = ports.miniGameHost;
    const updates = host?.getUpdateManager?.();
    if (!host || !updates) return;
    updates.onCheckForUpdate(({ hasUpdate }) => LogMgr.debug('是否需要更新 : ', hasUpdate));
    updates.onUpdateReady(() =>
      host.showModal?.({
        title: getI18NText('更新提示'),
        content: getI18NText('新版本已经准备好，是否重启小游戏？'),
        success: ({ confirm }) => confirm && updates.applyUpdate(),
      }),
    );
    updates.onUpdateFailed((reason) => {
      LogMgr.warn('版本更新失败原因', reason);
      host.showModal?.({ title: getI18NText('版本更新失败，请重试') });
    });
  }

  override update(dt: number): void {
    ScheduleMgr.update(dt);
  }
}

/** Toast, overlay and dialog must be at hand when the network is not. */
function preloadScreens(): void {
  const paths = Object.values<ScreenEntry>(UIConfig_Entry).flatMap(({ prefab, dev }) => (dev ? [] : prefab));
  const failed = (error: unknown) => LogMgr.error('preload common prefabs error: ', error);
  void ResLoader.preload(BundleNames.Resouce, paths, { type: Prefab, failed });
}

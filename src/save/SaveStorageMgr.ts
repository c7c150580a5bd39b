import { clock, hostEvents, type Component } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import { SingletonMgr } from '@/core/SingletonMgr';
import { HallMgr } from './HallMgr';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

/** Every record except the levels, in save order. */
const recordSavers = [
  () => HallMgr.SaveDayResetData(),
  () => HallMgr.SaveHallData(),
  () => HallMgr.SaveShopData(),
  () => HallMgr.SaveTaskData(),
  () => PlayerDataMgr.SaveGlobalData(),
  () => PlayerDataMgr.SaveIapGlobalData(),
];

/** Periodically saves all records, to catch changes that were not saved or whose upload was throttled. */
class SaveSchedule extends SingletonMgr {
  /** The autosave interval in seconds, read from the config on first use. */
  private saveCDTime = -1;

  /** Starts autosaving for as long as `screen` exists. The hall and the battle call this on load. */
  OpenTimeSaveData(screen: Component): void {
    if (!screen.isValid) return;
    if (this.saveCDTime === -1) this.saveCDTime = GameGlobalVariable.config.severalldatatime || 60;
    LogMgr.info('设置自动保存数据:', this.saveCDTime);
    screen.schedule(this.SaveAllData, this.saveCDTime);
  }

  /** Saves one record per second. The levels are skipped during a battle, which saves them itself. */
  SaveAllData(): void {
    LogMgr.info('触发自动保存所有数据');
    void NewNetstorageMgr.upload();
    recordSavers.forEach((save, i) => clock.after(1000 * (i + 1), save));
    if (GameGlobalVariable.isGameTime) return;
    clock.after(7000, () => {
      if (!GameGlobalVariable.isGameTime) HallMgr.SaveLevelData();
    });
  }

  SaveWhenHidden(): void {
    // False while the app hides the game for a video or a purchase.
    let hasLeft = false;
    hostEvents.on('hide', () => {
      hasLeft = !ports.isHostBusy();
      this.HideGame_SaveAllData();
    });
    hostEvents.on('show', () => {
      NewNetstorageMgr.markStale();
      void NewNetstorageMgr.check();
      if (hasLeft) void NewNetstorageMgr.recover();
    });
  }

  /**
   * Saves at once, because a hidden page may never resume. Does nothing before the records have loaded, or if the
   * storage has been cleared: whoever does that and leaves wants to start over.
   */
  HideGame_SaveAllData(): void {
    if (HallMgr.loginTime === 0 || LocalSave.isCleared) return;
    LogMgr.info('退出游戏 触发自动保存所有数据');
    for (const save of recordSavers) save();
    LocalSave.flush();
    // The player may continue on another device.
    void NewNetstorageMgr.upload();
    NewNetstorageMgr.markStale();
  }
}

export const SaveStorageMgr = SaveSchedule.getInstance();

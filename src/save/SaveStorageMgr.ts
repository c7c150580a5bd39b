import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { SingletonMgr } from '@/core/SingletonMgr';
import { clock, type Component } from '@/engine';
import { HallMgr } from './HallMgr';
import { LocalSave } from './LocalSave';
import { PlayerDataMgr } from './PlayerDataMgr';

/** All records but the levels, in the order in which they are saved. */
const saveInTurn = [
  () => HallMgr.SaveDayResetData(),
  () => HallMgr.SaveHallData(),
  () => HallMgr.SaveShopData(),
  () => HallMgr.SaveTaskData(),
  () => PlayerDataMgr.SaveGlobalData(),
  () => PlayerDataMgr.SaveIapGlobalData(),
];

/**
 * Saves everything now and then, so that changes which were made without a save, or whose upload was left out,
 * are kept too.
 */
class SaveSchedule extends SingletonMgr {
  /** Seconds; fixed when the first screen asks. */
  private saveCDTime = -1;

  /** The hall and the battle call it when they load; it ends with them. */
  OpenTimeSaveData(screen: Component): void {
    if (!screen.isValid) return;
    if (this.saveCDTime === -1) this.saveCDTime = GameGlobalVariable.config.severalldatatime || 60;
    LogMgr.info('设置自动保存数据:', this.saveCDTime);
    screen.schedule(this.SaveAllData, this.saveCDTime);
  }

  /** One record a second. A battle changes the levels all the time and saves them itself. */
  SaveAllData(): void {
    LogMgr.info('触发自动保存所有数据');
    saveInTurn.forEach((save, i) => clock.after(1000 * (i + 1), save));
    if (GameGlobalVariable.isGameTime) return;
    clock.after(7000, () => {
      if (!GameGlobalVariable.isGameTime) HallMgr.SaveLevelData();
    });
  }

  /** The game may never be shown again. Before the records have come there is nothing to save. */
  HideGame_SaveAllData(): void {
    if (HallMgr.loginTime === 0) return;
    LogMgr.info('退出游戏 触发自动保存所有数据');
    for (const save of saveInTurn) save();
    LocalSave.flush();
  }
}

export const SaveStorageMgr = SaveSchedule.getInstance();

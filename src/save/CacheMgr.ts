import { inTime } from '@/core/inTime';
import { ports } from '@/core/ports';
import { storage } from '@/engine';
import { DataManager } from './DataManager';
import { HallMgr } from './HallMgr';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

/** The wipe ends the game after this many milliseconds, whatever the cloud does. */
const PATIENCE = 5000;

/** Wipes the whole save, here and in the cloud. */
class Cache extends DataManager {
  override _secret_key = 'hook';
  private _needCleaning = false;

  /** A stored mark asks for a wipe. */
  get needCleaning(): boolean {
    return this._needCleaning;
  }

  async init(): Promise<void> {
    this._needCleaning = (await this._load('data')) !== null;
  }

  /** Settings go too. Afterwards the game begins anew. */
  async clear(): Promise<void> {
    ports.loading.show();
    await inTime(this.wipe(), PATIENCE, null);
    this._needCleaning = false;
    // The records in memory must not come back.
    LocalSave.close();
    ports.loading.hide();
    if (ports.restart) ports.restart();
    else ports.toast('清档完成，请手动重启游戏!');
  }

  private async wipe(): Promise<void> {
    storage.clear();
    await PlayerDataMgr.clearSync();
    await HallMgr.clearSync();
    HallMgr.ClearHallData();
    HallMgr.SaveHallData();
    await NewNetstorageMgr.clearRemote();
  }
}

export const CacheMgr = Cache.getInstance();

import { ports } from '@/core/ports';
import { clock } from '@/engine';
import { DataManager } from './DataManager';
import { HallMgr } from './HallMgr';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { PlayerDataMgr } from './PlayerDataMgr';

/** The wipe restarts the game after this time, even if the cloud hasn't responded. */
const WIPE_TIMEOUT_MS = 5000;

/** Wipes the whole save, locally and in the cloud. */
class Cache extends DataManager {
  override _secret_key = 'hook';
  private _needCleaning = false;

  /** True if a stored flag requests a wipe. */
  get needCleaning(): boolean {
    return this._needCleaning;
  }

  async init(): Promise<void> {
    this._needCleaning = (await this._load('data')) !== null;
  }

  /** Also deletes the settings, then restarts the game. */
  async clear(): Promise<void> {
    ports.loading.show();
    const timeout = clock.delay(WIPE_TIMEOUT_MS);
    LocalSave.clear();
    await Promise.race([timeout, Promise.all([PlayerDataMgr.clearSync(), HallMgr.clearSync()])]);
    HallMgr.ClearHallData();
    HallMgr.SaveHallData();
    // The old levels are still in memory, and closing the page saves what it finds there.
    LocalSave.close();
    await Promise.race([timeout, NewNetstorageMgr.wipe()]);
    this._needCleaning = false;
    ports.loading.hide();
    if (ports.restart) ports.restart();
    else ports.toast('清档完成，请手动重启游戏!');
  }
}

export const CacheMgr = Cache.getInstance();

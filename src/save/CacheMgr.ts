import { inTime } from '@/core/inTime';
import { ports } from '@/core/ports';
import { DataManager } from './DataManager';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';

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
    // The records in memory would otherwise be saved again while the cloud responds, or when the page closes.
    LocalSave.close();
    LocalSave.clear();
    await inTime(NewNetstorageMgr.wipe(), WIPE_TIMEOUT_MS, null);
    this._needCleaning = false;
    ports.loading.hide();
    if (ports.restart) ports.restart();
    else ports.toast('清档完成，请手动重启游戏!');
  }
}

export const CacheMgr = Cache.getInstance();

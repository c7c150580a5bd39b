import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { SingletonMgr } from '@/core/SingletonMgr';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { overlay, type FieldReaders } from './readers';
import { versionOf, type SaveRecord } from './SaveRecord';

/**
 * Base of every manager whose state outlasts the run. It keeps named records: on this device at once, in the
 * cloud's archive where a host takes it; at the start the newer of the two counts.
 */
export abstract class DataManager extends SingletonMgr {
  /** Begins the keys of the manager's records: "audio" and "setting" make "audio-release-setting". */
  _secret_key = 'secret-key';
  /** The records loaded or saved in this run. */
  private readonly _dataMap = new Map<string, SaveRecord | null>();

  /** Call it after every change; all calls within one job cost one write. */
  _save(name: string, record: object): void {
    this.store(name, record, false);
  }

  /** For what was paid for: the archive goes out at once. */
  _GMSave(name: string, record: object): void {
    this.store(name, record, true);
  }

  /** null when there is none. `_overlay` lays it over the defaults. */
  async _load(name: string): Promise<SaveRecord | null> {
    const key = this._getKey(name);
    const record = this._getData(name);
    this._dataMap.set(name, record);
    // What has moved on since the archive was made catches up with the next upload.
    if (record && this._hasRomete() && versionOf(record) > NewNetstorageMgr.getFirstDataServerVersion(key))
      void NewNetstorageMgr.setStorage(key, record, this.AddVersion(record, key));
    return record;
  }

  /**
   * Copies a stored record onto fresh defaults. Values of the wrong type are repaired or dropped, and the stored
   * text is then kept aside. Without `fields`, the contents of lists and maps are not checked.
   */
  protected _overlay<T extends object>(
    name: string,
    defaults: T,
    stored: SaveRecord | null,
    fields?: FieldReaders<T>,
  ): T {
    let isDamaged = false;
    const record = overlay(defaults, stored ?? {}, fields ?? {}, () => (isDamaged = true));
    if (isDamaged) LocalSave.keepAside(this.localKey(this._getKey(name)));
    return record;
  }

  /** Which of two copies holds, or what comes of both. */
  protected _merge(_name: string, local: SaveRecord | null, cloud: SaveRecord): SaveRecord | null {
    return (cloud.versionCount ?? 0) > versionOf(local) ? cloud : local;
  }

  /** Raises the record's counter above the archive's. */
  AddVersion(record: SaveRecord, key: string): number {
    const known = Math.max(versionOf(record), NewNetstorageMgr.getFirstDataServerVersion(key));
    return (record.versionCount = known + 1);
  }

  /** Removes one record, or all. */
  _clear(name?: string): void {
    for (const one of name === undefined ? this._dataMap.keys() : [name])
      void this._cleanData(this._getKey(one), this._dataMap.get(one)?.versionCount || 1);
  }

  /** Removes all records, and answers when the archive has taken note of each. */
  async clearSync(): Promise<true> {
    for (const [name, record] of this._dataMap) {
      const key = this._getKey(name);
      await this._cleanData(key, record?.versionCount ? record.versionCount + 20 : 1);
      LogMgr.info('清档', key);
    }
    return true;
  }

  _getKey(name: string): string {
    return `${this._secret_key}-release-${name}`;
  }

  private store(name: string, record: SaveRecord, force: boolean): void {
    const key = this._getKey(name);
    // A page may be hidden, and asked to save, before its records have come: defaults must not replace them.
    if (!this._dataMap.has(name) && this._getData(name)) {
      LogMgr.warn(`"${key}" was not loaded yet and stays as it is.`);
      return;
    }
    // A fresh record takes the place of the last one, so its counter goes on from there.
    record.versionCount = Math.max(versionOf(record), versionOf(this._dataMap.get(name)));
    const version = this.AddVersion(record, key);
    LogMgr.debug('保存数据 secret_key:', key, '保存数据 versionCount:', version);
    LocalSave.write(this.localKey(key), record);
    if (this._hasRomete()) void NewNetstorageMgr.setStorage(key, record, version, force);
    this._dataMap.set(name, record);
  }

  private _getData(name: string): SaveRecord | null {
    const key = this._getKey(name);
    const local = LocalSave.read(this.localKey(key));
    if (!this._hasRomete()) return local;
    const cloud = NewNetstorageMgr.getStorage(key);
    if (!cloud) {
      LogMgr.info(key, '云存档为空');
      return local;
    }
    const merged = this._merge(name, local, cloud);
    if (merged && merged !== local) LocalSave.write(this.localKey(key), merged);
    return merged;
  }

  private async _cleanData(key: string, version: number): Promise<void> {
    LogMgr.info('=============== 清档 key:', key);
    LocalSave.write(this.localKey(key), null);
    if (this._hasRomete()) await NewNetstorageMgr.setStorage(key, {}, version);
  }

  private _hasRomete(): boolean {
    return NewNetstorageMgr.host !== null;
  }

  private localKey(key: string): string {
    return GameGlobalVariable.playerSaveId + key;
  }
}

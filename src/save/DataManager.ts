import { clock } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { LogMgr } from '@/core/LogMgr';
import { SingletonMgr } from '@/core/SingletonMgr';
import { LocalSave } from './LocalSave';
import { NewNetstorageMgr } from './NewNetstorageMgr';
import { compare, fieldsOf, type Fields } from './progress';
import { overlay, type FieldReaders } from './readers';
import { changesIn, versionOf, type SaveRecord } from './SaveRecord';

/** The version after a change that the player didn't make. Dates become fractions, until the year 2248. */
function agedVersion(record: SaveRecord): number {
  // A date that has been set back must not lower the version.
  return Math.max(changesIn(record) + clock.now() * 2 ** -43, versionOf(record) + 2 ** -30);
}

/**
 * Base class of every manager with persistent state. Named records are saved on the device and, if there is a
 * cloud host, in its archive. On load the copy with more of the player's changes wins.
 */
export abstract class DataManager extends SingletonMgr {
  /** The key prefix of this manager's records: "audio" and "setting" give "audio-release-setting". */
  _secret_key = 'secret-key';
  /** The records loaded or saved in this run. */
  private readonly _dataMap = new Map<string, SaveRecord | null>();
  /** What each record held when it was last loaded or saved. */
  private readonly known = new Map<string, Fields>();
  /** True once a wipe has removed the records. What is still in memory must not be saved again. */
  protected _isClear = false;

  /** Call after every change. All calls before the next `await` are written together. */
  _save(name: string, record: object): void {
    this.store(name, record, false);
  }

  /** Like `_save`, but the cloud upload is not throttled. Used for purchases. */
  _GMSave(name: string, record: object): void {
    this.store(name, record, true);
  }

  /** Resolves to the stored record, or null if there is none. Pass the result to `_overlay`. */
  async _load(name: string): Promise<SaveRecord | null> {
    const key = this._getKey(name);
    const record = this._getData(name);
    this._dataMap.set(name, record);
    NewNetstorageMgr.catchUp.set(key, (cloud) => this.catchUp(name, cloud));
    if (!record || !this._hasRomete() || NewNetstorageMgr.isUnread) return record;
    // The archive has been read now, and this record either comes from it or is the account's only one.
    delete record.isProvisional;
    const isAhead = this.isAhead(name, record);
    if (isAhead) {
      // Whoever only starts the game without an archive must not get ahead of another device.
      if (NewNetstorageMgr.getStorage(key)) this.AddVersion(record, key);
      // The device must know this too, or the archive would replace what is earned offline after this run.
      LocalSave.write(this.localKey(key), record);
    }
    NewNetstorageMgr.include(key, record, isAhead);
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
    // Defaults that this release has added are no change.
    if (this._hasRomete()) this.known.set(name, this._fieldsOf(name, record));
    return record;
  }

  /** Resolves a conflict between the local and the cloud record. */
  protected _merge(_name: string, local: SaveRecord | null, cloud: SaveRecord): SaveRecord | null {
    return (cloud.versionCount ?? 0) > versionOf(local) ? cloud : local;
  }

  /** The fields by which two copies of a record are compared. */
  protected _fieldsOf(_name: string, record: SaveRecord | null): Fields {
    return fieldsOf(record);
  }

  /** Counts a change by the player: sets the record's version above both its own and the archive's. */
  AddVersion(record: SaveRecord, key: string): number {
    const known = Math.max(changesIn(record), NewNetstorageMgr.getFirstDataServerVersion(key));
    return (record.versionCount = known + 1);
  }

  /** Removes the named record, or all records. */
  _clear(name?: string): void {
    for (const one of name === undefined ? this._dataMap.keys() : [name])
      void this._cleanData(this._getKey(one), this._dataMap.get(one)?.versionCount || 1);
  }

  /**
   * Removes all records for good: from now on nothing is saved. They go in one transaction and one upload, so that an
   * interrupted wipe doesn't leave half a save. Resolves once the archive has responded.
   */
  async clearSync(): Promise<true> {
    this._isClear = true;
    const removals = [...this._dataMap].map(async ([name, record]) => {
      const key = this._getKey(name);
      await this._cleanData(key, record?.versionCount ? record.versionCount + 20 : 1);
      LogMgr.info('清档', key);
    });
    await Promise.all(removals);
    return true;
  }

  _getKey(name: string): string {
    return `${this._secret_key}-release-${name}`;
  }

  private store(name: string, record: SaveRecord, force: boolean): void {
    if (this._isClear) return;
    const key = this._getKey(name);
    // Hiding the page can trigger a save before the records have loaded. Defaults must not overwrite them.
    if (!this._dataMap.has(name) && this._getData(name)) {
      LogMgr.warn(`"${key}" was not loaded yet and stays as it is.`);
      return;
    }
    const change = this.noteChange(name, record);
    if (change !== 'same') this.write(name, record, change);
    if (!this._hasRomete()) return;
    if (change === 'aged') NewNetstorageMgr.include(key, record);
    if (change === 'played') void NewNetstorageMgr.setStorage(key, record, versionOf(record), force);
    else if (force) void NewNetstorageMgr.upload();
  }

  private write(name: string, record: SaveRecord, change: 'aged' | 'played'): void {
    const key = this._getKey(name);
    // A newly created record continues the version and the state of the record that it replaces.
    const replaced = this._dataMap.get(name);
    record.versionCount = Math.max(versionOf(record), versionOf(replaced));
    if (replaced ? replaced.isProvisional : NewNetstorageMgr.isUnread) record.isProvisional = true;
    if (change === 'aged') record.versionCount = agedVersion(record);
    else this.AddVersion(record, key);
    LogMgr.debug('保存数据 secret_key:', key, '保存数据 versionCount:', record.versionCount);
    LocalSave.write(this.localKey(key), record);
    this._dataMap.set(name, record);
  }

  /** Compares the record with its last save. Without an archive there is no other device, and that would only take time. */
  private noteChange(name: string, record: SaveRecord): ReturnType<typeof compare> {
    if (!this._hasRomete()) return 'played';
    const before = this.known.get(name);
    const fields = this._fieldsOf(name, record);
    this.known.set(name, fields);
    return before ? compare(before, fields) : 'played';
  }

  /** Whether the archive lacks progress that the record holds. */
  private isAhead(name: string, record: SaveRecord): boolean {
    const key = this._getKey(name);
    const cloud = NewNetstorageMgr.getStorage(key);
    if (changesIn(record) > NewNetstorageMgr.getFirstDataServerVersion(key)) return true;
    return cloud !== null && this.hasPlayed(name, cloud, record);
  }

  private hasPlayed(name: string, before: SaveRecord | null, after: SaveRecord | null): boolean {
    return compare(this._fieldsOf(name, before), this._fieldsOf(name, after)) === 'played';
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

  /** Saves what another device has achieved meanwhile. Returns false if there is nothing new. */
  private catchUp(name: string, cloud: SaveRecord): boolean {
    const record = this._dataMap.get(name) ?? null;
    // Merging also repairs a record, which is no news.
    const own = this._merge(name, record, {});
    const merged = this._merge(name, record, cloud);
    if (!this.hasPlayed(name, own, merged)) return false;
    LocalSave.write(this.localKey(this._getKey(name)), merged);
    return true;
  }

  private async _cleanData(key: string, version: number): Promise<void> {
    LogMgr.info('=============== 清档 key:', key);
    this.known.clear();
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

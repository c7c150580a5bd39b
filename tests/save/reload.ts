import { expect } from 'vitest';
import { MemoryDisk, settle, storage, TextStorage } from '@/engine';
import { HallDayResetData, HallSaveData, levelData, ShopSaveData, TaskSaveData } from '@/save/Const_Hall';
import { IapGlobalData, PlayerGlobalData } from '@/save/Const_Player';
import { HallMgr } from '@/save/HallMgr';
import { levelFields } from '@/save/levels';
import { LocalRecords } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { overlay, type FieldReaders } from '@/save/readers';
import { dayFields, globalFields, hallFields, iapFields, shopFields, taskFields } from '@/save/recordFields';

/**
 * Asserts that a restart would load what `PlayerDataMgr` and `HallMgr` hold in memory, which catches a change
 * that nobody saved. It reads a copy of the storage, so the running game is not affected.
 */
export async function expectSaveEqualsMemory(): Promise<void> {
  await settle();
  const disk = new MemoryDisk();
  for (const key of storage.keys()) disk.setItem(key, storage.get(key)!);
  const save = new LocalRecords(new TextStorage(disk));

  function check<T extends object>(key: string, inMemory: T, defaults: T, fields: FieldReaders<T>): void {
    const reloaded = overlay(defaults, save.read(key) ?? {}, fields, () =>
      expect.unreachable(`"${key}" was saved with a value of the wrong type.`),
    );
    expect(comparable(reloaded), `the reloaded "${key}"`).toEqual(comparable(inMemory));
  }

  const player = (name: string) => PlayerDataMgr._getKey(name);
  const hall = (name: string) => HallMgr._getKey(name);
  check(player('global'), PlayerDataMgr.globalData, new PlayerGlobalData(), globalFields);
  check(player('iapGlobalData'), PlayerDataMgr.iapGlobalData, new IapGlobalData(), iapFields);
  check(hall('shop'), HallMgr.shopData, new ShopSaveData(), shopFields);
  check(hall('hallSaveData'), HallMgr.hallData, new HallSaveData(), hallFields);
  check(hall('taskSaveData'), HallMgr['_taskSaveData'], new TaskSaveData(), taskFields);
  check(hall('hallDayResetData'), HallMgr.hallDayResetData, new HallDayResetData(), dayFields);
  check(hall('levelData'), HallMgr.levelData, new levelData(), levelFields);
}

/** Leaves out the version counter, and the blank entries that getters create on demand without saving. */
function comparable(record: object): object {
  const { equipSaveData, levelNanDu } = record as Partial<PlayerGlobalData & HallSaveData>;
  return {
    ...record,
    versionCount: undefined,
    equipSaveData: equipSaveData && withoutBlanks(equipSaveData),
    levelNanDu: levelNanDu && withoutBlanks(levelNanDu),
  };
}

const withoutBlanks = (entries: Record<number, object>) =>
  Object.fromEntries(Object.entries(entries).filter(([, entry]) => Object.values(entry).some(Boolean)));

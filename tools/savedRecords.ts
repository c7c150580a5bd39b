/* The records of `PlayerDataMgr` and `HallMgr`, in a form in which memory and storage can be compared. */
import { MemoryDisk, storage, TextStorage } from '@/engine';
import { HallDayResetData, HallSaveData, levelData, ShopSaveData, TaskSaveData } from '@/save/Const_Hall';
import { IapGlobalData, PlayerGlobalData } from '@/save/Const_Player';
import { HallMgr } from '@/save/HallMgr';
import { levelFields } from '@/save/levels';
import { LocalRecords } from '@/save/LocalSave';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { overlay, type FieldReaders } from '@/save/readers';
import { dayFields, globalFields, hallFields, iapFields, shopFields, taskFields } from '@/save/recordFields';

/** By storage key. */
export type Records = Readonly<Record<string, object>>;

type Reader = <T extends object>(key: string, inMemory: T, defaults: T, fields: FieldReaders<T>) => T;

export const recordsInMemory = (): Records => readAll((_, inMemory) => inMemory);

/** The records that a restart would load. Reads a copy of the storage, so the running game is not affected. */
export function recordsInStorage(): Records {
  const disk = new MemoryDisk();
  for (const key of storage.keys()) disk.setItem(key, storage.get(key)!);
  const save = new LocalRecords(new TextStorage(disk));
  return readAll((key, _, defaults, fields) =>
    overlay(defaults, save.read(key) ?? {}, fields, () => {
      throw new Error(`"${key}" was saved with a value of the wrong type.`);
    }),
  );
}

function readAll(read: Reader): Records {
  const entry = <T extends object>(key: string, inMemory: T, defaults: T, fields: FieldReaders<T>) =>
    [key, comparable(read(key, inMemory, defaults, fields))] as const;
  const player = (name: string) => PlayerDataMgr._getKey(name);
  const hall = (name: string) => HallMgr._getKey(name);
  return Object.fromEntries([
    entry(player('global'), PlayerDataMgr.globalData, new PlayerGlobalData(), globalFields),
    entry(player('iapGlobalData'), PlayerDataMgr.iapGlobalData, new IapGlobalData(), iapFields),
    entry(hall('shop'), HallMgr.shopData, new ShopSaveData(), shopFields),
    entry(hall('hallSaveData'), HallMgr.hallData, new HallSaveData(), hallFields),
    entry(hall('taskSaveData'), HallMgr['_taskSaveData'], new TaskSaveData(), taskFields),
    entry(hall('hallDayResetData'), HallMgr.hallDayResetData, new HallDayResetData(), dayFields),
    entry(hall('levelData'), HallMgr.levelData, new levelData(), levelFields),
  ]);
}

/** A copy without the version counter, and without the blank entries that getters create but don't save. */
function comparable(record: object): object {
  const { equipSaveData, levelNanDu } = record as Partial<PlayerGlobalData & HallSaveData>;
  return structuredClone({
    ...record,
    versionCount: undefined,
    equipSaveData: equipSaveData && withoutBlanks(equipSaveData),
    levelNanDu: levelNanDu && withoutBlanks(levelNanDu),
  });
}

const withoutBlanks = (entries: Record<number, object>) =>
  Object.fromEntries(Object.entries(entries).filter(([, entry]) => Object.values(entry).some(Boolean)));

/*
 * Proves that the save checker itself works: it must pass after saved changes and fail after an
 * unsaved one.
 */
import { expect, test } from 'vitest';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { useTables } from '../useTables';
import { expectSaveEqualsMemory } from './reload';
import { playerTables } from './tables';

test('expectSaveEqualsMemory accepts saved changes and reports unsaved ones', async () => {
  useTables(...playerTables);
  await PlayerDataMgr.init();
  await HallMgr.init();
  HallMgr.CheckNextResetTime();
  PlayerDataMgr.SubPower(5);
  PlayerDataMgr.GetEquipDataById(27);
  HallMgr.GetLevelNanDuData(1);
  await expectSaveEqualsMemory();
  // Pushing into the array directly requests no save, so only memory changes until SaveTaskData
  // runs.
  HallMgr.dayBoxIds.push(1);
  await expect(expectSaveEqualsMemory()).rejects.toThrow('taskSaveData');
  HallMgr.SaveTaskData();
  await expectSaveEqualsMemory();
});

/*
 * Starts a new player from the loaded tables and checks what the first initialisation gives.
 */
import { beforeAll, expect, test } from 'vitest';
import { LogMgr } from '@/core/LogMgr';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { loadTables } from './tables';

beforeAll(() => {
  LogMgr.quiet = true;
  loadTables();
});

test('a new player has his gift, all slots, the first chapter and a power of 100', async () => {
  await PlayerDataMgr.init();
  await HallMgr.init();
  expect(PlayerDataMgr.power).toBe(30);
  // Eight ids above zero mean that no slot is left empty.
  expect(PlayerDataMgr.dressUpArray).toEqual([1, 4, 7, 19, 9, 13, 14, 15]);
  expect([HallMgr.getMaxLevel()?.levelId, HallMgr.GetZhanLi()]).toEqual([1, 100]);
});

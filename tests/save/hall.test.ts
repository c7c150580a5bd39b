/*
 * Checks the rules of the hall: power, card bonuses, the daily reset, the shop, tasks, progress
 * and weapon bonuses. The managers are single instances shared by all tests, so `beforeEach` puts
 * clock, random numbers and both saves back before it initializes them again. The tables are
 * loaded once, as the tests only read them. Derived values are recalculated by explicit calls, so
 * a test that changes their inputs must call the matching check before it reads them.
 */
import { beforeAll, beforeEach, expect, test } from 'vitest';
import { clock, random } from '@/engine';
import { Excel, loadConfig } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { Logic_GameDataSearch } from '@/save/Logic_GameDataSearch';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { useTables } from '../useTables';
import { playerTables } from './tables';

const HOUR = 3_600_000;
const MORNING = new Date(2027, 0, 5, 9).getTime();
const MIDNIGHT = new Date(2027, 0, 6).getTime();

beforeAll(() => {
  useTables(...playerTables);
  loadConfig('dragonlevel', [{ id: '2', dragonId: '5,6' }]);
  loadConfig('dragoninfo', [
    { id: '5', allbody: '350', cutbody: '5' },
    { id: '6', allbody: '150', cutbody: '5' },
  ]);
});

beforeEach(async () => {
  // The clock and the seed come first, so that whatever the initialization derives from them is
  // the same in every test.
  clock.reset(MORNING);
  random.seed(7);
  PlayerDataMgr.resetData();
  HallMgr._clear();
  await PlayerDataMgr.init();
  await HallMgr.init();
});

test('power follows role, collectibles and player level', () => {
  expect(HallMgr.GetZhanLi()).toBe(100);
  // Ten additions of 0.005 stay a little below 1.05.
  PlayerDataMgr.SetPlayerAttributeLevel(2, 10);
  // The value is cut off, not rounded: 100 times slightly less than 1.05 gives 104.
  expect(HallMgr.GetZhanLi()).toBe(104);
  PlayerDataMgr.SetPlayerAttributeLevel(0, 12);
  PlayerDataMgr.SetPlayerAttributeLevel(0, 5);
  PlayerDataMgr.AddCollectiblesLevel(1, 99);
  HallMgr.CheckPlayerBaseAttribute();
  expect(HallMgr.playerBaseAttribute).toMatchObject({ attack: 10 + 10 + 2 * 2 + 75, critDamage: 2 });
  PlayerDataMgr.SetPlayerAttributeLevel(0, 40);
  HallMgr.CheckPlayerBaseAttribute();
  expect(HallMgr.playerBaseAttribute!.rewardScale).toBeCloseTo(0.1);
});

test('month cards give their bonuses until they expire, and the lifetime card never expires', () => {
  const given = () => {
    // The bonuses are stored rather than computed on reading, so they must be set again after a
    // card or the time has changed.
    HallMgr.StartSetVipAttribute();
    const { dragonMoveSpeed, ciTiaoResetCount, saoDangCount, gameRewardScale, canDownYaoWan } =
      HallMgr.vipAttribute;
    return [dragonMoveSpeed, ciTiaoResetCount, saoDangCount, gameRewardScale, canDownYaoWan];
  };
  // The end time lies far in the past, yet card 3 still gives its bonuses.
  PlayerDataMgr.SetYueKaEndTime(3, 999);
  expect(given()).toEqual([0, 0, 3, 30, true]);
  PlayerDataMgr.SetYueKaEndTime(1, MORNING + HOUR);
  PlayerDataMgr.SetYueKaEndTime(2, MORNING + 2 * HOUR);
  expect(given()).toEqual([2, 3, 6, 30, true]);
  clock.advance(HOUR);
  // Card 1 ends exactly now and already counts as expired. Its share is gone from both counts, 3
  // to 2 and 6 to 5, while card 2 has another hour.
  expect(given()).toEqual([2, 2, 5, 30, true]);
});

test('a day ends at midnight', () => {
  // The result is in seconds: 15 hours from nine in the morning to midnight.
  expect(HallMgr.CheckNextResetTime()).toBe((15 * HOUR) / 1000);
  HallMgr.setFubenData(1);
  HallMgr.addLevel(2);
  clock.setDate(MIDNIGHT - 1);
  HallMgr.CheckNextResetTime();
  expect(HallMgr.getFubenCount(1)).toBe(1);
  clock.setDate(MIDNIGHT);
  // The first moment of the new day already belongs to it: the full 24 hours remain and the daily
  // count is back to 0. The level below is no daily value and stays.
  expect([HallMgr.CheckNextResetTime(), HallMgr.getFubenCount(1)]).toEqual([(24 * HOUR) / 1000, 0]);
  expect(HallMgr.getMaxLevel()?.levelId).toBe(2);
});

test('the countdown passes over a day that was already used under a wrong date', () => {
  for (const date of [MORNING, MORNING + 24 * HOUR, MORNING]) {
    clock.setDate(date);
    HallMgr.CheckNextResetTime();
  }
  // Tomorrow was used while the date was wrong, so the next renewal is a day later: 15 + 24 = 39
  // hours.
  expect(HallMgr.CheckNextResetTime()).toBe((39 * HOUR) / 1000);
});

test('the shop has eight deals, with shards only of weapons that the player has', () => {
  const sold = () => HallMgr.shopData.todayShopArray!.map((slot) => Excel.todayShop(slot.shopId!)!);
  const seen = new Set<number>();
  // Many draws are needed to see the whole pool of random deals. The fixed seed makes them the
  // same in each run.
  for (let draw = 0; draw < 200; draw++) {
    HallMgr.ResetTodayShop(true);
    expect(sold().slice(0, 2)).toMatchObject([{ id: 1 }, { id: 45 }]);
    expect(sold()).toHaveLength(8);
    for (const row of sold()) seen.add(row.propId);
  }
  // Ids below 1000 are taken as the shards. The comparison function is needed because `sort` would
  // otherwise order the numbers as text.
  const shards = [...seen].filter((id) => id < 1000).sort((a, b) => a - b);
  expect(shards).toEqual([1, 4, 7, 9, 13, 14, 15, 19]);

  HallMgr.shopData.todayShopArray![0].buyCount = 3;
  // With `false` the current deals and their purchase counts stay; the daily reset below replaces
  // them.
  HallMgr.ResetTodayShop(false);
  expect(HallMgr.shopData.todayShopArray![0].buyCount).toBe(3);
  HallMgr.ResetDayData();
  const { todayShopArray, goldShopArray, diameondShopArray, boxShopArray } = HallMgr.shopData;
  expect([todayShopArray![0].buyCount, boxShopArray!.length]).toEqual([0, 2]);
  expect([goldShopArray!.length, diameondShopArray!.length]).toEqual([3, 6]);
});

test('tasks count for the day and for the week, and a new day clears only the daily part', () => {
  const counts = () => [false, true].map((week) => HallMgr.GetTaskDataByType(TaskType.升级武器, week));
  HallMgr.AddTaskTypeCount(TaskType.升级武器, 2);
  // Without the third argument an addition counts for the day and the week, with `true` for the
  // week alone. That gives 2 for the day and 2 + 3 = 5 for the week.
  HallMgr.AddTaskTypeCount(TaskType.升级武器, 3, true);
  HallMgr.taskDayExp = HallMgr.taskWeekExp = 40;
  HallMgr.CheckTaskTime();
  expect(counts()).toEqual([2, 5]);
  clock.setDate(MIDNIGHT);
  HallMgr.CheckTaskTime();
  expect([counts(), HallMgr.taskDayExp, HallMgr.taskWeekExp]).toEqual([[0, 5], 0, 40]);
  HallMgr.ResetWeekTask();
  expect([counts(), HallMgr.taskWeekExp]).toEqual([[0, 0], 0]);
});

test('levels, difficulties and chests keep the best progress', () => {
  // Level 2 does not exist yet, so these 50 are dropped. Otherwise the later 35 would not be the
  // best value.
  HallMgr.updateLevelPro(2, 0, 50);
  HallMgr.addLevel(2);
  HallMgr.updateLevelPro(2, 0, 35);
  HallMgr.updateLevelPro(2, 0, 20);
  expect([HallMgr.getLevelPro(2, 0), HallMgr.GetLevelProForHall(2, 0)]).toEqual([35, 35]);
  HallMgr.updateLevelPro(2, 0, 100);
  expect([HallMgr.GetLevelProForHall(2, 0), HallMgr.GetLevelProForHall(2, 1)]).toEqual([100, 0]);
  HallMgr.SaveLevelNanDuData(2, 2, 3);
  HallMgr.SaveLevelNanDuData(2, 0, 1);
  // The two fields follow different rules: `lastPick` takes the latest value, 0, while `finish`
  // keeps the highest, 3.
  expect(HallMgr.GetLevelNanDuData(2)).toEqual({ lastPick: 0, finish: 3 });
  HallMgr.setFubenNandU(1, 3);
  HallMgr.setFubenNandU(1, 2);
  // The lower difficulty 2 does not replace 3, and an entry without a record reads as 1.
  expect([HallMgr.getFubenNandu(1), HallMgr.getFubenNandu(2)]).toEqual([3, 1]);
});

test("a weapon's bonus stops growing after its last upgrade row", () => {
  expect([Logic_GameDataSearch.GetWaiBuMaxLevel(4), Logic_GameDataSearch.GetWaiBuJiaCheng(4)]).toEqual([
    199, 0,
  ]);
  PlayerDataMgr.AddEquipLevel(4);
  PlayerDataMgr.AddEquipLevel(23);
  expect([4, 23].map((weapon) => Logic_GameDataSearch.GetWaiBuJiaCheng(weapon))).toEqual([20, 0]);
  PlayerDataMgr.GetEquipDataById(4).level = 500;
  // Level 500 is past the table, so only 199 steps of 20 count, which makes 3980.
  expect(Logic_GameDataSearch.GetWaiBuJiaCheng(4)).toBe(199 * 20);
  // An unknown weapon or module gives -1 instead of an error.
  expect([23, 99].map((weapon) => Logic_GameDataSearch.getSkillUnLockLevelMap(weapon))).toEqual([20, -1]);
  expect(['KunNanGame', 'nothing'].map((name) => Logic_GameDataSearch.getModuleUnLockLevel(name))).toEqual([
    9, -1,
  ]);
});

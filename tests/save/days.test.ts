import { afterAll, expect, test, vi } from 'vitest';
import { TaskType } from '@/save/Const_Hall';
import { settle } from '@/engine';
import { Device } from './device';

afterAll(() => {
  vi.unstubAllGlobals();
});

/** The days on which the player returns, counted from today, and whether each one renews the allowances. */
test.each([
  ['the next day', [1], [true]],
  ['one day back and forward again', [-1, 0, 1], [false, false, true]],
  ['three days back and forward again', [-3, 0, 1], [false, false, true]],
  ['three days back and forward again, twice', [-3, 0, -3, 0.1], [false, false, false, false]],
  ['back in two steps and forward again', [-3, -6, 0], [false, false, false]],
  ['a date a year ahead that is then corrected', [365, 0, 1], [true, false, true]],
  [
    'a date three days ahead that is then corrected',
    [3, 0, 1, 2, 3, 4],
    [true, false, true, true, true, true],
  ],
  ['a date 36 hours ahead that is then corrected', [1.5, 0, 1, 2], [true, false, true, true]],
])('daily allowances renew only on a new day: %s', async (_what, days, renewals) => {
  const device = new Device();
  const today = device.date;
  const renewed: object[] = [];
  for (const day of [0, ...days]) {
    device.date = today + day * 86_400_000;
    const { HallMgr } = await device.start();
    HallMgr.CheckNextResetTime();
    renewed.push({
      tasks: HallMgr.GetTaskDataByType(TaskType.升级角色, false) === 0,
      freeVideos: HallMgr.getFreeVideoCount() === 0,
      signIn: !HallMgr.hallDayResetData.isSigninEnd,
      shop: HallMgr.shopData.videoBuyGoldCount === 0,
    });
    HallMgr.AddTaskTypeCount(TaskType.升级角色, 1);
    HallMgr.addFreeVideo();
    HallMgr.hallDayResetData.isSigninEnd = true;
    HallMgr.SaveDayResetData();
    HallMgr.shopData.videoBuyGoldCount++;
    HallMgr.SaveShopData();
    await settle();
  }
  const all = (renews: boolean) => ({ tasks: renews, freeVideos: renews, signIn: renews, shop: renews });
  expect(renewed.slice(1)).toEqual(renewals.map(all));
});

test('a date set back with a save from before the reset had a time of its own renews nothing', async () => {
  const device = new Device();
  const today = device.date;
  const nextResetTime = new Date(today).setHours(24, 0, 0, 0);
  const record = { nextResetTime, isSigninEnd: true, versionCount: 5 };
  device.disk.setItem('hallSaveData-release-hallDayResetData', JSON.stringify(record));
  for (const day of [-3, 0]) {
    device.date = today + day * 86_400_000;
    const { HallMgr } = await device.start();
    HallMgr.CheckNextResetTime();
    expect(HallMgr.hallDayResetData.isSigninEnd).toBe(true);
    await settle();
  }
});

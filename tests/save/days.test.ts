import { afterAll, expect, test, vi } from 'vitest';
import { TaskType } from '@/save/Const_Hall';
import { settle } from '@/engine';
import { Device } from './device';

afterAll(() => {
  vi.unstubAllGlobals();
});

test.each([
  ['the next day', [1], [true]],
  ['one day back and forward again', [-1, 0, 1], [false, false, true]],
  ['three days back and forward again', [-3, 0, 1], [false, false, true]],
  ['back in two steps and forward again', [-3, -6, 0], [false, false, false]],
  ['a date a year ahead that is then corrected', [365, 0, 1], [true, false, true]],
])('tasks and free videos renew only on a new day: %s', async (_what, days, renewals) => {
  const device = new Device();
  const today = device.date;
  const renewed: boolean[][] = [];
  for (const day of [0, ...days]) {
    device.date = today + day * 86_400_000;
    const { HallMgr } = await device.start();
    renewed.push([
      HallMgr.GetTaskDataByType(TaskType.升级角色, false) === 0,
      HallMgr.getFreeVideoCount() === 0,
    ]);
    HallMgr.AddTaskTypeCount(TaskType.升级角色, 1);
    HallMgr.addFreeVideo();
    await settle();
  }
  expect(renewed.slice(1)).toEqual(renewals.map((renews) => [renews, renews]));
});

test('the daily reset comes at the next midnight after a date a year ahead was corrected', async () => {
  const device = new Device();
  const today = device.date;
  const signedIn: boolean[] = [];
  for (const day of [365, 0, 1]) {
    device.date = today + day * 86_400_000;
    const { HallMgr } = await device.start();
    HallMgr.CheckNextResetTime();
    signedIn.push(HallMgr.hallDayResetData.isSigninEnd);
    if (day === 365) {
      HallMgr.hallDayResetData.isSigninEnd = true;
      HallMgr.SaveDayResetData();
    }
    await settle();
  }
  expect(signedIn).toEqual([false, true, false]);
});

import { afterAll, expect, onTestFinished, test, vi } from 'vitest';
import { TaskType } from '@/save/Const_Hall';
import { settle } from '@/engine';
import { Device } from './device';

const DAY = 86_400_000;

afterAll(() => {
  vi.unstubAllGlobals();
});

const all = (renewed: boolean) => ({
  tasks: renewed,
  freeVideos: renewed,
  signIn: renewed,
  shop: renewed,
});

/** Uses a bit of every daily allowance. Returns which of them were untouched. */
async function play(device: Device): Promise<ReturnType<typeof all>> {
  const { HallMgr } = await device.start();
  HallMgr.CheckNextResetTime();
  const untouched = {
    tasks: HallMgr.GetTaskDataByType(TaskType.升级角色, false) === 0,
    freeVideos: HallMgr.getFreeVideoCount() === 0,
    signIn: !HallMgr.hallDayResetData.isSigninEnd,
    shop: HallMgr.shopData.videoBuyGoldCount === 0,
  };
  HallMgr.AddTaskTypeCount(TaskType.升级角色, 1);
  HallMgr.addFreeVideo();
  HallMgr.hallDayResetData.isSigninEnd = true;
  HallMgr.SaveDayResetData();
  HallMgr.shopData.videoBuyGoldCount++;
  HallMgr.SaveShopData();
  await settle();
  return untouched;
}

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
    device.date = today + day * DAY;
    renewed.push(await play(device));
  }
  expect(renewed.slice(1)).toEqual(renewals.map(all));
});

test('a flight to the east after an evening of play costs no day', async () => {
  onTestFinished(() => void vi.unstubAllEnvs());
  const device = new Device();
  vi.stubEnv('TZ', 'America/Los_Angeles');
  device.date = new Date(2027, 0, 5, 22).getTime();
  await play(device);
  vi.stubEnv('TZ', 'America/New_York');
  device.date = new Date(2027, 0, 6, 9).getTime();
  expect(await play(device)).toEqual(all(true));
});

test('a wrong date costs no day, whether the game was updated before or after the correction', async () => {
  const device = new Device();
  const today = device.date;
  const store = (name: string, record: object) =>
    device.disk.setItem(`hallSaveData-release-${name}`, JSON.stringify({ ...record, versionCount: 5 }));
  // Older releases kept only the end of the day here, and never forgot the wrong date there.
  store('hallDayResetData', { nextResetTime: new Date(today).setHours(72, 0, 0, 0), isSigninEnd: true });
  const dayMap = { [TaskType.升级角色]: 1 };
  store('taskSaveData', { dayTime: today - DAY, dayRewoundFrom: today - 1, dayMap });
  expect(await play(device)).toMatchObject({ tasks: true, signIn: false });
  device.date = today + 2 * DAY;
  expect(await play(device)).toMatchObject({ tasks: true, signIn: true });
});

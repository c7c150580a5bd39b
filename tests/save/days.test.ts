/*
 * Checks that the daily allowances renew once per calendar day, whatever happens to the date or
 * the time zone. `play` is one visit: it restarts the game on the same disk, notes which
 * allowances are untouched, uses all of them and saves. Each result thus tells whether a renewal
 * took place since the visit before. The tests differ in the dates they give the device and
 * compare the results with `all`, since the four allowances must renew together.
 */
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
  // The renewal has to run before the allowances are read, and they have to be read before they
  // are used below.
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
  // The flag was set directly on the record, so it needs an explicit save.
  HallMgr.SaveDayResetData();
  HallMgr.shopData.videoBuyGoldCount++;
  HallMgr.SaveShopData();
  // The next visit loads fresh modules and knows only what has reached the disk by then.
  await settle();
  return untouched;
}

/** The days on which the player returns, counted from the first one, and whether each one renews the allowances. */
test.each([
  ['the next day', [1], [true]],
  [
    'setting the date back and forth, to any hour',
    [3, 0.1, 2.9, -0.1, -2, 3.1, 0, -1.9, 4],
    [true, false, false, false, true, false, false, false, true],
  ],
  [
    'two days with a date three weeks ahead, which is then corrected',
    [21, 22, 2, 3, 10, 21],
    [true, true, true, true, true, true],
  ],
  [
    'two days with a date three weeks behind, which is then corrected',
    [-21, -20, 2, 3],
    [true, true, true, true],
  ],
])('daily allowances renew once for each calendar day: %s', async (_what, days, renewals) => {
  const device = new Device();
  const firstDay = device.date;
  const renewed: object[] = [];
  for (const day of [0, ...days]) {
    // Day 0 is at nine in the morning, so fractions change the hour and sometimes the date: 2.9 is
    // 6:36 on day 3, and -0.1 is 6:36 on day 0. Both were used before, so they renew nothing.
    device.date = firstDay + day * DAY;
    renewed.push(await play(device));
  }
  // The visit on day 0 only uses up the allowances. In the case of three weeks ahead, day 21
  // renews a second time, so a used day does not block its date forever.
  expect(renewed.slice(1)).toEqual(renewals.map(all));
});

test('a clock that starts in 1970 until it has been set renews nothing more after the first time', async () => {
  const device = new Device();
  const renewed: object[] = [];
  for (let day = 5; day < 10; day++) {
    // Each round starts in 1970 and then gets the right date. The 1970 day renews in the first
    // round only, while each of the five real days renews once.
    for (const date of [new Date(1970, 0, 2, 9), new Date(2027, 0, day, 9)]) {
      device.date = date.getTime();
      renewed.push(await play(device));
    }
  }
  expect(renewed).toEqual([true, true, false, true, false, true, false, true, false, true].map(all));
});

/** Each place's time zone, and the day and hour there. */
test.each([
  [
    'east',
    [
      ['Europe/Berlin', 5, 7.5],
      ['Asia/Tokyo', 6, 7.5],
    ],
  ],
  [
    'west, to a day that has ended where it began',
    [
      ['Asia/Tokyo', 5, 8],
      ['Pacific/Honolulu', 5, 8],
    ],
  ],
  [
    'across the date line and back',
    [
      ['Asia/Tokyo', 5, 8],
      ['Asia/Tokyo', 6, 0.5],
      ['Pacific/Honolulu', 5, 15],
      ['Pacific/Auckland', 7, 8],
    ],
  ],
] as const)('a flight costs no renewal: %s', async (_direction, stays) => {
  onTestFinished(() => void vi.unstubAllEnvs());
  const device = new Device();
  for (const [zone, day, hour] of stays) {
    vi.stubEnv('TZ', zone);
    // The zone must be set before this line, because the date is built in local time. Hours are
    // passed as minutes, so 7.5 becomes 450 minutes, or 7:30.
    device.date = new Date(2027, 0, day, 0, hour * 60).getTime();
    // Honolulu is 19 hours behind Tokyo. Eight o'clock on day 5 there is three o'clock on day 6 in
    // Tokyo, so the visit renews although the local date is the same.
    expect(await play(device)).toEqual(all(true));
  }
});

test('an update in the middle of a day neither renews twice nor skips the next day', async () => {
  const device = new Device();
  const store = (name: string, record: object) =>
    device.disk.setItem(`hallSaveData-release-${name}`, JSON.stringify({ ...record, versionCount: 5 }));
  const noon = device.date;
  // Hour 24 rolls over to the start of the next day.
  const midnight = new Date(noon).setHours(24, 0, 0, 0);
  store('hallDayResetData', { nextResetTime: midnight, isSigninEnd: true });
  store('shop', { videoBuyGoldCount: 1 });
  store('taskSaveData', { dayTime: noon - 1, dayMap: { [TaskType.升级角色]: 1 }, todayIsAddLoginTime: true });
  store('hallSaveData', { freeVideoTime: noon - 1, freeVideoCount: 1 });
  // The stored records mark this day as used in their own ways, by the next reset or by a time of
  // use, and each of them must be understood.
  expect(await play(device)).toEqual(all(false));
  device.date = midnight;
  expect(await play(device)).toEqual(all(true));
});

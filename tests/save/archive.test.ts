/*
 * Checks how local saves and a shared cloud archive are brought together when devices, windows and
 * connections change. A `Device` keeps its disk between runs, while each `start` loads fresh
 * modules, so a second `start` acts as a restart or as a second window. `cloud.connect` is passed
 * to `start` and fetches the archive before the local records load. Changes are then made through
 * the managers of a run, `settle` lets pending work finish, and a later start shows what has
 * survived. Time moves only through the run's clock or the device's date.
 */
import { afterAll, describe, expect, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { settle } from '@/engine';
import type { ArchiveHost } from '@/save/NewNetstorageMgr';
import { Device, type Run } from './device';

/**
 * These names serve twice: as keys on the local disk and as the fields of the JSON object in the
 * cloud.
 */
const GLOBAL = 'playerData-release-global';
const LEVELS = 'hallSaveData-release-levelData';
const HALL = 'hallSaveData-release-hallSaveData';

/** A fake cloud that all devices of one account share. */
class Cloud implements ArchiveHost {
  /**
   * Null means that no archive exists, which is also the state after a wipe.
   */
  text: string | null = null;
  /** What was uploaded under other names. */
  readonly aside: (string | null)[] = [];
  pushes = 0;
  responds = true;

  pull(): Promise<string | null> {
    return Promise.resolve(this.text);
  }

  push(name: string, text: string | null): Promise<boolean> {
    // The promise never settles, and the attempt is not counted in `pushes`.
    if (!this.responds) return new Promise(() => {});
    this.pushes++;
    // Just this one name replaces the archive. A copy of a damaged archive arrives under another
    // name and ends up in `aside`.
    if (name === 'game.vessiron.main-1.0.0') this.text = text;
    else this.aside.push(text);
    return Promise.resolve(true);
  }

  /**
   * An arrow function keeps `this`, so `cloud.connect` can be handed to `start` as a bare
   * callback. The host must be set before the fetch.
   */
  readonly connect = async ({ NewNetstorageMgr }: Run) => {
    NewNetstorageMgr.host = this;
    await NewNetstorageMgr.getNetStorage();
  };
}

const gold = ({ PlayerDataMgr }: Run) => PlayerDataMgr.GetPropById(PropId.金币);

afterAll(() => {
  vi.unstubAllGlobals();
});

test('progress moves from one device to another and back', async () => {
  const cloud = new Cloud();
  const [phone, tablet] = [new Device(), new Device()];
  (await phone.start(cloud.connect)).PlayerDataMgr.AddPropById(PropId.金币, 800);
  // The last change was throttled; hiding the game uploads it.
  phone.date += 60_000;
  const onPhone = await phone.start(cloud.connect);
  onPhone.SaveStorageMgr.HideGame_SaveAllData();
  const onTablet = await tablet.start(cloud.connect);
  expect([gold(onTablet), onTablet.PlayerDataMgr.power]).toEqual([800, 30]);
  onTablet.PlayerDataMgr.AddPropById(PropId.金币, 50);
  await settle();
  expect(gold(await phone.start(cloud.connect))).toBe(850);
  await settle();
  // The phone's own disk must hold the merged 850 as well, not just the memory of the run that
  // fetched it.
  expect((phone.record(GLOBAL)!.propMap as Record<string, number>)[1001]).toBe(850);
});

test('what is earned in a short return to the open game reaches the other device', async () => {
  const cloud = new Cloud();
  const { PlayerDataMgr, SaveStorageMgr, clock } = await new Device().start(cloud.connect);
  clock.advance(60_000);
  SaveStorageMgr.HideGame_SaveAllData();
  await settle();
  // Time in use stands still while the game is hidden.
  clock.setDate(clock.now() + 300_000);
  PlayerDataMgr.AddPropById(PropId.金币, 500);
  // Two seconds of use are less than the upload interval of three seconds, so hiding the game has
  // to send the gold without waiting for the interval.
  clock.advance(2000);
  SaveStorageMgr.HideGame_SaveAllData();
  await settle();
  expect(gold(await new Device().start(cloud.connect))).toBe(500);
});

test('progress made offline outlives an older archive, even if the save was created offline', async () => {
  const cloud = new Cloud();
  const phone = new Device();
  const playOffline = async () => {
    // Only the next fetch fails; later starts reach the cloud again.
    vi.spyOn(cloud, 'pull').mockRejectedValueOnce(new Error('offline'));
    (await phone.start(cloud.connect)).PlayerDataMgr.AddPropById(PropId.金币, 10);
    await settle();
  };
  await playOffline();
  await phone.start(cloud.connect);
  await playOffline();
  // Each offline run adds 10. The start between them gave the cloud its chance to get the first
  // 10, so the result of 20 shows that the newer local save wins over the archive.
  expect(gold(await phone.start(cloud.connect))).toBe(20);
});

test('a window whose save another one has taken over uploads nothing more', async () => {
  const cloud = new Cloud();
  const device = new Device();
  // Both runs stay alive on one disk, each with its own modules, like two open windows. The second
  // start takes the save over.
  const first = await device.start(cloud.connect);
  const second = await device.start(cloud.connect);
  second.PlayerDataMgr.AddPropById(PropId.金币, 5);
  await settle();
  for (let i = 0; i < 9; i++) first.PlayerDataMgr.addFirstGiftBuyTime();
  await settle();
  const { PlayerDataMgr } = await device.start(cloud.connect);
  // A single upload or local write from the first window would bring back its state, with a gift
  // count above 0 and without the 5 gold.
  expect([PlayerDataMgr.GetPropById(PropId.金币), PlayerDataMgr.firstGiftBuyTime]).toEqual([5, 0]);
});

test('levels won on either device stay, difficulty by difficulty', async () => {
  const cloud = new Cloud();
  const phone = new Device();
  // Without `connect` the run has no cloud, so these levels exist on the phone alone at first.
  const { HallMgr } = await phone.start();
  for (let level = 2; level <= 15; level++) HallMgr.addLevel(level);
  HallMgr.updateLevelPro(3, 0, 70);
  await settle();
  // The cloud has one more level, but less progress in level 3.
  const levels = [1, 2, 3, 16].map((id) => [id, { levelId: id, levelpro: { 0: 10, 1: 5 } }]);
  const levelInfo = Object.fromEntries(levels) as object;
  cloud.text = JSON.stringify({ [LEVELS]: { levelInfo, versionCount: 400 } });
  const merged = (await phone.start(cloud.connect)).HallMgr;
  expect([merged.getMaxLevel()?.levelId, Object.keys(merged.levelData.levelInfo!).length]).toEqual([16, 16]);
  // Level 3 takes the better value for each difficulty: 70 from the phone against 10 for
  // difficulty 0, and 5 from the cloud for difficulty 1. Level 15 had no progress anywhere and
  // stays at 0.
  expect([merged.getLevelPro(3, 0), merged.getLevelPro(3, 1), merged.getLevelPro(15, 0)]).toEqual([70, 5, 0]);
  await settle();
  // This start has no cloud, so level 16 must come from the disk. The next line uses a new device,
  // so its 70 must come from the cloud.
  expect((await phone.start()).HallMgr.getMaxLevel()?.levelId).toBe(16);
  expect((await new Device().start(cloud.connect)).HallMgr.getLevelPro(3, 0)).toBe(70);
});

describe('an archive that cannot be parsed', () => {
  const earn = async (run: Run) => {
    run.PlayerDataMgr.AddPropById(PropId.金币, 7);
    run.PlayerDataMgr.GMSaveIapGlobalData();
    await settle();
  };

  // The first text is cut off and is no JSON at all; the second one parses, but to an array
  // instead of an object of records.
  test.each(['{"playerData-rel', '[1]'])('is kept aside before the save replaces it: %s', async (text) => {
    const cloud = new Cloud();
    const device = new Device();
    cloud.text = text;
    const run = await device.start(cloud.connect);
    await earn(run);
    expect([cloud.aside, run.NewNetstorageMgr.isUnread]).toEqual([[text], false]);
    expect(gold(await new Device().start(cloud.connect))).toBe(7);
    // The second device found a readable archive, so no further copy was made.
    expect(cloud.aside.length).toBe(1);
  });

  test('stays as it is if the host takes no copy', async () => {
    const cloud = new Cloud();
    cloud.text = '[1]';
    cloud.push = () => Promise.resolve(false);
    const pushes = vi.spyOn(cloud, 'push');
    const run = await new Device().start(cloud.connect);
    await earn(run);
    // The one call is the attempt to store the copy. As it failed, the archive itself is not
    // touched and stays unread, while the 7 gold remain in the run.
    expect([pushes.mock.calls.length, run.NewNetstorageMgr.isUnread, gold(run)]).toEqual([1, true, 7]);
  });

  test('holds no deliveries, even if the host only took its copy', async () => {
    const cloud = new Cloud();
    cloud.text = '[1]';
    // The host accepts the copy, whose name contains `damaged`, but refuses the archive. The
    // delivered order is therefore known locally only, and `hasDeliveries` must not report it as
    // stored.
    cloud.push = (name) => Promise.resolve(name.includes('damaged'));
    const { NewNetstorageMgr, PlayerDataMgr } = await new Device().start(cloud.connect);
    PlayerDataMgr.iapGlobalData.deliveredOrders = ['A'];
    PlayerDataMgr.GMSaveIapGlobalData();
    expect(await NewNetstorageMgr.hasDeliveries()).toBe(false);
  });

  test('is fetched again, in case only the transfer was cut off', async () => {
    const cloud = new Cloud();
    await earn(await new Device().start(cloud.connect));
    // The cut text is returned once, so a second fetch within the same start gets the whole
    // archive and nothing is kept aside.
    vi.spyOn(cloud, 'pull').mockResolvedValueOnce(cloud.text!.slice(0, 50));
    expect(gold(await new Device().start(cloud.connect))).toBe(7);
    expect(cloud.aside).toEqual([]);
  });
});

test('an archive that cannot be fetched is replaced neither by a new player nor by a wipe', async () => {
  const cloud = new Cloud();
  cloud.pull = () => Promise.reject(new Error('offline'));
  const run = await new Device().start(cloud.connect);
  run.PlayerDataMgr.GMSaveIapGlobalData();
  await settle();
  // An archive that could not be fetched may hold progress, so neither the fresh player's save nor
  // the wipe below may be pushed over it.
  expect([cloud.pushes, run.PlayerDataMgr.power]).toEqual([0, 30]);
  await run.CacheMgr.clear();
  expect(cloud.pushes).toBe(0);
});

test('damaged local levels are kept aside before the merge replaces them', async () => {
  const cloud = new Cloud();
  cloud.text = JSON.stringify({ [LEVELS]: { levelInfo: { 2: { levelpro: {} } }, versionCount: 4 } });
  const device = new Device();
  // This is valid JSON, but `levelInfo` is a number, so parsing alone does not reveal the damage.
  device.disk.setItem(LEVELS, '{"levelInfo":7}');
  const { HallMgr } = await device.start(cloud.connect);
  expect([HallMgr.getMaxLevel()?.levelId, device.keptAside(LEVELS)]).toEqual([2, ['{"levelInfo":7}']]);
});

test('a record is uploaded at most every three seconds, a purchase at once, and never half a transaction', async () => {
  const cloud = new Cloud();
  const { PlayerDataMgr, HallMgr, clock } = await new Device().start(cloud.connect);
  await settle();
  // The uploads of the start are let pass first, so that the throttle is open and the count begins
  // at zero.
  clock.advance(5000);
  cloud.pushes = 0;
  /** Runs `work`, then returns the number of uploads and the gold in the last one. */
  const sent = async (work: () => void, milliseconds: number) => {
    work();
    await settle();
    clock.advance(milliseconds);
    const { [GLOBAL]: record } = JSON.parse(cloud.text!) as Record<
      string,
      { propMap: Record<number, number> }
    >;
    return [cloud.pushes, record.propMap[PropId.金币]];
  };
  const earn = () => PlayerDataMgr.AddPropById(PropId.金币, 5);
  // Two additions in one step make one upload with 5 + 5 = 10. The next 5 come a second later and
  // are held back, until the purchase takes them along and sends 15.
  expect(await sent(() => [earn(), earn()], 1000)).toEqual([1, 10]);
  expect(await sent(earn, 0)).toEqual([1, 10]);
  expect(await sent(() => PlayerDataMgr.addFirstGiftBuyTime(), 0)).toEqual([2, 15]);
  // Setting the date back must not delay uploads.
  clock.setDate(0);
  expect(await sent(earn, 2000)).toEqual([2, 15]);
  // Only two seconds have passed since the last upload, so `SaveShopData` is what triggers this
  // one. It carries 15 + 5 + 5 = 25, including the gold that is added after the call in the same
  // step.
  expect(await sent(() => [HallMgr.SaveShopData(), earn()], 0)).toEqual([3, 25]);
});

test('a wipe deletes the local and the cloud save for good', async () => {
  const cloud = new Cloud();
  const device = new Device();
  const run = await device.start(cloud.connect);
  run.PlayerDataMgr.AddPropById(PropId.金币, 5);
  run.HallMgr.addLevel(2);
  await settle();
  let restarts = 0;
  // Restarting also hides the game, which normally saves. That last save must not bring the wiped
  // records back.
  run.ports.restart = () => {
    restarts++;
    run.SaveStorageMgr.HideGame_SaveAllData();
  };
  const push = cloud.push.bind(cloud);
  // Each push now takes three seconds of the run's clock, which leaves time for changes while the
  // wipe is under way. The original is bound first because it needs its `this`.
  cloud.push = (name, text) => run.clock.delay(3000).then(() => push(name, text));
  void run.CacheMgr.clear();
  for (let second = 1; second <= 8; second++) {
    // The game runs on while the cloud takes its time.
    run.PlayerDataMgr.AddPropById(PropId.金币, 5);
    run.HallMgr.addLevel(2 + second);
    await settle();
    run.clock.advance(1000);
    // The game may be closed at any moment.
    expect([device.record(GLOBAL), device.record(LEVELS)]).toEqual([null, null]);
  }
  await settle();
  cloud.push = push;
  expect([restarts, cloud.text, device.record(HALL)]).toEqual([1, null, expect.anything()]);
  const anew = await device.start(cloud.connect);
  expect([gold(anew), anew.PlayerDataMgr.power, anew.HallMgr.getMaxLevel()?.levelId]).toEqual([0, 30, 1]);

  cloud.responds = false;
  anew.ports.restart = null;
  // The promise is awaited only after the clock has moved. The cloud never answers here, so the
  // wipe can end only by giving up, and awaiting it at once would hang.
  const wiped = anew.CacheMgr.clear();
  anew.clock.advance(5000);
  await wiped;
  expect(anew.toasts).toEqual(['清档完成，请手动重启游戏!']);
});

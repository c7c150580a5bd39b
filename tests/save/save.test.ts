/*
 * Simulates crashes, damage and full disks on a Device and checks what a restart finds. Each
 * device.start gives a Run with managers of its own, and progress reduces a run to a few values
 * that are compared before and after. Many tests begin with veteran, a copy of one device that was
 * played once, then change its disk, quota or write limit. Changes made in memory reach the disk
 * only later, so a test awaits settle or calls LocalSave.flush before it relies on the disk.
 */
import { afterAll, expect, onTestFinished, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { settle } from '@/engine';
import { Device, type Run } from './device';

const GLOBAL = 'playerData-release-global';
const HALL = 'hallSaveData-release-hallSaveData';
const LEVELS = 'hallSaveData-release-levelData';
/**
 * Holds copies of the other records and is written before them, so a crash between the writes
 * leaves either the old state or a complete new one to restore.
 */
const BACKUP = 'save-release-copy';

afterAll(() => {
  vi.unstubAllGlobals();
});

/** The progress that a player would notice losing. */
const progress = ({ PlayerDataMgr, HallMgr }: Run) => ({
  gold: PlayerDataMgr.GetPropById(PropId.金币),
  diamonds: PlayerDataMgr.GetPropById(PropId.钻石),
  stamina: PlayerDataMgr.power,
  boxes: [...HallMgr.GetChatperRewardIds(1, 0)],
  level: HallMgr.getMaxLevel()?.levelId,
  spent: HallMgr.GetTaskDataByType(12, false),
  weapons: PlayerDataMgr.dressUpArray.filter((weapon) => weapon > 0).length,
});

let played: Device | null = null;

/** A device with a few days of progress. */
async function veteran(): Promise<Device> {
  return (played ??= await play()).copy();
}

async function play(): Promise<Device> {
  const device = new Device();
  const { PlayerDataMgr, HallMgr } = await device.start();
  // Later tests rely on this progress: 5000 gold, and 12 as the highest level.
  PlayerDataMgr.AddPropById(PropId.金币, 5000);
  PlayerDataMgr.AddPropById(PropId.钻石, 300);
  for (let level = 2; level <= 12; level++) HallMgr.addLevel(level);
  HallMgr.updateLevelPro(7, 1, 55);
  HallMgr.GetChatperRewardIds(1, 0);
  await settle();
  return device;
}

test('a crash between any two writes keeps both the price and the goods, or neither', async () => {
  const outcomes = new Set<string>();
  for (let writesUntilCrash = 0; writesUntilCrash < 12; writesUntilCrash++) {
    const device = await veteran();
    const run = await device.start();
    const before = progress(run);
    // Writes still due from the start itself must not use up the count set next.
    await settle();
    device.writesUntilCrash = writesUntilCrash;
    claimChest(run);
    const after = progress(run);
    await settle();
    const found = progress(await device.start());
    expect([before, after]).toContainEqual(found);
    outcomes.add(JSON.stringify(found));
  }
  // With 0 writes the old state must come back and with enough writes the new one; a single
  // outcome would mean the loop never reached the other case.
  expect(outcomes.size).toBe(2);
});

const damages: [what: string, damage: (text: string) => string | null][] = [
  ['truncated', (text) => text.slice(0, text.length / 2)],
  ['overwritten', () => '\u0000\u0000\u0000'],
  ['of the wrong type', () => '["playerData"]'],
  ['emptied', () => ''],
  ['lost', () => null],
];

test.each(damages)(
  'a record that is %s is restored from the backup, and its remains are kept aside',
  async (_what, damage) => {
    for (const key of [GLOBAL, LEVELS, HALL]) {
      const device = await veteran();
      const before = progress(await device.start());
      const damaged = damage(device.disk.getItem(key)!);
      if (damaged === null) device.disk.removeItem(key);
      else device.disk.setItem(key, damaged);
      // The second start checks that the repair lasted and did not set the same remains aside
      // again.
      for (let start = 0; start < 2; start++) expect(progress(await device.start())).toEqual(before);
      expect(device.keptAside(key)).toEqual(damaged ? [damaged] : []);
    }
  },
);

test('if the backup is damaged too, the remains are kept aside and the game starts', async () => {
  const device = await veteran();
  for (const key of [GLOBAL, BACKUP]) device.disk.setItem(key, '{"propMap":{"1001":5');
  const run = await device.start();
  // Only the player's record is lost, so gold, stamina and weapons are those of a new player while
  // the levels, stored under another key, stay at 12.
  expect(progress(run)).toMatchObject({ gold: 0, stamina: 30, weapons: 8, level: 12 });
  expect(device.keptAside(GLOBAL)).toEqual(['{"propMap":{"1001":5']);
});

test('invalid fields fall back to their defaults and cannot pollute a prototype', async () => {
  const device = await veteran();
  const record = device.record(GLOBAL)!;
  const text = JSON.stringify({ ...record, upLevels: 'high', guideMap: null, versionCount: 99, later: [7] });
  // Spliced in as text, because __proto__ in an object literal sets the prototype and would not be
  // serialised. JSON.parse does create it as an own property, which a careless copy would then
  // apply. A string pattern replaces only the first brace, the one that opens the record.
  device.disk.setItem(GLOBAL, text.replace('{', '{"__proto__":{"owned":1},"constructor":{"a":1},'));
  const { PlayerDataMgr, HallMgr } = await device.start();
  expect([PlayerDataMgr.playerLevel, PlayerDataMgr.GetPropById(PropId.金币)]).toEqual([0, 5000]);
  expect('owned' in PlayerDataMgr.globalData).toBe(false);
  PlayerDataMgr.SaveGlobalData();
  await settle();
  expect(device.record(GLOBAL)).toMatchObject({ later: [7], versionCount: 100 });
  // Redeem codes are player input.
  for (const code of ['__proto__', 'constructor']) expect(HallMgr.isDuiHuan(code)).toBeUndefined();
});

/** One transaction over four records, each of which grows. */
function claimChest({ PlayerDataMgr, HallMgr }: Run): void {
  // No await stands between these calls, so they end up in one flush.
  PlayerDataMgr.UsePropById(PropId.体力, 5);
  // Marks the box in the array that the manager itself holds; no save is requested here, so the
  // saves that follow must include it.
  HallMgr.GetChatperRewardIds(1, 0)[0] = 1;
  HallMgr.SaveLevelNanDuData(12, 0, 1);
  HallMgr.addLevel(13);
  // 5000 becomes 75000, one character more, which makes this record grow as well.
  PlayerDataMgr.AddPropById(PropId.金币, 70_000);
}

/** The space that all records take without their backup. */
const recordSpace = (device: Device) => device.usedSpace - (device.disk.getItem(BACKUP)?.length ?? 0);

test.each([true, false])(
  'on a nearly full disk a transaction is kept whole if its records fit, else not at all (with a backup: %s)',
  async (hasBackup) => {
    const roomy = await veteran();
    const claimed = await roomy.start();
    await settle();
    const spaceBefore = recordSpace(roomy);
    claimChest(claimed);
    await settle();
    const growth = recordSpace(roomy) - spaceBefore;
    const results = new Set<boolean>();
    for (let free = 0; free < growth + 100; free += 15) {
      const device = await veteran();
      if (!hasBackup) device.disk.removeItem(BACKUP);
      device.quota = device.usedSpace;
      const run = await device.start();
      const before = progress(run);
      await settle();
      device.quota = device.usedSpace + free;
      claimChest(run);
      const saved = run.LocalSave.flush();
      // With a backup the claim is kept even at 0 free characters; without one it needs the whole
      // growth.
      expect(saved, `${free} characters are free`).toBe(hasBackup || free >= growth);
      expect(progress(await device.copy().start())).toEqual(saved ? progress(run) : before);
      // A later transaction must not drop what only the backup holds.
      const afterClaim = progress(run);
      run.clock.advance(6000);
      run.PlayerDataMgr.AddPropById(PropId.钻石, 100_000);
      const expected = run.LocalSave.flush() ? progress(run) : saved ? afterClaim : before;
      expect(progress(await device.copy().start())).toEqual(expected);
      results.add(saved);
    }
    expect(results.size).toBe(hasBackup ? 1 : 2);
  },
);

test('the next start finds space for its backup on a full disk', async () => {
  const ids = vi.spyOn(crypto, 'getRandomValues');
  onTestFinished(() => ids.mockRestore());
  const device = new Device();
  for (const id of [7, 4e9]) {
    // The random ids have 1 and 10 digits, so the second start cannot count on new texts being
    // just as long as the ones they replace.
    ids.mockReturnValue(new Uint32Array([id]));
    await device.start();
    await settle();
    expect(device.record(BACKUP)!.records).toHaveProperty(GLOBAL);
    device.quota = device.usedSpace;
  }
});

test('a record that the disk rejects survives in the backup and is written again later', async () => {
  const device = await veteran();
  const run = await device.start();
  device.rejects = (key) => key === LEVELS;
  claimChest(run);
  // The backup already holds the new levels, so the flush counts as successful although their own
  // key was refused.
  expect(run.LocalSave.flush()).toBe(true);
  // Now the full backup no longer fits either.
  device.rejects = (key, text) => key === LEVELS || text.includes('taskSaveData');
  // The text filter refuses any backup that includes the hall record, so only a smaller one can
  // keep the levels.
  run.PlayerDataMgr.AddPropById(PropId.钻石, 1);
  expect(run.LocalSave.flush()).toBe(true);
  expect([progress(await device.copy().start()), run.toasts]).toEqual([progress(run), []]);
  device.rejects = () => false;
  // A later save retries the key that was refused, although this change does not touch the levels.
  run.PlayerDataMgr.AddPropById(PropId.钻石, 1);
  await settle();
  expect(device.record(LEVELS)!.levelInfo).toHaveProperty('13');
});

test('the player is warned once about a full disk, and everything is saved when there is space again', async () => {
  const device = await veteran();
  const run = await device.start();
  device.quota = 0;
  claimChest(run);
  for (let i = 0; i < 3; i++) {
    await settle();
    run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  }
  await settle();
  expect([run.LocalSave.flush(), run.toasts.length]).toEqual([false, 1]);
  device.quota = Infinity;
  // No new change is needed: the failed ones are still pending and are written by this flush.
  expect(run.LocalSave.flush()).toBe(true);
  expect(progress(await device.start())).toEqual(progress(run));
});

test('after a crash, the newer backup is written back to its key', async () => {
  const device = await veteran();
  const run = await device.start();
  await settle();
  // The single write that gets through is the backup, so the levels key still has the old text.
  device.writesUntilCrash = 1;
  claimChest(run);
  await settle();
  expect(device.record(LEVELS)!.levelInfo).not.toHaveProperty('13');
  await device.start();
  expect(device.record(LEVELS)!.levelInfo).toHaveProperty('13');
});

test('a damaged record is not overwritten while there is no space to keep it aside', async () => {
  const device = await veteran();
  device.disk.setItem(GLOBAL, '{"propMap":');
  device.rejects = (key) => key.includes('damaged');
  const run = await device.start();
  run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  await settle();
  // The gold comes from the backup, 5000 plus 1, while the damaged text stays in place because it
  // could not be copied elsewhere.
  expect([device.disk.getItem(GLOBAL), progress(await device.start()).gold]).toEqual(['{"propMap":', 5001]);
});

const blocked = () => {
  throw new Error('Access is denied');
};

test('the game starts when storage throws on read, and leaves the unread save alone', async () => {
  const device = await veteran();
  const { getItem } = device.disk;
  device.disk.getItem = blocked;
  const run = await device.start();
  run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  // The run starts empty, so it holds 1 gold. Writing that would replace a save that merely could
  // not be read, hence flush refuses.
  expect([run.LocalSave.flush(), run.toasts.length, progress(run).gold]).toEqual([false, 1, 1]);
  device.disk.getItem = getItem;
  expect(progress(await device.start()).gold).toBe(5000);
});

test('the game starts when storage throws on every change', async () => {
  const device = await veteran();
  Object.assign(device.disk, { setItem: blocked, removeItem: blocked, clear: blocked });
  const run = await device.start();
  expect(progress(run).gold).toBe(5000);
  // The disk still has the record, but the run must treat it as removed from now on.
  expect([run.storage.remove(GLOBAL), run.storage.get(GLOBAL)]).toEqual([false, null]);
  run.storage.clear();
  expect(run.storage.keys()).toEqual([]);
});

/**
 * The fields are laid over a veteran's record, and use returns what is compared with expected.
 * Text that holds a number is converted and unusable values count as 0, so upLevels of [2, '3',
 * null] give 2 + 3 + 0 = 5. Values out of range are corrected too: [-3, 4, 2.5] give 0 + 4 + 2 =
 * 6.
 */
const wrongTypes: [
  what: string,
  key: string,
  fields: object,
  use: (run: Run) => unknown,
  expected: unknown,
][] = [
  [
    'gold as text',
    GLOBAL,
    { propMap: { 1001: '5000', 1002: {} } },
    (run) => {
      // Left as text, the sum would be the string 5000700.
      run.PlayerDataMgr.AddPropById(PropId.金币, 700);
      return [progress(run).gold, progress(run).diamonds];
    },
    [5700, 0],
  ],
  ['a role level as text', GLOBAL, { upLevels: [2, '3', null] }, (run) => run.PlayerDataMgr.playerLevel, 5],
  [
    'a number for a weapon',
    GLOBAL,
    { equipSaveData: { 1: 7, 4: { level: 3, isUnLock: true } } },
    ({ PlayerDataMgr }) => {
      PlayerDataMgr.AddWeapon(1);
      return [1, 4].map((id) => PlayerDataMgr.GetEquipDataById(id).level);
    },
    [0, 3],
  ],
  [
    'numbers for the entries that a battle updates',
    HALL,
    {
      levelNanDu: { 1: 3 },
      levelFirst: { 1: 1 },
      gameVideoCount: { 1: 2 },
      chatperRewardIds: { 1: { 0: 1 } },
    },
    ({ HallMgr }) => {
      // In a module, setting a property on a number throws a TypeError, so these updates would
      // fail on entries that were not repaired.
      HallMgr.SaveLevelNanDuData(1, 0, 1);
      HallMgr.setGameLevelFirst(1, 1);
      HallMgr.addGameVideoCount(1, 0, 1);
      return [HallMgr.GetLevelNanDuData(1).finish, HallMgr.GetChatperRewardIds(1, 0)];
    },
    [1, [0, 0, 0]],
  ],
  [
    'levels and gold outside their range',
    GLOBAL,
    { upLevels: [-3, 4, 2.5], playerJieJi: -1, propMap: { 1001: -5, 1002: 7 } },
    ({ PlayerDataMgr }) => [
      PlayerDataMgr.playerLevel,
      PlayerDataMgr.playerJieJi,
      PlayerDataMgr.globalData.propMap,
    ],
    [6, 0, { 1002: 7 }],
  ],
  [
    'a difficulty outside its range',
    HALL,
    { levelNanDu: { 1: { lastPick: 7, finish: 2 } }, boxLevel: -2 },
    ({ HallMgr }) => [HallMgr.GetLevelNanDuData(1), HallMgr.hallData.boxLevel],
    [{ lastPick: 0, finish: 2 }, 0],
  ],
  ['text for all levels', LEVELS, { levelInfo: 'twelve' }, (run) => progress(run).level, 1],
  [
    'a number for one level',
    LEVELS,
    { levelInfo: { 1: { levelpro: { 0: '70' } }, 2: 5 } },
    ({ HallMgr }) => [HallMgr.getLevelPro(1, 0), HallMgr.getMaxLevel()?.levelId],
    [70, 2],
  ],
];

test.each(wrongTypes)(
  '%s is repaired, and the stored text is kept aside',
  async (_what, key, fields, use, expected) => {
    const device = await veteran();
    const text = JSON.stringify({ ...device.record(key), ...fields });
    device.disk.setItem(key, text);
    const run = await device.start();
    expect(use(run)).toEqual(expected);
    await settle();
    expect(device.keptAside(key)).toEqual([text]);
  },
);

test('NaN, infinite amounts and negative prices change nothing', async () => {
  const run = await (await veteran()).start();
  const { PlayerDataMgr: player, HallMgr: hall } = run;
  // Deep copies are needed, since the managers change these objects in place and before would
  // otherwise change along with them.
  const state = () =>
    structuredClone([player.globalData, player.iapGlobalData, hall.hallData, progress(run)]);
  const before = state();
  for (const amount of [NaN, Infinity, -Infinity]) {
    player.AddPropById(PropId.金币, amount);
    player.AddCollectiblesLevel(1, amount);
    player.addZhanLingPoint(amount);
    player.AddZhanLingEndTime(amount);
    player.SetYueKaEndTime(1, amount);
    hall.AddTaskTypeCount(12, amount);
    hall.addGameVideoCount(1, 0, amount);
  }
  for (const price of [NaN, Infinity, -Infinity, -1])
    expect([player.SubPower(price), player.UsePropById(PropId.金币, price)]).toEqual([false, false]);
  expect(state()).toEqual(before);
});

test('the backup does not undo resetData', async () => {
  const device = await veteran();
  (await device.start()).PlayerDataMgr.resetData();
  await settle();
  // resetData covers the player's own data, so the hall keeps level 12.
  expect(progress(await device.start())).toMatchObject({ gold: 0, stamina: 30, level: 12 });
});

test('storage that is cleared while the game is open is written again whole if the player goes on', async () => {
  const device = await veteran();
  const run = await device.start();
  device.disk.clear();
  // Hiding alone writes nothing back, as this run has changed nothing yet; the restart finds a new
  // player.
  run.SaveStorageMgr.HideGame_SaveAllData();
  await settle();
  expect(progress(await device.copy().start())).toMatchObject({ gold: 0, level: 1 });
  run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  await settle();
  // Writing just the changed record would bring back the gold but not the levels.
  expect(progress(await device.copy().start())).toEqual(progress(run));
  // A change that was saved earlier is lost with the storage, too.
  device.disk.clear();
  // This run has changed something since its start, so unlike the hide above the flush writes
  // everything again, 5000 + 1 gold included.
  expect(run.LocalSave.flush()).toBe(true);
  expect(progress(await device.start())).toMatchObject({ gold: 5001, level: 12 });
});

test('without storage the game still runs, and the player is warned once', async () => {
  const device = new Device();
  device.stores = false;
  const run = await device.start();
  for (let i = 0; i < 3; i++) {
    run.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await settle();
  }
  expect([progress(run), run.toasts.length]).toMatchObject([{ gold: 3, stamina: 30, weapons: 8 }, 1]);
});

test('nested maps are restored as maps', async () => {
  const device = new Device();
  // JSON.stringify turns a Map into an empty object, so the stored form has to mark maps and keep
  // 7 a number.
  const record = { inner: { levels: new Map([[7, 'seven']]) } };
  (await device.start()).LocalSave.write('maps', record as object);
  await settle();
  expect((await device.start()).LocalSave.read('maps')).toEqual(record);
});

test.each([true, false])(
  'of two windows the one opened last owns the save (storage event received: %s)',
  async (notified) => {
    const device = await veteran();
    const first = await device.start();
    let taken = 0;
    first.ports.savesTaken = () => taken++;
    first.PlayerDataMgr.AddPropById(PropId.金币, 1000);
    await settle();
    const second = await device.start();
    if (notified) first.hostEvents.emit('stored');
    // The first window lost the save when the second started. Its further 1000 gold must not reach
    // the disk, so the end is 5000 + 1000 + 1 = 6001, and savesTaken is called once despite two
    // changes.
    first.PlayerDataMgr.AddPropById(PropId.金币, 1000);
    first.PlayerDataMgr.ResetRich();
    await settle();
    second.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await settle();
    expect([taken, progress(await device.start()).gold]).toEqual([1, 6001]);
  },
);

test('a hidden page saves nothing before its records have loaded', async () => {
  const device = await veteran();
  const before = progress(await device.start());
  // These saves run before the stored records are in memory; writing now would replace them with
  // empty ones.
  await device.start((run) => {
    run.HallMgr.SaveHallData();
    run.PlayerDataMgr.SaveGlobalData();
    run.SaveStorageMgr.HideGame_SaveAllData();
  });
  expect(progress(await device.start())).toEqual(before);
});

test('a reward of twenty items is one write, and the archive is not serialised without a host', async () => {
  const device = await veteran();
  const { PlayerDataMgr, HallMgr } = await device.start();
  await settle();
  const written = vi.spyOn(device.disk, 'setItem');
  const texts = vi.spyOn(JSON, 'stringify');
  for (let item = 1; item <= 20; item++) PlayerDataMgr.AddPropById(item, 3);
  HallMgr.SaveHallData();
  await settle();
  // Two changed records are turned into text once each; the backup adds no further object to
  // serialise, although it makes a third write.
  const made = texts.mock.calls.filter(([value]) => typeof value === 'object').length;
  texts.mockRestore();
  expect([written.mock.calls.map(([key]) => key), made]).toEqual([[BACKUP, GLOBAL, HALL], 2]);
});

test('a record that was reset is not restored from an older backup', async () => {
  const device = await veteran();
  const { HallMgr, PlayerDataMgr } = await device.start();
  for (let i = 0; i < 3; i++) {
    HallMgr.setFubenData(1);
    PlayerDataMgr.SetYueKaEndTime(3, 999);
  }
  // Settling before each reset keeps them in separate writes, so a backup left from the earlier
  // state would show in the new start.
  for (const change of [() => HallMgr.ClearDayResetData(), () => PlayerDataMgr.ResetIapGlobal()]) {
    await settle();
    change();
  }
  await settle();
  const anew = await device.start();
  expect([anew.HallMgr.getFubenCount(1), anew.PlayerDataMgr.GetYueKaEndTime(3)]).toEqual([0, 0]);
});

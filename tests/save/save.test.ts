import { afterAll, expect, test, vi } from 'vitest';
import { PropId } from '@/core/Const_Common';
import { settle } from '@/engine';
import { Device, type Run } from './device';

const GLOBAL = 'playerData-release-global';
const LEVELS = 'hallSaveData-release-levelData';

afterAll(() => {
  vi.unstubAllGlobals();
});

/** What a player would miss. */
const wealth = ({ PlayerDataMgr, HallMgr }: Run) => ({
  gold: PlayerDataMgr.GetPropById(PropId.金币),
  diamonds: PlayerDataMgr.GetPropById(PropId.钻石),
  stamina: PlayerDataMgr.power,
  boxes: [...HallMgr.GetChatperRewardIds(1, 0)],
  level: HallMgr.getMaxLevel()?.levelId,
  spent: HallMgr.GetTaskDataByType(12, false),
  weapons: PlayerDataMgr.dressUpArray.filter((weapon) => weapon > 0).length,
});

let played: Device | null = null;

/** The device of a player of some days. */
async function veteran(): Promise<Device> {
  return (played ??= await play()).copy();
}

async function play(): Promise<Device> {
  const device = new Device();
  const { PlayerDataMgr, HallMgr } = await device.start();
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
  for (let life = 0; life < 12; life++) {
    const device = await veteran();
    const run = await device.start();
    const before = wealth(run);
    await settle();
    device.life = life;
    run.PlayerDataMgr.UsePropById(PropId.体力, 5);
    run.HallMgr.GetChatperRewardIds(1, 0)[0] = 1;
    run.HallMgr.SaveHallData();
    run.HallMgr.addLevel(13);
    run.PlayerDataMgr.AddPropById(PropId.金币, 700);
    const after = wealth(run);
    await settle();
    const found = wealth(await device.start());
    expect([before, after]).toContainEqual(found);
    outcomes.add(JSON.stringify(found));
  }
  expect(outcomes.size).toBe(2);
});

const damages: [what: string, damage: (text: string) => string | null][] = [
  ['truncated', (text) => text.slice(0, text.length / 2)],
  ['written over', () => '\u0000\u0000\u0000'],
  ['of another kind', () => '["playerData"]'],
  ['emptied', () => ''],
  ['lost', () => null],
];

test.each(damages)(
  'a record that is %s costs nothing, and what is left of it is kept',
  async (_what, damage) => {
    for (const key of [GLOBAL, LEVELS, 'hallSaveData-release-hallSaveData']) {
      const device = await veteran();
      const before = wealth(await device.start());
      const damaged = damage(device.disk.getItem(key)!);
      if (damaged === null) device.disk.removeItem(key);
      else device.disk.setItem(key, damaged);
      for (let start = 0; start < 2; start++) expect(wealth(await device.start())).toEqual(before);
      const { storage } = await device.start();
      const aside = storage.keys().filter((name) => name.startsWith(`${key}-damaged`));
      expect(aside.map((name) => storage.get(name))).toEqual(damaged ? [damaged] : []);
    }
  },
);

test('where the copy is damaged too, what is left is kept and the game starts', async () => {
  const device = await veteran();
  for (const key of [GLOBAL, 'save-release-copy']) device.disk.setItem(key, '{"propMap":{"1001":5');
  const run = await device.start();
  expect(wealth(run)).toMatchObject({ gold: 0, stamina: 30, weapons: 8, level: 12 });
  expect(run.storage.keys().some((key) => key.startsWith(`${GLOBAL}-damaged`))).toBe(true);
});

test('fields that make no sense give way to their defaults, and none of them reaches a prototype', async () => {
  const device = await veteran();
  const record = device.record(GLOBAL)!;
  const text = JSON.stringify({ ...record, upLevels: 'high', guideMap: null, versionCount: 99, later: [7] });
  device.disk.setItem(GLOBAL, text.replace('{', '{"__proto__":{"owned":1},"constructor":{"a":1},'));
  const { PlayerDataMgr, HallMgr } = await device.start();
  expect([PlayerDataMgr.playerLevel, PlayerDataMgr.GetPropById(PropId.金币)]).toEqual([0, 5000]);
  expect('owned' in PlayerDataMgr.globalData).toBe(false);
  PlayerDataMgr.SaveGlobalData();
  await settle();
  expect(device.record(GLOBAL)).toMatchObject({ later: [7], versionCount: 100 });
  // Codes are typed by the player.
  for (const code of ['__proto__', 'constructor']) expect(HallMgr.isDuiHuan(code)).toBeUndefined();
});

test('a full disk costs the copy first, then the player is told once, and what fits later is kept', async () => {
  const device = await veteran();
  const run = await device.start();
  const { setItem } = device.disk;
  let room = 3000;
  device.disk.setItem = (key, text) => {
    if (text.length > room) throw new Error('The quota is exceeded');
    setItem(key, text);
  };
  run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  run.HallMgr.SaveTaskData();
  await settle();
  expect([device.record(GLOBAL)!.propMap, run.toasts]).toEqual([{ 1001: 5001, 1002: 300, 1003: 30 }, []]);
  room = 0;
  for (let i = 0; i < 3; i++) {
    run.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await settle();
  }
  expect([run.toasts.length, run.PlayerDataMgr.GetPropById(PropId.金币)]).toEqual([1, 5004]);
  room = Infinity;
  run.PlayerDataMgr.AddPropById(PropId.金币, 1);
  await settle();
  expect(wealth(await device.start()).gold).toBe(5005);
});

test('without a disk the game is played all the same, and the player is told once', async () => {
  const device = new Device();
  device.stores = false;
  const run = await device.start();
  for (let i = 0; i < 3; i++) {
    run.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await settle();
  }
  expect([wealth(run), run.toasts.length]).toMatchObject([{ gold: 3, stamina: 30, weapons: 8 }, 1]);
});

test('maps come back as maps, however deep they lie', async () => {
  const device = new Device();
  const record = { inner: { levels: new Map([[7, 'seven']]) } };
  (await device.start()).LocalSave.write('maps', record as object);
  await settle();
  expect((await device.start()).LocalSave.read('maps')).toEqual(record);
});

test.each([true, false])(
  'of two windows the one opened last has the save (told at once: %s)',
  async (told) => {
    const device = await veteran();
    const first = await device.start();
    let taken = 0;
    first.ports.savesTaken = () => taken++;
    first.PlayerDataMgr.AddPropById(PropId.金币, 1000);
    await settle();
    const second = await device.start();
    if (told) first.hostEvents.emit('stored');
    first.PlayerDataMgr.AddPropById(PropId.金币, 1000);
    first.PlayerDataMgr.ResetRich();
    await settle();
    second.PlayerDataMgr.AddPropById(PropId.金币, 1);
    await settle();
    expect([taken, wealth(await device.start()).gold]).toEqual([1, 6001]);
  },
);

test('a hidden page saves nothing before its records have come', async () => {
  const device = await veteran();
  const before = wealth(await device.start());
  await device.start((run) => {
    run.HallMgr.SaveHallData();
    run.PlayerDataMgr.SaveGlobalData();
    run.SaveStorageMgr.HideGame_SaveAllData();
  });
  expect(wealth(await device.start())).toEqual(before);
});

test('a reward of twenty items is one write, and an archive that no host takes is never made', async () => {
  const device = await veteran();
  const { PlayerDataMgr, HallMgr } = await device.start();
  await settle();
  const written = vi.spyOn(device.disk, 'setItem');
  const texts = vi.spyOn(JSON, 'stringify');
  for (let item = 1; item <= 20; item++) PlayerDataMgr.AddPropById(item, 3);
  HallMgr.SaveHallData();
  await settle();
  const made = texts.mock.calls.filter(([value]) => typeof value === 'object').length;
  texts.mockRestore();
  expect([written.mock.calls.map(([key]) => key), made]).toEqual([
    ['save-release-copy', GLOBAL, 'hallSaveData-release-hallSaveData'],
    2,
  ]);
});

test('a record that was begun anew is not brought back by an older copy', async () => {
  const device = await veteran();
  const { HallMgr, PlayerDataMgr } = await device.start();
  for (let i = 0; i < 3; i++) {
    HallMgr.setFubenData(1);
    PlayerDataMgr.SetYueKaEndTime(3, 999);
  }
  for (const change of [() => HallMgr.ClearDayResetData(), () => PlayerDataMgr.ResetIapGlobal()]) {
    await settle();
    change();
  }
  await settle();
  const anew = await device.start();
  expect([anew.HallMgr.getFubenCount(1), anew.PlayerDataMgr.GetYueKaEndTime(3)]).toEqual([0, 0]);
});

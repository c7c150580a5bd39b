/* One player with a phone and a tablet: each way in which one device could replace what the other had achieved. */
import { afterAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { IapShopId, PropId } from '@/core/Const_Common';
import { Account } from './rounds/Account';
import { Device } from './rounds/Device';
import { preparePlayer, type Player } from './rounds/round';
import { copyOf } from './startApp';

const HOUR = 3_600_000;
const ITEMS = 'playerData-release-global';
const FUND = 'game.vessiron.main.fund';
const CARD = 'game.vessiron.main.primemonthlyplan';
const PACK = 'game.vessiron.main.diamondpack1';

let players: [owner: Player, guest: Player] | undefined;
let account: Account;
let phone: Device;
let tablet: Device;
let date: number;

const gold = ({ app }: Device) => app!.PlayerDataMgr.GetPropById(PropId.金币);
async function earn(device: Device, amount: number): Promise<void> {
  device.app!.PlayerDataMgr.AddPropById(PropId.金币, amount);
  await device.play(0.1);
}
const goods = ({ app }: Device) => {
  const { PlayerDataMgr, clock, diamonds } = app!;
  const days = Math.round((PlayerDataMgr.GetYueKaEndTime(IapShopId.小月卡) - clock.now()) / (24 * HOUR));
  return { diamonds: diamonds(), funds: PlayerDataMgr.GetJiJinBuyTime(), cardDays: Math.max(0, days) };
};

/** Opens the app, or returns to it, and plays for some seconds. */
async function open(device: Device, seconds = 5): Promise<void> {
  date += HOUR;
  await (device.app ? device.comeBack(date) : device.start(date));
  await device.play(seconds);
}

beforeEach(async () => {
  players ??= [await preparePlayer('owner', 5000), await preparePlayer('guest', 900)];
  account = new Account('owner', players[0]);
  [phone, tablet] = [new Device('phone', account), new Device('tablet', account)];
  date = new Date(2027, 0, 5, 9).getTime();
});

afterAll(() => void vi.useRealTimers());

test('an app that returns from the background starts again if another device has played on, and only then', async () => {
  await open(tablet);
  await tablet.hide();
  await open(phone);
  await earn(phone, 1500);
  await phone.hide();
  await open(tablet);
  expect([gold(tablet), tablet.starts]).toEqual([6500, 2]);
  await tablet.hide();
  await open(tablet);
  await earn(tablet, 10);
  await tablet.hide();
  await open(phone);
  expect([gold(phone), tablet.starts, phone.starts]).toEqual([6510, 2, 2]);
});

test('what was saved while the archive could not be looked at is uploaded as soon as it can', async () => {
  await open(tablet);
  await tablet.hide();
  tablet.network = 'refused';
  await open(tablet, 30);
  const before = tablet.uploads;
  await earn(tablet, 700);
  await tablet.play(30);
  expect(tablet.uploads).toBe(before);
  tablet.network = 'up';
  await tablet.play(200);
  await open(phone);
  expect(gold(phone)).toBe(5700);
});

test('a device on which nobody plays is never ahead and uploads nothing', async () => {
  await open(phone);
  phone.kill();
  await open(tablet, 60);
  tablet.app!.PlayerDataMgr.UsePropById(PropId.体力, 20);
  await tablet.play(5);
  phone.network = 'refused';
  await open(phone);
  await earn(phone, 2000);
  phone.kill();
  const before = tablet.uploads;
  await tablet.play(1800);
  expect(tablet.uploads).toBe(before);
  for (let day = 0; day < 3; day++) {
    date += 24 * HOUR;
    tablet.kill();
    await open(tablet, 400);
    expect(tablet.uploads).toBe(0);
  }
  phone.network = 'up';
  await open(phone);
  expect(gold(phone)).toBe(7000);
});

test('free rewards and idle chests come once a day, whichever device the player uses', async () => {
  const use = async (device: Device) => {
    await open(device);
    const { HallMgr, PlayerDataMgr } = device.app!;
    const { collectIdleBoxes } = await import('@/hall/fighting/idleBoxes');
    collectIdleBoxes();
    HallMgr.CheckNextResetTime();
    const { shopData, hallDayResetData } = HallMgr;
    const found = [shopData.videoBuyGoldCount, hallDayResetData.videoAddPowerTime];
    return { found, chests: PlayerDataMgr.GetPropById(PropId.绿色宝箱), shopData, hallDayResetData, HallMgr };
  };
  const leave = async (device: Device) => {
    await device.hide();
    device.kill();
  };
  // Only the shop's record changes on the first day, and only the day's record on the second.
  const first = await use(phone);
  first.shopData.videoBuyGoldCount++;
  first.HallMgr.SaveShopData();
  await leave(phone);
  expect((await use(tablet)).found).toEqual([1, 0]);
  await leave(tablet);
  date += 24 * HOUR;
  const second = await use(tablet);
  second.hallDayResetData.videoAddPowerTime++;
  second.HallMgr.SaveDayResetData();
  await leave(tablet);
  // Ten seconds later, too soon for another chest.
  date += 10_000 - HOUR;
  const { found, chests } = await use(phone);
  expect([found, chests]).toEqual([[0, 1], second.chests]);
});

test('an order is confirmed only once the archive has its goods, and then in the same run', async () => {
  await open(tablet);
  tablet.network = 'refused';
  tablet.buy(PACK);
  await tablet.play(600);
  const opened = account.orders.length;
  // A new installation plays on meanwhile.
  await open(phone);
  expect([opened, goods(phone).diamonds, account.orders]).toEqual([1, 250, []]);

  tablet.buy(CARD);
  await tablet.play(600);
  expect(account.orders).toHaveLength(1);
  tablet.network = 'up';
  await tablet.play(200);
  expect([goods(tablet), account.orders]).toEqual([{ diamonds: 850, funds: 0, cardDays: 30 }, []]);
});

test('what is earned offline for the first time belongs to the save that was begun online', async () => {
  phone.reinstall();
  account.archive = 'null';
  await open(phone);
  await earn(phone, 10);
  await phone.hide();
  phone.kill();
  phone.network = 'refused';
  await open(phone);
  phone.app!.PlayerDataMgr.addZhanLingPoint(20);
  await phone.play(0.1);
  phone.kill();
  phone.network = 'up';
  await open(phone);
  expect(phone.app!.PlayerDataMgr.getZhanLingPoint()).toBe(20);
});

test('a save that was begun offline yields as a whole, even if the app dies meanwhile', async () => {
  const gainExperience = async (device: Device, times: number) => {
    const { HallMgr } = device.app!;
    for (let i = 0; i < times; i++) {
      HallMgr.hallData.boxExp += 1;
      HallMgr.SaveHallData();
      await device.play(0.05);
    }
  };
  await open(phone);
  await gainExperience(phone, 5);
  await phone.hide();
  tablet.network = 'refused';
  await open(tablet);
  await gainExperience(tablet, 40);
  tablet.kill();
  const begun = tablet.disk;
  const { archive } = account;
  for (const next of ['up', 'refused'] as const)
    for (const writes of [3, 5, 7]) {
      tablet.disk = copyOf(begun);
      account.archive = archive;
      const { setItem, removeItem } = tablet.disk;
      let left = writes;
      const countDown = () => {
        if (--left !== 0) return;
        // The player tries again at once.
        tablet.network = next;
        tablet.kill();
      };
      tablet.disk.setItem = (key, text) => (setItem(key, text), countDown());
      tablet.disk.removeItem = (key) => (removeItem(key), countDown());
      tablet.network = 'up';
      await open(tablet, 1);
      const { boxExp } = tablet.app!.HallMgr.hallData;
      await gainExperience(tablet, 10);
      tablet.kill();
      tablet.network = 'up';
      await open(tablet, 1);
      // What is played offline only counts if the archive had been saved before.
      expect(tablet.app!.HallMgr.hallData.boxExp).toBe(boxExp === 5 ? 15 : 5);
      tablet.kill();
    }
});

test('all that was changed offline reaches the archive in one upload', async () => {
  phone.disk = copyOf(players![0].disk);
  phone.network = 'refused';
  await open(phone);
  await earn(phone, 10);
  phone.app!.PlayerDataMgr.addZhanLingPoint(20);
  phone.app!.HallMgr.addLevel(4);
  await phone.play(0.1);
  phone.kill();
  phone.network = 'up';
  await open(phone, 1);
  expect(phone.uploads).toBe(1);
  await open(tablet);
  const { PlayerDataMgr, HallMgr } = tablet.app!;
  expect([gold(tablet), PlayerDataMgr.getZhanLingPoint(), HallMgr.getMaxLevel()!.levelId]).toEqual([
    5010, 20, 4,
  ]);
});

test('an app that was started offline uploads after the next return, but not out of a battle or a purchase', async () => {
  const returnTo = async (device: Device) => {
    await device.hide();
    device.network = 'up';
    await open(device);
    return device.starts;
  };
  phone.network = tablet.network = 'refused';
  phone.disk = copyOf(players![0].disk);
  // The first battle of a new installation.
  await open(tablet);
  expect(await returnTo(tablet)).toBe(1);

  await open(phone);
  phone.buy(PACK);
  await earn(phone, 300);
  // The store's own screen covers the game.
  phone.app!.PlayerShopMgr.buy(IapShopId.钻石礼包1);
  expect([await returnTo(phone), account.orders.length]).toEqual([1, 1]);
  phone.app!.host.reply('onPayResultCallback', { code: -1, orderId: 'cancelled' });
  expect([await returnTo(phone), await returnTo(phone), gold(phone), account.orders]).toEqual([
    2,
    2,
    5300,
    [],
  ]);
  tablet.kill();
  await open(tablet);
  expect([gold(tablet), goods(tablet).diamonds]).toEqual([5300, 250]);
});

test.each([
  ['one', 1],
  ['two', 16],
])("yesterday's answers are not taken for that of today: %s", async (_, seconds) => {
  await open(tablet);
  await tablet.hide();
  tablet.network = 'silent';
  // After ten seconds the first request has failed, and the next upload causes another one.
  await open(tablet, seconds);
  await earn(tablet, 1);
  await tablet.play(2);
  await tablet.hide();
  const { host, hostEvents } = tablet.app!;
  const yesterday = { key: 'game.vessiron.main-1.0.0', code: 1, value: account.archive };
  await open(phone);
  for (let i = 0; i < 10; i++) await earn(phone, 150);
  await phone.hide();
  tablet.network = 'up';
  hostEvents.on('show', async () => {
    host.reply('pullCloudArchiveCallback', yesterday);
    // The game has just had the time to ask again.
    for (let i = 0; i < 3; i++) await Promise.resolve();
    if (seconds > 10) host.reply('pullCloudArchiveCallback', yesterday);
  });
  await open(tablet);
  expect([gold(tablet), tablet.starts]).toEqual([6500, 2]);
});

test('purchases on two devices that both played on are all there in the end, once', async () => {
  await open(phone);
  await phone.hide();
  await open(tablet);
  tablet.buy(CARD);
  tablet.buy(PACK);
  await tablet.play(5);
  tablet.kill();
  // The phone doesn't reach the archive at first, and earns more often than the tablet.
  phone.kill();
  phone.network = 'refused';
  await open(phone);
  for (let i = 0; i < 30; i++) await earn(phone, 100);
  phone.buy(FUND);
  phone.kill();
  phone.network = 'up';
  for (const device of [phone, tablet, phone, tablet]) {
    await open(device);
    expect([gold(device), goods(device), account.orders]).toEqual([
      8000,
      { diamonds: 850, funds: 1, cardDays: expect.any(Number) },
      [],
    ]);
    device.kill();
  }
});

/** Every level, every claimed row, and more purchases than most players ever make. */
async function fillSave(device: Device, purchases: number): Promise<void> {
  const { HallMgr, PlayerDataMgr } = device.app!;
  const { Excel } = await import('@/excel');
  for (const id of Excel.dragonlevel_all.keys()) {
    HallMgr.addLevel(id);
    for (const difficulty of [0, 1, 2]) HallMgr.updateLevelPro(id, difficulty, 50);
  }
  const { jiJinGetIds, jiJinVipGetIds, zhanLingGetIds, zhanLingVipGetIds } = PlayerDataMgr.iapGlobalData;
  const { unlockIds, getLevelRewardIds, cblRewardGetIds, tableRewardGetIds } = HallMgr.hallData;
  const claimed = [jiJinGetIds, jiJinVipGetIds, zhanLingGetIds, zhanLingVipGetIds];
  for (const rows of [...claimed, unlockIds, getLevelRewardIds, cblRewardGetIds, tableRewardGetIds])
    rows.push(...Array(100).keys());
  HallMgr.SaveHallData();
  for (let i = 0; i < purchases; i++) {
    device.buy(PACK);
    await device.play(0.05);
  }
}

test('whoever has just read the archive finds no news in it, however full both copies are', async () => {
  await open(phone);
  await fillSave(phone, 220);
  await phone.play(5);
  tablet.network = 'refused';
  tablet.disk = copyOf(players![0].disk);
  await open(tablet);
  await fillSave(tablet, 60);
  tablet.kill();
  tablet.network = 'up';
  for (const device of [tablet, phone, tablet, phone]) {
    await open(device, 60);
    expect(goods(device).diamonds).toBe(280 * 250);
    await device.hide();
  }
  expect([phone.starts, tablet.starts]).toEqual([2, 2]);
});

test('each account finds its own save on a device where another one has played', async () => {
  const other = new Account('guest', players![1]);
  await open(tablet);
  tablet.network = 'refused';
  await earn(tablet, 1000);
  tablet.logIn(other);
  tablet.network = 'up';
  await open(tablet);
  for (let i = 0; i < 50; i++) await earn(tablet, 1);
  await tablet.play(5);
  expect(gold(tablet)).toBe(950);
  tablet.logIn(account);
  await open(tablet);
  expect(gold(tablet)).toBe(6000);
  tablet.logIn(other);
  await open(tablet);
  expect(gold(tablet)).toBe(950);
});

test('an account without an archive goes on with a copy, and the save of the earlier account stays as it was', async () => {
  const other = new Account('new', { ...players![1], archive: 'null' });
  await open(tablet);
  tablet.logIn(other);
  await open(tablet);
  tablet.app!.PlayerDataMgr.UsePropById(PropId.金币, 4000);
  await tablet.play(5);
  for (const [one, expected] of [
    [account, 5000],
    [other, 1000],
  ] as const) {
    tablet.logIn(one);
    await open(tablet);
    expect(gold(tablet)).toBe(expected);
  }
});

describe('a player who is logged out', () => {
  const logOut = async () => {
    phone.kill();
    phone.network = 'loggedOut';
    await open(phone);
  };
  const logIn = async () => {
    phone.kill();
    phone.network = 'up';
    await open(phone);
  };

  test('goes on with the last save, and keeps what is new in it after the next login', async () => {
    await open(phone);
    for (let i = 1; i <= 2; i++) {
      await logOut();
      await earn(phone, 1000);
      phone.buy(PACK);
      phone.app!.HallMgr.addLevel(3 + i);
      await phone.play(5);
      await logOut();
      expect(gold(phone)).toBe(5000 + 1000 * i);
      await logIn();
    }
    await phone.play(5);
    await open(tablet);
    for (const device of [phone, tablet])
      expect([gold(device), goods(device).diamonds, device.app!.HallMgr.getMaxLevel()!.levelId]).toEqual([
        7000, 500, 5,
      ]);
  });

  test('goes on with the last save even if another player was logged out before', async () => {
    const other = new Account('guest', players![1]);
    await open(phone);
    await logOut();
    await earn(phone, 1000);
    phone.logIn(other);
    await logIn();
    await logOut();
    await earn(phone, 50);
    expect(gold(phone)).toBe(950);
    for (const [one, expected] of [
      [account, 6000],
      [other, 950],
    ] as const) {
      phone.logIn(one);
      await logIn();
      expect(gold(phone)).toBe(expected);
    }
  });

  test('is not ahead of another device without having played', async () => {
    await open(phone);
    for (let i = 0; i < 3; i++) await logOut();
    await open(tablet);
    await earn(tablet, 1);
    await tablet.play(5);
    await logIn();
    expect(gold(phone)).toBe(5001);
  });

  test('replaces no archive if the login comes back while the game is open', async () => {
    await open(phone);
    await logOut();
    await open(tablet);
    for (let i = 0; i < 9; i++) await earn(tablet, 100);
    await tablet.hide();
    phone.network = 'up';
    const { ports } = phone.app!;
    const { isPlaying } = ports;
    const { archive } = account;
    ports.isPlaying = () => true;
    await earn(phone, 1);
    await phone.play(5);
    expect([phone.starts, account.archive === archive]).toEqual([2, true]);
    ports.isPlaying = isPlaying;
    await earn(phone, 1);
    await phone.play(5);
    expect([gold(phone), phone.starts]).toEqual([5900, 3]);
  });

  test.each([
    ['a save from before the login, if it is more than a day old', 48, [5000, 0], [400, 250]],
    ["the account's save, if the other was only begun on the way to the login", 1, [5000, 250], [5000, 250]],
  ])('goes on with %s', async (_, hours, expected, expectedLater) => {
    const found = () => [gold(phone), goods(phone).diamonds];
    await logOut();
    await earn(phone, 400);
    phone.buy(PACK);
    await phone.play(30);
    date += hours * HOUR;
    await logIn();
    expect(found()).toEqual(expected);
    await logOut();
    expect(found()).toEqual(expectedLater);
  });
});

test.each(['starts the app again', 'returns to it'])(
  'two accounts that both begin on one device keep apart, whether the second %s',
  async (how) => {
    const other = new Account('new', { ...players![1], archive: 'null' });
    account.archive = 'null';
    await open(tablet);
    await earn(tablet, 1000);
    const earned = gold(tablet);
    await tablet.hide();
    if (how === 'returns to it') tablet.account = other;
    else tablet.logIn(other);
    await open(tablet);
    tablet.app!.PlayerDataMgr.UsePropById(PropId.金币, 400);
    await tablet.play(5);
    // The tablet, and then a device on which neither has played.
    for (const device of [tablet, phone])
      for (const [one, expected] of [
        [account, earned],
        [other, earned - 400],
      ] as const) {
        device.logIn(one);
        await open(device);
        expect(gold(device)).toBe(expected);
      }
  },
);

test('the first release that keeps accounts apart also does so with the save that it finds', async () => {
  const other = new Account('guest', players![1]);
  tablet.disk = copyOf(players![1].disk);
  for (const key of ['archive-release-saves', 'save-release-copy']) tablet.disk.removeItem(key);
  const offline = tablet.disk.getItem(ITEMS)!.replace(/"versionCount":\d+/, '"versionCount":5000');
  tablet.disk.setItem(ITEMS, offline.replace(':900', ':950'));
  await open(tablet);
  expect(gold(tablet)).toBe(5000);
  tablet.logIn(other);
  await open(tablet);
  expect(gold(tablet)).toBe(950);
});

test('a host that takes uploads but keeps no archive causes neither restarts nor copies', async () => {
  account.archive = 'null';
  account.store = () => {};
  for (let i = 1; i <= 3; i++) {
    await open(phone);
    await earn(phone, 100);
    await phone.hide();
    await open(phone);
    expect([gold(phone), phone.starts]).toEqual([100 * i, i]);
    phone.kill();
  }
  const keys = Array.from({ length: phone.disk.length }, (_, i) => phone.disk.key(i)!);
  expect(keys.filter((key) => key.endsWith(ITEMS))).toEqual([ITEMS]);
});

/* One player with a phone and a tablet: each way in which one device could replace what the other had achieved. */
import { afterAll, beforeEach, expect, test, vi } from 'vitest';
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
const uploads = ({ app }: Device) => app!.called('uploadCloudArchive').length;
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
  const before = uploads(tablet);
  await earn(tablet, 700);
  await tablet.play(30);
  expect(uploads(tablet)).toBe(before);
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
  const before = uploads(tablet);
  await tablet.play(1800);
  expect(uploads(tablet)).toBe(before);
  for (let day = 0; day < 3; day++) {
    date += 24 * HOUR;
    tablet.kill();
    await open(tablet, 400);
    expect(uploads(tablet)).toBe(0);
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

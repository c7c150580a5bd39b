/* One player with a phone and a tablet: each way in which one device could replace what the other had achieved. */
import { expect, test } from 'vitest';
import { IapShopId, PropId } from '@/core/Const_Common';
import type { Device } from './rounds/Device';
import { copyOf } from './startApp';
import {
  CARD,
  FUND,
  HOUR,
  PACK,
  account,
  earn,
  gold,
  goods,
  open,
  pass,
  phone,
  players,
  tablet,
  useDevices,
} from './phoneAndTablet';

useDevices();

test('an app that returns from the background starts again if another device has played on, and only then', async () => {
  await open(tablet);
  await tablet.hide();
  await open(phone);
  await earn(phone, 1500);
  await phone.hide();
  await open(tablet);
  // The account begins with 5000 gold, and the phone has added 1500. The second start is the one
  // that took over the phone's progress.
  expect([gold(tablet), tablet.starts]).toEqual([6500, 2]);
  await tablet.hide();
  // Nobody else has played since the tablet was hidden, so this return must not add a start. The
  // last expectation still has 2 for it.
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
  // Counted after the offline start, so that the comparison below covers just the 700 gold and the
  // 30 seconds after it.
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
  // This changes the tablet's save without any progress worth keeping. It must not make the tablet
  // count as ahead during the half hour and the three days that follow.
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
    pass(24 * HOUR);
    tablet.kill();
    await open(tablet, 400);
    expect(tablet.uploads).toBe(0);
  }
  phone.network = 'up';
  await open(phone);
  // The 5000 + 2000 gold existed only on the phone's disk until now. An upload from the idle
  // tablet could have made the archive look newer and cost the 2000.
  expect(gold(phone)).toBe(7000);
});

test('free rewards and idle chests come once a day, whichever device the player uses', async () => {
  const use = async (device: Device) => {
    await open(device);
    const { HallMgr, PlayerDataMgr } = device.app!;
    const { collectIdleBoxes } = await import('@/hall/fighting/idleBoxes');
    collectIdleBoxes();
    HallMgr.CheckNextResetTime();
    // The records are read after the daily reset has been checked, so the counts are those that
    // hold for the current day.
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
  // The 1 was counted on the phone, so the tablet must have taken over the shop's record although
  // the day's record had not changed.
  expect((await use(tablet)).found).toEqual([1, 0]);
  await leave(tablet);
  pass(24 * HOUR);
  const second = await use(tablet);
  second.hallDayResetData.videoAddPowerTime++;
  second.HallMgr.SaveDayResetData();
  await leave(tablet);
  // Ten seconds later, too soon for another chest.
  pass(10_000 - HOUR);
  const { found, chests } = await use(phone);
  // The phone last saw a shop count of 1. It finds 0 because the new day has cleared it, and 1 for
  // the reward taken on the tablet. The equal number of chests shows that changing devices brought
  // no extra one.
  expect([found, chests]).toEqual([[0, 1], second.chests]);
});

test('an order is confirmed only once the archive has its goods, and then in the same run', async () => {
  await open(tablet);
  tablet.network = 'refused';
  tablet.buy(PACK);
  await tablet.play(600);
  // This has to be read before the phone starts, because the phone delivers the same order and
  // confirms it.
  const opened = account.orders.length;
  // A new installation plays on meanwhile.
  await open(phone);
  expect([opened, goods(phone).diamonds, account.orders]).toEqual([1, 250, []]);

  tablet.buy(CARD);
  await tablet.play(600);
  // The pack's order is gone, confirmed by the phone, and the card's must stay open while the
  // tablet can't upload.
  expect(account.orders).toHaveLength(1);
  tablet.network = 'up';
  await tablet.play(200);
  // The pack's 250 diamonds and the card's 600 make 850, so the pack counts once although both
  // devices delivered it. The tablet was neither hidden nor restarted in between.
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
  // A moment is enough to get the points onto the disk, and the app dies before it has any
  // network. The 20 points below can only come from that disk.
  await phone.play(0.1);
  phone.kill();
  phone.network = 'up';
  await open(phone);
  expect(phone.app!.PlayerDataMgr.getZhanLingPoint()).toBe(20);
});

test('a save that was begun offline yields as a whole, even if the app dies meanwhile', async () => {
  // Saves after each single point, so the number of saves grows with the experience. The tablet's
  // 40 saves against the phone's 5 show that saving more often doesn't let an offline save win.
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
  // Six rounds: the app dies after the third, fifth or seventh change to its disk, and the next
  // start is either online or offline. Each round begins with a fresh copy of the disk and the
  // same archive.
  for (const next of ['up', 'refused'] as const)
    for (const writes of [3, 5, 7]) {
      tablet.disk = copyOf(begun);
      account.archive = archive;
      // Both functions are taken before they are replaced, or the wrappers below would call
      // themselves.
      const { setItem, removeItem } = tablet.disk;
      let left = writes;
      const countDown = () => {
        // Only the change that brings the count to zero ends the app. With 3 it goes 2, 1, 0, and
        // later changes make it negative, so the next start runs undisturbed.
        if (--left !== 0) return;
        // The player tries again at once.
        tablet.network = next;
        tablet.kill();
      };
      // The write comes before the count, so the disk the app leaves behind includes the change at
      // which it died.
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
  // A copy keeps the phone's writes away from the disk of the first player.
  phone.disk = copyOf(players[0].disk);
  phone.network = 'refused';
  await open(phone);
  await earn(phone, 10);
  phone.app!.PlayerDataMgr.addZhanLingPoint(20);
  phone.app!.HallMgr.addLevel(4);
  await phone.play(0.1);
  phone.kill();
  phone.network = 'up';
  await open(phone, 1);
  // Gold, points and level belong to different records, yet they must not cause an upload each.
  expect(phone.uploads).toBe(1);
  await open(tablet);
  const { PlayerDataMgr, HallMgr } = tablet.app!;
  expect([gold(tablet), PlayerDataMgr.getZhanLingPoint(), HallMgr.getMaxLevel()!.levelId]).toEqual([
    5010, 20, 4,
  ]);
});

test('an app that was started offline uploads after the next return, but not out of a battle or a purchase', async () => {
  // The network recovers while the app is in the background, so it is the return itself that finds
  // the archive readable.
  const returnTo = async (device: Device) => {
    await device.hide();
    device.network = 'up';
    await open(device);
    return device.starts;
  };
  phone.network = tablet.network = 'refused';
  phone.disk = copyOf(players[0].disk);
  // The first battle of a new installation.
  await open(tablet);
  // Still the first start: a restart here would throw the player out of the battle.
  expect(await returnTo(tablet)).toBe(1);

  await open(phone);
  phone.buy(PACK);
  await earn(phone, 300);
  // The store's own screen covers the game.
  phone.app!.PlayerShopMgr.buy(IapShopId.钻石礼包1);
  // The purchase is still waiting for its answer, so the app doesn't restart, and the pack's order
  // stays unconfirmed.
  expect([await returnTo(phone), account.orders.length]).toEqual([1, 1]);
  phone.app!.host.reply('onPayResultCallback', { code: -1, orderId: 'cancelled' });
  // The elements are evaluated in order, so gold and orders are read after both returns. The first
  // return restarts the app now that the purchase has ended, and the second finds no reason to.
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
  // Taken before the phone plays on, so this answer lacks the 1500 gold that the phone is about to
  // earn.
  const yesterday = { key: 'game.vessiron.main-1.0.0', code: 1, value: account.archive };
  await open(phone);
  for (let i = 0; i < 10; i++) await earn(phone, 150);
  await phone.hide();
  tablet.network = 'up';
  hostEvents.on('show', async () => {
    host.reply('pullCloudArchiveCallback', yesterday);
    // The game has just had the time to ask again.
    for (let i = 0; i < 3; i++) await Promise.resolve();
    // After 16 seconds two requests are without an answer, so a second late one can arrive, this
    // time after the game has asked anew.
    if (seconds > 10) host.reply('pullCloudArchiveCallback', yesterday);
  });
  await open(tablet);
  // Had a late answer been believed, the tablet would have seen no news and stayed at its first
  // start without the 10 times 150 gold.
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
  // Thirty separate gains make the phone's items the more often saved ones, and bring 5000 to
  // 8000. The tablet's purchases must survive that.
  for (let i = 0; i < 30; i++) await earn(phone, 100);
  phone.buy(FUND);
  phone.kill();
  phone.network = 'up';
  // Each device comes twice. The first visits bring the purchases together, and the second ones
  // would show an order that was delivered again.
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
  // Each of the eight lists gets the numbers 0 to 99 in place, so the save that follows sees them
  // without any assignment.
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
  tablet.disk = copyOf(players[0].disk);
  await open(tablet);
  await fillSave(tablet, 60);
  tablet.kill();
  tablet.network = 'up';
  for (const device of [tablet, phone, tablet, phone]) {
    await open(device, 60);
    // The phone made 220 purchases and the tablet 60, so 70,000 diamonds are due from the first
    // visit on, with none lost or doubled.
    expect(goods(device).diamonds).toBe(280 * 250);
    await device.hide();
  }
  // Each device was opened three times but started only twice. If a full save were cut or merged
  // differently on each side, the copies would keep looking new to each other and cause further
  // starts.
  expect([phone.starts, tablet.starts]).toEqual([2, 2]);
});

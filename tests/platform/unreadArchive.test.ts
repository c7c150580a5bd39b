/* Purchases and progress while the account's cloud archive can't be read, in a scripted native app. */
import { beforeEach, describe, expect, test } from 'vitest';
import { MemoryDisk } from '@/engine/storage';
import { IapShopId, PropId } from '@/core/Const_Common';
import type { HostScript } from '../lib-sdk/scriptedHost';
import { copyOf, startApp, type App } from './startApp';

const PRODUCTS = {
  [IapShopId.钻石礼包1]: 'game.vessiron.main.diamondpack1',
  [IapShopId.小月卡]: 'game.vessiron.main.primemonthlyplan',
};
const DAY = 86_400_000;
const unreadable = () => ({ pullCodes: Array<number>(6).fill(-1) });

/** What the host keeps for the account from one start to the next. */
let account: Pick<HostScript, 'archive' | 'orders'>;

/** Starts the app and lets it look for unfinished orders. */
async function start(disk: MemoryDisk, script: Partial<HostScript> = {}): Promise<App> {
  const app = await startApp({ ...account, ...script }, disk);
  account = app.host;
  app.GameStatistics.checkFailOrders();
  await app.play(0.1);
  return app;
}

async function buy(app: App, offer: keyof typeof PRODUCTS, orderNo: string): Promise<void> {
  app.PlayerShopMgr.buy(offer);
  app.host.orders.push({ orderNo, prodId: PRODUCTS[offer] });
  app.pay(orderNo);
  await app.play(0.1);
}

const openOrders = () => account.orders!.map(({ orderNo }) => orderNo);
const gold = ({ PlayerDataMgr }: App) => PlayerDataMgr.GetPropById(PropId.金币);
const cardDays = ({ PlayerDataMgr, clock }: App) =>
  Math.round((PlayerDataMgr.GetYueKaEndTime(IapShopId.小月卡) - clock.now()) / DAY);

/** Earns 41 gold, and saves the items more often than the archive has seen. */
function earnGold({ PlayerDataMgr }: App): void {
  for (let i = 0; i < 41; i++) PlayerDataMgr.AddPropById(PropId.金币, 1);
}

/** Buys the fund, and changes the purchase record more often than the archive has seen. */
function buyFund({ PlayerDataMgr }: App): void {
  PlayerDataMgr.AddJiJinBuyTime();
  for (let i = 0; i < 9; i++) PlayerDataMgr.addZhanLingPoint(1);
}

beforeEach(() => {
  account = { archive: null, orders: [] };
});

describe('on a new phone', () => {
  /** The account's first phone: 52,000 gold and the lifetime card. */
  beforeEach(async () => {
    const app = await start(new MemoryDisk());
    app.PlayerDataMgr.AddPropById(PropId.金币, 52_000);
    app.PlayerDataMgr.SetYueKaEndTime(IapShopId.终生卡, 999);
    await app.play(5);
  });

  const restored = (app: App) => [gold(app), app.PlayerDataMgr.GetYueKaEndTime(IapShopId.终生卡)];

  test.each([
    ['at the second start', 1],
    ['at the third start', 2],
  ])('two purchases are delivered on top of the archive once it is readable %s', async (_, starts) => {
    const disk = new MemoryDisk();
    let app = await start(disk, unreadable());
    await buy(app, IapShopId.钻石礼包1, 'A');
    await buy(app, IapShopId.小月卡, 'B');
    earnGold(app);
    buyFund(app);
    for (let i = 1; i < starts; i++) app = await start(disk, unreadable());
    expect([app.diamonds(), gold(app), openOrders()]).toEqual([850, 41, ['A', 'B']]);

    app = await start(disk);
    expect([app.diamonds(), cardDays(app), openOrders()]).toEqual([850, 30, []]);
    expect(restored(app)).toEqual([52_000, 999]);
    // The archive has it all, too.
    expect(restored(await start(new MemoryDisk()))).toEqual([52_000, 999]);
  });

  test('a purchase survives a reinstallation, and the death of the app before its confirmation', async () => {
    await buy(await start(new MemoryDisk(), unreadable()), IapShopId.钻石礼包1, 'A');
    const disk = new MemoryDisk();
    let atConfirmation!: MemoryDisk;
    const { orders } = account;
    const app = await startApp({ ...account }, disk);
    app.host.onAcknowledge = () => (atConfirmation = copyOf(disk));
    app.GameStatistics.checkFailOrders();
    await app.play(0.1);
    account = { archive: app.host.archive, orders };
    const again = await start(atConfirmation);
    expect([again.diamonds(), ...restored(again), openOrders()]).toEqual([250, 52_000, 999, []]);
  });
});

test('without an archive the device keeps its save, and the next start only confirms the order', async () => {
  const disk = new MemoryDisk();
  const first = await start(disk, unreadable());
  await buy(first, IapShopId.钻石礼包1, 'A');
  first.HallMgr.addLevel(2);
  // The host recovers during the run, which changes nothing until the next start or return.
  await first.play(61);
  expect([openOrders(), first.called('uploadCloudArchive')]).toEqual([['A'], []]);
  const second = await start(disk);
  expect([second.diamonds(), second.HallMgr.getMaxLevel()?.levelId, openOrders()]).toEqual([250, 2, []]);
  await second.play(5);
  expect((await start(new MemoryDisk())).diamonds()).toBe(250);
});

/** The archive replaces one half of the phone's save, and the phone keeps the other. */
test.each([
  ['items', earnGold, () => {}, [41, 0]],
  ['purchases', buyFund, earnGold, [41, 1]],
])('if another device has newer %s, an order brings only what it replaces', async (_, there, here, kept) => {
  const phone = new MemoryDisk();
  await (await start(phone)).play(5);
  const tablet = await start(new MemoryDisk());
  there(tablet);
  await tablet.play(5);
  const app = await start(phone, unreadable());
  await buy(app, IapShopId.小月卡, 'A');
  here(app);
  await app.play(0.1);
  const later = await start(phone);
  expect([gold(later), later.PlayerDataMgr.GetJiJinBuyTime()]).toEqual(kept);
  expect([later.diamonds(), cardDays(later), openOrders()]).toEqual([600, 30, []]);
});

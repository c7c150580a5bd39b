/*
 * Follows purchases from the order to what the player receives, without opening the offers'
 * screens. The tests buy through `PlayerShopMgr`, and the `ScriptedStore` reports orders in the
 * ways a store can: paid, paid again, cancelled, found unfinished or restored. They compare what
 * was delivered and, where orders are reported, which of them were acknowledged.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { clock, platform, setPlatform } from '@/engine';
import { IapShopId, PropId } from '@/core/Const_Common';
import { GameStatistics } from '@/core/GameStatistics';
import { Excel } from '@/excel';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import { priceLabel } from '@/shop/products';
import { install as installDeveloperProfile } from '@/start/dev/developerProfile';
import { toasts, useHall } from '../hall/hall';
import { ScriptedStore } from './ScriptedStore';

useHall();

const MONTH = 30 * 86_400_000;
const diamonds = () => PlayerDataMgr.GetPropById(PropId.钻石);
const productId = (offer: IapShopId) => Excel.purchaseConfig(offer)!.GpPurchaseID;

// A row holds the offer, the diamonds it gives at once, a reading of its other effect and the
// value expected. The reading is a function so that it runs after the delivery. The lifetime card
// keeps 999 where the month card keeps an end time.
test.each<[IapShopId, number, () => unknown, unknown]>([
  [IapShopId.小月卡, 600, () => PlayerDataMgr.GetYueKaEndTime(1) - clock.now(), MONTH],
  [
    IapShopId.终生卡,
    3000,
    () => [PlayerDataMgr.GetYueKaEndTime(3), HallMgr.vipAttribute.gameRewardScale],
    [999, 30],
  ],
  [
    IapShopId.首充大礼包,
    500,
    () => [PlayerDataMgr.firstGiftBuyTime, PlayerDataMgr.GetEquipDataById(10).isUnLock],
    [1, true],
  ],
  [IapShopId.战令, 0, () => PlayerDataMgr.GetZhanLingEndTime() - clock.now(), MONTH],
  [IapShopId.基金, 0, () => PlayerDataMgr.GetJiJinBuyTime(), 1],
  [IapShopId.钻石礼包3, 3200, () => HallMgr.GetTaskDataByType(TaskType.购买钻石, false), 1],
])(
  'offer %i is delivered once, however often its order is reported',
  async (offer, gain, state, expected) => {
    const store = ScriptedStore.install();
    const [before, refresh] = [diamonds(), vi.fn()];
    PlayerShopMgr.buy(offer, refresh);
    expect(diamonds()).toBe(before);
    store.pay('A');
    store.pay('A');
    // The order comes in a third time after the save is loaded again, so the memory of delivered
    // orders has to be part of the save. Repeats are acknowledged too, although they give nothing.
    await PlayerDataMgr.init();
    store.unfinished = [{ orderNo: 'A', prodId: productId(offer) }];
    GameStatistics.checkFailOrders();
    expect([diamonds() - before, state(), refresh.mock.calls.length]).toEqual([gain, expected, 1]);
    expect(store.acknowledged).toEqual(['A', 'A', 'A']);
  },
);

test('a cancelled purchase gives nothing; unfinished orders are delivered, unknown ones stay open', () => {
  const store = ScriptedStore.install();
  HallMgr.CheckNextResetTime();
  const before = diamonds();
  PlayerShopMgr.buy(IapShopId.钻石礼包6);
  store.cancel();
  store.unfinished = [
    { orderNo: 'A', prodId: productId(IapShopId.钻石礼包1) },
    { orderNo: 'B', prodId: 'game.vessiron.main.later' },
    { orderNo: 'C', prodId: productId(IapShopId.大月卡) },
  ];
  GameStatistics.checkFailOrders();
  // Pack 1 gives 250 and the large month card 1200. The unknown product of order B isn't delivered
  // and therefore not acknowledged.
  expect([diamonds() - before, store.acknowledged]).toEqual([250 + 1200, ['A', 'C']]);
  expect(HallMgr.shopData.diameondShopArray!.map(({ buyCount }) => buyCount)).toEqual([1, 0, 0, 0, 0, 0]);
});

test('a restore brings back the lifetime card, but no diamonds and no consumables', () => {
  const store = ScriptedStore.install();
  const before = diamonds();
  GameStatistics.restoreProducts();
  expect(toasts).toEqual([]);
  store.owned = [IapShopId.终生卡, IapShopId.小月卡, IapShopId.钻石礼包6].map(productId);
  GameStatistics.restoreProducts();
  // A restore gives the lifetime card back without the 3000 diamonds of a purchase, and passes
  // over the month card and the pack although the store reports them.
  expect([1, 3].map((card) => PlayerDataMgr.GetYueKaEndTime(card))).toEqual([0, 999]);
  expect([diamonds(), toasts]).toEqual([before, ['恢复购买成功']]);
});

test('products from a redeem code add up, and a running card is extended', () => {
  const before = diamonds();
  // Twice 600 and once 250 make 1450, and the second card adds 30 days to the first. Id 77 adds
  // nothing and doesn't stop the rest.
  PlayerShopMgr.GivePropByDuiHuanMa([IapShopId.小月卡, IapShopId.小月卡, 77, IapShopId.钻石礼包1]);
  expect([diamonds() - before, PlayerDataMgr.GetYueKaEndTime(1) - clock.now()]).toEqual([1450, 2 * MONTH]);
});

test("prices come from the table, then from the store; iOS uses its own product ids or the host's currency", () => {
  const store = ScriptedStore.install();
  const before = { ...platform };
  onTestFinished(() => setPlatform(before));
  expect(priceLabel(IapShopId.小月卡).text).toBe('$6.99');
  store.price = '7,49';
  expect(priceLabel(IapShopId.小月卡).text).toBe('€7,49');
  // The order matters: the mini game is set last, and the price in the host's currency at the end
  // depends on it.
  for (const isNative of [true, false]) {
    setPlatform({ os: 'iOS', isNative, isMiniGame: !isNative });
    PlayerShopMgr.buy(IapShopId.基金);
  }
  expect(store.requests.map(({ productID }) => productID)).toEqual([
    'com.vessiron.mobile.fund',
    'game.vessiron.main.fund',
  ]);
  expect(priceLabel(IapShopId.小月卡)).toEqual({ text: '300', inHostCurrency: true });
});

test('without a store nothing is delivered; the test store delivers every purchase and says so', () => {
  const before = diamonds();
  PlayerShopMgr.buy(IapShopId.钻石礼包1);
  expect(diamonds()).toBe(before);
  ScriptedStore.install();
  installDeveloperProfile();
  // `pay` is never called, so the delivery comes from the developer profile, which takes over from
  // the store installed before it.
  PlayerShopMgr.buy(IapShopId.钻石礼包1);
  PlayerShopMgr.buy(IapShopId.钻石礼包1);
  expect([diamonds() - before, toasts[0]]).toEqual([500, '测试商店：未付款，商品已发放']);
});

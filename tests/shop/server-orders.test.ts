/*
 * Drives voucher purchases and the check at game start against a scripted server, and compares
 * diamonds, vouchers, toasts and the server's records with what an order should leave. A purchase
 * passes through order, payment, listing of the records and consumption of its own one, and the
 * tests break this chain by losing, refusing or delaying a response. gained() measures from the
 * balance taken before the test, so a loss shows up as too few diamonds and a double delivery as
 * too many.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { clock, setPlatform, storage } from '@/engine';
import { PropId } from '@/core/Const_Common';
import { Int64 } from '@/framework/base/Int64';
import { Result } from '@/framework/base/Result';
import { gameGlobal } from '@/platform/server/gameGlobal';
import { initGameaSDKs } from '@/platform/server/initGameaSDKs';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { PlayerShopMgr } from '@/shop/PlayerShopMgr';
import { LoadingMgr } from '@/ui/LoadingMgr';
import { finish, logText, runFor, runUntil, useNetwork } from '../framework/network';
import { refuse, serve, succeed } from '../framework/server/Loopback';
import { PASSWORD, PlatformServer } from '../framework/server/PlatformServer';
import { overHall, toasts, useHall } from '../hall/hall';
import { openSession } from '../platform/serverLogin';
import { expectSaveEqualsMemory } from '../save/reload';

useHall();
useNetwork();

/** The diamonds in the small pack, which costs 600 vouchers. */
const PACK = 250;
const PAY = '/game/api/role/internalCompletePayOrder';
const CONSUME = '/game/api/consumeBuyRecordByOrderId';
const CONSUME_ALL = '/game/api/consumeBuyRecord';

let server: PlatformServer;
let initialDiamonds: number;

const gained = () => PlayerDataMgr.GetPropById(PropId.钻石) - initialDiamonds;
const record = (orderId: string, merchandiseId = 'zuanshi_1') => ({ orderId, merchandiseId, shopId: 5 });

/** Resolves to "delivered", the number of the failure, or undefined if neither callback ran. */
async function buy(merchandiseId = 'zuanshi_1', quantity = 1, shopId = 5): Promise<unknown> {
  let outcome: unknown;
  await PlayerShopMgr.BuyOne(
    merchandiseId,
    shopId,
    quantity,
    () => (outcome = 'delivered'),
    (reason) => (outcome = reason),
    6,
  );
  return outcome;
}

/** Forgets everything that a new run of the game would not know, then checks for undelivered orders. */
async function restartAndCheck(): Promise<void> {
  // The orders in memory go first and the save is read again before the check. gained() afterwards
  // counts what had been stored plus what the check delivers; diamonds that were added in memory
  // alone would be missing.
  PlayerShopMgr['serverOrders'] = null;
  await finish(PlayerDataMgr.init());
  await finish(PlayerShopMgr.StartCheck());
}

beforeAll(initGameaSDKs);

beforeEach(async () => {
  server = await serve(new PlatformServer());
  server.vouchers = 10_000;
  await finish(openSession(server.url, PASSWORD));
  PlayerShopMgr['serverOrders'] = null;
  initialDiamonds = PlayerDataMgr.GetPropById(PropId.钻石);
});

afterEach(() => {
  // Comes before the expectation, which may throw and would then leave the developer profile on
  // for the next test.
  setPlatform({ devTools: false });
  expect(logText()).not.toMatch(/secret-|propMap/);
});

test('a voucher purchase is paid, consumed, saved and shown once; a hasty second tap buys nothing', async () => {
  // Both calls start before either has finished. The second is for the same product and ends
  // without a callback; the next test shows that two different products may overlap.
  const [first, second] = await finish(Promise.all([buy('zuanshi_1', 2), buy()]));
  expect([first, second, toasts]).toEqual(['delivered', undefined, ['购买太频繁了', '购买成功']]);
  await expectSaveEqualsMemory();
  await runUntil(() => overHall().includes('UI_GetItems'));
  await restartAndCheck();
  expect([gained(), server.vouchers, server.records, PlayerDataMgr.getTotalRevenue()]).toEqual([
    2 * PACK,
    8800,
    [],
    12,
  ]);
});

test('overlapping purchases each consume their own record and leave an older one to the next start', async () => {
  server.records.push(record('old'));
  server.loseNextResponse('/game/api/findAllRecords');
  expect(await finish(Promise.all([buy(), buy('zuanshi_2')]))).toEqual(['delivered', 'delivered']);
  expect([gained(), server.records]).toEqual([PACK + 1250, [record('old')]]);
  await restartAndCheck();
  expect(gained()).toBe(2 * PACK + 1250);
});

// The columns are the disturbance, the number passed to the failure callback, the toast, and the
// diamonds per pack that a later start must still bring: 0 where nothing was paid, 250 where the
// vouchers are gone.
test.each<[string, () => unknown, number, string, number]>([
  ['the order is refused', () => server.script('/pay/CreateOrder', refuse('Down')), 1, '购买失败', 0],
  ['the session has expired', () => (server.sessionId = 'expired'), 1, '购买失败', 0],
  ['the session is closed', () => gameGlobal.client.disconnect(), 1, '购买失败', 0],
  [
    "the payment's response and the record are lost",
    () => {
      server.loseNextResponse(PAY);
      // Eleven refusals outlast the questions that the purchase asks. As it has neither a response
      // to the payment nor a record, it ends with 1, whereas empty lists after an answered payment
      // end with 3.
      server.script('/game/api/findAllRecords', ...Array.from({ length: 11 }, () => refuse('Busy')));
    },
    1,
    '购买失败',
    PACK,
  ],
  [
    'the record is late',
    () => server.script('/game/api/findAllRecords', ...Array.from({ length: 11 }, () => succeed([]))),
    3,
    '暂无响应订单',
    PACK,
  ],
  [
    'the record cannot be consumed',
    () => (server.routes[CONSUME] = () => refuse('Busy')),
    2,
    '消费失败',
    PACK,
  ],
  ['the response to consuming it is lost', () => server.loseNextResponse(CONSUME), 2, '消费失败', PACK],
])(
  'if %s, the purchase fails, and whatever was paid arrives once at a later start',
  async (_, disturb, reason, toast, paid) => {
    const hideOverlay = vi.spyOn(LoadingMgr, 'hide');
    disturb();
    expect([await finish(buy('zuanshi_1', 2)), toasts, gained()]).toEqual([reason, [toast], 0]);
    expect(hideOverlay).toHaveBeenCalled();
    await restartAndCheck();
    await restartAndCheck();
    expect([gained(), 10_000 - server.vouchers]).toEqual([2 * paid, paid ? 1200 : 0]);
  },
);

test.each<[string, () => unknown]>([
  [
    "the payment's response is lost",
    () => {
      server.loseNextResponse(PAY);
      server.script('/game/api/findAllRecords', refuse('Busy'));
    },
  ],
  [
    'the store reports a failure',
    () => {
      // Empties the balance that the client holds while the server keeps its 10,000, and puts in a
      // record by hand. It counts as the order's own, for it yields two packs, the quantity
      // ordered, and not the single pack of a foreign record.
      gameGlobal.client.currentRole!.currencies.get('_ItrPoint')!.value = Int64.ZERO;
      server.records.push(record('o1'));
    },
  ],
])('a paid purchase is delivered at once although %s', async (_, disturb) => {
  disturb();
  expect([await finish(buy('zuanshi_1', 2)), gained(), server.records]).toEqual(['delivered', 2 * PACK, []]);
});

test('an order is consumed only after the server has listed it, so a lost response loses nothing', async () => {
  const other = record('other', 'yueka_1');
  // Two listings hold just a record for another product, which must not be taken for the new one.
  // Consumption waits for a later listing, and a response lost then costs nothing because the
  // content of the record is already known.
  server.script('/game/api/findAllRecords', succeed([other]), succeed([other]));
  server.loseNextResponse(CONSUME);
  expect(await finish(buy())).toBe(2);
  await restartAndCheck();
  expect([gained(), server.records]).toEqual([PACK, []]);
});

test("an older record that stands in for a late one is not multiplied by the new order's quantity", async () => {
  server.records.push(record('old'));
  server.script('/game/api/findAllRecords', succeed([record('old')]));
  // The old record is worth one pack, 250, although three were ordered. The late record then
  // brings 3 * 250 at the next start, 1,000 in all.
  expect([await finish(buy('zuanshi_1', 3)), gained()]).toEqual(['delivered', PACK]);
  await restartAndCheck();
  expect(gained()).toBe(4 * PACK);
});

test('a server that has gone silent is not asked again and again', async () => {
  const { client } = gameGlobal;
  const respond = client.apiRequest.bind(client);
  const request = vi.spyOn(client, 'apiRequest').mockImplementation(async (path, body) => {
    if (path !== '/findAllRecords') return respond(path, body);
    // The failed listing takes a whole minute on the clock, so a purchase that limits its waiting
    // by time must give up after this one.
    clock.advance(60_000);
    return Result.failure();
  });
  expect(await finish(buy())).toBe(3);
  expect(request.mock.calls.filter(([path]) => path === '/findAllRecords')).toHaveLength(1);
  request.mockRestore();
});

test('a shop that fails to load ends the purchase without an order', async () => {
  expect([await finish(buy('yueka_1', 1, 1)), server.orders]).toEqual([1, []]);
});

test.each<[string, () => unknown]>([
  ['as usual', () => {}],
  ['although the response is lost', () => server.loseNextResponse(CONSUME_ALL)],
  ['although the first listing fails', () => server.script('/game/api/findAllRecords', refuse('Busy'))],
  [
    'although the response has no order ids',
    () => {
      // Removes the records as a real consumption would but names just their products, so the
      // start check has to manage without order ids.
      server.routes[CONSUME_ALL] = () =>
        succeed(server.records.splice(0).map(({ merchandiseId }) => ({ merchandiseId })));
    },
  ],
])('the start check delivers all records once, %s', async (_, disturb) => {
  server.records = [record('a'), record('b'), record('c', 'yueka_1')];
  disturb();
  // Two checks overlap, and the three records must still count once: 2 * 250 for the small packs
  // and 600 for the third.
  await finish(Promise.all([PlayerShopMgr.StartCheck(), PlayerShopMgr.StartCheck()]));
  expect([gained(), PlayerDataMgr.GetYueKaEndTime(1) > 0, server.records]).toEqual([
    2 * PACK + 600,
    true,
    [],
  ]);
  await restartAndCheck();
  expect(gained()).toBe(2 * PACK + 600);
});

test.each([
  ['with a refusal', refuse('Busy')],
  ['without a list', succeed()],
])('records are left to the next start if the server responds %s', async (_, reply) => {
  server.records = [record('a')];
  server.script('/game/api/findAllRecords', ...Array.from({ length: 11 }, () => reply));
  // Would expose a check that consumes without having read the list: the record would be gone from
  // the server and its content lost with the response.
  server.loseNextResponse(CONSUME_ALL);
  await finish(PlayerShopMgr.StartCheck());
  expect([gained(), server.records]).toEqual([0, [record('a')]]);
  await restartAndCheck();
  expect(gained()).toBe(PACK);
});

test('an order for an unknown product is kept for a later version', async () => {
  server.records = [record('a', 'future_1')];
  await finish(PlayerShopMgr.StartCheck());
  expect(storage.get('server-orders-88')).toContain('future_1');
});

test('with a full disk the records stay on the server', async () => {
  const fullDisk = vi.spyOn(storage, 'set').mockReturnValue(false);
  // A failed write must stop the order before it is consumed; otherwise the one record that proves
  // the payment would be neither on the server nor on the disk.
  expect(await finish(buy())).toBe(2);
  await finish(PlayerShopMgr.StartCheck());
  expect([gained(), server.records.length]).toEqual([0, 1]);
  fullDisk.mockRestore();
  await restartAndCheck();
  expect(gained()).toBe(PACK);
});

test('only the developer profile orders without paying', async () => {
  server.vouchers = 0;
  await finish(openSession(server.url, PASSWORD));
  expect([await finish(buy()), server.requestsTo('/game/api/addOrder')]).toEqual([1, []]);
  setPlatform({ devTools: true });
  await runFor(3);
  expect([await finish(buy()), gained()]).toEqual(['delivered', PACK]);
});

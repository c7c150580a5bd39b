/*
 * Checks that each payment is matched to the right purchase, granted once and acknowledged only
 * when granted. `openStore` wraps a fresh SDK in shortcuts: `buy` starts a purchase, `result`
 * plays the store's answer, and `outcomes` collects what the game was told. The scenarios in the
 * table run a script of such steps, let the engine settle, and compare outcomes, acknowledgements
 * and the pause flag. The tests after it cover the periodic order check, price records and
 * restoring.
 */
import { expect, test, vi } from 'vitest';
import { loadSdk } from './sdk';

async function openStore() {
  const sdk = await loadSdk('Android', { results: { isSupportZhichiQianStatic: true } });
  const outcomes: string[] = [];
  // `grants` is what the game's success callback returns, that is, whether it handed out the
  // goods.
  const buy = (productID: string, grants = true) =>
    sdk.GameHelper.Pay.buyProduct({
      productID,
      // `push` returns the new length, which is above zero, so the expression records the outcome
      // and comes out as `grants`.
      success: (...details) => outcomes.push(details.join(' ')) > 0 && grants,
      fail: (product) => outcomes.push(`${product} failed`),
    });
  const result = (code: number | string, orderId: string, ext?: string) =>
    sdk.reply('onPayResultCallback', { code, orderId, ext });
  // Reading this empties the host's call record, so it gives the acknowledgements just once per
  // store.
  const acknowledged = () => sdk.called(/buySuccess/).map((call) => call.split(' ')[1]);
  return { ...sdk, Pay: sdk.GameHelper.Pay, outcomes, buy, result, acknowledged };
}

type Store = Awaited<ReturnType<typeof openStore>>;

const UNFINISHED = 'getFailedOrdersByPlatCallback';

test.each<[string, (store: Store) => void, string[], string[]]>([
  [
    'a payment reported twice, under both names, is granted once',
    ({ buy, result, reply }) => {
      // The quantity comes from the first report's `ext`, so a later report without one must not
      // add a second grant of 1.
      buy('gems');
      result('1', 'A', '{"quantity":3}');
      result(1, 'A');
      reply('platSucceedCallback', { orderId: 'A' });
    },
    ['gems A 3'],
    ['A'],
  ],
  [
    'overlapping purchases keep their own orders',
    ({ buy, result }) => {
      // Code 0 announces an order's id without paying it. That ties A to `cheap` and B to `dear`,
      // so A's payment finds its product although `dear` was bought later.
      buy('cheap');
      result(0, 'A');
      buy('dear');
      result(0, 'B');
      result(1, 'A');
      result(-1, 'B');
    },
    ['cheap A 1', 'dear failed'],
    ['A'],
  ],
  [
    "a repeat of an old payment doesn't pay for the next purchase",
    ({ buy, result }) => {
      buy('cheap');
      result(1, 'A');
      buy('dear');
      // A is already settled, so its repeat must leave `dear` open. The -1 for B, an id never
      // announced, then ends `dear`.
      result(1, 'A');
      result(-1, 'B');
    },
    ['cheap A 1', 'dear failed'],
    ['A'],
  ],
  [
    'payments that could belong to either of two products are left to the order check',
    ({ buy, result }) => {
      // Neither purchase has an announced id, so A and B could be paid for either product. Nothing
      // is granted or acknowledged on a guess, and C still finds `later`.
      buy('dear');
      buy('cheap');
      result(1, 'A');
      result(1, 'B');
      buy('later');
      result(1, 'C');
    },
    ['later C 1'],
    ['C'],
  ],
  [
    "a request that the store ignored doesn't hold up later purchases",
    ({ buy, result, engine }) => {
      buy('ignored');
      // After two minutes the unanswered request no longer competes for payments; otherwise A
      // could belong to either product. `slow` still gets its payment after ten minutes.
      engine.clock.advance(120_000);
      buy('slow');
      engine.clock.advance(600_000);
      result(1, 'A');
    },
    ['slow A 1'],
    ['A'],
  ],
  [
    'a payment under another id than the announced one belongs to the only open purchase',
    ({ buy, result, reply }) => {
      buy('gems');
      result(0, 'A');
      result(1, 'B');
      reply('platSucceedCallback', { orderId: 'B' });
      // An empty list names no other product for B, so B goes to `gems`, though A was the id
      // announced.
      reply(UNFINISHED, []);
    },
    ['gems B 1'],
    ['B'],
  ],
  [
    'the same holds if the store lists no orders',
    ({ buy, result, engine }) => {
      // Two open purchases of the same product are no obstacle, since C and D mean `gems` either
      // way. With no list coming, the clock has to move on before the payments are settled.
      buy('gems');
      buy('gems');
      result(0, 'A');
      result(0, 'B');
      result(1, 'C');
      result(1, 'D');
      buy('dear');
      engine.clock.advance(5000);
      result(1, 'E');
      engine.clock.advance(5000);
    },
    ['gems C 1', 'gems D 1', 'dear E 1'],
    ['C', 'D', 'E'],
  ],
  [
    'an older order that is paid meanwhile brings its own product',
    ({ buy, result, reply }) => {
      buy('dear');
      result(0, 'A');
      result(1, 'old');
      // The list shows that `old` paid for `cheap`, so it must not use up the purchase of `dear`,
      // neither now nor when it is repeated during the next one.
      reply(UNFINISHED, [{ orderNo: 'old', prodId: 'cheap' }]);
      result(1, 'A');
      buy('dear');
      result(1, 'old');
      result(1, 'B');
    },
    ['dear A 1', 'dear B 1'],
    ['A', 'B'],
  ],
  [
    'an unannounced purchase is not taken for the one whose payment comes under another id',
    ({ buy, result, reply }) => {
      buy('dear');
      result(0, 'A');
      buy('cheap');
      result(1, 'B');
      // By elimination B would go to `cheap`, the purchase without an id. The list names `dear`
      // instead, so the cancellation without an id is left to end `cheap`.
      reply(UNFINISHED, [{ orderNo: 'B', prodId: 'dear' }]);
      result(-1, '');
    },
    ['cheap failed', 'dear B 1'],
    ['B'],
  ],
  [
    'a cancellation without an id ends the purchase; a payment that arrives after all is delivered',
    ({ buy, result, Pay, outcomes }) => {
      buy('gems');
      result(0, 'A');
      result(-1, '');
      outcomes.push(`paused: ${Pay.is_pause_check}`);
      result(1, 'A');
    },
    ['gems failed', 'paused: false', 'gems A 1'],
    ['A'],
  ],
  [
    'goods that were not granted are not acknowledged',
    ({ buy, result }) => {
      buy('gems', false);
      // Code 2 produces no outcome here; the one entry comes from code 1.
      result(2, 'A');
      result(1, 'A');
    },
    ['gems A 1'],
    [],
  ],
])('%s', async (_, play, outcomes, acknowledged) => {
  const store = await openStore();
  play(store);
  await store.engine.settle();
  expect([store.outcomes, store.acknowledged(), store.Pay.is_pause_check]).toEqual([
    outcomes,
    acknowledged,
    false,
  ]);
});

test('the order check acknowledges each kind in its own way, and stops after four passes', async () => {
  const { Pay, reply, called, engine } = await openStore();
  const deliver = vi.fn(({ prodId }: { prodId: string }) => prodId !== 'unknown');
  Pay.checkFailOrders(deliver);
  const order = (orderNo: string, prodId = 'gems') => ({ orderNo, prodId, quantity: '2' });
  // This list comes as JSON text inside an object and the next two as plain arrays; all must be
  // read. X is refused by `deliver` and therefore missing from the acknowledgements below.
  reply('getFailedOrdersByPlatCallback', {
    FailedOrderList: JSON.stringify([order('A'), order('X', 'unknown')]),
  });
  reply('getFixOrdersByPlatCallback', [order('B')]);
  reply('getQryGivenGiftCallback', [order('C')]);
  expect(deliver).toHaveBeenLastCalledWith({ order_type: 2, orderNo: 'C', prodId: 'gems', quantity: 2 });
  expect(called(/Success|Result/)).toEqual([
    'buySuccessCallBackFormUserStatic A',
    'fixOrderResultByPlatStatic B 1 ',
    'upSendGivenGiftResultStatic C',
  ]);
  // `called` has already removed the first pass from the record, so the three found after six more
  // ticks make four in all. Each list gets an answer in each tick, though an unreadable one.
  for (let tick = 0; tick < 6; tick++) {
    engine.clock.advance(30_000);
    for (const list of ['FailedOrdersByPlat', 'FixOrdersByPlat', 'QryGivenGift'])
      reply(`get${list}Callback`, 'garbage');
  }
  expect(called(/getFailedOrders/)).toHaveLength(3);
});

test('a late reply is handled once, and a purchase without an answer pauses the check for two minutes', async () => {
  const { Pay, buy, reply, called, engine } = await openStore();
  const deliver = vi.fn(() => true);
  Pay.checkFailOrders(deliver);
  engine.clock.advance(30_000);
  reply('getFixOrdersByPlatCallback', [{ orderNo: 'A', prodId: 'gems' }]);
  buy('gems');
  reply('getFailedOrdersByPlatCallback', [{ orderNo: 'B', prodId: 'gems' }]);
  expect(deliver).toHaveBeenCalledOnce();
  called();
  engine.clock.advance(119_000);
  expect(called(/getFailedOrders/)).toEqual([]);
  // That makes 150 seconds since the purchase: the two minutes of pause and one more 30-second
  // interval.
  engine.clock.advance(31_000);
  expect(called(/getFailedOrders/)).not.toEqual([]);
});

// `priceCountryApiType` is taken as the symbol itself. Otherwise `priceCountryApiCode` goes before
// `priceCountryCode`, which steps in when the first is unknown. `constructor` exists on every
// plain object, so a careless table lookup would return a function instead of the default.
test.each([
  [{ priceCountryApiCode: 'KRW', priceCountryCode: 'USD' }, '₩'],
  [{ priceCountryApiCode: 'KRW', priceCountryApiType: 'R$' }, 'R$'],
  [{ priceCountryApiCode: 'XXX', priceCountryCode: 'GBP' }, '￡'],
  [{ priceCountryCode: 'constructor' }, '¥'],
])('the price record %j has the symbol %s and is cached', async (record, symbol) => {
  const { Pay, results, called } = await openStore();
  expect(Pay.getProductInfo('a')).toBeNull();
  results.getProductInfoStatic = JSON.stringify({ sku: 'a', price: '1', ...record });
  expect(Pay.getProductInfo('a')).toMatchObject({ price: '1', symbol });
  called();
  Pay.getProductInfo('a');
  // An empty list and a list of cached products cause no host call. As soon as one id is new, the
  // whole list is sent, including the cached `a`.
  for (const ids of [[], ['a'], ['a', 'b']]) Pay.loadProductInfo(ids);
  expect(called()).toEqual(['loadProductInfoStatic a:b']);
});

test('a restore lists its products; without a store, requests fail at once', async () => {
  const { Pay, reply, results, buy, outcomes } = await openStore();
  const completion = vi.fn(() => true);
  Pay.restoreProducts({ completion });
  reply('startRestoreStaticCallback', '[{"prodId":"card"}]');
  results.isSupportZhichiQianStatic = false;
  // Without a store the completion gets an empty list at once, so a caller that waits for it isn't
  // left hanging.
  Pay.restoreProducts({ completion });
  buy('gems');
  expect([completion.mock.calls, outcomes]).toEqual([[[[{ productId: 'card' }]], [[]]], ['gems failed']]);
});

/*
 * Exercises payment, service selection, product details, login, ads and web pages through SDKList
 * and DevSDK, with a loopback server as the platform. A payment runs from list.pay through an
 * order on the server to the pay service that the list picks. Each test gets its own server,
 * client and list from setUp and decides itself which SDKs to add. Calls that reach the server are
 * wrapped in finish, which steps game time until they settle.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { AppMainServer } from '@/framework/api/AppServerList';
import { Platform } from '@/framework/api/Platform';
import { ErrorCode } from '@/framework/base/ErrorCode';
import { Int64 } from '@/framework/base/Int64';
import { AbstractPayService } from '@/framework/sdk/AbstractPayService';
import { DevSDK } from '@/framework/sdk/DevSDK';
import { InternalPaySDK } from '@/framework/sdk/InternalPaySDK';
import type { PayOptions } from '@/framework/sdk/payTypes';
import { SDKEnv } from '@/framework/sdk/SDKEnv';
import { SDKList } from '@/framework/sdk/SDKList';
import { Currency } from '@/framework/role/Currencies';
import { MerchandiseImpl, type AbstractMerchandise } from '@/framework/shop/Merchandise';
import { MerchandisePrice, MerchandisePriceAsset } from '@/framework/shop/MerchandisePrice';
import { MerchandiseTemplate } from '@/framework/shop/MerchandiseTemplate';
import { finish, runUntil, useNetwork } from './network';
import { refuse, serve, succeed } from './server/Loopback';
import { PlatformServer } from './server/PlatformServer';
import { TestClient } from './TestClient';

// Must come before any request: it tags and tracks them, and finish needs that to tell when a
// reply is still in transit.
useNetwork();

/** A channel's store that accepts every payment and knows the price of "gems". */
class StoreService extends AbstractPayService {
  /**
   * Ids that really reached the store, so a cached answer shows up as a missing entry.
   */
  readonly asked: string[] = [];

  /**
   * Contacts nothing, so the order is all that a payment leaves on the server.
   */
  async payPayOrder() {
    return { errorCode: ErrorCode.success() };
  }

  override haveProductDetails(): boolean {
    return true;
  }

  /**
   * Answers for "gems" whatever was asked, which leaves other ids without details.
   */
  protected override async queryProductDetails0(merchandises: readonly AbstractMerchandise[]) {
    this.asked.push(...merchandises.map(({ id }) => id));
    return new Map([['gems', { formattedPrice: '€1' }]]);
  }
}

/**
 * The template refers to a second one, "base", so the product id in an order differs from the
 * merchandise id. The price of 99 at 0.85 is 84.15; two pieces are expected to cost 170, which
 * means that each is rounded up to 85 before multiplying. Rounding only the total of 168.3 could
 * not give 170.
 */
function merchandise(id: string, currency = 'LegalTender'): AbstractMerchandise {
  const template = (templateId: string) => Object.assign(new MerchandiseTemplate(), { id: templateId });
  return Object.assign(new MerchandiseImpl(id), {
    template: Object.assign(template(id), { referToTemplate: template('base') }),
    price: new MerchandisePrice([new MerchandisePriceAsset('Currency', currency, 99, 0.85)]),
  });
}

/**
 * Several values are chosen to expose mix-ups. The server is alias 6 of server 5, and the order
 * must name 5. The role id is 2^53 + 1, which a plain number cannot hold, hence fromString. The
 * clientType in orderOptions, 4, must win over the outer 0.
 */
const purchase: PayOptions = {
  appId: 1,
  server: AppMainServer.from({ id: 5, aliases: [{ id: 6 }] }).aliases[0],
  role: { userUid: Int64.fromNumber(7), roleUid: Int64.fromString('9007199254740993') },
  shop: { id: '2' },
  merchandise: merchandise('gems'),
  quantity: 2,
  clientType: 0,
  orderOptions: { attachment: '', clientType: 4 },
};

/**
 * Leaves the list empty and the store unregistered. Events of the client and the list go into one
 * array, so their relative order can be checked.
 */
async function setUp() {
  const server = await serve(new PlatformServer());
  const client = new TestClient();
  const options = { platform: new Platform(server.url), env: Object.assign(new SDKEnv(), { client }) };
  const list = new SDKList(options.env);
  const events: string[] = [];
  for (const source of [client, list]) source.events.addObserver((name) => events.push(name));
  return {
    server,
    client,
    options,
    list,
    events,
    dev: new DevSDK(options),
    store: new StoreService(options.platform),
  };
}

test('a payment creates the order with all its parameters and announces its steps', async () => {
  const { server, list, events, dev, store } = await setUp();
  // Without this step dev uses its own pay service, with which the next test's last payment fails.
  dev.registerService('pay', store);
  list.addSDK(dev);
  store.realProductIdReplacer = 'com.game.{0}.v2';
  // The rejected value must not replace the earlier one, which the order below still uses.
  expect(() => (store.realProductIdReplacer = 'no tag')).toThrow('missing {0} tag');

  expect(await finish(list.pay(purchase))).toMatchObject({
    errorCode: { code: 'Success' },
    order: { orderId: 'o1' },
  });
  expect(events).toEqual(['OnPayBegin', 'SDKPay', 'OnPayEnd']);
  // All values are strings because they arrive in the query string.
  expect(server.orders).toEqual([
    {
      ...{
        appId: '1',
        serverId: '5',
        userUid: '7',
        roleUid: '9007199254740993',
        clientType: '4',
        shopId: '2',
      },
      ...{
        productId: 'com.game.base.v2',
        realProductIdPattern: '^com.game.(\\S+).v2$',
        merchandiseId: 'gems',
      },
      ...{ quantity: '2', productTotalPrice: '170', attachment: '' },
    },
  ]);
});

test('a payment fails without a service, with a refused order, and with the development SDK', async () => {
  const { server, list, events, dev } = await setUp();
  // Emptying events here makes each call report only its own.
  const pay = async () => [String((await finish(list.pay(purchase))).errorCode), ...events.splice(0)];
  expect(await pay()).toEqual(['支付失败']);
  list.addSDK(dev);
  // Replaces one reply only, so the third payment gets an order again and fails later, in dev's
  // service.
  server.script('/pay/CreateOrder', refuse('Platform.Pay.OrderIsPending'));
  // No OnPayBegin here: it is announced only once the order exists.
  expect(await pay()).toEqual(['Platform.Pay.OrderIsPending!']);
  expect(await pay()).toEqual(['支付失败', 'OnPayBegin', 'OnPayEnd']);
});

test.each([
  [170, 'internal-pay-sdk'],
  [169, 'dev'],
])('with %i vouchers, a price of 170 is paid by %s', async (balance, type) => {
  const { client, options, list, dev } = await setUp();
  const vouchers = new InternalPaySDK(options);
  // Both cases use the same priorities, so the balance alone decides between the two SDKs.
  list.addSDK(dev, 9);
  list.addSDK(vouchers, -9);
  await expect(list.findCanPayPayService(purchase)).rejects.toThrow(
    'please call InternalPaySDK.initSDK(...) first',
  );
  vouchers.initSDK(client);
  const role = client.createRole();
  role.currencies.set('_ItrPoint', new Currency('_ItrPoint', Int64.fromNumber(balance)));
  client.roleModule.roleEntered(role);
  // The purchase costs 2 × 85 = 170, so a balance of exactly 170 is enough and 169 falls through
  // to dev.
  expect((await list.findCanPayPayService(purchase))?.sdk?.type).toBe(type);
});

test('a low-priority service is used only when no other SDK offers its type', async () => {
  const { options, list, dev } = await setUp();
  const later = new DevSDK(options);
  // Marks only dev's login as low priority; its other services keep their normal rank.
  list.addSDK(dev, 0, ['login']);
  list.addSDK(later);
  // Gives 0 for dev, 1 for later and -1 for neither.
  const provider = (type: 'login' | 'ad') =>
    [dev, later].findIndex((sdk) => sdk === list.getService(type)?.sdk);
  expect([provider('ad'), provider('login')]).toEqual([0, 1]);
  // Elements are evaluated in order, so the lookup sees the list after the removal and falls back
  // to dev's login.
  expect([list.removeSDK(later), list.removeSDK(later), provider('login')]).toEqual([true, false, 0]);
});

test('product details are cached; what the store omits is asked for again', async () => {
  const { store } = await setUp();
  store.realProductIdReplacer = 'x.{0}';
  // "potion" is priced in gold rather than legal tender, so the store is never asked about it and
  // it gets no details.
  const goods = [merchandise('gems'), merchandise('new'), merchandise('potion', 'gold')];
  await store.queryProductDetails(goods);
  await store.queryProductDetails(goods);
  expect(goods.map(({ productDetails }) => productDetails?.formattedPrice)).toEqual(['€1', '...', undefined]);
  // "gems" is answered from the cache the second time, while "new" keeps its "..." placeholder and
  // is asked for twice.
  expect(store.asked).toEqual(['gems', 'new', 'new']);
});

test('the development SDK logs in by device, shows a five-second ad and opens web pages only', async () => {
  const { server, dev } = await setUp();
  // Echoes the id parameter, which proves that the device id was sent under that name.
  server.routes['/user/DeviceLogin'] = ({ query }) => succeed({ userUid: 1, bindingId: query.id });
  expect((await finish(dev.getService('login')!.login({ deviceId: 'd1' }))).loginData?.bindingId).toBe('d1');

  let watched = false;
  void dev
    .getService('ad')!
    .show()
    .then((result) => (watched = result.isSuccess()));
  // The promise is not awaited above, because only runUntil moves the clock that ends the ad.
  expect(await runUntil(() => watched)).toBe(5000);

  const open = vi.fn<() => void>();
  vi.stubGlobal('window', { open });
  // Runs even if an expectation fails, so the fake window cannot leak into other tests.
  onTestFinished(() => void vi.unstubAllGlobals());
  const codes = ['https://help.test', 'javascript:alert(1)'].map(
    (url) => dev.getService('webView')!.open(url).code,
  );
  // The fake returns undefined and the code is still Success, so the returned window does not
  // decide it.
  expect([codes, open.mock.calls]).toEqual([
    ['Success', 'Failure'],
    [['https://help.test', '_blank', 'noopener']],
  ]);
});

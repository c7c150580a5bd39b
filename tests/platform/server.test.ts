/*
 * Runs the platform's login, server choice, configuration, sessions and payments against a
 * `PlatformServer` on the loopback, and compares the shop templates with the game's tables. Each
 * test gets a new server, empty storage and the initial main configuration, but `gameFlow`,
 * `gameGlobal` and the clocks are shared by the whole run. A session needs a login first, then
 * `clientConnect`, which picks a server, and only then requests and payments. Tests script, delay
 * or drop single responses, and then compare the client's state with what the server has recorded.
 */
import '@/bundles';
import { afterEach, beforeAll, beforeEach, describe, expect, onTestFinished, test, vi } from 'vitest';
import { clock, setPlatform, storage, serverClock } from '@/engine';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { User } from '@/core/User';
import { Excel } from '@/excel';
import { LoginData } from '@/framework/api/LoginData';
import { ErrorCode } from '@/framework/base/ErrorCode';
import { apiUrlOf } from '@/framework/client/APIBasedClient';
import { InetEndpoint } from '@/framework/net/InetEndpoint';
import { Templates } from '@/framework/templates/Templates';
import { APIGServer } from '@/platform/server/APIGServer';
import { gameFlow } from '@/platform/server/gameFlow';
import { gameGlobal } from '@/platform/server/gameGlobal';
import { GameServerConfigs } from '@/platform/server/GameServerConfigs';
import { GameTemplates } from '@/platform/server/GameTemplates';
import { initGameaSDKs } from '@/platform/server/initGameaSDKs';
import { installPlatformClient } from '@/platform/server/install';
import { gamesetting } from '@/platform/server/PublishConfigUtils';
import { NewNetstorageMgr } from '@/save/NewNetstorageMgr';
import { UI_Entry } from '@/start/UI_Entry';
import { finish, logText, runFor, runUntil, useNetwork } from '../framework/network';
import { DROP, refuse, serve, succeed } from '../framework/server/Loopback';
import { PASSWORD, PlatformServer, TOKEN } from '../framework/server/PlatformServer';
import { useTables } from '../useTables';
import { logIn, openSession, submitLogin, usePlatformAt } from './serverLogin';

useNetwork();

const NO_SERVER = '没有有效的服务器可以用';
/**
 * Cloned on loading, before a test can change anything, and cloned again for each test, so that
 * nested objects are never shared with the snapshot.
 */
const initialConfig = structuredClone(GameServerConfigs.main);
let server: PlatformServer;

beforeAll(initGameaSDKs);

beforeEach(async () => {
  storage.clear();
  // Overwrites the fields in place, because other code refers to this same object.
  // `GameServerConfigs.active` is compared with it by identity further down.
  Object.assign(GameServerConfigs.main, structuredClone(initialConfig));
  server = await serve(new PlatformServer());
  usePlatformAt(server.url);
});

afterEach(() => {
  // Some tests switch to the app platform. Resetting it here also covers those that fail halfway.
  setPlatform({ isBrowser: true });
  // Applies to every test. The wrong password used below begins with this prefix, so logging it
  // would fail the test.
  expect(logText()).not.toContain('secret-');
});

describe('the login', () => {
  test('waits through a failed attempt, and ends as cancelled when another login replaces it', async () => {
    // The first login must resolve with a code rather than stay pending, or whoever awaits it
    // would hang.
    const replaced = gameFlow.login();
    const login = gameFlow.login();
    expect((await replaced).errorCode.code).toBe('OperationCancelled');
    await expect(gameFlow.clientConnect()).rejects.toThrow('please call login first');
    await finish(submitLogin('secret-but-wrong'));
    // The callback is still there after the wrong password, so the form can be submitted again and
    // the same `login` promise goes on waiting.
    expect(UI_Entry.callback).not.toBeNull();
    await finish(submitLogin(PASSWORD));
    gameFlow.loginCallBackSetData(await login);
    expect([User.uId, User.token, User.openId, UI_Entry.callback]).toEqual(['alice', TOKEN, 'open-1', null]);
  });

  // A new user is registered before the login is tracked. Missing partner data must count as not
  // ad-free instead of throwing.
  test.each([
    [true, { is_iaa_ad_free: 1 }, true, ['user_register', 'login']],
    [false, undefined, false, ['login']],
  ])(
    'in an app reports a user (new: %s) with the partner data %j',
    (isNewUser, _velquinData, adFree, events) => {
      setPlatform({ isBrowser: false });
      // Spying on a method that is already spied on returns the existing spy, so the calls of the
      // previous row have to be cleared.
      const track = vi.spyOn(TdanalyticsMgr, 'track').mockClear();
      const loginData = Object.assign(LoginData.from({ userUid: 1, isNewUser, bindingProperties: {} }), {
        _velquinData,
      });
      gameFlow.loginCallBackSetData({ errorCode: ErrorCode.success(), loginData });
      expect([User.adFree, User.whiteList, track.mock.calls.map(([name]) => name)]).toEqual([
        adFree,
        false,
        events,
      ]);
    },
  );
});

test('the attribution client is started, registers the player and is left on the host object', () => {
  const client = { setupAndStart: vi.fn(), initialize: vi.fn(async () => {}) };
  const [create, tt] = [vi.fn(() => client), {}];
  vi.stubGlobal('createGravityClient', create);
  vi.stubGlobal('tt', tt);
  gameFlow.gravityInit('open-1');
  // The globals can go before the checks, which use only the local objects.
  vi.unstubAllGlobals();
  const autoTrack = { appLaunch: true, appShow: true, appHide: true };
  expect([create.mock.calls, client.setupAndStart.mock.calls, client.initialize.mock.calls, tt]).toEqual([
    [[{ accessToken: '', clientId: 'open-1', autoTrack, name: 'ge', debugMode: 'none' }]],
    [[]],
    [[{ name: 'open-1', version: 1, openid: 'open-1' }]],
    { gravity: client },
  ]);
});

describe('the choice of a server', () => {
  const closed = { status: 'Maintenance' };
  // Here the flag is a string, and in one row below a real boolean. Both must mean that the server
  // takes no new players.
  const full = { data: { SS: { canCreateRole: 'false' } } };

  // Each row gives the servers in order of their ids from 1, the last used id, the server of a
  // role, and the expected name. In the first row server 2 wins although it is full, because being
  // full only keeps new players out. In the third, 1 is closed and 2 and 4 are full, which leaves
  // 3. A closed server of the player's own is not replaced by an open one.
  test.each<[string, object[], string | null, number | null, string]>([
    ['the last used one, before that of a role', [{}, full, {}], '2', 3, 'server 2'],
    ['that of the first role, if the last used one is gone', [{}, {}, full], '9', 3, 'server 3'],
    [
      'one that is open and takes new players',
      [closed, full, {}, { data: { SS: { canCreateRole: false } } }],
      null,
      null,
      'server 3',
    ],
    ['an alias', [{ aliases: [{ id: 7, name: 'alias' }] }], '7', null, 'alias'],
    ["none if the player's own is closed", [{}, closed], '2', null, NO_SERVER],
    ['none if all are full', [full], null, null, NO_SERVER],
    ['none if it has no endpoint', [{ endpoints: [] }], null, null, NO_SERVER],
  ])('is %s', async (_, fields, lastUsed, roleServer, expected) => {
    server.servers = fields.map((one, index) => server.entry(index + 1, one));
    server.roles = roleServer ? [{ serverId: roleServer }] : [];
    if (lastUsed) storage.set('_lastServerId', lastUsed);
    // A rejection gets the shape of a choice, with the message as its name. Its id is the last
    // used one, so the check below also proves that a failure leaves the stored id alone.
    const choice = await finish(gameFlow.chooseServer(TOKEN)).catch(({ message }: Error) => ({
      name: message,
      id: lastUsed,
    }));
    expect([choice.name, storage.get('_lastServerId')]).toEqual([expected, choice.id && String(choice.id)]);
    if (expected !== NO_SERVER) expect(GameGlobalVariable.selfMap.serverName).toBe(expected);
  });

  test.each([
    ['a browser', true, 'game.invalid'],
    ['an app, even on the local network', false, '127.0.0.1'],
  ])('never sends the token without TLS from %s', async (_, isBrowser, hostname) => {
    // The only server has only this plain HTTP endpoint, so refusing it must end in the error for
    // no server.
    server.servers = [server.entry(1, { endpoints: [{ ...server.endpoint('Http'), hostname }] })];
    await finish(logIn(PASSWORD));
    // Switched only after the login, so that the platform matters just for the connection.
    setPlatform({ isBrowser });
    await expect(finish(gameFlow.clientConnect())).rejects.toThrow(NO_SERVER);
  });

  // The port is left out where it is the default of the scheme, 443 or 80. Slashes around the path
  // may be present or missing, and the text "false" means no TLS.
  test.each([
    [true, 443, '', 'https://host/api'],
    [1, 8443, '/a/', 'https://host:8443/a/api'],
    ['false', 80, 'a', 'http://host/a/api'],
  ])('with ssl %j, port %i and path "%s" leads to %s', (ssl, port, path, url) => {
    expect(apiUrlOf(new InetEndpoint({ hostname: 'host', port, path, data: { ssl } }))).toBe(url);
  });

  test('by APIGServer passes over a closed server and opens its session with the first request', async () => {
    APIGServer.platform.configure({}, server.url);
    server.servers = [server.entry(1, closed), server.entry(2)];
    // Server 1 is closed, so 2 is taken. Unlike `gameFlow.chooseServer`, this way doesn't store
    // its choice, and the id stays 1.
    storage.set('_lastServerId', '1');
    expect(() => APIGServer.openAPIClient(TOKEN)).toThrow('please invoke chooseServer first');
    await finish(APIGServer.chooseServer());
    APIGServer.openAPIClient(TOKEN);
    // Nothing has opened a session explicitly, so the request has to do it.
    expect((await finish(APIGServer.apiClient!.request('/findAllRecords'))).isSuccess()).toBe(true);
    expect([APIGServer._server?.name, storage.get('_lastServerId')]).toEqual(['server 2', '1']);
  });
});

describe('the configuration', () => {
  test("takes the platform's overrides, those of this version last, and none that reach a prototype", async () => {
    // Written as JSON text because `__proto__` in an object literal would set the prototype, while
    // parsing JSON creates an ordinary key of that name.
    const hostile = '"__proto__":{"hacked":1},"constructor":{"prototype":{"hacked":1}}';
    // The exact version stands before "*", yet its zone 3 must win over 2. The order in the
    // response therefore doesn't decide.
    const versions = `"1.0.3.0":{"zoneId":3,"platform":{"options":{"packageId":7}}},"*":{"zoneId":2,${hostile}}`;
    const config = `{"stat":{"category":"c"},"versions":{${versions}}}`;
    server.script('/Publish/GetClientProperty', `{"errorCode":{"code":"Success"},"data":${config}}`);
    await finish(gameFlow.syncPublishConfig());
    // The `in` operator also searches the prototype, so it would find a key that had reached
    // `Object.prototype`.
    expect([GameServerConfigs.active.zoneId, gamesetting, 'hacked' in {}]).toEqual([
      3,
      { statCategory: 'c' },
      false,
    ]);
    // The package id 7 comes from the overrides, which must therefore be applied before this
    // second request is made.
    expect(server.requests.at(-1)?.url).toBe('/Publish/GetPackageInfo?appId=1&packageId=7');
  });

  test.each([
    ['is refused', refuse('Down')],
    ['says so', succeed({ versions: { '*': { disableGetPackageInfo: true } } })],
  ])('skips the package information if the first response %s', async (_, reply) => {
    server.script('/Publish/GetClientProperty', reply);
    await finish(gameFlow.syncPublishConfig());
    expect(server.requests.map(({ path }) => path)).toEqual(['/Publish/GetClientProperty']);
  });

  test('switches to another set only for the running version', () => {
    const { platform } = gameGlobal;
    // Switching replaces the shared platform object, so it is put back even if the test fails.
    onTestFinished(() => void (gameGlobal.platform = platform));
    const switchTo = (name: string, version = '1.0.3.0') => {
      gameFlow.changeServerConfig(name, version);
      // Finds the name of the active set by identity, since the set itself is what changes.
      return Object.entries(GameServerConfigs).find(([, set]) => set === GameServerConfigs.active)![0];
    };
    expect([switchTo('test', '2'), switchTo('test'), switchTo(''), switchTo('constructor')]).toEqual([
      'main',
      'test',
      'test',
      'main',
    ]);
    expect(gameGlobal.platform).not.toBe(platform);
  });
});

describe('a session', () => {
  // The client's own count, which the tests compare with the server's to prove that both agree
  // after a payment.
  const balance = () => gameGlobal.client.currentRole?.currencies.get('_ItrPoint')?.value.toNumber();
  const pay = async (merId: string, quantity = 1, shopId = '5') => {
    const { isInternalPay, payReset } = await gameFlow.pay({ shopId, merId, quantity });
    return `${isInternalPay ? 'vouchers' : 'other'} ${payReset.errorCode.code}`;
  };
  const connectWith = (vouchers: number) => {
    // Set before the session opens, so that the role starts with this balance.
    server.vouchers = vouchers;
    return finish(openSession(server.url, PASSWORD));
  };

  test("sets the game's clock, and fails its requests once it has expired or is closed", async () => {
    await connectWith(0);
    const { client } = gameGlobal;
    installPlatformClient();
    await finish(NewNetstorageMgr.GetServerTime());
    expect([client.userUid, client.roleUid, new Date(serverClock.now()).getUTCFullYear()]).toEqual([
      '77',
      '88',
      2030,
    ]);
    // The server's time lies in 2030. The clock is shared with later tests, so it is set back at
    // once.
    serverClock._update(clock.now());

    // The server now expects another id, which makes the client's session invalid without telling
    // it.
    server.sessionId = 'expired';
    expect((await finish(client.apiRequest('/findAllRecords'))).errorCode.code).toBe('API.Unauthorized');
    client.disconnect();
    // A request on a closed client resolves with an error code and doesn't reject, so callers
    // check the code.
    expect([client.isConnected, (await client.apiRequest('/x')).errorCode.code]).toEqual([
      false,
      'APIClient.SessionNotOpen',
    ]);
    // Gives a reconnection time to show itself. The single open request proves that there was
    // none.
    await runFor(4);
    expect(server.requestsTo('/game/api/open').length).toBe(1);
  });

  test('that is closed while it opens stays closed, and another can be opened', async () => {
    await finish(logIn(PASSWORD));
    const { client } = gameGlobal;
    server.delay('/game/api/open', 5);
    const connecting = gameFlow.clientConnect();
    // Waits until the request has arrived, so that the disconnect falls between it and the delayed
    // response.
    await runUntil(() => server.requestsTo('/game/api/open').length > 0);
    client.disconnect();
    const { errorCode } = await finish(connecting);
    expect([errorCode.code, client.isConnected]).toEqual(['APIClient.SessionNotOpen', false]);
    // The server has created the session all the same, so the client must close it there, using
    // the id it was given.
    expect(server.requestsTo('/game/api/close')[0].headers['x-api-session-id']).toBe(server.sessionId);
    await finish(client.apiOpen({ tokenData: TOKEN }));
    expect(client.isConnected).toBe(true);
  });

  // Two at 600 take exactly 1200. With 1199 the payment fails as a whole, and no voucher is taken.
  test.each([
    [1200, 2, 'vouchers Success', 0],
    [1199, 2, 'other Failure', 1199],
    [0, 1, 'other Failure', 0],
  ])('with %i vouchers pays for %i at 600: %s', async (vouchers, quantity, outcome, left) => {
    await connectWith(vouchers);
    expect([await finish(pay('zuanshi_1', quantity)), balance(), server.vouchers]).toEqual([
      outcome,
      left,
      left,
    ]);
    // The order exists in the failing rows too, because it is created before the vouchers are
    // spent.
    expect(server.orders).toMatchObject([
      { packageId: '100001', serverId: '1', roleUid: '88', productId: 'zuanshi_1' },
    ]);
  });

  test('pays the price of the moment', async () => {
    await connectWith(1200);
    expect(await finish(pay('zuanshi_1'))).toBe('vouchers Success');
    // The price changes between two purchases in one session: 1200 - 600 - 500 leaves 100. A
    // remembered price would leave 0.
    server.prices.zuanshi_1 = 500;
    expect([await finish(pay('zuanshi_1')), balance(), server.vouchers]).toEqual([
      'vouchers Success',
      100,
      100,
    ]);
  });

  test('counts the vouchers of a payment whose response was lost', async () => {
    await connectWith(1200);
    // The server has taken the 600 although the client never hears of it. The client must still
    // report success and arrive at the same balance, without a second charge.
    server.loseNextResponse('/game/api/role/internalCompletePayOrder');
    expect([await finish(pay('zuanshi_1')), balance(), server.vouchers]).toEqual([
      'vouchers Success',
      600,
      600,
    ]);
  });

  test('is paid once by a server that takes its time', async () => {
    await connectWith(1200);
    const complete = '/game/api/role/internalCompletePayOrder';
    server.delay(complete, 16);
    // A single request shows that the client waited for the slow answer instead of sending the
    // payment again.
    expect([await finish(pay('zuanshi_1')), balance(), server.requestsTo(complete).length]).toEqual([
      'vouchers Success',
      600,
      1,
    ]);
  });

  test('keeps overlapping payments apart', async () => {
    await connectWith(4000);
    // Both payments are started before either is awaited. Together they must take 3600 of the
    // 4000, so mixing up their orders or prices would show in the balance.
    expect(await finish(Promise.all([pay('zuanshi_1'), pay('zuanshi_2')]))).toEqual([
      'vouchers Success',
      'vouchers Success',
    ]);
    expect([balance(), server.vouchers]).toEqual([400, 400]);
  });

  test('creates no second order when the response to the first is lost', async () => {
    await connectWith(600);
    server.loseNextResponse('/pay/CreateOrder');
    // Repeating the request could create a second order, so the client reports the error instead.
    // The server keeps its one order, and no voucher is spent.
    expect([await finish(pay('zuanshi_1')), server.orders.length, balance()]).toEqual([
      'vouchers http.status.error',
      1,
      600,
    ]);
  });

  test('creates no order for unknown goods, and does not keep a shop that failed to load', async () => {
    await connectWith(600);
    // The first names goods that don't exist, the second a shop that doesn't.
    expect(await finish(Promise.all([pay('nothing'), pay('zuanshi_1', 1, '99')]))).toEqual([
      'other Failure',
      'other Failure',
    ]);
    // The record breaks off in the middle, so reading it runs out of bytes.
    const cutRecord = Buffer.from('\0\0\0\x011\0\0\0\x02{}\0\0\0\x01').toString('base64');
    // The first payment meets the dropped connection, tries again and receives the broken record.
    // The second gets a different error, which proves that the shop was requested anew and not
    // remembered as loaded.
    server.script('/game/api/shop/loadShop', DROP, succeed({ base64Data: cutRecord }));
    await expect(finish(pay('yueka_1', 1, '1'))).rejects.toThrow('buffer under flow');
    await expect(finish(pay('yueka_1', 1, '1'))).rejects.toMatchObject({ code: 'Shop.Closed' });
    expect(server.orders).toEqual([]);
  });
});

// Each row gives the price in cents: 100 times the table's price in the first bundle, and 100 for
// every offer in the second.
test.each([
  ['templates', (price: number) => 100 * price],
  ['templatesTest', () => 100],
])('the bundle "%s" lists every offer in its shop, at the right price', async (bundle, centsOf) => {
  useTables('ipaShopConfig');
  // Removes the templates of an earlier load, which could otherwise hide an offer that this bundle
  // lacks.
  Templates.clear();
  await finish(Templates.load(bundle));
  const offers = [...Excel.ipaShopConfig_all.values()];
  // Compares two arrays, so the number and the order of the offers have to match as well.
  expect(GameTemplates.MerchandiseTemplate.all()).toMatchObject(
    offers.map(({ id, merchandiseId, price }) => ({
      id: merchandiseId,
      cid: String(id),
      price: `Currency,LegalTender,${centsOf(price)},1.0`,
    })),
  );
  // The controller data is one text, so this only requires that the id occurs somewhere in the
  // data of the shop that the table names.
  for (const { shopId, merchandiseId } of offers)
    expect(GameTemplates.ShopTemplate.require(shopId)).toHaveProperty(
      'controllerData',
      expect.stringContaining(merchandiseId),
    );
});

/*
 * Drives a whole client against a message server on a loopback network and checks what each side
 * sees. The usual path is that createClient registers a client with the application, connect gives
 * it a server and an open connection, and a test then either calls the client and reads the
 * messages that the server received, or sends a notice and reads what the client made of it.
 * Replies are set per message id in server.replies and must be in place before the request goes
 * out. The application, the server clock and the log are shared between clients, so each client
 * undoes its registration when its test ends.
 */
import { describe, expect, onTestFinished, test } from 'vitest';
import { clock, serverClock } from '@/engine';
import { application } from '@/core/application';
import { AppMainServer } from '@/framework/api/AppServerList';
import { AssetModule } from '@/framework/asset/AssetModule';
import { Int64 } from '@/framework/base/Int64';
import { ContextHelper } from '@/framework/base/ValueContext';
import { Version } from '@/framework/base/Version';
import { AbstractClientModule } from '@/framework/client/AbstractClientModule';
import { ClientEvents } from '@/framework/client/ClientEvents';
import type { ClientModuleContext } from '@/framework/client/ClientModuleContext';
import { LoadJob } from '@/framework/client/LoadJob';
import { EventWaitStub } from '@/framework/coroutine/ControlStub';
import type { MainRole } from '@/framework/role/Role';
import { RoleAddr } from '@/framework/role/roleRecords';
import { MerchandiseTemplate } from '@/framework/shop/MerchandiseTemplate';
import { ShopModule } from '@/framework/shop/ShopModule';
import { loadTemplates } from '@/framework/templates/loadTemplates';
import { finish, logLines, logText, PUBLIC_HOST, runFor, useNetwork } from './network';
import { serve } from './server/Loopback';
import { MessageServer } from './server/MessageServer';
import { merchandiseEntry, shopRecord, SUCCESS, type Value } from './server/wire';
import { TestClient } from './TestClient';

useNetwork();

/**
 * The region travels from here through client.startup into the context that modules get, where
 * NotingModule reads it back as 'eu'.
 */
const context = ContextHelper.withValue({ props: { region: 'eu' } });
/**
 * The smallest positive integer that a double can't hold. If the id passed through a number on its
 * way, it would become 2 ** 53 and the comparisons below would fail.
 */
const BIG = 2n ** 53n + 1n;

/**
 * Must be called inside a running test, because the clean-up hangs on that test. The clean-up also
 * runs after a failed assertion, so a broken test leaves no client registered.
 */
function createClient(): TestClient {
  const client = new TestClient();
  application.addClient(client);
  onTestFinished(() => {
    client.shutdown(context);
    application.removeClient(client);
    // A reply to the time request moves the server clock, which outlives the client. Setting it
    // back to the local clock keeps one test's date out of the next.
    serverClock._update(clock.now());
  });
  return client;
}

/**
 * Pass a client of your own when modules, listeners or events must be attached before the
 * connection opens; otherwise a fresh one is made.
 */
async function connect(client = createClient()) {
  const server = await serve(new MessageServer());
  const record = AppMainServer.from({ id: 1, endpoints: [server.endpoint('WebSocket')] });
  // Reuses the same server record and endpoint, so the first connection and a later one differ in
  // nothing but the client's state.
  const reconnect = () => finish(client.connect(record, record.endpoints[0]));
  /** Sends a notice and gives the client an update to handle it. */
  const notify = (id: number, ...values: Value[]) => (server.send({ id, values }), runFor(0.1));
  // Gives one array of values per received message with this id, in order of arrival. The length
  // of the result therefore also tells how often the client sent it.
  const sent = (id: number) =>
    server.received.filter((message) => message.id === id).map(({ values }) => values);
  await reconnect();
  return { server, client, reconnect, notify, sent };
}

/**
 * Writes its lifecycle calls into an array that several modules share, so that the order between
 * modules can be read too. Its loadData and shutdown fail on purpose.
 */
class NotingModule extends AbstractClientModule {
  constructor(
    name: string,
    private readonly steps: string[],
  ) {
    super(name);
  }

  override startup(moduleContext: ClientModuleContext): void {
    this.steps.push(`start ${this.name} ${moduleContext.getValue('region')}`);
  }

  /**
   * The step is noted before the throw. Otherwise a failing shutdown would look the same as one
   * that was not called.
   */
  override shutdown(): void {
    this.steps.push(`stop ${this.name}`);
    throw new Error('broken shutdown');
  }

  override loadData(): Promise<void> {
    return Promise.reject(new Error('broken load'));
  }

  override onReconnected(): void {
    this.steps.push(`reconnected ${this.name}`);
  }
}

describe('the lifecycle', () => {
  test('modules start in order and stop in reverse, whichever of them fails', async () => {
    const steps: string[] = [];
    const client = createClient();
    const first = new NotingModule('a', steps);
    // The name 'role' is turned down: addModule returns false, and no 'start role' step turns up
    // later. The other two are accepted and keep their order.
    const added = [first, new NotingModule('b', steps), new NotingModule('role', steps)].map((one) =>
      client.addModule(one),
    );
    expect(added).toEqual([true, true, false]);
    // The listener and the two event handlers write into the modules' array, which puts modules,
    // listeners and events into a single sequence.
    client.addListener({ onClientStartuped: ({ started }) => steps.push(`started ${started}`) });
    client.events.on(ClientEvents.OnConnected, () => steps.push('connected'));
    client.events.on(ClientEvents.OnReconnected, () => steps.push('reconnected'));

    const { reconnect, sent } = await connect(client);
    await finish(client.startup(context));
    await expect(client.startup(context)).rejects.toThrow('client is started');
    // Nothing emits the event 'never', so the stopping of its module is what ends this coroutine.
    // That shows as the error 'module stopped' on it.
    const waiting = first.startCoroutine(function* () {
      yield new EventWaitStub('never');
    });
    client.disconnect(false);
    await reconnect();
    client.shutdown(context);
    // The client hears of the new connection only now.
    await runFor(0.1);

    // OnConnected fires for both connections, OnReconnected for the second alone, after each
    // module has been told. Module b throws while stopping, and a is still stopped after it.
    expect(steps.join(', ')).toBe(
      'connected, start a eu, start b eu, started true, connected, reconnected a, reconnected b, reconnected, ' +
        'stop b, stop a, started false',
    );
    expect([sent(3), String(waiting.error), client.isManualDisconnected]).toEqual([
      [['zh-CN']],
      'Error: module stopped',
      true,
    ]);
    // A module whose loadData rejects doesn't fail the start-up, so the log is where the failure
    // can be seen.
    expect(logText()).toContain('module[b] loadData error');
  });

  test('a slow load job is reported and awaited; a failing one fails the start-up', async () => {
    const client = createClient();
    // A load job takes its name either as a function, as here, or as a plain string, as in the
    // failing job below.
    const slow = new LoadJob(
      () => 'slow',
      () => clock.delay(21_000),
    );
    client.addLoadJob(slow);
    await finish(client.startup(context));
    // The job ends at 21 s, and six more seconds lead past 25 s. If the reports went on every five
    // seconds after the job was done, a third entry would appear.
    await runFor(6);
    // Pulls the number of seconds out of each matching log line. Other lines give an empty array,
    // which flatMap removes.
    expect(logLines.flatMap((line) => /take (\d+) seconds, and not done/.exec(line)?.[1] ?? [])).toEqual([
      '15',
      '20',
    ]);

    const failing = createClient();
    failing.addLoadJob(new LoadJob('failing', () => Promise.reject(new Error('no tables'))));
    await expect(failing.startup(context)).rejects.toThrow('no tables');
    // A failed load job leaves the client not started, unlike the failing loadData of a module in
    // the test above.
    expect([slow.isSuccess, client.started, failing.started]).toEqual([true, true, false]);
  });
});

/**
 * The values of a role message in wire order, so inserting or moving one shifts the fields after
 * it. Lists carry their length in front: 1, 'cat' becomes headImages ['cat']. The end is a
 * currency entry whose amount is the vouchers argument. Numeric types matter as well: BIG arrives
 * as the roleUid, and 3400n as exp 3400.
 */
const roleRecord = (isNew: boolean, vouchers: bigint): Value[] => [
  ...[isNew, 77n, BIG, 1, 20, 2, 1000n, 2000n, 'name', 'head', 'border'],
  ...['Display', 3n, 4n, 12, 3400n],
  ...[1, 'cat', 0, 1, '_ItrPoint', vouchers],
];

describe('the basic messages', () => {
  test('a lazy login yields the role that the server sent before its reply', async () => {
    const { server, client, notify } = await connect();
    const events: string[] = [];
    client.events.addObserver((name) => events.push(name));
    client.version = new Version('1.2.3');
    // The comma expression sends the role message first and then yields SUCCESS as the login
    // reply. The order counts, since the login result hands out the role that has already arrived.
    server.replies[51] = () => (server.send({ id: 53, values: roleRecord(true, 500n) }), SUCCESS);

    const role = (await finish(client.lazyLogin('token'))).data as MainRole;
    expect(server.received.at(-1)).toMatchObject({ id: 51, version: 1, values: ['1.2.3.0', 'token', '{}'] });
    expect(role).toMatchObject({
      roleUid: { value: BIG },
      loginCount: 20,
      firstRechargeTime: 2000,
      serverId: { value: 4n },
      exp: 3400,
      headImages: ['cat'],
    });

    // Attached after the login, so the initial amount of 500 causes no entry in events.
    role.currencies.addListener({
      onCurrencyUpdate: (_, { value }, delta) => events.push(`${value} by ${delta}`),
    });
    // The 2 is the number of currency entries. The first names a currency that the role doesn't
    // have and is passed over, while the second takes the amount from 500 to 450.
    await notify(10050, 2, 'unknown', 1n, 1n, '_ItrPoint', 450n, -50n);
    // A repeated role record updates the existing role object instead of replacing it. It carries
    // an amount but no change, so the listener hears '400 by 0' and not a change of -50.
    await notify(53, ...roleRecord(false, 400n));
    expect(events).toEqual(['OnNewRoleCreated', 'OnRoleEntered', '450 by -50', '400 by 0', 'OnRoleEntered']);
    expect(client.currentRole).toBe(role);
  });

  // The first reply is a well-formed refusal, which ends the connection. The second holds a number
  // where an error code is expected, so it yields 'UnkownError' and the connection stays. The
  // token is forgotten in both cases.
  test.each<[Value[], string, boolean]>([
    [['Login.Banned', ''], 'Login.Banned', false],
    [[5], 'UnkownError', true],
  ])('the login reply %j gives %s', async (reply, code, connected) => {
    const { server, client } = await connect();
    server.replies[51] = () => reply;
    const result = await finish(client.lazyLogin('secret-token'));
    await runFor(0.1);
    expect([result.errorCode.code, client.isConnected, client.tokenData]).toEqual([
      code,
      connected,
      undefined,
    ]);
    expect(logText()).not.toContain('secret-');
  });

  test.each(['WebSocket', 'Http'] as const)(
    'a lazy login sends no token over a plain %s connection to a public server',
    async (type) => {
      const server = await serve(new MessageServer());
      const endpoint = { ...server.endpoint(type), hostname: PUBLIC_HOST };
      const record = AppMainServer.from({ id: 1, endpoints: [endpoint] });
      const client = createClient();
      await finish(client.connect(record, record.endpoints[0]));
      // The result is not awaited, because the test looks at what reaches the server.
      void client.lazyLogin('secret-token');
      await runFor(1);
      // Message 100 shows that the connection works, so the missing login message 51 is due to the
      // client holding it back and not to a dead line.
      expect(server.received.map(({ id }) => id)).toEqual([100]);
      expect(logText()).toContain('there is no encrypted connection');
    },
  );

  test("the reply to the time request sets the game's clock and the server's zone", async () => {
    const { server, client } = await connect();
    // Sending the received request back with new values keeps its request id, which makes it the
    // reply. 20:00 UTC on 1 January plus 8 * 3600 seconds is 04:00 on 2 January, and the 2.1
    // seconds that follow make it 04:00:02.
    server.send({ ...server.received[0], values: [BigInt(Date.UTC(2030, 0, 1, 20)), 8 * 3600] });
    await runFor(2.1);
    expect(server.received[0].id).toBe(100);
    expect(client.serverTime.offset()).toMatchObject({ year: 2030, month: 1, day: 2, hour: 4, second: 2 });
  });

  test('notices, commands and role events reach their receivers', async () => {
    const { server, client, notify, sent } = await connect();
    // The client itself records notices in heard. Commands and role events are added to the same
    // array here, which lets one assertion check them all in order.
    client.clientCommands.on('reload', (_, command) => client.heard.push(command));
    client.events.on('mail', (_client, _role, event) => client.heard.push(event));
    await notify(1, 'Slow', 'wait');
    await notify(102, 'news', 'hello', '{"a":1}');
    await notify(200, 'reload', '[1]');
    await notify(201, 'mail', '2');
    // This message adds nothing to heard but sets isManualDisconnected. The requests further down
    // still get their replies.
    await notify(2, 'Kicked', '');
    expect([client.isManualDisconnected, ...client.heard]).toEqual([
      true,
      'Slow: wait',
      { type: 'news', message: 'hello', properties: { a: 1 } },
      { command: 'reload', params: [1] },
      { eventId: 'mail', data: 2 },
    ]);

    server.replies[202] = ([command, params]) => [...SUCCESS, JSON.stringify({ command, params })];
    server.replies[52] = () => SUCCESS;
    // The server echoes params as it received them. They come back as 'x' without extra quotes, so
    // a string goes out as it is, whereas loadComplete turns its object into JSON text.
    expect((await finish(client.executeServerCommand('give', 'x'))).data).toEqual({
      command: 'give',
      params: 'x',
    });
    expect([(await finish(client.loadComplete('hall', { s: 2 }))).code, sent(52)]).toEqual([
      'Success',
      [['hall', '{"s":2}']],
    ]);
  });
});

describe('the role module', () => {
  test('fetches other roles in one batch and caches them, failures included', async () => {
    const { server, client, sent } = await connect();
    const [a, b, c] = [1, 2, 3].map(Int64.fromNumber);
    const profile = [1n, 9n, 0, 'ann', '', '', 'Ann', 3n, 4n, 5n, 6n, 30, 7n];
    // Claims two results: a success followed by the profile, then a failure with no profile after
    // it. The same reply answers every request of this id.
    server.replies[10002] = () => [2, ...SUCCESS, ...profile, 'Role.Missing', ''];
    // Boils each result down to the role's level, or to the error code if it failed, or to
    // undefined if there is no result at all.
    const fetch = async (...ids: (Int64 | RoleAddr)[]) =>
      (await finish(client.roleModule.getSimplifyRoles(ids))).map(
        (result) => result?.data?.level ?? result?.errorCode.code,
      );

    // Three roles are asked for and the reply holds two results, so the third comes out as
    // undefined.
    expect(await fetch(a, b, c)).toEqual([30, 'Role.Missing', undefined]);
    // Answered from the cache: the failure for b, asked for twice, and the address ' 8 / 1 ',
    // whose spaces are ignored and whose second part is the id of a. No request for these appears
    // in the list at the end.
    expect(await fetch(b, RoleAddr.fromPlainString(' 8 / 1 '), b)).toEqual([
      'Role.Missing',
      30,
      'Role.Missing',
    ]);
    // A cached role needs no message and no passing of time, so the promise is awaited directly.
    const [cached] = await client.roleModule.getSimplifyRoles([a]);
    expect(cached?.data).toMatchObject({
      userUid: { value: 9n },
      name: 'ann',
      displayName: 'Ann',
      createServerId: { value: 3n },
      serverId: { value: 4n },
      lastLoginTime: 5,
      lastLogoutTime: 6,
      exp: 7,
    });
    // Shortens the lifetime of cached entries to one second. After the next second has passed, a
    // is out of date and is requested again, as [1, 1n]: a count and then the ids.
    client.roleModule.simplifyRoleCacheTimeMillis = 1000;
    await runFor(1);
    await fetch(a);
    expect(sent(10002)).toEqual([
      [3, 1n, 2n, 3n],
      [1, 1n],
    ]);
  });

  // Each row holds the message id, the call, the values that must reach the server, the reply, and
  // the part of the result to check.
  test.each<[number, (client: TestClient) => Promise<unknown>, Value[], Value[], unknown]>([
    [10003, ({ roleModule }) => roleModule.setHeadImage('cat'), ['cat'], SUCCESS, { code: 'Success' }],
    [
      10004,
      ({ roleModule }) => roleModule.setHeadImageBorder('gold'),
      ['gold'],
      ['Locked', ''],
      { code: 'Locked' },
    ],
    [
      10005,
      ({ roleModule }) => roleModule.getRoleSummaries([Int64.ZERO]),
      [1, 0n],
      [1, ...SUCCESS, 0n, 'n', 'N', 1n, 2n, 3n, 'host'],
      [{ data: { lastLogoutTime: 3, lastLoginHost: 'host' } }],
    ],
    [
      10100,
      ({ roleModule }) => roleModule.internalCompletePayOrder('o1', 600),
      ['o1', 600],
      SUCCESS,
      { code: 'Success' },
    ],
    [
      10200,
      ({ roleModule }) => roleModule.getTransferCodeInfo('X'),
      ['X'],
      [true, 'Ann', BIG],
      { roleDisplayName: 'Ann', roleUid: { value: BIG } },
    ],
    [10201, ({ roleModule }) => roleModule.transferRole('X'), ['X', 0], SUCCESS, { code: 'Success' }],
  ])('sends request %i and reads its reply', async (id, send, request, reply, expected) => {
    const { server, client, sent } = await connect();
    server.replies[id] = () => reply;
    // Nested arrays must agree in length, so a second request would fail the test, while the
    // expected objects may leave out fields.
    expect([await finish(send(client)), sent(id)]).toMatchObject([expected, [request]]);
  });
});

describe('the shop module', () => {
  // The first row names the columns. In contentsList, ';' separates entries and stray spaces are
  // tolerated. 'Manual,1' is no content but sets manualChoose and giveContentCount.
  const rows = [
    ['id', 'name', 'referTo', 'contentsList', 'data', 'buyConditions'],
    [
      'gems',
      'Gems',
      '',
      'Manual,1; Asset,Currency,gem,5 ;Rule,bonus;Item,1001,1/Currency,gold,9',
      '{"hot":true}',
      '',
    ],
    ['sale', 'Sale', 'gems', '', '', []],
  ];

  // Gives a started client with shop '1' already loaded. Templates and modules are put in place
  // before the start-up, and the server's reply before the first getShop.
  async function openShop() {
    const client = createClient();
    const [assets, shops] = [new AssetModule(), ShopModule.create()];
    assets.registerRuleTemplates([{ id: 'bonus', type: 'Currency', data: '1,gold,100' }]);
    shops.registerShopTemplates([
      { id: '1', type: 'daily' },
      { id: '2', type: 'weekly' },
    ]);
    shops.registerMerchandiseTemplates(
      loadTemplates(rows, undefined, undefined, () => new MerchandiseTemplate()).array,
    );
    for (const module of [assets, shops]) client.addModule(module);
    const connection = await connect(client);
    await finish(client.startup(context));
    const record = shopRecord('1', [
      merchandiseEntry('gems', 99, { discount: 0.85 }),
      merchandiseEntry('sale', 100, { discount: 0.07 }),
    ]);
    connection.server.replies[1020001] = ([id]) =>
      id === '1' ? [...SUCCESS, ...record] : ['Shop.Closed', ''];
    return { ...connection, shops, shop: (await finish(shops.getShop('1')))! };
  }

  test('loads a known shop once, with its templates, contents and prices', async () => {
    const { shops, shop, sent } = await openShop();
    // Shop '1' comes back as the same object without a new request. Shop '2' has a template but
    // the server refuses it. Shop '3' has no template, so the server isn't even asked.
    const others = await finish(Promise.all(['1', '2', '3'].map((id) => shops.getShop(id))));
    expect([others, sent(1020001)]).toEqual([
      [shop, undefined, undefined],
      [['1'], ['2']],
    ]);
    // The discounted price is rounded up per piece, before it is multiplied: 99 * 0.85 is 84.15,
    // hence 85 each and 170 for two. In floating point 100 * 0.07 is 7.000000000000001, hence 8
    // each and 16.
    expect(shop.merchandises.map(({ price }) => price.assets[0].getFinalNumber(2))).toEqual([170, 16]);

    // The merchandise 'sale' refers to 'gems', so both entries lead to one template, which is
    // listed once.
    const [gems, ...more] = shop.getReferedMerchandiseTemplates();
    expect([more, gems.manualChoose, gems.giveContentCount, gems.data, gems.buyConditions]).toEqual([
      [],
      true,
      1,
      { hot: true },
      [],
    ]);
    const contents = gems.contents.map((content) => [
      content.category,
      ...content.allAssets().map(({ id, num }) => id + num),
    ]);
    // The rule 'bonus' resolves to its currency, 100 gold. The entry with alternatives joined by
    // '/' keeps the category 'Asset' but lists no assets.
    expect(contents).toEqual([['Asset', 'gem5'], ['Rule', 'gold100'], ['Asset']]);
  });

  // The value -1 means no limit, so it loses against any real limit: of the conditions [3, 2] and
  // [-1, 5], 3 are available and 2 at a time. Without conditions one piece can be bought at a
  // time. An entry that has expired has none available, whatever its stock.
  test.each<[Parameters<typeof merchandiseEntry>[2], number, number]>([
    [{}, -1, 1],
    [{ stock: 0 }, 0, 1],
    [
      {
        conditions: [
          [3, 2],
          [-1, 5],
        ],
      },
      3,
      2,
    ],
    [{ stock: 2, conditions: [[9, -1]] }, 2, -1],
    [{ stock: 5, expiration: 1 }, 0, 1],
  ])('merchandise updated to %j has %i available, %i at a time', async (terms, available, max) => {
    const { shop, notify } = await openShop();
    // Fetched before the notice, so the test also shows that the update changes the existing
    // object.
    const gems = shop.getMerchandise('gems')!;
    await notify(1020004, '1', 1, ...merchandiseEntry('gems', 99, terms));
    expect([gems.canBuyNumber, gems.canBuy]).toEqual([{ available, max }, available !== 0]);
  });

  test('follows notices; a truncated record changes nothing', async () => {
    const { shops, shop, notify } = await openShop();
    const heard: unknown[] = [];
    shops.addListener({ onShopUpdate: ({ id }) => heard.push(id), onGiftGot: (gift) => heard.push(gift) });
    shops.onNotifyPay = ({ orderId, quantity, asset }) => heard.push([orderId, quantity, asset?.num]);
    // Shop '2' was not loaded, so this notice about it reaches no listener.
    await notify(1020004, '2', 0);
    // The missing last value makes the record unreadable at its very end. The shop still has both
    // entries afterwards, so nothing is applied until the whole record has been read.
    await notify(1020002, ...shopRecord('1', [merchandiseEntry('sale', 1)]).slice(0, -1));
    expect(shop.merchandises.length).toBe(2);
    await notify(1020002, ...shopRecord('1', [merchandiseEntry('sale', 1)]));
    await notify(1020050, 'g', '1', 'gems');
    await notify(1020005, 'o1', 'x', 'Internal', '1', 'p', 'gems', 2, ...SUCCESS, 'Currency', 'gem', 10n);
    expect([shop.merchandises.length, ...heard]).toEqual([
      1,
      '1',
      { id: 'g', shopId: '1', merId: 'gems' },
      ['o1', 2, 10],
    ]);
  });

  test("buys with the buyer's choices and reads the granted assets", async () => {
    const { server, shop, sent } = await openShop();
    const granted = ['List', 'l', 0n, 3, 'Currency', 'gem', 5n, 'Currency', 'gem', 2n, 'Item', '1001', 1n];
    server.replies[1020003] = ([, id]) => (id === 'gems' ? [...SUCCESS, ...granted] : ['Shop.SoldOut', '']);
    // The choices are sent with their lengths: 2 lists, then 2, 4, 5 for the first and 0 for the
    // null. A purchase without choices sends a single 0.
    const { data } = await finish(shop.buy('gems', 2, [[4, 5], null]));
    // Two of the three granted entries are gems. mergeAll adds them up to 7, tileAssets keeps 5
    // and 2 apart, and the item shows up in neither.
    expect([data?.num, data?.mergeAll(), data?.tileAssets()]).toMatchObject([
      2,
      [{ id: 'gem', num: 7 }],
      [{ num: 5 }, { num: 2 }],
    ]);
    expect((await finish(shop.buy('sale', 1))).errorCode.code).toBe('Shop.SoldOut');
    expect(sent(1020003)).toEqual([
      ['1', 'gems', 2, 2, 2, 4, 5, 0],
      ['1', 'sale', 1, 0],
    ]);
  });
});

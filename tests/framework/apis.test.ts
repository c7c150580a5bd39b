/*
 * Runs the HTTP client, the platform API and the session clients against servers that the tests
 * start themselves. A test scripts the replies through a server's routes or fallback, sends one or
 * more calls through the code under test, and then compares the result with the requests the
 * server recorded. Checking both sides matters, because many rules here are about requests that
 * must not be sent or must not be repeated. Calls that may have to wait for a reply or a retry go
 * through `finish`.
 */
import { describe, expect, test } from 'vitest';
import { clock, storage } from '@/engine';
import { AutoAuthAPIClient } from '@/framework/api/AutoAuthAPIClient';
import { DefaultAPIClient } from '@/framework/api/DefaultAPIClient';
import { Platform } from '@/framework/api/Platform';
import type { ErrorCode } from '@/framework/base/ErrorCode';
import { createHttpClient, Repeat, type RepeatRule } from '@/framework/net/HttpClient';
import { finish, logText, PUBLIC_HOST, useNetwork } from './network';
import { DROP, late, Loopback, refuse, serve, SILENCE, succeed, type Reply } from './server/Loopback';
import { PASSWORD, PlatformServer, TOKEN } from './server/PlatformServer';

useNetwork();

// The waits grow by 500 ms: 500, 1000 and 1500 put the attempts at 0, 500, 1500 and 3000. Four
// attempts are the limit, so the second row ends with its 503 and never asks for the 200; its
// first status shows that even a 204 is repeated. A status on the no-retry list still gets one
// repeat, so the third row stops at the second 404.
test.each([
  [[500, 500, 500, 200], [], [0, 500, 1500, 3000], 200],
  [[204, 500, 500, 503, 200], [], [0, 500, 1500, 3000], 503],
  [[404, 404, 200], [404], [0, 500], 404],
])(
  'HttpClient meets %j with the no-retry list %j at %j ms and reports %i',
  async (statuses, noRetry, times, status) => {
    const server = await serve(new Loopback());
    const start = clock.monotonic();
    const attempts: number[] = [];
    // `push` returns the new length, so one less is the index of this attempt, and its time is
    // recorded in the same step.
    server.routes['/p'] = () => statuses[attempts.push(Math.round(clock.monotonic() - start)) - 1];
    const client = createHttpClient();
    client.dontRetryForStatusCodes = noRetry;
    client.setDefaultParam('a', 1);
    // The URL already has a query, so the parameters must join it with "&". The default `a` comes
    // before those of the call, the null `b` is left out, and the empty `d` is kept as "d=".
    const result = await finish(client.get(`${server.url}/p?k=v`, { params: { b: null, c: 'x &y', d: '' } }));
    expect([attempts, result.status, server.requests[0].url]).toEqual([
      times,
      status,
      '/p?k=v&a=1&c=x%20%26y&d=',
    ]);
  },
);

describe('the platform API', () => {
  type Call = (platform: Platform) => Promise<{ errorCode: ErrorCode }>;
  const alice = { bindingId: 'alice', bindingType: 'username', password: PASSWORD };

  // Starts a fresh server, makes one call through a Platform whose default parameter is appId 1,
  // and returns the response with the requests that arrived.
  async function call(send: Call, ...replies: Reply[]) {
    const server = await serve(new Loopback());
    // Replies are used up in order until one is left, and that one answers every later request. A
    // single 503 therefore also covers the retries.
    server.fallback = () => (replies.length > 1 ? replies.shift()! : replies[0]);
    const response = await finish(send(new Platform(`${server.url}/`, { appId: 1 })));
    return { response, code: response.errorCode.code, requests: server.requests };
  }

  // Each expected text is the path and query, followed by a space and the body where there is one.
  // The order of the parameters counts, since whole strings are compared. In the DeviceLogin row
  // the appId of the call replaces the default one instead of being added to it.
  test.each<[string, Call]>([
    ['/app/ServerList?appId=1&types=main%2Cchat', ({ app }) => app.serverList({ types: ['main', 'chat'] })],
    ['/app/GetMaintenanceInfo?appId=1', ({ app }) => app.maintenanceInfo()],
    [
      '/user/DeviceLogin?appId=2&id=d&device=phone',
      ({ user }) => user.deviceLogin('d', 'phone', { appId: 2 }),
    ],
    [
      '/user/Login?appId=1&id=A&type=mail&password=x&passwordType=md5',
      ({ user }) => user.login({ bindingId: 'A', bindingType: 'mail', password: 'x', passwordType: 'md5' }),
    ],
    [
      '/user/Register?appId=1&username=abcd&login=true&password=123456',
      ({ user }) => user.register({ username: 'abcd', password: '123456' }),
    ],
    ['/user/RenewToken?appId=1&tokenData=t', ({ user }) => user.renewToken('t')],
    ['/user/verifyToken?appId=1&tokenData=t', ({ user }) => user.verifyToken('t')],
    ['/Publish/GetClientProperty?appId=1&name=config', ({ publish }) => publish.getClientProperty('config')],
    ['/Publish/GetClientProperty?appId=1&names=', ({ publish }) => publish.getClientProperty()],
    ['/Publish/GetPackageInfo?appId=1&packageId=4', ({ publish }) => publish.getPackageInfo(4)],
    ['/CDK/Use?appId=1&code=X', ({ cdk }) => cdk.use({ code: 'X' })],
    [
      '/Subscribe/Subscribe?appId=1&tokenData=t {"a":1}',
      ({ subscribe }) => subscribe.subscribeSuccess('t', { a: 1 }),
    ],
    ['/WeChat/JSVerifyLogin?appId=1&wechatCode=c', (platform) => platform.getService('wechat').login('c')],
    [
      '/WeChat/SecCheck/MsgSecCheck?appId=1&openid=o&content=hi&scene=2',
      (platform) => platform.getService('wechat').secCheck.msgSecCheck('o', 'hi'),
    ],
  ])('posts %s', async (expected, send) => {
    // One reply serves all rows: the logins need a user id, and the content check needs an errcode
    // of 0 to count as a success.
    const { code, requests } = await call(send, succeed({ userUid: 1, errcode: 0 }));
    expect([code, ...requests.map(({ method, url, body }) => `${method} ${url} ${body}`.trim())]).toEqual([
      'Success',
      `POST ${expected}`,
    ]);
  });

  // The user id is 2^53 + 1, which a number cannot hold exactly, so it travels as text and must
  // come out as a bigint. `isNewUser` is absent from the reply and has to read as false.
  test.each<[string, Call, unknown, unknown]>([
    [
      'a login',
      ({ user }) => user.login(alice),
      { userUid: '9007199254740993', other: 1 },
      { isNewUser: false, userUid: { value: 2n ** 53n + 1n } },
    ],
    ['subscriptions', ({ subscribe }) => subscribe.querySubscribe('t', 'p'), 'a,b', ['a', 'b']],
    ['a maintenance notice', ({ app }) => app.maintenanceInfo(), { maintenance: { until: 5 } }, { until: 5 }],
  ])('reads %s', async (_, send, sent, data) => {
    expect((await call(send, succeed(sent))).response).toMatchObject({ data });
  });

  // Alias 2 takes its status and endpoint from server 1. Server 3 has neither, which reads as
  // "None" and 0 endpoints. Its second alias has the id 3 as well, so the main record is left out
  // and the alias stands for it, after alias 4. The ids arrive as numbers and as strings, and a
  // missing name prints as nothing.
  test('lists each main server before its aliases, unless an alias has its id', async () => {
    const servers = [
      { id: 1, status: 'Normal', endpoints: [{ type: 'Http', port: 80 }], aliases: [{ id: '2' }] },
      { id: 3, aliases: [{ id: 4 }, { id: 3, name: 'alias' }] },
    ];
    const server = await serve(new PlatformServer());
    server.servers = servers;
    const response = await finish(new Platform(server.url).app.serverList());
    const records = response.isSuccess() ? response.data.allServerRecords() : [];
    expect(
      records.map(
        (one) => `${one.id}${one.name} of ${one.mainServer.id} ${one.status} ${one.endpoints.length}`,
      ),
    ).toEqual(['1 of 1 Normal 1', '2 of 1 Normal 1', '4 of 3 None 0', '3alias of 3 None 0']);
  });

  // Only the 503 is tried again, up to four requests. A reply that arrived but cannot be used ends
  // the call after the first, even a successful login that lacks its user id.
  test.each<[string, Reply, string, number]>([
    ['a refusal', refuse('Banned'), 'Banned', 1],
    ['an error status', 503, 'http.status.error', 4],
    ['a page that is not JSON', '<html>', 'http.status.error', 1],
    ['a login without a user id', succeed({ tokenData: TOKEN }), 'http.status.error', 1],
  ])('fails on %s without logging credentials', async (_, reply, expected, attempts) => {
    const { code, requests } = await call(({ user }) => user.login(alice), reply);
    expect([code, requests.length]).toEqual([expected, attempts]);
    expect(logText()).not.toContain('secret-');
  });

  test('keeps the data of a refusal, and reports the error of a content check', async () => {
    expect((await call(({ app }) => app.serverList(), refuse('Down', 5))).response).toMatchObject({
      data: 5,
    });
    // The reply is a success for the transport, but its nonzero errcode must still turn the
    // response into an error, printed as the message with the code in brackets.
    const check: Call = (platform) => platform.getService('wechat').secCheck.msgSecCheck('o', 'hi');
    expect(String((await call(check, succeed({ errcode: 87014, errmsg: 'risky' }))).response.errorCode)).toBe(
      'risky[87014]',
    );
  });

  test.each<[string, Call]>([
    ['an order', ({ pay }) => pay.createOrder({})],
    ['a redeem code', ({ cdk }) => cdk.use({})],
    ['a registration', ({ user }) => user.register({ username: 'abcd', password: '123456' })],
  ])('does not send %s twice when the response is lost', async (_, send) => {
    // The second reply would succeed, so a client that repeated the call would show both a wrong
    // code and a count of 2.
    const { code, requests } = await call(send, DROP, succeed({ userUid: 1 }));
    expect([code, requests.length]).toEqual(['http.status.error', 1]);
  });

  // Passwords fail for five characters, a space or 65 characters; user names fail for a leading
  // digit, a capital letter or 65 characters. The request list must stay empty, so the reply of
  // 200 is never used.
  test.each([
    ['abc', '12345', 'Password'],
    ['abcd', '123 456', 'Password'],
    ['abcd', 'x'.repeat(65), 'Password'],
    ['1abc', '123456', 'Username'],
    ['aBcd', '123456', 'Username'],
    ['a'.repeat(65), '123456', 'Username'],
  ])('refuses the login of %s with %s by itself', async (bindingId, password, field) => {
    const { response, requests } = await call(
      ({ user }) => user.login({ ...alice, bindingId, password }),
      200,
    );
    expect([String(response.errorCode), requests]).toEqual([`Platform.User.${field}FormatInvalid`, []]);
  });

  // The stored launch parameter `from` arrives with the prefix "lp.".
  test('adds launch parameters to a login and lets every modifier edit them', async () => {
    storage.set('orvant_lp_firstBoot', '{"from":"ad"}');
    const { requests } = await call(
      ({ user }) => {
        // This modifier throws when it is called. The one after it must still run and the login
        // must still be sent.
        user.setLoginParametersModifier('broken', () => expect.unreachable());
        user.setLoginParametersModifier('channel', (params) => (params.device = `${params.device}!`));
        return user.deviceLogin('d', 'phone');
      },
      succeed({ userUid: 1 }),
    );
    // Cleared before the assertion, so that a failure does not leave the parameters behind for
    // later tests.
    storage.clear();
    expect(requests[0].query).toEqual({ appId: '1', 'lp.from': 'ad', id: 'd', device: 'phone!' });
  });

  test.each(['', 'http://platform.invalid'])('sends nothing to the URL "%s"', async (url) => {
    const response = await new Platform(url).user.login(alice);
    expect([response.errorCode.code, logText()]).toEqual([
      'http.status.error',
      expect.stringContaining('not HTTPS'),
    ]);
  });
});

describe('a session', () => {
  // Returns a client whose session is open. The base URL ends in a slash here, and a request for
  // "x" must still arrive at "/game/api/x".
  async function open() {
    const server = await serve(new PlatformServer());
    const client = new DefaultAPIClient(`${server.url}/game/api/`);
    await finish(client.open({ tokenData: TOKEN }));
    return { server, client };
  }

  // A plain value counts as a success and becomes the data. Error statuses become codes that carry
  // the number, with 0 when no reply came, while a page or an empty 200 has no code of its own.
  test.each<[Reply, string, unknown]>([
    [[1, 2], 'Success', [1, 2]],
    [refuse('Shop.Closed', 3), 'Shop.Closed', 3],
    [503, 'API.HttpError.503', undefined],
    [401, 'API.Unauthorized', undefined],
    ['<html>Please sign in to the Wi-Fi</html>', 'UnkownError', undefined],
    [200, 'UnkownError', undefined],
    [SILENCE, 'API.HttpError.0', undefined],
  ])('turns the reply %o into %s', async (reply, code, data) => {
    const { server, client } = await open();
    server.routes['/game/api/x'] = () => reply;
    const result = await finish(client.request('x'));
    // The last element tells whether the client dropped its session. Only the 401 may do that;
    // after the other failures the session id must still be there.
    expect([result.errorCode.code, result.data, client.sessionId === null]).toEqual([
      code,
      data,
      reply === 401,
    ]);
  });

  // The other tests open over plain HTTP on the server's own URL, so this one needs a public host
  // name. A count of zero shows that the refusal comes before anything is sent, token included.
  test('never opens without TLS on a public server', async () => {
    const server = await serve(new PlatformServer());
    const client = new DefaultAPIClient(`http://${PUBLIC_HOST}:${server.port}/game/api`);
    const { errorCode } = await finish(client.open({ tokenData: TOKEN }));
    expect([server.requests.length, errorCode.message]).toEqual([0, expect.stringContaining('not HTTPS')]);
  });

  // Without a rule, only a 503 is repeated. After a silence, a lost connection or a 504 the server
  // may already have acted, and a second request could act twice. `Repeat.always` adds the lost
  // connection, but silence still ends the call after one request.
  test.each<[string, RepeatRule | undefined, Reply, number, string]>([
    ['that acts', undefined, late(50, succeed()), 1, 'Success'],
    ['that acts', undefined, SILENCE, 1, 'API.HttpError.0'],
    ['that acts', undefined, DROP, 1, 'API.HttpError.0'],
    ['that acts', undefined, 504, 1, 'API.HttpError.504'],
    ['that acts', undefined, 503, 4, 'API.HttpError.503'],
    ['that only reads', Repeat.always, SILENCE, 1, 'API.HttpError.0'],
    ['that only reads', Repeat.always, DROP, 4, 'API.HttpError.0'],
  ])(
    'sends a request %s, by the rule %o, with the reply %o %i times',
    async (_, repeat, reply, times, code) => {
      const { server, client } = await open();
      server.routes['/game/api/x'] = () => reply;
      const result = await finish(client.request('x', {}, repeat));
      expect([server.requestsTo('/game/api/x').length, result.errorCode.code]).toEqual([times, code]);
    },
  );

  // Builds a client that opens its session when a request needs one. `extras` grows by one for
  // each open that delivers its extra data, and `paths` lists the requests in order, without the
  // common prefix.
  async function autoClient(tokenData = TOKEN) {
    const server = await serve(new PlatformServer());
    const extras: unknown[] = [];
    const client = new AutoAuthAPIClient(`${server.url}/game/api`, {
      generateOpenParams: async () => ({ tokenData }),
      receiveOpenExtra: (extra) => extras.push(extra),
    });
    // Without HTTP retries, each repeated path comes from the session logic alone.
    client.httpClient.retryCount = 0;
    const request = async () => (await finish(client.request('/findAllRecords'))).errorCode.code;
    const paths = () => server.requests.map(({ path }) => path.slice('/game/api/'.length)).join(' ');
    return { server, extras, request, paths };
  }

  test('opens by itself, and again when it has expired', async () => {
    const { server, extras, request, paths } = await autoClient();
    expect(await request()).toBe('Success');
    // The client's session id no longer matches the server's. Its next request is refused, so it
    // opens again and repeats the request, which adds "findAllRecords open findAllRecords" to the
    // first two paths.
    server.sessionId = 'expired';
    expect([await request(), extras.length]).toEqual(['Success', 2]);
    expect(paths()).toBe('open findAllRecords findAllRecords open findAllRecords');
  });

  // A refused request leads to one new open and one repeat, not to a loop. In the second row the
  // last open yields no session, so no repeat follows it.
  test.each([
    ['the request', TOKEN, 'open findAllRecords open findAllRecords'],
    ['the open too', 'stale', 'open findAllRecords open'],
  ])('gives up when the server keeps refusing %s', async (_, token, expected) => {
    const { server, request, paths } = await autoClient(token);
    server.routes['/game/api/findAllRecords'] = () => 401;
    expect([await request(), paths()]).toEqual(['API.Unauthorized', expected]);
  });
});

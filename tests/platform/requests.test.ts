/*
 * Checks what HttpMgr sends and what its callbacks receive against a loopback server, and how
 * SDKMgr behaves with and without a host SDK. `useNetwork` prepares the surroundings for all tests
 * here, while the configuration and the objects behind SDKMgr are globals that each test changes
 * before it calls them. In the SDKMgr group the three spies of `sdk` stand in for the publisher's
 * functions.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest';
import { GameConfig, type AppConfig } from '@/core/GameConfig';
import { User } from '@/core/User';
import { HttpMgr, type HttpCallback } from '@/platform/HttpMgr';
import type { MiniGameApi } from '@/platform/mini-game/MiniGameApi';
import type { PublisherSdk } from '@/platform/mini-game/PublisherSdk';
import { PlatformMgr } from '@/platform/PlatformMgr';
import { SDKMgr } from '@/platform/SDKMgr';
import { finish, logText, runFor, runUntil, useNetwork } from '../framework/network';
import { Loopback, serve, type Reply } from '../framework/server/Loopback';

useNetwork();

const configure = (config: Partial<AppConfig>) => (GameConfig.appConfig = config as AppConfig);

describe('HttpMgr', () => {
  let server: Loopback;
  // Turns the callback's two arguments into one array. The error becomes text, so that a row can
  // state it as a string, while a null error stays null.
  const outcomeOf = (send: (callback: HttpCallback) => void) =>
    finish(new Promise((resolve) => send((error, reply) => resolve([error && String(error), reply]))));

  beforeEach(async () => {
    server = await serve(new Loopback());
    // The address ends in a slash, because the tests name the path as "p" and expect it to arrive
    // as "/p".
    configure({ ServerUrl: `${server.url}/` });
  });

  test.each<[string, (callback: HttpCallback) => void]>([
    ['GET /p', (callback) => HttpMgr.get('p', {}, callback)],
    ['GET /p?a=x%20y&b=1', (callback) => HttpMgr.get('p', { a: 'x y', b: 1 }, callback)],
    ['POST /p?a=%26', (callback) => HttpMgr.post('p', { a: '&' }, callback)],
    ['POST /p k=v', (callback) => HttpMgr.post('p', 'k=v', callback)],
  ])('sends %s', async (expected, send) => {
    server.script('/p', { ok: 1 });
    expect(await outcomeOf(send)).toEqual([null, { ok: 1 }]);
    expect(server.requests.map(({ method, url, body }) => `${method} ${url} ${body}`.trim())).toEqual([
      expected,
    ]);
  });

  // In the first row 500 and 204 are both retried, so the third reply, 7, is the result. In the
  // second the fourth failure is final and the 7 is never fetched. Text that isn't JSON fails at
  // once, without a retry.
  test.each<[Reply[], number, unknown]>([
    [[500, 204, '7'], 3, [null, 7]],
    [[500, 500, 500, 503, '7'], 4, ['Request failed after retries with status: 503', null]],
    [['<html>', '7'], 1, [expect.stringContaining('SyntaxError'), null]],
  ])('meets %j with %i requests', async (replies, requests, outcome) => {
    server.script('/p', ...replies);
    expect([await outcomeOf((callback) => HttpMgr.get('p', {}, callback)), server.requests.length]).toEqual([
      outcome,
      requests,
    ]);
  });

  test('calls back with an error if no address is configured', async () => {
    configure({ ServerUrl: '' });
    expect(await outcomeOf((callback) => HttpMgr.post('p', null, callback))).toEqual([
      'Request failed: url is none',
      null,
    ]);
  });
});

describe('SDKMgr', () => {
  const report = () => vi.fn<(options: object) => void>();
  const sdk = { submitRankData: report(), getMemRankList: report(), adEvent: report() };

  test('without the SDK gives up after 10 seconds and fails a rank read', async () => {
    let status: number | undefined;
    void SDKMgr.init().then((result) => (status = result.status));
    // `runUntil` returns the time it took in milliseconds, so giving up earlier or later than 10
    // seconds fails too.
    expect([await runUntil(() => status !== undefined), status]).toEqual([10_000, 0]);
    const fail = vi.fn<() => void>();
    // The failure must be reported during the call itself, since nothing is awaited before the
    // next check.
    SDKMgr.getProvinceRankList({ rank_id: 'vess_1', success: () => expect.unreachable(), fail });
    expect(fail).toHaveBeenCalledOnce();
  });

  test("waits for the host's login without logging its token", async () => {
    const init = SDKMgr.init();
    await runFor(2.2);
    const data = { token: 'secret-token' };
    // The host object appears only now, 2.2 seconds after `init` was called, so `init` has to keep
    // looking for it.
    PlatformMgr.mg = { sdk: { sdk, data } } as unknown as MiniGameApi;
    expect([await finish(init), SDKMgr.api]).toEqual([{ status: 1, msg: 'success', data }, sdk]);
    expect(logText()).not.toContain('secret-');
  });

  test('prefixes a reused rank id once, and holds back ad-free scores and unwanted ad reports', () => {
    SDKMgr.startSet(sdk as unknown as PublisherSdk);
    configure({ AppID: 'app' });
    const score = { rank_id: 'vess_1', value: 5, nickname: '', avatar: '', extra: null };
    SDKMgr.submitRankData(score);
    // The same object is passed again on purpose. If the prefix were written into it and then
    // added once more, the second id would be "app_app_vess_1".
    SDKMgr.submitRankData(score);
    User.init('1', '', true, '');
    // Three scores are submitted but only two arrive, because the user is ad-free by now.
    SDKMgr.submitRankData(score);
    expect(sdk.submitRankData.mock.calls).toMatchObject([
      [{ rank_id: 'app_vess_1' }],
      [{ rank_id: 'app_vess_1' }],
    ]);

    // Reporting hasn't been switched on yet, so this event must not reach the SDK, whereas the
    // next one does, with two callbacks added.
    SDKMgr.adEvent({ kind: 'unwanted' });
    GameConfig.adConfig = { ADReport: true };
    SDKMgr.adEvent({ kind: 'show' });
    expect(sdk.adEvent.mock.calls).toEqual([
      [{ kind: 'show', success: expect.any(Function), fail: expect.any(Function) }],
    ]);
  });
});

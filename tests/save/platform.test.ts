/*
 * Tests cloud saving against a network held in memory. Uploads go through the fake StorageNet.host
 * into the cloud map, downloads are answered from that map by the fake http.transport, and the
 * fake sdk hands out the authorization that an upload must carry. Both network fakes take their
 * status codes from one shared queue, so a test has to fill it in the order of the requests it
 * expects. Game time moves only when a test moves the clock.
 */
import { beforeEach, expect, test } from 'vitest';
import { clock, hostEvents, http, HttpResponse, setPlatform, settle, storage } from '@/engine';
import { LogMgr } from '@/core/LogMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import { User } from '@/core/User';
import type { AnalyticsService } from '@/platform/analytics/AnalyticsService';
import { StorageManager } from '@/platform/mini-game/storage-sdk/StorageManager';
import { StorageNet, type PlatformSdk } from '@/platform/mini-game/storage-sdk/StorageNet';
import { LoadEvent } from '@/platform/mini-game/storage-sdk/StorageRecord';
import { VsNetMgr, type PlatformKit } from '@/platform/mini-game/VsNetMgr';
import { VSNetStorage } from '@/platform/mini-game/VSNetStorage';

/** The fake cloud's objects by path, and its responses. */
const cloud = new Map<string, string>();
/**
 * One entry is used up per request, by uploads and downloads alike. With the queue empty an upload
 * gets 200, and a download 200 or 404 depending on whether the object exists; -1 leaves a download
 * unanswered.
 */
let statuses: number[] = [];
let uploads: string[] = [];
let permits: string[] = [];

const path = (key: string) => `220/7_${key}.json`;

const sdk: PlatformSdk = {
  tencentCosInfo({ storage_key, success }) {
    permits.push(storage_key);
    success({ authorization: 'secret', cos_host: 'up.test', cos_key: path(storage_key) });
  },
};

beforeEach(() => {
  LogMgr.error = () => {};
  for (const level of ['log', 'warn', 'error'] as const) console[level] = () => {};
  cloud.clear();
  storage.clear();
  clock.reset(0);
  [statuses, uploads, permits] = [[], [], []];
  StorageNet.BaseUrl = 'https://bucket.test';
  StorageNet.host = {
    request({ url, data, method, header, success }) {
      const name = decodeURIComponent(new URL(url).pathname.slice(1));
      const statusCode = statuses.shift() ?? 200;
      uploads.push(`${method} ${name} ${(JSON.parse(data) as { version: number }).version}`);
      // An object in the cloud therefore also proves that the upload carried the authorization
      // from sdk.
      if (statusCode === 200 && header.Authorization === 'secret') cloud.set(name, data);
      success({ statusCode });
    },
  };
  http.transport = async ({ url }) => {
    const status = statuses.shift();
    if (status === -1) return new Promise(() => {});
    const text = cloud.get(new URL(url).pathname.slice(1));
    return new HttpResponse(status ?? (text ? 200 : 404), '', {}, new TextEncoder().encode(text));
  };
});

/** Advances game time while requests are in flight. */
async function pass(milliseconds: number): Promise<void> {
  // Small steps let promise callbacks run between timers, so a timer set by a response can still
  // fire within the same pass.
  for (let time = 0; time < milliseconds; time += 50) {
    clock.advance(50);
    await settle();
  }
}

async function loaded(key = 'Vs_Default'): Promise<{ manager: StorageManager; events: string[] }> {
  const manager = new StorageManager();
  const events: string[] = [];
  manager.init(220, '7', sdk);
  manager.setStorageKey(key);
  // Not awaited yet: an unanswered request ends by a timeout on the game clock, which moves only
  // in pass.
  const loading = manager.load({ loadEventCallback: (event) => events.push(event) });
  await pass(6000);
  await loading;
  return { manager, events };
}

/**
 * The order of the properties matters, because tests compare this text with the stored one
 * character by character.
 */
const stored = (version: number, data: unknown) =>
  JSON.stringify({ storageKey: 'Vs_Default', version, data });

// On equal versions the cloud copy wins, and a higher version wins from either side. One failed
// download is tried again, a second failure gives up. A timeout is not retried: the queue would be
// empty by then and the answer would be 'there'.
test.each<
  [what: string, local: string, cloud: string, statuses: number[], data: unknown, events: LoadEvent[]]
>([
  ['nothing anywhere', '', '', [], null, [LoadEvent.LocalNotExsit, LoadEvent.NetNotExsit]],
  ['equal versions', stored(105, 'here'), stored(105, 'there'), [], 'there', []],
  ['a newer one here', stored(106, 'here'), stored(105, 'there'), [], 'here', []],
  ['one failure', stored(101, 'here'), stored(102, 'there'), [500], 'there', []],
  ['two failures', stored(101, 'here'), stored(102, 'there'), [500, 0], 'here', [LoadEvent.NetLoadError]],
  ['no answer', stored(101, 'here'), stored(102, 'there'), [-1], 'here', [LoadEvent.NetLoadTimeout]],
  ['a damaged text', '{"sto', stored(102, 'there'), [], 'there', [LoadEvent.LocalParseError]],
  ['an emptied record', stored(103, ''), '', [], null, [LoadEvent.NetNotExsit]],
])('with %s the right copy is taken', async (_what, local, remote, responses, data, expected) => {
  if (local) storage.set('vs_storage_Vs_Default', local);
  if (remote) cloud.set(path('Vs_Default'), remote);
  statuses = responses;
  const { manager, events } = await loaded();
  expect([manager.get(), events]).toEqual([data, expected]);
});

test('local saves are immediate; uploads are debounced, throttled and carry the latest data', async () => {
  const { manager } = await loaded();
  await manager.save('a');
  await pass(50);
  await manager.save('b');
  // Nothing was loaded, so 'a' got version 101 and 'b' 102.
  expect(storage.get('vs_storage_Vs_Default')).toBe(stored(102, 'b'));
  await pass(150);
  expect(uploads).toEqual([`PUT ${path('Vs_Default')} 102`]);
  await manager.save('c');
  // The save of 'c' comes right after an upload and has to wait: still unsent after 3000 ms, sent
  // by 3200 ms.
  await pass(3000);
  expect(uploads).toHaveLength(1);
  await pass(200);
  expect(uploads.at(-1)).toContain('103');
  await manager.save('d', true);
  await settle();
  expect(uploads.at(-1)).toContain('104');
  uploads = [];
  // 200 saves at 50 ms intervals last 10 seconds without a pause. Three or four uploads show that
  // steady saving neither starves the upload nor causes one per save.
  for (let i = 0; i < 200; i++) {
    await manager.save(i);
    await pass(50);
  }
  expect(uploads.length).toBeGreaterThan(2);
  expect(uploads.length).toBeLessThan(5);
  await pass(4000);
  expect(cloud.get(path('Vs_Default'))).toBe(stored(304, 199));
});

test('a save that still waits for its upload is sent when the game is hidden', async () => {
  const { manager } = await loaded();
  await manager.save('a', true);
  await manager.save('b');
  await pass(150);
  expect(uploads).toHaveLength(1);
  // The second hide finds nothing waiting and must not send the same data again.
  for (let times = 0; times < 2; times++) hostEvents.emit('hide');
  await settle();
  expect(uploads).toHaveLength(2);
});

test('each record has an authorization of its own, and a rejected upload is reported as a failure', async () => {
  const first = await loaded('first');
  const second = await loaded('second');
  // Set only after both loads, whose downloads would otherwise use up these codes.
  statuses = [200, 403];
  await first.manager.save(1, true);
  await settle();
  await second.manager.save(2, true);
  await settle();
  expect([permits, cloud.has(path('first')), cloud.has(path('second'))]).toEqual([
    ['first', 'second'],
    true,
    false,
  ]);
  // A little over five hours on, the authorization held for 'first' no longer counts and is
  // requested again.
  clock.setDate(5 * 3_600_000 + clock.now() + 1);
  await first.manager.save(3, true);
  await settle();
  expect(permits).toEqual(['first', 'second', 'first']);
});

test.each([200, 403, 0])('plain requests succeed or fail with their status %s', async (status) => {
  await loaded();
  const sent: unknown[] = [];
  http.transport = async ({ url, method, body }) => {
    sent.push([method, url, body]);
    return new HttpResponse(status);
  };
  let posted = false;
  const taken = await StorageNet.setStorage('a b', 'text');
  await StorageNet.sendPost(
    'https://post.test',
    { a: 1 },
    () => (posted = true),
    () => {},
  );
  expect([taken, posted]).toEqual([status === 200, status === 200]);
  expect(sent).toEqual([
    ['PUT', 'https://up.test/220/7_a%20b.json', 'text'],
    ['POST', 'https://post.test', '{"a":1}'],
  ]);
});

test('a login on a mini-game host identifies the player and loads their cloud values', async () => {
  const events: string[] = [];
  const data = { mem_id: '7', token: 't', openid: 'o', is_iaa_ad_free: '1', is_register: 1 };
  const heard = (name: string) => () => void events.push(name);
  VsNetMgr.kit = {
    init: async () => ({ status: '1', data }),
    api: sdk,
  } as Partial<PlatformKit> as PlatformKit;
  // The labels differ from the method names: 'time' marks register and 'group' marks userSet,
  // while track adds the event's own name.
  TdanalyticsMgr.service = {
    init: heard('init'),
    login: heard('login'),
    register: heard('time'),
    track: (name) => void events.push(name),
    userSet: heard('group'),
  } as Partial<AnalyticsService> as AnalyticsService;
  VsNetMgr.clientId = 220;
  // Outside a mini-game host both calls succeed but isInit stays false, and analytics hears
  // nothing: the events checked below begin with a single init.
  expect([await VsNetMgr.init({}), await VsNetMgr.getStorage(), VsNetMgr.isInit]).toEqual([
    true,
    true,
    false,
  ]);
  setPlatform({ isMiniGame: true });
  expect([await VsNetMgr.init({}), events.join(' ')]).toEqual([
    true,
    'init login time user_register login group',
  ]);
  // The ad-free flag must not make the player a tester.
  expect([User.uId, User.adFree, User.whiteList]).toEqual(['7', true, false]);
  expect(await VsNetMgr.getStorage()).toBe(true);
  // Plain assignment under this name would change an object's prototype instead of adding an
  // entry, so it shows whether odd names survive the trip.
  await VSNetStorage.setStorage('pets', '__proto__', 1);
  await pass(200);
  storage.clear();
  expect([await VsNetMgr.getStorage(), VSNetStorage.getStorage('pets', '__proto__')]).toEqual([true, 1]);
  await VSNetStorage.clear();
  expect([await VsNetMgr.getStorage(), VSNetStorage.getStorage('pets', '__proto__')]).toEqual([
    true,
    undefined,
  ]);
  statuses = [-1, -1];
  const late = VsNetMgr.getStorage();
  await pass(11_000);
  expect(await late).toBe(false);
  setPlatform({ isMiniGame: false });
});

/* Starts the whole game in a fake mini-game host. */
import { vi } from 'vitest';
import type { Callbacks, HostAd, LaunchOptions } from '@/platform/mini-game/MiniGameApi';
import { isolateGlobals } from '../lib-sdk/sdk';
import { install } from '../start/game';

/**
 * The keys double as the names of the globals that fakeHost stubs, and the values are what
 * getChannel answers.
 */
const CHANNELS = { tt: '抖音小游戏', wx: '微信小游戏', ks: '快手小游戏', bl: '' };
export type HostName = keyof typeof CHANNELS;
const LOGIN = { mem_id: '7', token: 'SECRET', openid: 'open-7', is_iaa_ad_free: 0, is_register: 1 };

/** An object whose unknown members are spies. */
function spied<T extends object>(members: T) {
  // Each spy is kept under its name, so a test reads the same one that the game has called. A
  // member that is null or undefined becomes a spy as well. So does "then", which means that
  // awaiting such an object would never finish.
  const spies: Record<string, ReturnType<typeof vi.fn>> = {};
  const get = (_: T, name: string) => Reflect.get(members, name) ?? (spies[name] ??= vi.fn());
  return new Proxy(members, { get }) as T & typeof spies;
}

function fakeHost(name: HostName, launch: LaunchOptions) {
  const listeners = { show: new Set<() => void>(), hide: new Set<() => void>() };
  const sdk = spied({});
  const own = spied({ getLaunchOptionsSync: () => launch });
  const ad = {
    load: vi.fn(async () => {}),
    show: vi.fn(),
    onClose: vi.fn<HostAd['onClose']>(),
    onLoad: vi.fn<HostAd['onLoad']>(),
    onError: vi.fn(),
  };
  const mg = spied({
    sdk: { sdk, data: LOGIN },
    uma: spied({}),
    gravity: spied({}),
    getChannel: () => CHANNELS[name],
    getLaunchOptionsSync: () => launch,
    // Only the first key is answered: ['a', 'b'] gives { a: '2' }.
    getExptInfoSync: ([key]: string[]) => ({ [key]: '2' }),
    createRewardedVideoAd: vi.fn(() => ad),
    checkCommonUse: ({ success }: Callbacks<object>) => success?.({ isCommonUse: true }),
    // In a set, a listener that is added twice runs once, and removing it takes the very same
    // function.
    onShow: (listener: () => void) => listeners.show.add(listener),
    offShow: (listener: () => void) => listeners.show.delete(listener),
    onHide: (listener: () => void) => listeners.hide.add(listener),
    offHide: (listener: () => void) => listeners.hide.delete(listener),
  });
  const analytics = spied({});
  // The other hosts' globals become undefined, so with 'wx' only wx leads to a host object.
  for (const other of Object.keys(CHANNELS)) vi.stubGlobal(other, other === name ? own : undefined);
  vi.stubGlobal('mg', mg);
  vi.stubGlobal('analyticsClient', analytics);
  // The listeners are copied first, so one that adds or removes listeners while it runs doesn't
  // change who is called this time.
  const emit = (event: 'show' | 'hide') => [...listeners[event]].forEach((listener) => listener());
  return { mg, own, sdk, ad, analytics, emit };
}

export async function startMiniGame(name: HostName, launch: LaunchOptions = {}) {
  const lines = isolateGlobals();
  const host = fakeHost(name, launch);
  const game = await install();
  game.LogMgr.quiet = false;
  game.setPlatform(game.hostProfile());
  game.GameConfig.isTdanalytics = true;
  game.GameConfig.adConfig = { ADUnitId: ['unit-1'] };
  // The shipped configuration names no bucket.
  const { StorageNet } = await import('@/platform/mini-game/storage-sdk/StorageNet');
  vi.spyOn(StorageNet, 'BaseUrl', 'get').mockReturnValue('https://bucket.test');
  // Assignments are swallowed, so whatever the game sets during its start, reads still give the
  // test bucket.
  vi.spyOn(StorageNet, 'BaseUrl', 'set').mockImplementation(() => {});
  // This must be in place before the start: requests through this transport then end in an empty
  // 404 and don't reach a network.
  game.http.transport = async () => new game.HttpResponse(404, '', {}, new Uint8Array());
  await game.start();
  await game.until('UI_Game');
  // Collection begins once the first screen is open, so messages shown during the start are not in
  // the list.
  const toasts: string[] = [];
  game.ports.toast = (text) => void toasts.push(game.spell(text));
  return {
    ...game,
    ...host,
    ...(await import('@/platform/ADMgr')),
    ...(await import('@/platform/PlatformMgr')),
    ...(await import('@/core/User')),
    lines,
    toasts,
  };
}

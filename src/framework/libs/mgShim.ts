/*
 * Fills a global `mg` object with substitutes for a mini-game host's functions, so that code
 * written against that API can run without the host. Name tables drive loops that assign the
 * uniform members, and a final `Object.assign` adds those with a body or result of their own.
 * Members that answer do so through the caller's `success` or `complete` callback, synchronously,
 * before the call returns.
 */
import type { MiniGameApi } from '@/platform/mini-game/MiniGameApi';

interface Options {
  success?(result?: unknown): unknown;
  complete?(): unknown;
}

const LOGIN_CODE = '123';

/** Members that only log their name. */
const INERT = `showShareMenu onShareAppMessage onShow onHide offShow offHide getUpdateManager showModal
  openCustomerServiceConversation createGameClubButton getSystemInfoSync gameLoadResult triggerGC
  getRealtimeLogManager setStorageSync setStorage getStorageSync getStorage removeStorageSync clearStorageSync
  getFileSystemManager createUserInfoButton getOpenDataContext openSetting getSetting getAccountInfoSync
  requirePrivacyAuthorize requestSubscribeSystemMessage showKeyboard updateKeyboard hideKeyboard
  onKeyboardComplete onKeyboardConfirm offKeyboardComplete offKeyboardConfirm setClipboardData setKeepScreenOn
  onMemoryWarning vibrateShort vibrateLong createWorker createCustomAd`.split(/\s+/);

/** Members that log their options as well. */
const LOGGING_OPTIONS = [
  'createInterstitialAd',
  'createRewardedVideoAd',
  'createBannerAd',
  'setUserCloudStorage',
];

/** Members that log the name of the host function they stand for. */
const ALIASES = {
  getMenuButtonRect: 'getMenuButtonBoundingClientRect',
  pay: 'requestMidasPayment',
  onEvent: 'reportEvent',
  getGameRecorderManager: 'getGameRecorder',
};

/** Members that succeed at once, with the arguments of their `success` call. */
const SUCCEEDING = {
  login: [{ code: LOGIN_CODE }],
  checkScene: [{ isExist: true }],
  checkShortcut: [{ installed: true }],
  checkCommonUse: [{ isCommonUse: true }],
  navigateToScene: [],
  addShortcut: [],
  addCommonUse: [],
  requestSubscribeMessage: [],
};

const log = (name: string, ...details: unknown[]): void => console.log(`[sdk-bridge] ${name}`, ...details);

/**
 * Logs at call time, then hands the caller's options to `run` and returns its result. The logged
 * name is independent of the member's name: `restartGame` logs "restartMiniProgram".
 */
function logged<Result>(name: string, run: (options?: Options) => Result): (options?: Options) => Result {
  return (options) => {
    log(name);
    return run(options);
  };
}

/** Defines the global `mg` where no mini-game host does. An existing object keeps its other members. */
export function installMgShim(): MiniGameApi {
  const mg = ((globalThis as { mg?: Record<string, unknown> }).mg ??= {});
  // These members return undefined and call nothing back. One whose caller needs an answer belongs
  // in `SUCCEEDING` or in the object at the end.
  for (const name of INERT) mg[name] = () => log(name);
  for (const name of LOGGING_OPTIONS) mg[name] = (options: unknown) => log(name, options);
  for (const [name, hostName] of Object.entries(ALIASES)) mg[name] = () => log(hostName);
  for (const [name, result] of Object.entries(SUCCEEDING)) {
    mg[name] = (options?: Options) => {
      log(name, options);
      // The clone gives each caller its own result object, so changing it can't alter what later
      // calls receive. `login` calls `success({ code: '123' })`, while an empty list such as that
      // of `addShortcut` calls `success()` without arguments.
      return options?.success?.(...structuredClone(result));
    };
  }
  Object.assign(mg, {
    env: {},
    uma: { trackEvent: (name: string) => log('uma trackEvent', name) },
    getChannel: () => '网页小游戏',
    getLaunchOptionsSync: logged('getLaunchOptionsSync', () => ({ scene: '', query: {} })),
    shareAppMessage: logged('shareAppMessage', (options) => options?.success?.()),
    getUserInfo: logged('getUserInfo', (options) => options?.complete?.()),
    restartGame: logged('restartMiniProgram', () => location.reload()),
  });
  return mg as unknown as MiniGameApi;
}

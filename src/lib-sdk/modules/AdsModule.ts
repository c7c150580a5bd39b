/*
 * Shows ads through the host API and turns the host's named callbacks into calls of the functions
 * that callers pass in. Readiness reports go through `setVideoStatus`, which caches them and tells
 * subscribers only when the value changes. `showVideoStatic` refreshes that state, refuses to
 * start unless a video is ready, and otherwise waits for whichever reply comes first. Where a
 * reply is expected, the listeners are registered before the host call, so that a reply made
 * during the call is not missed.
 */
import type { AdsApi } from '../api/AdsApi';
import { ApiUtil } from '../api/ApiUtil';
import { log } from '../core/Console';
import { Sys } from '../core/engine';
import { JSGameCallbackEnum as Callback } from '../core/JSGameCallbackEnum';
import { codeOf } from '../core/payload';
import { GameEvent, SdkEventEmitter } from '../core/SdkEventEmitter';
import { ModuleBase } from './ModuleBase';

export const VIDEO_NOT_READY = 1;
export const VIDEO_READY = 2;

const STATUS_CHANGE = '__videoStatusChange';
/** Stand-ins for the fields that "onVideoRewardedCallback" lacks. */
const DEFAULT_FLAG = 111;
const DEFAULT_ACTION_TIME = 1;
const BANNER = 0;

export interface VideoOptions {
  success?(videoFlag: unknown, actionTime: unknown): void;
  fail?(videoFlag: unknown): void;
  /** No video could be started. */
  error?(code: number): void;
}

export interface InterstitialOptions {
  name?: string;
  insertName?: string;
  type?: string;
  show?(): void;
  fail?(): void;
  close?(): void;
}

/** Rewarded videos, banners, interstitials and icon ads. */
export class AdsModule extends ModuleBase<AdsApi> {
  private readonly EventManager = new SdkEventEmitter<typeof STATUS_CHANGE, number>();
  /**
   * On iOS this copy serves only to detect changes, because `getVideoStatus` asks the host there.
   */
  private _videoStatus = VIDEO_NOT_READY;

  constructor(api: AdsApi) {
    super(api);
    log('AdsModule init');
    this.listen(Callback.setVideoButtonStatus, ({ status }) => this.setVideoStatus(codeOf(status)));
  }

  /** iOS hosts don't push their status, so they are asked each time. */
  getVideoStatus(): number {
    if (Sys.getOS() !== Sys.OS_IOS) return this._videoStatus;
    return this.api.isVideoReadyStatic() ? VIDEO_READY : VIDEO_NOT_READY;
  }

  /**
   * Can only raise the status to ready: a negative answer leaves the cached value as it is.
   */
  refreshVideoStatus(): void {
    if (this.api.isVideoReadyStatic()) this.setVideoStatus(VIDEO_READY);
  }

  /** Calls back at once with the current status, then on every change. */
  onVideoStatusChange(callback: (status: number) => void, target?: object): void {
    callback.call(target, this.getVideoStatus());
    this.EventManager.on(STATUS_CHANGE, callback, target);
  }

  offVideoStatusChange(callback: (status: number) => void): void {
    this.EventManager.off(STATUS_CHANGE, callback);
  }

  /** Returns whether a video has started. */
  showVideoStatic(options: VideoOptions): boolean {
    // The host's report that a video is ready may have been lost.
    this.refreshVideoStatus();
    // Off iOS this reads the cached value that the refresh may just have raised; on iOS it asks
    // the host again.
    const status = this.getVideoStatus();
    if (status !== VIDEO_READY) {
      log('视频 未准备好', status);
      options.error?.(VIDEO_NOT_READY);
      return false;
    }
    // Reads `listeners`, which is assigned below, so it must not run before that array exists. The
    // removal comes before the option callbacks, so a video started from one of them doesn't meet
    // these old listeners.
    const finish = (rewarded: boolean, flag: unknown, actionTime: unknown) => {
      // A host may report one video under both names; it must reward only once.
      for (const id of listeners) GameEvent.offUUID(id);
      log(rewarded ? '视频 success' : '视频 fail');
      if (rewarded) options.success?.(flag, actionTime);
      else options.fail?.(flag);
    };
    // The first name gives its outcome in `result`, the second in `status` or `code`. Both 0 and
    // "0" reward; a missing code is NaN and counts as a failure.
    const listeners = [
      ...this.expect(Callback.afterVideoCallback, ({ result, videoFlag, actionTime }) =>
        finish(codeOf(result) === 0, videoFlag, actionTime),
      ),
      ...this.expect(Callback.onVideoRewardedCallback, ({ status, code }) =>
        finish(codeOf(status) === 0 || codeOf(code) === 0, DEFAULT_FLAG, DEFAULT_ACTION_TIME),
      ),
    ];
    this.api.showVideoStatic(0);
    return true;
  }

  showBannerStatic(position = 1, options: { clickCallback?(): void } = {}): void {
    this.listen(Callback.adsClickCallback, ({ adzType }) => {
      // A click with another type, or with none (NaN), is ignored.
      if (codeOf(adzType) === BANNER) options.clickCallback?.();
    });
    this.listen(Callback.onBannerClickCallback, () => options.clickCallback?.());
    this.api.showBannerStatic(position);
  }

  hideBannerStatic(): void {
    this.api.hideBannerStatic();
  }

  showInterstitialStatic(options: InterstitialOptions = {}): boolean {
    if (!ApiUtil.isSupport()) {
      options.fail?.();
      return false;
    }
    this.expect(
      [Callback.showInterstitialResult, Callback.onInterstitialShowCallback],
      ({ result, code }) => {
        // The outcome doubles as the name of the option to call: a `code` of "1" gives "show",
        // while a reply with neither field gives "fail".
        const outcome = codeOf(result) === 1 || codeOf(code) === 1 ? 'show' : 'fail';
        log('插屏', outcome);
        options[outcome]?.();
      },
    );
    this.expect([Callback.onInterstitialCloseCallback, Callback.showInterstitialCloseCallback], () => {
      log('插屏 close');
      options.close?.();
    });
    const { name, insertName, type } = options;
    return this.api.showInterstitialStatic(name || 'game', insertName || 'insertName', type || '0');
  }

  showIconAds(): void {
    this.api.showIconAds();
  }

  /** Only the last digit of the host's status is about readiness. */
  private setVideoStatus(reported: number): void {
    log('video status', reported);
    // Reports of 12 and 2 both come down to 2, ready, so the second of them changes nothing and
    // emits no event.
    const status = reported % 10;
    if (status === this._videoStatus) return;
    this._videoStatus = status;
    this.EventManager.emit(STATUS_CHANGE, status);
  }
}

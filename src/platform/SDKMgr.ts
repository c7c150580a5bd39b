import { clock } from '@/engine';
import { GameConfig } from '@/core/GameConfig';
import { LogMgr } from '@/core/LogMgr';
import { User } from '@/core/User';
import type { PlatformKit } from '@/platform/mini-game/VsNetMgr';
import type { PublisherLogin, PublisherSdk } from './mini-game/PublisherSdk';
import { PlatformMgr } from './PlatformMgr';

type Options<Call extends keyof PublisherSdk> = Parameters<PublisherSdk[Call]>[0];

export type InitResult =
  | { status: 1; msg: 'success'; data: PublisherLogin }
  | { status: 0; msg: 'timeout'; data: null };

const POLL_PERIOD_MS = 500;
const MAX_POLLS = 20;

/** Leaderboards of all the publisher's games share one namespace. The caller's record is not modified. */
const withAppId = <T extends { rank_id: string }>(options: T): T => ({
  ...options,
  rank_id: `${GameConfig.appConfig?.AppID ?? ''}_${options.rank_id}`,
});

/** Forwards requests to the publisher's SDK on mini-game hosts. Without the SDK, reports are dropped. */
class SDKManager implements PlatformKit {
  private _api: PublisherSdk | null = null;

  get api(): PublisherSdk | null {
    return this._api;
  }

  /** Waits up to 10 seconds for the host's adapter to log in and publish `mg.sdk`. Never rejects. */
  init(): Promise<InitResult> {
    return new Promise((resolve) => {
      let polls = 0;
      const timer = clock.every(POLL_PERIOD_MS, () => {
        const result = this.poll(++polls >= MAX_POLLS);
        if (!result) return;
        timer.cancel();
        resolve(result);
      });
    });
  }

  startSet(api: PublisherSdk): void {
    this._api = api;
    LogMgr.info('Tarvo的类导入成功');
  }

  /** Without the SDK, succeeds at once with null. */
  login(options: Options<'loginSdk'>): void {
    LogMgr.debug('SDKManager login');
    if (this._api) this._api.loginSdk(options);
    else options.success?.(null);
  }

  /** Registers a subscribe message that the player has accepted. */
  subscribe(options: Options<'subscriptions'>): void {
    LogMgr.debug('SDKManager subscribe', options);
    this._api?.subscriptions(options);
  }

  getMemRankList(options: Options<'getMemRankList'>): void {
    this.readRank('getMemRankList', options);
  }

  getProvinceRankList(options: Options<'getProvinceRankList'>): void {
    this.readRank('getProvinceRankList', options);
  }

  /** Testers and ad-free accounts get rewards for free, so their scores stay off the leaderboards. */
  submitRankData(options: Options<'submitRankData'>): void {
    if (User.adFree) return;
    LogMgr.info('SDKManager submitRankData', options.rank_id, options.value);
    this._api?.submitRankData(withAppId(options));
  }

  feedback(options: Options<'feedback'>): void {
    LogMgr.debug('SDKManager feedback', options.title);
    this._api?.feedback(options);
  }

  /** Does nothing unless the remote ad configuration switches reports on. */
  adEvent(options: Options<'adEvent'>): void {
    if (!GameConfig.isADReport) return;
    LogMgr.info('SDKManager adEvent', options);
    this._api?.adEvent({
      ...options,
      success: options.success ?? ((reply) => LogMgr.info('SDKManager adEvent success', reply)),
      fail: options.fail ?? ((reply) => LogMgr.info('SDKManager adEvent fail', reply)),
    });
  }

  feedGameSubscriptions(options: Options<'feedGameSubscriptions'>): void {
    LogMgr.info('SDKManager feedGameSubScripts', options);
    this._api?.feedGameSubscriptions(options);
  }

  feedGameComplete(options: Options<'feedGameComplete'>): void {
    LogMgr.info('SDKManager feedGameComplete', options);
    this._api?.feedGameComplete(options);
  }

  /** Null while the wait goes on. The login data holds the token and is not logged. */
  private poll(isLast: boolean): InitResult | null {
    const published = PlatformMgr.mg?.sdk;
    LogMgr.info(published ? 'SDKManager init' : 'SDKManager wait sdk login');
    if (!published) return isLast ? { status: 0, msg: 'timeout', data: null } : null;
    this._api = published.sdk;
    return { status: 1, msg: 'success', data: published.data };
  }

  private readRank(call: 'getMemRankList' | 'getProvinceRankList', options: Options<typeof call>): void {
    LogMgr.debug(`SDKManager ${call}`, options.rank_id);
    if (this._api) this._api[call](withAppId(options));
    else options.fail();
  }
}

export const SDKMgr = new SDKManager();

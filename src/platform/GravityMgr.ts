import { LogMgr } from '@/core/LogMgr';
import { PlatformMgr } from './PlatformMgr';

export interface GravityParams {
  readonly enabled: boolean;
  readonly accessToken: string;
  /** The player's id with the service. */
  readonly clientId: string;
  readonly appLaunch?: boolean;
  readonly appShow?: boolean;
  readonly appHide?: boolean;
  readonly name?: string;
  readonly debugMode?: string;
  /** The version in which the player registered. */
  readonly version?: number | string;
}

export interface GravityClient {
  setupAndStart(): void;
  initialize(user: { name: string; version?: number | string; openid: string }): Promise<unknown>;
  adShowEvent(kind: 'reward', adUnitId: string, properties: object): void;
}

/** A host that uses the service provides its client's factory as a global. Douyin's adapter reads `tt.gravity`. */
const host = globalThis as {
  createGravityClient?(config: object): GravityClient;
  tt?: { gravity?: GravityClient };
};

export const AD_VIEW_PROPERTIES = { custom_param: '用户查看视频' };

/** Registers the player with the attribution service and reports video views. Inactive until `init` enables it. */
class Gravity {
  /** The ad unit that `reportAdEvent` reports. */
  videoId = '';

  private _params: GravityParams | null = null;
  private _api: GravityClient | null = null;

  get api(): GravityClient | null {
    return this._api;
  }

  init(params: GravityParams): void {
    this._params = params;
    if (!params.enabled) return;
    const { accessToken, clientId, appLaunch, appShow, appHide, name, debugMode } = params;
    const config = { clientId, autoTrack: { appLaunch, appShow, appHide }, name, debugMode };
    LogMgr.info('[GravityManager] init engine', config);
    this._api = host.createGravityClient?.({ accessToken, ...config }) ?? null;
    if (!this._api) return;
    if (host.tt) host.tt.gravity = this._api;
    this._api.setupAndStart();
  }

  registerWithNew(): void {
    if (!this._params?.enabled) return;
    const { clientId, version } = this._params;
    this._api?.initialize({ name: clientId, version, openid: clientId }).then(
      () => LogMgr.info('[GravityManager] registerWithNew success'),
      (error: unknown) => LogMgr.error('[GravityManager] registerWithNew error', error),
    );
  }

  /** The service needs no call for a returning player. */
  registerWithHistory(): void {}

  reportAdEvent(): void {
    LogMgr.info('[GravityManager] reportAdEvent', this.videoId);
    if (this._params?.enabled && PlatformMgr.isWxGame())
      this._api?.adShowEvent('reward', this.videoId, AD_VIEW_PROPERTIES);
  }
}

export const GravityMgr = new Gravity();

/* The part of a mini-game host's API that the game uses. Members marked optional exist only on some hosts. */
import type { MiniGameHost } from '@/core/ports/host';
import type { StorageHost } from '@/platform/mini-game/storage-sdk/StorageNet';
import type { GravityClient } from '../GravityMgr';
import type { PublisherLogin, PublisherSdk } from './PublisherSdk';

export interface Callbacks<Result = void, Failure = { errMsg: string }> {
  success?(result: Result): void;
  fail?(error: Failure): void;
}

export interface LaunchOptions {
  readonly scene?: string | number;
  readonly query?: Readonly<Record<string, string | number | undefined>>;
}

export interface ShareOptions extends Callbacks<void, unknown> {
  title?: string;
  imageUrl?: string;
  imageUrlId?: string;
  templateId?: string;
  query?: string;
}

export interface HostAd {
  onError(listener: (error: { errCode: number; errMsg: string }) => void): void;
  /** `isEnded`: a rewarded video was watched to its end. */
  onClose(listener: (result?: { isEnded?: boolean }) => void): void;
  /** Only WeChat reports `showFrequency`: how often it shows the player ads. */
  onLoad(listener: (result?: { showFrequency?: number }) => void): void;
  load(): Promise<unknown>;
  show(): Promise<unknown> | void;
  destroy?(): void;
}

/** The global `mg`: an adapter that gives all hosts the same interface. */
export interface MiniGameApi extends Pick<
  MiniGameHost,
  'getUpdateManager' | 'showModal' | 'triggerGC' | 'createGameClubButton' | 'openCustomerServiceConversation'
> {
  getChannel(): string;
  getLaunchOptionsSync(): LaunchOptions | undefined;
  getSystemInfoSync(): { screenWidth: number; screenHeight: number } | undefined;
  onShow(listener: () => void): void;
  offShow(listener: () => void): void;
  onHide(listener: () => void): void;
  offHide(listener: () => void): void;

  showShareMenu(options: { menus: string[] }): void;
  onShareAppMessage(provider: () => ShareOptions): void;
  shareAppMessage(options: ShareOptions): void;
  /** The result maps each template id to "accept" or a refusal. */
  requestSubscribeMessage(
    options: { tmplIds: string[] } & Callbacks<Record<string, string> | undefined, { errcode?: number }>,
  ): void;

  createRewardedVideoAd(options: { adUnitId: string }): HostAd | undefined;
  createInterstitialAd(options: { adUnitId: string }): HostAd | undefined;
  onEvent(name: string, params: object): void;
  /** Appears once the host's adapter has logged in. */
  readonly sdk?: { sdk: PublisherSdk; data: PublisherLogin };
  readonly uma?: { trackEvent(name: string, params: object): void };
  readonly gravity?: Pick<GravityClient, 'adShowEvent'> & {
    payEvent?(cents: number, currency: string, orderId: string, merchandiseId: string, method: string): void;
  };

  // Douyin
  checkFeedSubscribeStatus?(
    options: { scene?: number; type: 'play'; allScene?: boolean } & Callbacks<{ status: boolean }>,
  ): void;
  requestFeedSubscribe?(
    options: { scene?: number; type: 'play'; contentIDs?: string[] } & Callbacks<{ success: boolean }>,
  ): void;
  reportScene?(options: { sceneId: number; costTime: number }): void;
  navigateToScene(options: { scene: 'sidebar' } & Callbacks): void;

  // WeChat
  getExptInfoSync?(keys: string[]): Record<string, string | number | undefined>;

  // Kuaishou
  checkCommonUse(options: Callbacks<{ isCommonUse?: boolean }>): void;
  addCommonUse(options: Callbacks<void, { code: number }>): void;
}

/** A host's own global object, for the few calls that `mg` doesn't cover. */
export interface HostObject
  extends
    Pick<MiniGameHost, 'addShortcut' | 'checkShortcut' | 'reportEvent' | 'onTouchEnd' | 'offTouchEnd'>,
    Partial<StorageHost> {
  getLaunchOptionsSync?(): LaunchOptions;
  onShow(listener: (options?: LaunchOptions & { launch_from?: string; location?: string }) => void): void;
  onShareAppMessage?(provider: () => ShareOptions): void;
}

/** Only the running host's own object exists: `tt` on Douyin, `wx` on WeChat, `bl` on Bilibili, `ks` on Kuaishou. */
export type HostGlobals = { mg: MiniGameApi } & Partial<Record<MiniGameHost['name'] | 'tb', HostObject>>;

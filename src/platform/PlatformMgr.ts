import { platform } from '@/engine';
import type { FeedSceneId } from '@/core/Const_Common';
import { ports } from '@/core/ports';
import type { MiniGameApi, ShareOptions } from './mini-game/MiniGameApi';

/** The keys of the host's experiments. */
export const UserExpGroup = { Level: 'expt_1000000001' } as const;

export const NO_FEED = -1;

export interface FeedLaunch {
  readonly sceneId: FeedSceneId | typeof NO_FEED;
  /** A `FeedGameExtra`, or empty. */
  readonly typeName: string;
}

/** Douyin's feed: the host shows a subscribed player a card when something is ready in the game. */
export interface FeedFeatures {
  /** Whether this build has a feed for level chests. */
  HaveFeedGame(): boolean;
  /** Asks the player to subscribe to that feed. `silent` suppresses the toasts and both callbacks. */
  gameBoxFeedGame(silent?: boolean, onOk?: () => void, onFail?: () => void): void;
  /** A null `extra` matches any. `onFail` runs only if the host can't be asked, not if the player declines. */
  SendFeedGame(scene: FeedSceneId, extra: string | null, onOk?: () => void, onFail?: () => void): void;
  /** Reports the scene that a launch from a feed has reached. */
  reportFeedSubscribe(sceneId: number): void;
  GetFeedSceneId(): FeedLaunch;
}

export interface SocialFeatures {
  /** Sets what the host's own share menu sends. */
  setShareTemplate(): void;
  share(options: ShareOptions): void;
  subscribeMessage(tmplIds: string[]): void;
  trackEvent(eventName: string, itemName: string): void;
  /** The player's group in a WeChat experiment; 0 elsewhere. */
  getExpGroupId(key: string): number;
}

export interface LaunchFeatures {
  /** Sets `isSiderCall` and `isTableCall`. */
  StartCheckIsSiderCall(): void;
  /** Whether a Douyin video launched the game. Stores its level in `videoGameId`. */
  isVideoGame(): boolean;
}

const ignore = (): void => {};

const withoutHost: FeedFeatures & SocialFeatures & LaunchFeatures = {
  HaveFeedGame: () => false,
  gameBoxFeedGame: ignore,
  SendFeedGame: ignore,
  reportFeedSubscribe: ignore,
  GetFeedSceneId: () => ({ sceneId: NO_FEED, typeName: '' }),
  setShareTemplate: ignore,
  share: (options) => options.success?.(),
  subscribeMessage: () => ports.toast('当前平台不支持订阅消息！'),
  trackEvent: ignore,
  getExpGroupId: () => 0,
  // Lets developers preview the sidebar reward.
  StartCheckIsSiderCall: () => void (PlatformMgr.isSiderCall = platform.devTools),
  isVideoGame: () => false,
};

const isChannel = (name: string): boolean => PlatformMgr.mg?.getChannel() === name;

/** Which host the game runs in, and a mini-game host's features. The mini-game profile replaces the defaults. */
export const PlatformMgr = {
  /** The host's API, or its shim in the app and developer profiles. Null in the web release. */
  mg: null as MiniGameApi | null,
  /** Launched or brought back from the host's sidebar. */
  isSiderCall: false,
  /** Launched from a desktop shortcut. */
  isTableCall: false,
  videoGameId: 0,

  isMiniGame: (): boolean => platform.isMiniGame,
  isBrowser: (): boolean => platform.isBrowser,
  isPad: (): boolean => false,
  isWxGame: (): boolean => isChannel('微信小游戏'),
  isDyGame: (): boolean => isChannel('抖音小游戏'),
  isKsGame: (): boolean => isChannel('快手小游戏'),
  ...withoutHost,
};

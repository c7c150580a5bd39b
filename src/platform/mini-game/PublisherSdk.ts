import type { PlatformSdk } from '@/platform/mini-game/storage-sdk/StorageNet';
import type { PlatformKit } from './VsNetMgr';

interface Replies {
  success?(reply: unknown): void;
  fail?(reply: unknown): void;
}

interface FeedReport {
  scene: number;
  content_ids: string[];
}

/** The publisher's platform SDK, which a host's adapter publishes as `mg.sdk.sdk` after its own login. */
export interface PublisherSdk
  extends
    PlatformSdk,
    Pick<PlatformKit, 'getMemRankList' | 'getProvinceRankList' | 'submitRankData' | 'feedback'> {
  loginSdk(options: Replies & Record<string, unknown>): void;
  subscriptions(options: Replies & { tpl_id: string }): void;
  adEvent(options: Replies & Record<string, unknown>): void;
  /** `ready_time` is in seconds. */
  feedGameSubscriptions(options: FeedReport & { ready_time: number; extra: string }): void;
  feedGameComplete(options: FeedReport): void;
}

/** `mg.sdk.data`. */
export type PublisherLogin = NonNullable<Awaited<ReturnType<PlatformKit['init']>>['data']>;

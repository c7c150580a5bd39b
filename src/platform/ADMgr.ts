import { clock, fault, type Node } from '@/engine';
import { BundleNames } from '@/core/BundleNames';
import { PropId } from '@/core/Const_Common';
import { EVENT_TYPE } from '@/core/EVENT_TYPE';
import { EventMgr } from '@/core/EventMgr';
import { ports } from '@/core/ports';
import { SingletonMgr } from '@/core/SingletonMgr';
import { User } from '@/core/User';
import { TaskType } from '@/save/Const_Hall';
import { HallMgr } from '@/save/HallMgr';
import { PlayerDataMgr } from '@/save/PlayerDataMgr';
import { UIView_common } from '@/ui/UIConfig_Common';
import { UIManager } from '@/ui/UIManager';
import type { VoucherAnswer } from './UI_UseAdvoucher';

export type VideoEnd = 'watched' | 'skipped' | 'unavailable';

/** What a reward has cost the player. A free one takes one of the day's free rewards, except for an ad-free player. */
export type VideoCost = 'video' | 'voucher' | 'freeVideo' | 'nothing';

/** A source of ads. `place` names the button or the moment in the game. */
export interface AdProvider {
  /** The toast for a video that can't be shown, if the host has its own wording. */
  readonly unavailableText?: string;
  /** Resolves once the video has closed. A video that fails to load is retried `retries` times. */
  showRewardedVideo(place: string, retries: number): Promise<VideoEnd>;
  showInterstitialAd?(place: string): void;
  addVideoNode?(button: Node, place: string): void;
  preLoadVideo?(): void;
}

/** Without a provider, this many rewards a day are given without a video. */
export const FREE_VIDEOS = 10;
/**
 * The minimum milliseconds between requests: longer with a provider, and enough to ignore a double tap
 * without one.
 */
const REST = 3000;
const DOUBLE_TAP = 400;

/** Rewarded videos, and the vouchers that replace them. */
class Ads extends SingletonMgr {
  provider: AdProvider | null = null;

  private isBusy = false;
  private readyAt = -Infinity;

  /** False when rewards are granted without a video: there is no provider, or the player is ad-free. */
  get playsVideos(): boolean {
    return this.provider !== null && !User.adFree;
  }

  /** Whether the next request offers to spend a voucher. It never does while the reward is free anyway. */
  get offersVoucher(): boolean {
    if (User.adFree || PlayerDataMgr.GetPropById(PropId.免广卡) < 1) return false;
    return this.playsVideos || HallMgr.getFreeVideoCount() >= FREE_VIDEOS;
  }

  /**
   * `onSuccess` runs after a completed video or a spent voucher, and `onFail` after a video that earned
   * nothing. Neither runs if the player backs out or another request is in progress. Resolves when the
   * request is over, whatever its outcome.
   */
  async showRewardedVideo(
    place: string,
    onSuccess: (cost: VideoCost) => void,
    onFail?: () => void,
    retries = 3,
  ): Promise<void> {
    if (this.isBusy || clock.monotonic() < this.readyAt) return;
    this.isBusy = true;
    this.readyAt = clock.monotonic() + DOUBLE_TAP;
    const answer = await this.offerVoucher();
    const end = answer === 'video' ? await this.play(place, retries) : null;
    this.isBusy = false;
    // No await from here on, so that the cost and the reward are saved together.
    if (end === 'watched') {
      HallMgr.AddTaskTypeCount(TaskType.观看视频次数, 1);
      if (this.videoCost === 'freeVideo') HallMgr.addFreeVideo();
      EventMgr.dispatchEvent(EVENT_TYPE.Game_Video_End, place);
      onSuccess(this.videoCost);
    } else if (end) {
      if (end === 'unavailable') ports.toast(this.unavailableText);
      onFail?.();
    } else if (answer === 'voucher' && PlayerDataMgr.UsePropById(PropId.免广卡, 1)) onSuccess('voucher');
  }

  showInterstitialAd(place: string): void {
    if (!User.adFree) this.provider?.showInterstitialAd?.(place);
  }

  /** Registers a button that offers the video of this placement, so that the app can report when it is seen. */
  addVideoNode(button: Node, place: string): void {
    this.provider?.addVideoNode?.(button, place);
  }

  /** Prepares the first video on a host that is slow to create one. */
  preLoadVideo(): void {
    if (this.playsVideos) this.provider?.preLoadVideo?.();
  }

  private get unavailableText(): string {
    if (!this.provider) return '今日免费福利已领完，明天再来吧';
    return this.provider.unavailableText ?? '视频未拉取到，请稍后再试';
  }

  private async offerVoucher(): Promise<VoucherAnswer> {
    if (!this.offersVoucher) return 'video';
    return new Promise((answer) => {
      void UIManager.open(
        BundleNames.Common,
        UIView_common.UI_UseAdvoucher,
        false,
        answer,
        this.playsVideos,
      ).then((popup) => popup ?? answer('video'));
    });
  }

  private async play(place: string, retries: number): Promise<VideoEnd> {
    if (User.adFree) return 'watched';
    if (!this.provider) return HallMgr.getFreeVideoCount() < FREE_VIDEOS ? 'watched' : 'unavailable';
    this.readyAt = clock.monotonic() + REST;
    try {
      return await this.provider.showRewardedVideo(place, retries);
    } catch (error) {
      fault(error, `The video of "${place}"`);
      return 'unavailable';
    }
  }

  private get videoCost(): VideoCost {
    if (User.adFree) return 'nothing';
    return this.provider ? 'video' : 'freeVideo';
  }
}

export const ADMgr = Ads.getInstance();

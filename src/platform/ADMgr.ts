import { fault, type Node } from '@/engine';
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
import { AD_PLACES, FREE_PER_DAY, type AdPlace } from './adPlaces';
import { pauseTaps } from './pauseTaps';
import type { VoucherAnswer } from './UI_UseAdvoucher';
import { VideoRequest } from './VideoRequest';

export type VideoEnd = 'watched' | 'skipped' | 'unavailable';
type Outcome = VideoEnd | Exclude<VoucherAnswer, 'video'>;

/** What a reward has cost the player. 'freeVideo' is one of the day's `FREE_PER_DAY`. */
export type VideoCost = 'video' | 'voucher' | 'freeVideo' | 'nothing';

/** A source of ads. `place` names the button (`AdPlace`) or the moment in the game. */
export interface AdProvider {
  /** The toast for a video that can't be shown, if the host has its own wording. */
  readonly unavailableText?: string;
  /**
   * Calls `onStart` when a video covers the game, and resolves once the host has reported its end, which may be late or
   * never. A video that fails to load is retried `retries` times.
   */
  showRewardedVideo(place: string, retries: number, onStart: () => void): Promise<VideoEnd>;
  showInterstitialAd?(place: string): void;
  addVideoNode?(button: Node, place: string): void;
  preLoadVideo?(): void;
}

/**
 * The minimum milliseconds between requests: longer with a provider, and enough to ignore a double tap
 * without one.
 */
const REST = 3000;
const DOUBLE_TAP = 400;

/** Rewarded videos, and the vouchers that replace them. */
class Ads extends SingletonMgr {
  provider: AdProvider | null = null;

  /** The latest request. */
  private request: VideoRequest | null = null;
  /** Whether a request now would follow too soon after the last one. */
  private isResting = () => false;
  /** The offers that this battle's player has taken for free. */
  private readonly takenInBattle = new Set<AdPlace>();

  /** The player is choosing how to pay, or a video covers the game. */
  get isBusy(): boolean {
    return this.request?.isOver === false;
  }

  /** False when rewards are granted without a video: there is no provider, or the player is ad-free. */
  get playsVideos(): boolean {
    return this.provider !== null && !User.adFree;
  }

  /** How often the reward can still be had without a voucher. Videos have no limit of their own. */
  freeLeft(place: AdPlace): number {
    if (this.provider || User.adFree) return Infinity;
    const limit = AD_PLACES[place];
    if (limit === 'battle') return this.takenInBattle.has(place) ? 0 : 1;
    return limit === 'day' ? Math.max(0, FREE_PER_DAY - HallMgr.getFreeVideoCount()) : Infinity;
  }

  /**
   * How often the player can take the offer now, within `limit`, which its screen sets: first for free, then for
   * vouchers. Hide or grey the button at 0.
   */
  usesLeft(place: AdPlace, limit = Infinity): number {
    return Math.min(limit, this.freeLeft(place) + PlayerDataMgr.GetPropById(PropId.免广卡));
  }

  /** Whether the next request offers to spend a voucher. It never does while the reward is free anyway. */
  offersVoucher(place: AdPlace): boolean {
    if (User.adFree || PlayerDataMgr.GetPropById(PropId.免广卡) < 1) return false;
    return this.playsVideos || this.freeLeft(place) === 0;
  }

  /** A new battle begins, with its own free offers. */
  beginBattle(): void {
    this.takenInBattle.clear();
  }

  /** Counts an offer whose reward the player gets now for a video or for free, and returns what that has cost. */
  countOffer(place: AdPlace): VideoCost {
    HallMgr.AddTaskTypeCount(TaskType.观看视频次数, 1);
    if (User.adFree) return 'nothing';
    if (this.provider) return 'video';
    if (AD_PLACES[place] === 'battle') this.takenInBattle.add(place);
    if (AD_PLACES[place] !== 'day') return 'nothing';
    HallMgr.addFreeVideo();
    return 'freeVideo';
  }

  /**
   * `onSuccess` runs after a completed video or a spent voucher. It returns false if the reward can no longer be given,
   * and the player then gets back what it has cost. `onFail` runs after a video that earned nothing. Neither runs if
   * the player backs out, or if the request comes during another one or too soon after it.
   *
   * Resolves when the player is back in the game. If the host hasn't reported the video's end by then, a late report
   * still counts, unless another video has started meanwhile.
   */
  async showRewardedVideo(
    place: AdPlace,
    onSuccess: (cost: VideoCost) => boolean | void,
    onFail?: () => void,
    retries = 3,
  ): Promise<void> {
    if (this.isBusy || this.isResting()) return;
    const request = (this.request = new VideoRequest());
    void this.serve(request, place, retries).then((outcome) => {
      request.end();
      // No await from here on, so that the cost and the reward are saved together.
      if (outcome === 'unavailable') ports.toast(this.unavailableText);
      if (outcome === 'unavailable' || outcome === 'skipped') onFail?.();
      const cost = this.charge(place, outcome);
      if (cost && onSuccess(cost) === false) this.refund(cost);
    });
    await request.over;
  }

  showInterstitialAd(place: string): void {
    if (!User.adFree) this.provider?.showInterstitialAd?.(place);
  }

  /** Registers a button that offers the video of this placement, so that the app can report when it is seen. */
  addVideoNode(button: Node, place: AdPlace): void {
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

  /** Lets the player choose how to pay, and plays the video if they want it. */
  private async serve(request: VideoRequest, place: AdPlace, retries: number): Promise<Outcome> {
    const answer = await this.offerVoucher(place);
    this.isResting = pauseTaps(DOUBLE_TAP);
    return answer === 'video' ? this.play(request, place, retries) : answer;
  }

  /** Returns null if the player has earned nothing. */
  private charge(place: AdPlace, outcome: Outcome): VideoCost | null {
    if (outcome === 'voucher') return PlayerDataMgr.UsePropById(PropId.免广卡, 1) ? outcome : null;
    if (outcome !== 'watched') return null;
    const cost = this.countOffer(place);
    EventMgr.dispatchEvent(EVENT_TYPE.Game_Video_End, place);
    return cost;
  }

  /** A voucher also stands for a video that was watched. */
  private refund(cost: VideoCost): void {
    if (cost === 'video' || cost === 'voucher') PlayerDataMgr.AddPropById(PropId.免广卡, 1);
    else if (cost === 'freeVideo') HallMgr.undoFreeVideo();
  }

  private async offerVoucher(place: AdPlace): Promise<VoucherAnswer> {
    if (!this.offersVoucher(place)) return 'video';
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

  private async play(request: VideoRequest, place: AdPlace, retries: number): Promise<VideoEnd> {
    if (User.adFree) return 'watched';
    if (!this.provider) return this.freeLeft(place) > 0 ? 'watched' : 'unavailable';
    this.isResting = pauseTaps(REST);
    try {
      return await this.provider.showRewardedVideo(place, retries, () => request.coverGame());
    } catch (error) {
      fault(error, `The video of "${place}"`);
      return 'unavailable';
    }
  }
}

export const ADMgr = Ads.getInstance();

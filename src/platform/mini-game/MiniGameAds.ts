import { ArrayUtils } from '@/core/ArrayUtils';
import { GameConfig } from '@/core/GameConfig';
import { GameGlobalVariable } from '@/core/GameGlobalVariable';
import { inTime } from '@/core/inTime';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { AdProvider, VideoEnd } from '../ADMgr';
import { _getRemoteConfig } from '../adConfig';
import { playHostVideo, type DescribeAd } from '../analytics/playHostVideo';
import { AD_VIEW_PROPERTIES, GravityMgr } from '../GravityMgr';
import { PlatformMgr } from '../PlatformMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { HostAd, MiniGameApi } from './MiniGameApi';

const TIMEOUT_MS = 10_000;

async function succeeds(step: () => Promise<unknown> | void): Promise<boolean> {
  try {
    await step();
    return true;
  } catch (error) {
    LogMgr.warn('The ad failed:', error);
    return false;
  }
}

/** A host that doesn't respond is not asked again. */
async function load(ad: HostAd, retries: number): Promise<boolean> {
  let isLoaded: boolean | null = false;
  for (let attempt = 0; attempt <= retries && isLoaded === false; attempt++) {
    const loading = succeeds(() => ad.load());
    isLoaded = await inTime(loading, TIMEOUT_MS, null);
  }
  return isLoaded === true;
}

const show = (ad: HostAd) => succeeds(() => ad.show());

/** Shows the loading overlay until the work is done. */
async function behindOverlay<T>(work: () => Promise<T>): Promise<T> {
  ports.loading.show();
  try {
    return await work();
  } finally {
    ports.loading.hide();
  }
}

const randomUnit = (units: readonly string[] = []) => ArrayUtils.randomArrayOne([...units]);

/** A mini-game host's rewarded videos and interstitials. Their ad units come from the remote ad configuration. */
export class MiniGameAds implements AdProvider {
  readonly unavailableText = '视频加载失败，请稍后再试！';

  /** Hosts allow one rewarded-video object, so it is created once and reused. */
  private video: HostAd | undefined;
  /** An error ends a video only while one plays. If a video fails to start, the host also rejects `load` or `show`. */
  private isPlaying = false;
  /** Ends the request that the host's next report counts for. */
  private endVideo = (_end: VideoEnd): void => {};

  constructor(
    private readonly mg: MiniGameApi,
    private readonly describe: DescribeAd,
  ) {}

  preLoadVideo(): void {
    if (PlatformMgr.isWxGame()) void this.getVideo();
  }

  async showRewardedVideo(place: string, retries: number, onStart: () => void): Promise<VideoEnd> {
    this.mg.onEvent('videoPlay', { title: place });
    const end = await playHostVideo(this.describe(place), (onPlay) => this.play(retries, onPlay), onStart);
    if (end === 'watched' && PlatformMgr.isWxGame())
      this.mg.gravity?.adShowEvent('reward', GravityMgr.videoId, AD_VIEW_PROPERTIES);
    return end;
  }

  async showInterstitialAd(): Promise<void> {
    const adUnitId = randomUnit(GameConfig.adConfig?.ADInterId);
    const ad = adUnitId && this.mg.createInterstitialAd({ adUnitId });
    if (!ad) return;
    ad.onError(({ errCode, errMsg }) => LogMgr.warn('The interstitial failed:', errCode, errMsg));
    ad.onClose(() => ad.destroy?.());
    const isShown = (await behindOverlay(() => load(ad, 0))) && (await show(ad));
    if (!isShown) ad.destroy?.();
  }

  private async play(retries: number, onStart: () => void): Promise<VideoEnd> {
    this.isPlaying = false;
    const video = await behindOverlay(() => this.loadVideo(retries));
    const earlier = this.endVideo;
    const end = new Promise<VideoEnd>((resolve) => (this.endVideo = resolve));
    // A host that doesn't confirm the start may be playing all the same.
    const isShown = video && (await inTime(show(video), TIMEOUT_MS, true));
    if (isShown) {
      this.isPlaying = true;
      onStart();
      return end;
    }
    // Whatever the host has reported meanwhile, or reports from now on, is the end of an earlier video.
    void end.then(earlier);
    return 'unavailable';
  }

  private async loadVideo(retries: number): Promise<HostAd | null> {
    const video = await this.getVideo();
    return video && (await load(video, retries)) ? video : null;
  }

  private async getVideo(): Promise<HostAd | undefined> {
    await _getRemoteConfig();
    return (this.video ??= this.createVideo());
  }

  private createVideo(): HostAd | undefined {
    const adUnitId = randomUnit(GameConfig.adConfig?.ADUnitId);
    if (!adUnitId) return undefined;
    GravityMgr.videoId = adUnitId;
    const video = this.mg.createRewardedVideoAd({ adUnitId });
    video?.onClose((result) => this.endVideo(result?.isEnded ? 'watched' : 'skipped'));
    video?.onError(({ errCode, errMsg }) => {
      TdanalyticsMgr.track_ad_load_fail(errCode, errMsg);
      if (this.isPlaying) this.endVideo('unavailable');
    });
    if (PlatformMgr.isWxGame()) video?.onLoad((result) => markForInterstitial(result?.showFrequency ?? 0));
    return video;
  }
}

/** Players whom the host shows few ads get an interstitial after their battles. */
function markForInterstitial(showFrequency: number): void {
  GameGlobalVariable.isLaJiLao =
    showFrequency >= 1 && showFrequency < GameGlobalVariable.config.markPeopleCount;
}

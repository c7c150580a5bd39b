import { ArrayUtils } from '@/core/ArrayUtils';
import { GameConfig } from '@/core/GameConfig';
import { inTime } from '@/core/inTime';
import { LogMgr } from '@/core/LogMgr';
import { ports } from '@/core/ports';
import type { AdProvider, VideoEnd } from '../ADMgr';
import { playHostVideo, type DescribeAd } from '../analytics/playHostVideo';
import { AD_VIEW_PROPERTIES, GravityMgr } from '../GravityMgr';
import { PlatformMgr } from '../PlatformMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { HostAd, MiniGameApi } from './MiniGameApi';

const LOAD_TIMEOUT_MS = 10_000;

async function succeeds(step: () => Promise<unknown> | void): Promise<boolean> {
  try {
    await step();
    return true;
  } catch (error) {
    LogMgr.warn('The ad failed:', error);
    return false;
  }
}

/** Loads an ad behind the loading overlay. A host that doesn't respond is not asked again. */
async function load(ad: HostAd, retries: number): Promise<boolean> {
  let isLoaded: boolean | null = false;
  ports.loading.show();
  for (let attempt = 0; attempt <= retries && isLoaded === false; attempt++) {
    const loading = succeeds(() => ad.load());
    isLoaded = await inTime(loading, LOAD_TIMEOUT_MS, null);
  }
  ports.loading.hide();
  return isLoaded === true;
}

const randomUnit = (units: readonly string[] = []) => ArrayUtils.randomArrayOne([...units]);

/** A mini-game host's rewarded videos and interstitials. Their ad units come from the remote ad configuration. */
export class MiniGameAds implements AdProvider {
  readonly unavailableText = '视频加载失败，请稍后再试！';

  /** Hosts allow one rewarded-video object, so it is created once and reused. */
  private video: HostAd | undefined;
  private endVideo: ((end: VideoEnd) => void) | null = null;

  constructor(
    private readonly mg: MiniGameApi,
    private readonly describe: DescribeAd,
  ) {}

  preLoadVideo(): void {
    if (PlatformMgr.isWxGame()) this.video ??= this.createVideo();
  }

  async showRewardedVideo(place: string, retries: number): Promise<VideoEnd> {
    this.mg.onEvent('videoPlay', { title: place });
    const end = await playHostVideo(this.describe(place), (onStart) => this.play(retries, onStart));
    this.endVideo = null;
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
    const isShown = (await load(ad, 0)) && (await succeeds(() => ad.show()));
    if (!isShown) ad.destroy?.();
  }

  private async play(retries: number, onStart: () => void): Promise<VideoEnd> {
    const video = (this.video ??= this.createVideo());
    if (!video || !(await load(video, retries))) return 'unavailable';
    const end = new Promise<VideoEnd>((resolve) => (this.endVideo = resolve));
    if (!(await succeeds(() => video.show()))) return 'unavailable';
    onStart();
    return end;
  }

  private createVideo(): HostAd | undefined {
    const adUnitId = randomUnit(GameConfig.adConfig?.ADUnitId);
    if (!adUnitId) return undefined;
    GravityMgr.videoId = adUnitId;
    const video = this.mg.createRewardedVideoAd({ adUnitId });
    video?.onClose((result) => this.endVideo?.(result?.isEnded ? 'watched' : 'skipped'));
    video?.onError(({ errCode, errMsg }) => {
      TdanalyticsMgr.track_ad_load_fail(errCode, errMsg);
      this.endVideo?.('unavailable');
    });
    return video;
  }
}

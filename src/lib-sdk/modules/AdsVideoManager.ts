import { clock, Component, Node } from '@/engine';
import type { AppApi } from '../api/AppApi';
import { log, logError } from '../core/Console';
import { Sys } from '../core/engine';
import type { Fields } from '../core/payload';
import type { TirnNode } from '../second-engine/runtime';
import { VideoBtnHelperTirn } from '../second-engine/VideoBtnHelperTirn';
import { VideoStage } from '../statistics/enums';
import type { GameStatistics } from '../statistics/GameStatistics';
import { VideoBtnHelperSkelo } from '../statistics/VideoBtnHelperSkelo';
import { newVideoPoint, resetVideoPoint, type VideoPoint } from '../statistics/VideoPoint';
import { VIDEO_READY, type AdsModule } from './AdsModule';

/** Clicks closer together than this count as one in the host's video funnel. */
const CLICK_INTERVAL_MS = 1000;

export interface VideoRequest {
  /** Extra fields for the video's analytics events. */
  statExt?: Fields;
  /** Passed back to the callbacks. */
  param?: unknown;
  success?(videoName: string, param: unknown): void;
  fail?(videoName: string, param: unknown): void;
  /** No video could be started. */
  error?(videoName: string, code: number, param: unknown): void;
}

/** Plays rewarded videos by name and keeps the registry of the buttons that offer them. */
export class AdsVideoManager {
  /** Every request succeeds without a video. */
  free = false;
  /** While false, the buttons report nothing. */
  statValid = true;

  private _videoButtonShow = true;
  private videoTouchTime = -Infinity;
  private readonly _videos = new Map<string, VideoPoint>();

  constructor(
    private readonly ads: AdsModule,
    readonly statistics: GameStatistics,
    private readonly app: AppApi,
  ) {
    ads.onVideoStatusChange((status) => {
      if (status !== VIDEO_READY) return;
      for (const point of this._videos.values()) if (point.curStatus && point.isVideo) this.trackShown(point);
    });
  }

  get videoButtonShow(): boolean {
    return this._videoButtonShow;
  }

  set videoButtonShow(show: boolean) {
    log('hideAllVideoButton  设置视频点按钮可见性', show);
    this._videoButtonShow = show;
  }

  /** Whether the buttons report their visibility. They don't while an iOS app is in store review. */
  get isStat(): boolean {
    if (!this.statValid || this.free) return false;
    const inReview = Sys.getOS() === Sys.OS_IOS && this.app.getDesignModeHaveFinish() !== 0;
    if (inReview) log('审核开 不统计');
    return !inReview;
  }

  /** Starts tracking a button under a video name, or renames it. `camera` matters only in a 3D scene. */
  addVideoNode(button: Node | Component | TirnNode | null, videoName: string, camera?: TirnNode): void {
    if (!button) return;
    const node = button instanceof Component ? button.node : button;
    const helper =
      node instanceof Node ? VideoBtnHelperSkelo.of(node, this) : VideoBtnHelperTirn.of(node, this, camera);
    helper.videoFlag = videoName;
  }

  /** Returns whether a video has started. */
  showVideo(videoName: string, request: VideoRequest): boolean {
    const { statistics } = this;
    const { statExt, param } = request;
    if (this.free) {
      log('免费，无需播放视频');
      request.success?.(videoName, param);
      return false;
    }
    if (!this._videos.has(videoName)) logError(videoName, '没有使用addVideoNode 绑定组件 请告知研发');
    statistics.SDK_ClickVideo(videoName, statExt);
    if (clock.monotonic() - this.videoTouchTime > CLICK_INTERVAL_MS) {
      this.videoTouchTime = clock.monotonic();
      statistics.SDK_TrackVideo(VideoStage.Clicked);
    }
    const started = this.ads.showVideoStatic({
      success: () => {
        log('video success', videoName);
        statistics.SDK_PlayedVideoOver(videoName, statExt);
        request.success?.(videoName, param);
        this.recoverStat();
      },
      fail: () => {
        log('video fail', videoName);
        statistics.SDK_PlayedVideoFail(videoName, statExt);
        request.fail?.(videoName, param);
        this.recoverStat();
      },
      error: (code) => {
        log('video error', videoName, code);
        request.error?.(videoName, code, param);
      },
    });
    if (started) statistics.SDK_StartPlayVideo(videoName, statExt);
    return started;
  }

  /** Marks a button as offering a video or not. */
  setVideoStatus(videoName: string, isVideo: boolean): void {
    const point = this._videos.get(videoName);
    if (!point) return this.addVideo(videoName, newVideoPoint({ isVideo }));
    const isNewOffer = isVideo && !point.isVideo;
    point.isVideo = isVideo;
    if (!isNewOffer) return;
    resetVideoPoint(point);
    if (point.videoStat) point.videoStat(false);
    else log(`请确定${videoName}视频点是否存在`);
  }

  /** After a video, the buttons that are still on screen are counted again. */
  recoverStat(): void {
    for (const point of this._videos.values()) {
      resetVideoPoint(point);
      point.videoStat?.(false);
    }
  }

  /** Sends the funnel stages that a visible button has not reported yet. */
  trackShown(point: VideoPoint): void {
    if (!point.curCreateStat) this.statistics.SDK_TrackVideo(VideoStage.Created);
    point.curCreateStat = true;
    if (point.curValidStat || this.ads.getVideoStatus() !== VIDEO_READY) return;
    this.statistics.SDK_TrackVideo(VideoStage.Valid);
    point.curValidStat = true;
  }

  getVideoHelper(videoName: string): object | undefined {
    return this._videos.get(videoName)?.videoHelper;
  }

  getVideo(videoName: string): VideoPoint | undefined {
    return this._videos.get(videoName);
  }

  addVideo(videoName: string, point: VideoPoint): void {
    this._videos.set(videoName, point);
  }

  removeVideo(videoName: string): void {
    this._videos.delete(videoName);
  }
}

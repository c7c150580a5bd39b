import type { AdsVideoManager } from '@/lib-sdk/modules/AdsVideoManager';
import type { AdProvider, VideoEnd } from '../ADMgr';
import { playHostVideo, type DescribeAd } from '../analytics/playHostVideo';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { AppEvents } from './appEvents';

/** Rewarded videos in the native apps. The host loads and retries them by itself. */
export function appAds(videos: AdsVideoManager, events: AppEvents, describe: DescribeAd): AdProvider {
  const play = (place: string, onStart: () => void) =>
    new Promise<VideoEnd>((resolve) => {
      const hasStarted = videos.showVideo(place, {
        statExt: events.currentMode(),
        success: () => resolve('watched'),
        fail: () => resolve('skipped'),
        error(_, code) {
          TdanalyticsMgr.track_ad_load_fail(code, 'not ready');
          resolve('unavailable');
        },
      });
      if (!hasStarted) return;
      onStart();
      events.video_play1(place);
    });

  return {
    addVideoNode: (button, place) => videos.addVideoNode(button, place),

    async showRewardedVideo(place, _retries, onStart) {
      const end = await playHostVideo(describe(place), (onPlay) => play(place, onPlay), onStart);
      // The host reports a skipped video and a broken one alike, so the player gets the toast for both.
      return end === 'watched' ? end : 'unavailable';
    },
  };
}

import { inTime } from '@/core/inTime';
import { AudioMgr } from '@/ui/AudioMgr';
import type { VideoEnd } from '../ADMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { AdEvent } from './events';

/** A host that never reports the end of a video would otherwise block all further videos of the run. */
const VIDEO_TIMEOUT_MS = 10 * 60_000;

/** Builds the analytics record of a video at this placement. */
export type DescribeAd = (place: string) => AdEvent;

/** Reports a host's video to analytics and pauses the music for it. `play` calls `onStart` when the video begins. */
export async function playHostVideo(
  ad: AdEvent,
  play: (onStart: () => void) => Promise<VideoEnd>,
): Promise<VideoEnd> {
  let hasStarted = false;
  TdanalyticsMgr.track_ad_scene_click(ad);
  const video = play(() => {
    hasStarted = true;
    AudioMgr.pauseMusic();
    TdanalyticsMgr.track_ad_show(ad);
  });
  const end = await inTime(video, VIDEO_TIMEOUT_MS, 'unavailable' as const);
  if (hasStarted) AudioMgr.resumeMusic();
  if (end === 'watched') TdanalyticsMgr.track_ad_finish(ad);
  else if (end === 'skipped') TdanalyticsMgr.track_ad_skip(ad);
  return end;
}

import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { VideoEnd } from '../ADMgr';
import type { AdEvent } from './events';

/** Builds the analytics record of a video at this placement. */
export type DescribeAd = (place: string) => AdEvent;

/** Reports a host's video to analytics. `play` calls back when the video starts, and resolves to its end. */
export async function playHostVideo(
  ad: AdEvent,
  play: (onStart: () => void) => Promise<VideoEnd>,
  onStart: () => void,
): Promise<VideoEnd> {
  TdanalyticsMgr.track_ad_scene_click(ad);
  const end = await play(() => {
    TdanalyticsMgr.track_ad_show(ad);
    onStart();
  });
  if (end === 'watched') TdanalyticsMgr.track_ad_finish(ad);
  else if (end === 'skipped') TdanalyticsMgr.track_ad_skip(ad);
  return end;
}

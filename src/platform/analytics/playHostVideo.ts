import { clock, world, type Touch } from '@/engine';
import { AudioMgr } from '@/ui/AudioMgr';
import { REST, type VideoEnd } from '../ADMgr';
import { TdanalyticsMgr } from '@/core/TdanalyticsMgr';
import type { AdEvent } from './events';

/** Builds the analytics record of a video at this placement. */
export type DescribeAd = (place: string) => AdEvent;

/**
 * Reports a host's video to analytics and pauses the music for it. `play` calls `onStart` when the video begins, and
 * resolves when the host reports its end. `onReturn` runs if the player is back in the game before that.
 */
export async function playHostVideo(
  ad: AdEvent,
  play: (onStart: () => void) => Promise<VideoEnd>,
  onReturn: () => void,
): Promise<VideoEnd> {
  let resumeMusic = () => {};
  TdanalyticsMgr.track_ad_scene_click(ad);
  const end = await play(() => {
    AudioMgr.pauseMusic();
    TdanalyticsMgr.track_ad_show(ad);
    resumeMusic = onceTouched(() => {
      AudioMgr.resumeMusic();
      onReturn();
    });
  });
  resumeMusic();
  if (end === 'watched') TdanalyticsMgr.track_ad_finish(ad);
  else if (end === 'skipped') TdanalyticsMgr.track_ad_skip(ad);
  return end;
}

/**
 * Runs `call` once: when the returned function is called, or at the next touch. A video covers the game, so a touch that
 * reaches the game shows that the video has closed, unless it is one of the last taps before the video appeared.
 */
function onceTouched(call: () => void): () => void {
  const start = clock.monotonic();
  let isOver = false;
  const end = () => {
    if (isOver) return;
    isOver = true;
    world.off('finger', onFinger);
    call();
  };
  const onFinger = ({ kind }: Touch) => {
    if (kind === 'start' && clock.monotonic() >= start + REST) end();
  };
  world.on('finger', onFinger);
  return end;
}
